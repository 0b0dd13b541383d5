#pragma once

#include "service/backend/BackendCalls.h"

// What the player has bought in the store, and for how much.
struct PaymentVO {
    std::uint32_t amount; // of coins
    double price;
    std::string currencyKey; // "EUR"
};

// Asks the server whether a purchase is real and paid. Only success and error message count.
class CheckPurchaseBackendAction : public BackendAction {
public:
    CheckPurchaseBackendAction(
        const BackendSettings& backend, const std::string& gateway, const PaymentVO& payment, FormFields fields);

protected:
    HttpRequest getRequest() const override;
};

class CheckGooglePlayPurchaseBackendAction : public CheckPurchaseBackendAction {
public:
    using CheckPurchaseBackendAction::CheckPurchaseBackendAction;

protected:
    std::string findProblem(JsonView reply) override;
};

class CheckAppStoreReceiptBackendAction : public CheckPurchaseBackendAction {
public:
    using CheckPurchaseBackendAction::CheckPurchaseBackendAction;

protected:
    std::string findProblem(JsonView reply) override;
};

// These calls work at any time: what is paid must arrive, also for a player whom the server doesn't know. `uuid` is
// that of the player's device.
class PaymentsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    // With the store's record of the purchase, as it came.
    std::shared_ptr<CheckGooglePlayPurchaseBackendAction> checkGooglePlayPurchase(
        const PaymentVO& payment, const std::string& purchaseData, const std::string& uuid) const;
    std::shared_ptr<CheckAppStoreReceiptBackendAction> checkAppStoreReceipt(const PaymentVO& payment,
        const std::string& transactionId, const std::string& receiptData, const std::string& uuid) const;
};
