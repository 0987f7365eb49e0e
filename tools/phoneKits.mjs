/** Adds to the phones' projects the kits of those vendors whose app id the builder's settings name. */
import { existsSync, readdirSync } from 'node:fs'
import { after, before, copy, edit, editJson } from './phoneFiles.mjs'

const weChatEntry = `    <activity
            android:name="com.zembrit.kits.WeChatEntry"
            android:launchMode="singleTask"
            android:theme="@android:style/Theme.Translucent.NoTitleBar" />
${['WXEntryActivity', 'WXPayEntryActivity']
  .map(
    (name) => `        <activity-alias
            android:name="\${applicationId}.wxapi.${name}"
            android:exported="true"
            android:targetActivity="com.zembrit.kits.WeChatEntry" />
`,
  )
  .join('')}    `

const weChat = ({ VITE_WECHAT_APP_ID: appId, VITE_WECHAT_UNIVERSAL_LINK: universalLink }) => ({
  name: 'WeChat',
  config: { appId, universalLink },
  android: { library: 'com.tencent.mm.opensdk:wechat-sdk-android:6.8.34', app: 'com.tencent.mm', entry: weChatEntry },
  ios: {
    framework: 'WechatOpenSDK',
    system: ['CoreGraphics', 'Security', 'WebKit'],
    scheme: appId,
    queries: ['weixin', 'weixinULAPI', 'weixinURLParamsAPI'],
    domain: universalLink && new URL(universalLink).host,
    // WeChat refuses every call without it.
    lack: !universalLink && 'VITE_WECHAT_UNIVERSAL_LINK',
  },
})

const alipay = ({ VITE_ALIPAY_APP_ID: appId }) => ({
  name: 'Alipay',
  config: { scheme: `ap${appId}` },
  android: { library: 'com.alipay.sdk:alipaysdk-android:15.8.33', app: 'com.eg.android.AlipayGphone', entry: '' },
  ios: {
    framework: 'AlipaySDK',
    system: ['CFNetwork', 'CoreMotion', 'CoreTelephony', 'SystemConfiguration', 'WebKit'],
    scheme: `ap${appId}`,
    queries: ['alipay', 'alipays'],
  },
})

/** The kits that the settings ask for. Throws where they are half made, before anything is built. */
export function kitsOf(settings) {
  if (settings.VITE_WECHAT_APP_ID && !settings.VITE_WECHAT_EXCHANGE) {
    throw new Error('VITE_WECHAT_APP_ID needs VITE_WECHAT_EXCHANGE: nobody could sign in without it')
  }
  return [settings.VITE_WECHAT_APP_ID && weChat, settings.VITE_ALIPAY_APP_ID && alipay]
    .filter(Boolean)
    .map((kit) => kit(settings))
}

function copySources(name, ending, folder) {
  const files = readdirSync(`phone/kits/${name}`).filter((file) => file.endsWith(ending))
  for (const file of files) copy(`phone/kits/${name}/${file}`, `${folder}/${file}`)
}

function addToAndroid({ name, config, android: { library, app, entry } }) {
  const main = 'android/app/src/main'
  copySources(name, '.java', `${main}/java/com/zembrit/kits`)
  edit('android/app/build.gradle', [after('\ndependencies {\n', `    implementation "${library}"\n`)])
  edit(`${main}/AndroidManifest.xml`, [
    after('<queries>\n', `        <package android:name="${app}" />\n`),
    before('</application>', entry),
  ])
  editJson(`${main}/assets/capacitor.config.json`, ({ plugins }) => (plugins[name] = config))
  editJson(`${main}/assets/capacitor.plugins.json`, (plugins) =>
    plugins.push({ pkg: name, classpath: `com.zembrit.kits.${name}Plugin` }),
  )
}

const strings = (texts, depth) => texts.map((text) => `${'\t'.repeat(depth)}<string>${text}</string>\n`).join('')

function declareOnIos({ ios: { scheme, queries, domain } }) {
  edit('ios/App/App/Info.plist', [
    after(strings(['zembrit'], 4), strings([scheme], 4)),
    after('<key>LSApplicationQueriesSchemes</key>\n\t<array>\n', strings(queries, 2)),
  ])
  if (!domain) return
  const domains = `<array>\n${strings([`applinks:${domain}`], 2)}\t</array>`
  edit('ios/App/App/App.entitlements', [
    before('</dict>', `\t<key>com.apple.developer.associated-domains</key>\n\t${domains}\n`),
  ])
}

const bundleOf = ({ ios }) => `${ios.framework}.xcframework`
const hasFramework = (kit) => existsSync(`phone/kits/${kit.name}/${bundleOf(kit)}`)

/** The vendors publish no Swift packages: their frameworks join the package that holds Capacitor's plugins. */
function linkOnIos(kits) {
  const folder = 'ios/App/CapApp-SPM'
  for (const kit of kits) {
    const { name, config, ios } = kit
    copySources(name, '.swift', `${folder}/Sources/CapApp-SPM`)
    copy(`phone/kits/${name}/${bundleOf(kit)}`, `${folder}/${bundleOf(kit)}`)
    edit(`${folder}/Package.swift`, [
      after('\n    targets: [\n', `        .binaryTarget(name: "${ios.framework}", path: "${bundleOf(kit)}"),\n`),
      after('\n            dependencies: [\n', `                "${ios.framework}",\n`),
    ])
    editJson('ios/App/App/capacitor.config.json', ({ plugins, packageClassList }) => {
      plugins[name] = config
      packageClassList.push(`${name}Plugin`)
    })
  }
  const system = [...new Set(kits.flatMap(({ ios }) => ios.system))].map((name) => `-framework ${name}`)
  const flags = ['$(inherited) -ObjC -lc++ -lz -lsqlite3', ...system].join(' ')
  edit('ios/App/App.xcodeproj/project.pbxproj', [before('INFOPLIST_FILE =', `OTHER_LDFLAGS = "${flags}";\n\t\t\t\t`)])
}

export function addKits(kits) {
  kits.forEach(addToAndroid)
  kits.forEach(declareOnIos)
  if (kits.some(hasFramework)) linkOnIos(kits.filter(hasFramework))
  for (const kit of kits) {
    const lack = hasFramework(kit) ? kit.ios.lack : `phone/kits/${kit.name}/${bundleOf(kit)}`
    console.log(`${kit.name}: ${lack ? `on Android only: ${lack} is missing` : 'on Android and iOS'}`)
  }
}
