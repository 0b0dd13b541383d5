/*
 * Has the server check purchases, with a gateway and a verdict of its own for each store. Both
 * actions share the request: paymentFields() adds the purchase to the store's own fields, and
 * getRequest() leaves out some of what other calls send. findProblem() then decides whether the
 * action succeeds; an empty text means that the purchase is good.
 */
#include "service/backend/PaymentsBackendService.h"

#include "runtime/Numbers.h"
#include "service/backend/BackendSettings.h"
#include "util/sprintf.h"

namespace {

FormFields paymentFields(const BackendSettings& backend, const PaymentVO& payment, FormFields fields) {
    const std::string& facebookUid = backend.userFacebookId();
    // A payment can go out for a player whose id is unknown; the text "null" then stands in its
    // place.
    fields.insert({{"a", "payment"}, {"amount", std::to_string(payment.amount)}, {"currencyKey", payment.currencyKey},
        {"price", numberText(payment.price)}, {"facebook_uid", facebookUid.empty() ? "null" : facebookUid}});
    return fields;
}

} // namespace

CheckPurchaseBackendAction::CheckPurchaseBackendAction(
    const BackendSettings& backend, const std::string& gateway, const PaymentVO& payment, FormFields fields)
    : BackendAction(backend, gateway, paymentFields(backend, payment, std::move(fields)), Kind::WRITE) {}

HttpRequest CheckPurchaseBackendAction::getRequest() const {
    HttpRequest request = BackendAction::getRequest();
    // The base puts these in, so they can only be taken out once it has built the request.
    request.fields.erase("access_token");
    request.fields.erase("qmub");
    return request;
}

// The player's account doesn't matter, nor its errors: what he has paid is his. The message goes into the log, where no
// purchase data belongs.
std::string CheckGooglePlayPurchaseBackendAction::findProblem(JsonView reply) {
    const JsonView state = reply["androidServerResponse"]["purchaseState"];
    const bool paid = state.wholeNumber() == 0; // what is absent is not paid
    // Both must hold: status 1 with purchaseState 0 passes, status 1 with purchaseState 1 does
    // not. The base's findProblem() isn't asked.
    return reply["status"].real() == 1 && paid
               ? ""
               : util::sprintf("Purchase validation failed! Status: %s; PurchaseState: %s; Code: %s",
                     reply["status"].text(), state.text(), reply["errorCode"].text());
}

std::string CheckAppStoreReceiptBackendAction::findProblem(JsonView reply) {
    const JsonView receipt = reply["response"];
    // Only an appleStatus that is present and falsy rejects the receipt here. When it is absent or
    // truthy, the base's check decides.
    if (receipt["appleStatus"].present() && !receipt["appleStatus"].truthy()) {
        return "Receipt validation failed! Message: " + receipt["message"].text();
    }
    return BackendAction::findProblem(reply);
}

std::shared_ptr<CheckGooglePlayPurchaseBackendAction> PaymentsBackendService::checkGooglePlayPurchase(
    const PaymentVO& payment, const std::string& purchaseData, const std::string& uuid) const {
    // Uses settings() and performAction() where other groups use call(), which would throw while
    // the service is not ready.
    return performAction<CheckGooglePlayPurchaseBackendAction>(
        settings(), "androidPayment.json", payment, FormFields{{"uid", uuid}, {"androidResponse", purchaseData}});
}

std::shared_ptr<CheckAppStoreReceiptBackendAction> PaymentsBackendService::checkAppStoreReceipt(
    const PaymentVO& payment, const std::string& transactionId, const std::string& receiptData,
    const std::string& uuid) const {
    return performAction<CheckAppStoreReceiptBackendAction>(settings(), "applePayment.json", payment,
        FormFields{{"uid", uuid}, {"receiptData", receiptData}, {"transactionId", transactionId}});
}
