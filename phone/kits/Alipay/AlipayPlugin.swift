import AlipaySDK
import Capacitor

@objc(AlipayPlugin)
public class AlipayPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "AlipayPlugin"
    public let jsName = "Alipay"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "isThere", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "pay", returnType: CAPPluginReturnPromise)
    ]

    private var paying: CAPPluginCall?

    override public func load() {
        NotificationCenter.default.addObserver(self, selector: #selector(opened), name: .capacitorOpenURL, object: nil)
    }

    /// Without Alipay's app the kit pays on a web page.
    @objc func isThere(_ call: CAPPluginCall) {
        call.resolve(["isThere": true])
    }

    @objc func pay(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.paying = call
            // The kit's web page doesn't find a scene's window by itself.
            AlipaySDK.defaultService().targetWindow = self.webView?.window
            let scheme = self.getConfig().getString("scheme")
            AlipaySDK.defaultService().payOrder(call.getString("order"), fromScheme: scheme, callback: self.answer)
        }
    }

    /// Alipay's app answers by a link, its web page by the callback.
    @objc private func opened(_ notice: Notification) {
        guard let link = (notice.object as? [String: Any])?["url"] as? URL, link.host == "safepay" else { return }
        AlipaySDK.defaultService().processOrder(withPaymentResult: link, standbyCallback: answer)
    }

    private func answer(_ result: [AnyHashable: Any]?) {
        paying?.resolve(["resultStatus": String(describing: result?["resultStatus"] ?? "")])
        paying = nil
    }
}
