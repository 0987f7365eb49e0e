import Capacitor

/// The place of the push vendor's SDK, which a builder with an account adds here. It calls
/// `notifyListeners` with "received" or "tapped" and `title`, `content`, `payload`, and keeps a tap
/// (`retainUntilConsumed`) that started the app.
@objc(PushPlugin)
public class PushPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "PushPlugin"
    public let jsName = "Push"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "getClientId", returnType: CAPPluginReturnPromise)
    ]

    /// Resolves with `clientId`.
    @objc func getClientId(_ call: CAPPluginCall) {
        call.unavailable("This build has no push SDK")
    }
}
