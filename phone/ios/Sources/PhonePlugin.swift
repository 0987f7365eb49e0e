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
        CAPPluginMethod(name: "saveImage", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "post", returnType: CAPPluginReturnPromise)
    ]

    private var launchScreen: UIView?

    override public func load() {
        bridge?.webView?.scrollView.bounces = false
        // With this category the sound goes on in the background and with the mute switch on.
        try? AVAudioSession.sharedInstance().setCategory(.playback)
        showLaunchScreen()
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

    @objc func openNoticeSettings(_ call: CAPPluginCall) {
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

    @objc func post(_ call: CAPPluginCall) {
        guard let address = URL(string: call.getString("url") ?? ""),
              let path = call.getString("path"), let body = URL(string: path) else { return call.reject("No address") }
        var request = URLRequest(url: address, timeoutInterval: Double(call.getInt("timeout") ?? 60000) / 1000)
        request.httpMethod = "POST"
        for (name, value) in call.getObject("headers") ?? [:] {
            request.setValue(value as? String, forHTTPHeaderField: name)
        }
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
        upload.resume()
    }
}
