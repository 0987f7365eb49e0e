import AuthenticationServices
import Capacitor

@objc(AppleSignInPlugin)
public class AppleSignInPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "AppleSignInPlugin"
    public let jsName = "AppleSignIn"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "signIn", returnType: CAPPluginReturnPromise)
    ]

    private var signingIn: CAPPluginCall?

    @objc func signIn(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.signingIn = call
            let request = ASAuthorizationAppleIDProvider().createRequest()
            request.requestedScopes = [.fullName, .email]
            let sheet = ASAuthorizationController(authorizationRequests: [request])
            sheet.delegate = self
            sheet.presentationContextProvider = self
            sheet.performRequests()
        }
    }

    private func refuse(_ reason: String) {
        signingIn?.reject(reason)
        signingIn = nil
    }
}

extension AppleSignInPlugin: ASAuthorizationControllerDelegate, ASAuthorizationControllerPresentationContextProviding {
    public func presentationAnchor(for controller: ASAuthorizationController) -> ASPresentationAnchor {
        webView?.window ?? ASPresentationAnchor()
    }

    public func authorizationController(
        controller: ASAuthorizationController,
        didCompleteWithAuthorization authorization: ASAuthorization
    ) {
        guard let user = authorization.credential as? ASAuthorizationAppleIDCredential else {
            return refuse("No Apple ID")
        }
        func text(_ data: Data?) -> String { String(decoding: data ?? Data(), as: UTF8.self) }
        signingIn?.resolve([
            "openId": user.user,
            "email": user.email ?? "",
            "nickName": (user.fullName?.familyName ?? "") + (user.fullName?.givenName ?? ""),
            "identityToken": text(user.identityToken),
            "authorizationCode": text(user.authorizationCode)
        ])
        signingIn = nil
    }

    /// Also when the user closes the sheet.
    public func authorizationController(controller: ASAuthorizationController, didCompleteWithError error: Error) {
        refuse(error.localizedDescription)
    }
}
