import AVFoundation
import Capacitor
import Photos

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
        CAPPluginMethod(name: "saveImage", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "post", returnType: CAPPluginReturnPromise)
    ]

    private var launchScreen: UIView?
    private let streams = NSMapTable<NSString, URLSessionTask>.strongToWeakObjects()

    override public func load() {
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
        screen.frame = UIScreen.main.bounds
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
        guard let picture = URL(string: call.getString("path") ?? "") else { return call.reject("No path") }
        PHPhotoLibrary.requestAuthorization(for: .addOnly) { status in
            guard status == .authorized || status == .limited else { return call.reject("Denied") }
            PHPhotoLibrary.shared().performChanges({
                PHAssetChangeRequest.creationRequestForAssetFromImage(atFileURL: picture)
            }, completionHandler: { isSaved, error in
                if isSaved { call.resolve() } else { call.reject("The picture could not be saved", nil, error) }
            })
        }
    }

    private func prepare(_ call: CAPPluginCall, method: String) -> URLRequest? {
        guard let address = URL(string: call.getString("url") ?? "") else { return nil }
        var request = URLRequest(url: address, timeoutInterval: Double(call.getInt("timeout") ?? 60000) / 1000)
        request.httpMethod = method
        for (name, value) in call.getObject("headers") ?? [:] {
            request.setValue(value as? String, forHTTPHeaderField: name)
        }
        return request
    }

    @objc func stream(_ call: CAPPluginCall) {
        guard let request = prepare(call, method: call.getString("method", "GET")) else { return call.reject("No address") }
        let reader = StreamReader(call) { [weak self] piece in self?.notifyListeners("stream", data: piece) }
        streams.setObject(reader.start(request), forKey: call.getString("id", "") as NSString)
    }

    @objc func abortStream(_ call: CAPPluginCall) {
        streams.object(forKey: call.getString("id", "") as NSString)?.cancel()
        call.resolve()
    }

    @objc func post(_ call: CAPPluginCall) {
        guard let request = prepare(call, method: "POST"),
              let path = call.getString("path"), let body = URL(string: path) else { return call.reject("No address") }
        var watch: NSKeyValueObservation?
        let upload = URLSession.shared.uploadTask(with: request, fromFile: body) { reply, _, error in
            watch?.invalidate()
            if let error = error { return call.reject("No reply", nil, error) }
            call.resolve(["body": String(decoding: reply ?? Data(), as: UTF8.self)])
        }
        watch = upload.progress.observe(\.fractionCompleted) { [weak self] progress, _ in
            let percent = Int(progress.fractionCompleted * 100)
            self?.notifyListeners("progress", data: ["path": path, "percent": percent])
        }
        streams.setObject(upload, forKey: path as NSString)
        upload.resume()
    }
}
