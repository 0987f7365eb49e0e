import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import UnoCSS from 'unocss/vite'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { formulas } from './tools/formulas.ts'
import { iconDirective, icons, markIcons } from './tools/icons.ts'
import { roads } from './tools/roads.ts'
import { rpxToRem } from './uno.config.ts'

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  plugins: [
    vue({
      features: { optionsAPI: false },
      template: {
        compilerOptions: {
          // WeChat's own browser knows this element: a button that opens the app.
          isCustomElement: (tag) => tag === 'wx-open-launch-app',
          nodeTransforms: [markIcons],
        },
      },
    }),
    icons(),
    UnoCSS(),
    formulas(),
    roads(),
    // These are found by name. A feature's components are imported, so that the lint sees who stands on whom.
    Components({
      dirs: ['src/framework', 'src/components'],
      resolvers: [VantResolver(), iconDirective],
      dts: 'components.d.ts',
    }),
  ],
  css: {
    postcss: {
      plugins: [
        { postcssPlugin: 'rpx', Declaration: (line) => void (line.value = rpxToRem(line.value)) },
        {
          // Vant's icons come as a font within its styles: 28 KB that few screens need at once.
          postcssPlugin: 'icon-font',
          AtRule: {
            'font-face': (rule) => {
              rule.walkDecls('src', (line) => {
                if (line.value.includes('data:font')) line.value = 'url(/static/fonts/vant-icon.woff2)'
              })
            },
          },
        },
      ],
    },
  },
  build: { outDir: 'dist/app', target: ['chrome87', 'safari14'], chunkSizeWarningLimit: 1200 },
  test: {
    // Generous, for a busy machine.
    testTimeout: 30000,
    include: ['src/**/*.test.ts', 'service/**/*.test.ts'],
    // Its parts import their styles, which Node can't.
    server: { deps: { inline: ['vant'] } },
  },
})
