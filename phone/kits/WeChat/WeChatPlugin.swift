import Capacitor
import WechatOpenSDK

@objc(WeChatPlugin)
public class WeChatPlugin: CAPPlugin, CAPBridgedPlugin, WXApiDelegate {
    public let identifier = "WeChatPlugin"
    public let jsName = "WeChat"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "isThere", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "signIn", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "pay", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "shareCard", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "sharePicture", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "openMiniProgram", returnType: CAPPluginReturnPromise)
    ]

    private var signingIn: CAPPluginCall?
    private var paying: CAPPluginCall?
    /// Comes back with the code, and tells that it answers this app's own question.
    private var signInState = ""

    override public func load() {
        let settings = getConfig()
        WXApi.registerApp(settings.getString("appId") ?? "", universalLink: settings.getString("universalLink") ?? "")
        for name in [Notification.Name.capacitorOpenURL, .capacitorOpenUniversalLink] {
            NotificationCenter.default.addObserver(self, selector: #selector(opened), name: name, object: nil)
        }
    }

    @objc private func opened(_ notice: Notification) {
        guard let link = (notice.object as? [String: Any])?["url"] as? URL else { return }
        if notice.name == .capacitorOpenURL {
            WXApi.handleOpen(link, delegate: self)
        } else {
            let activity = NSUserActivity(activityType: NSUserActivityTypeBrowsingWeb)
            activity.webpageURL = link
            WXApi.handleOpenUniversalLink(activity, delegate: self)
        }
    }

    private func send(_ request: BaseReq, _ call: CAPPluginCall, then sent: @escaping () -> Void) {
        DispatchQueue.main.async {
            guard WXApi.isWXAppInstalled() else { return call.reject("WeChat can't be opened") }
            WXApi.send(request) { isSent in
                if isSent { sent() } else { call.reject("WeChat can't be opened") }
            }
        }
    }

    @objc func isThere(_ call: CAPPluginCall) {
        DispatchQueue.main.async { call.resolve(["isThere": WXApi.isWXAppInstalled()]) }
    }

    @objc func signIn(_ call: CAPPluginCall) {
        signInState = UUID().uuidString
        let request = SendAuthReq()
        request.scope = "snsapi_userinfo"
        request.state = signInState
        send(request, call) { self.signingIn = call }
    }

    @objc func pay(_ call: CAPPluginCall) {
        let request = PayReq()
        request.partnerId = call.getString("partnerid", "")
        request.prepayId = call.getString("prepayid", "")
        request.package = call.getString("package", "")
        request.nonceStr = call.getString("noncestr", "")
        request.timeStamp = UInt32(call.getString("timestamp", "")) ?? 0
        request.sign = call.getString("sign", "")
        send(request, call) { self.paying = call }
    }

    @objc func shareCard(_ call: CAPPluginCall) {
        let page = WXWebpageObject()
        page.webpageUrl = call.getString("href", "")
        share(page, call)
    }

    @objc func sharePicture(_ call: CAPPluginCall) {
        let picture = WXImageObject()
        picture.imageData = Data(base64Encoded: call.getString("picture", "")) ?? Data()
        share(picture, call)
    }

    private func share(_ content: Any, _ call: CAPPluginCall) {
        let message = WXMediaMessage()
        message.mediaObject = content
        message.title = call.getString("title", "")
        message.description = call.getString("summary", "")
        message.thumbData = Data(base64Encoded: call.getString("thumbnail", ""))
        let request = SendMessageToWXReq()
        request.message = message
        request.scene = Int32(WXSceneSession.rawValue)
        send(request, call) { call.resolve() }
    }

    @objc func openMiniProgram(_ call: CAPPluginCall) {
        let request = WXLaunchMiniProgramReq()
        request.userName = call.getString("id", "")
        request.path = call.getString("path")
        send(request, call) { call.resolve() }
    }

    public func onResp(_ answer: BaseResp) {
        let refusal = "WeChat answers \(answer.errCode)"
        if let signIn = answer as? SendAuthResp {
            let isDone = answer.errCode == 0 && signIn.state == signInState
            if isDone { signingIn?.resolve(["code": signIn.code ?? ""]) } else { signingIn?.reject(refusal) }
            signingIn = nil
        } else if answer is PayResp {
            if answer.errCode == 0 { paying?.resolve() } else { paying?.reject(refusal) }
            paying = nil
        }
    }
}
