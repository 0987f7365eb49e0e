import Capacitor

/// The place of WeChat's SDK, which a builder with an app id adds here.
@objc(WeChatPlugin)
public class WeChatPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "WeChatPlugin"
    public let jsName = "WeChat"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "signIn", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "share", returnType: CAPPluginReturnPromise)
    ]

    /// Resolves with the account's user info, its `openId` and `unionId` among it.
    @objc func signIn(_ call: CAPPluginCall) {
        call.unavailable("This build has no WeChat SDK")
    }

    /// Sends the web-page card `href`, `title`, `summary`, `image`, `mediaUrl` to a chat.
    @objc func share(_ call: CAPPluginCall) {
        call.unavailable("This build has no WeChat SDK")
    }
}
