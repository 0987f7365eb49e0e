import AVFoundation
import Capacitor
import Photos
import WebKit

@objc(PhonePlugin)
public class PhonePlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "PhonePlugin"
    public let jsName = "Phone"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "closeLaunchScreen", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "openNoticeSettings", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "openAppSettings", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "checkPermissions", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "isCaptured", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "stream", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "abortStream", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "saveImage", returnType: CAPPluginReturnPromise)
    ]

    private var launchScreen: UIView?
    private let streams = NSMapTable<NSString, URLSessionTask>.strongToWeakObjects()

    override public func load() {
        // The handler keeps the name by which Capacitor removes it in the end.
        let messages = bridge?.webView?.configuration.userContentController
        messages?.removeScriptMessageHandler(forName: "bridge")
        messages?.add(self, name: "bridge")
        bridge?.webView?.scrollView.bounces = false
        // With this category the sound goes on in the background and with the mute switch on.
        try? AVAudioSession.sharedInstance().setCategory(.playback)
        showLaunchScreen()
        let change = UIScreen.capturedDidChangeNotification
        NotificationCenter.default.addObserver(self, selector: #selector(captureChanged), name: change, object: nil)
    }

    private func showLaunchScreen() {
        let storyboard = UIStoryboard(name: "LaunchScreen", bundle: nil)
        guard let parent = bridge?.viewController?.view,
              let screen = storyboard.instantiateInitialViewController()?.view else { return }
        let indicator = UIActivityIndicatorView(style: .medium)
        indicator.translatesAutoresizingMaskIntoConstraints = false
        indicator.startAnimating()
        screen.frame = parent.bounds
        screen.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        screen.addSubview(indicator)
        parent.addSubview(screen)
        NSLayoutConstraint.activate([
            indicator.centerXAnchor.constraint(equalTo: screen.centerXAnchor),
            indicator.centerYAnchor.constraint(equalTo: screen.centerYAnchor, constant: 96)
        ])
        launchScreen = screen
    }

    @objc func closeLaunchScreen(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.launchScreen?.removeFromSuperview()
            self.launchScreen = nil
            call.resolve()
        }
    }

    @objc private func captureChanged() {
        notifyListeners("captured", data: ["isCaptured": UIScreen.main.isCaptured])
    }

    @objc func isCaptured(_ call: CAPPluginCall) {
        DispatchQueue.main.async { call.resolve(["isCaptured": UIScreen.main.isCaptured]) }
    }

    @objc override public func checkPermissions(_ call: CAPPluginCall) {
        func state(_ device: AVMediaType) -> String {
            let status = AVCaptureDevice.authorizationStatus(for: device)
            return status == .authorized ? "granted" : status == .notDetermined ? "prompt" : "denied"
        }
        call.resolve(["camera": state(.video), "microphone": state(.audio)])
    }

    @objc func openNoticeSettings(_ call: CAPPluginCall) {
        openAppSettings(call)
    }

    @objc func openAppSettings(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            if let page = URL(string: UIApplication.openSettingsURLString) { UIApplication.shared.open(page) }
            call.resolve()
        }
    }

    @objc func saveImage(_ call: CAPPluginCall) {
        guard let path = URL(string: call.getString("path", "")), let picture = try? Data(contentsOf: path) else {
            return call.reject("No picture")
        }
        PHPhotoLibrary.requestAuthorization(for: .addOnly) { status in
            guard status == .authorized || status == .limited else { return call.reject("Denied") }
            PHPhotoLibrary.shared().performChanges({
                PHAssetCreationRequest.forAsset().addResource(with: .photo, data: picture, options: nil)
            }, completionHandler: { isSaved, error in
                if isSaved { call.resolve() } else { call.reject("The picture could not be saved", nil, error) }
            })
        }
    }

    @objc func stream(_ call: CAPPluginCall) {
        guard let address = URL(string: call.getString("url", "")) else { return call.reject("No address") }
        var request = URLRequest(url: address, timeoutInterval: Double(call.getInt("timeout", 60000)) / 1000)
        request.httpMethod = call.getString("method")
        for (name, value) in call.getObject("headers", [:]) {
            request.setValue(value as? String, forHTTPHeaderField: name)
        }
        let reader = StreamReader(call) { [weak self] piece in self?.notifyListeners("stream", data: piece) }
        streams.setObject(reader.start(request), forKey: call.getString("id", "") as NSString)
    }

    @objc func abortStream(_ call: CAPPluginCall) {
        streams.object(forKey: call.getString("id", "") as NSString)?.cancel()
        call.resolve()
    }
}

/// Stands in front of Capacitor's own handler, which would let any page in a frame call every plugin.
extension PhonePlugin: WKScriptMessageHandler {
    public func userContentController(_ messages: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame, let bridge = bridge as? CapacitorBridge else { return }
        bridge.webViewDelegationHandler.userContentController(messages, didReceive: message)
    }
}
