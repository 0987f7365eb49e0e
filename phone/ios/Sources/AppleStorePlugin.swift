import Capacitor
import StoreKit

/// In-app purchases. A paid transaction stays in Apple's queue, also over a restart, until the app finishes it.
@objc(AppleStorePlugin)
public class AppleStorePlugin: CAPPlugin, CAPBridgedPlugin, SKProductsRequestDelegate, SKPaymentTransactionObserver {
    public let identifier = "AppleStorePlugin"
    public let jsName = "AppleStore"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "isThere", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "buy", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "unfinished", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "finish", returnType: CAPPluginReturnPromise)
    ]

    private let queue = SKPaymentQueue.default()
    private var buying: CAPPluginCall?
    private var lookup: SKProductsRequest?

    private var paid: [SKPaymentTransaction] {
        queue.transactions.filter { $0.transactionState == .purchased }
    }

    override public func load() {
        queue.add(self)
    }

    /// The queue doesn't hold its observers, and a scene may end before the app does, with its plugins.
    deinit {
        queue.remove(self)
    }

    @objc func isThere(_ call: CAPPluginCall) {
        call.resolve(["isThere": SKPaymentQueue.canMakePayments()])
    }

    @objc func buy(_ call: CAPPluginCall) {
        buying = call
        lookup = SKProductsRequest(productIdentifiers: [call.getString("productId", "")])
        lookup?.delegate = self
        lookup?.start()
    }

    @objc func unfinished(_ call: CAPPluginCall) {
        let transactions = paid.map { one in
            [
                "id": one.transactionIdentifier ?? "",
                "productId": one.payment.productIdentifier,
                "username": one.payment.applicationUsername ?? ""
            ]
        }
        call.resolve(["transactions": transactions])
    }

    @objc func finish(_ call: CAPPluginCall) {
        for one in paid where one.transactionIdentifier == call.getString("id") { queue.finishTransaction(one) }
        call.resolve()
    }

    private func refuse(_ reason: String) {
        buying?.reject(reason)
        buying = nil
    }

    public func productsRequest(_ request: SKProductsRequest, didReceive response: SKProductsResponse) {
        // Late money may have come for it meanwhile.
        guard buying != nil else { return }
        guard let product = response.products.first else { return refuse("No such product") }
        let payment = SKMutablePayment(product: product)
        payment.applicationUsername = buying?.getString("username")
        queue.add(payment)
    }

    public func request(_ request: SKRequest, didFailWithError error: Error) {
        refuse(error.localizedDescription)
    }

    public func paymentQueue(_ queue: SKPaymentQueue, updatedTransactions transactions: [SKPaymentTransaction]) {
        for one in transactions where one.transactionState != .purchasing {
            if one.transactionState == .failed { queue.finishTransaction(one) }
            guard one.payment.productIdentifier == buying?.getString("productId") else {
                if one.transactionState == .purchased { notifyListeners("lateCharge", data: nil) }
                continue
            }
            switch one.transactionState {
            case .purchased: buying?.resolve(["id": one.transactionIdentifier ?? ""])
            // It shows up among the unfinished once a parent has approved of it.
            case .deferred: buying?.resolve()
            default: buying?.reject("Not paid")
            }
            buying = nil
        }
    }
}
