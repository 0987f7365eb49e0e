import Capacitor

/// Hands the reply to one request up as it arrives, and settles the call when it has ended.
class StreamReader: NSObject, URLSessionDataDelegate {
    private let call: CAPPluginCall
    private let tell: ([String: Any]) -> Void

    init(_ call: CAPPluginCall, tell: @escaping ([String: Any]) -> Void) {
        self.call = call
        self.tell = tell
    }

    func start(_ request: URLRequest) -> URLSessionTask {
        let settings = URLSessionConfiguration.ephemeral
        // The session has a limit of its own, of 60 s.
        settings.timeoutIntervalForRequest = request.timeoutInterval
        let session = URLSession(configuration: settings, delegate: self, delegateQueue: nil)
        let body = call.getString("path").flatMap { URL(string: $0) }
        let task: URLSessionTask = body.map { session.uploadTask(with: request, fromFile: $0) } ?? session.dataTask(with: request)
        task.resume()
        session.finishTasksAndInvalidate()
        return task
    }

    func urlSession(
        _ session: URLSession,
        task: URLSessionTask,
        didSendBodyData bytesSent: Int64,
        totalBytesSent: Int64,
        totalBytesExpectedToSend: Int64
    ) {
        tell(["id": call.getString("id", ""), "sent": 100 * totalBytesSent / max(totalBytesExpectedToSend, 1)])
    }

    func urlSession(
        _ session: URLSession,
        dataTask: URLSessionDataTask,
        didReceive response: URLResponse,
        completionHandler: @escaping (URLSession.ResponseDisposition) -> Void
    ) {
        let status = (response as? HTTPURLResponse)?.statusCode ?? 200
        tell(["id": call.getString("id", ""), "status": status, "length": response.expectedContentLength])
        completionHandler(.allow)
    }

    func urlSession(_ session: URLSession, dataTask: URLSessionDataTask, didReceive data: Data) {
        tell(["id": call.getString("id", ""), "bytes": data.base64EncodedString()])
    }

    func urlSession(_ session: URLSession, task: URLSessionTask, didCompleteWithError error: Error?) {
        if let error = error { call.reject("The stream broke off", nil, error) } else { call.resolve() }
    }
}
