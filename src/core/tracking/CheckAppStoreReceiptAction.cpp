/*
 * Posts the receipt of a purchase to Apple's service and turns the status in the reply into the
 * name of an event. A reply with a whole number as status completes the action with success, even
 * if that status rejects the receipt. So the name has to be asked for the verdict, not success().
 */
#include "tracking/CheckAppStoreReceiptAction.h"

#include "util/JSONFileHelper.h"

#include <nlohmann/json.hpp>

namespace {

constexpr int RECEIPT_IS_VALID = 0;
constexpr int RECEIPT_OF_A_TEST = 21007;

} // namespace

std::string CheckAppStoreReceiptAction::getEventName() const {
    if (!success()) {
        return "ErrorPurchase";
    }
    switch (_status) {
    case RECEIPT_IS_VALID:
        return "Purchase";
    case RECEIPT_OF_A_TEST:
        return "SandboxPurchase";
    default:
        return "ErrorPurchaseWithStatus_" + std::to_string(_status);
    }
}

HttpRequest CheckAppStoreReceiptAction::getRequest() const {
    // The event must carry a purchase, because the optional is read here without a check.
    return {.url = "https://buy.itunes.apple.com/verifyReceipt",
        .method = HttpRequest::Method::POST,
        .body = writeJson({{"receipt-data", _trackingAction.purchase->receipt}})};
}

void CheckAppStoreReceiptAction::readData(const std::string& data) {
    const JsonTree reply = JSONFileHelper::saveParse(data);
    const auto status = JsonView(reply)["status"].wholeNumber();
    // A missing status is stored as 0, the value of a valid receipt. That is why getEventName()
    // asks success() before it looks at the status.
    _status = status.value_or(0);
    setComplete(status.has_value(), status ? "" : "Response status missed!");
}
