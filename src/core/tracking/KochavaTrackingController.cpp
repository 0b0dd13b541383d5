/*
 * Starts the attribution service where the platform has it, and reports purchases to it once their
 * receipts have been checked. trackAction() lets through events with a purchase and a receipt and
 * runs a CheckAppStoreReceiptAction for each. When that completes, the handler sends the event.
 * The result of the check doesn't hold the event back there, it goes into the name.
 */
#include "tracking/KochavaTrackingController.h"

#include "bridges/IAttribution.h"
#include "config/ApplicationStartupConfig.h"
#include "runtime/JsonView.h"
#include "tracking/CheckAppStoreReceiptAction.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <nlohmann/json.hpp>

KochavaTrackingController::KochavaTrackingController(const ApplicationStartupConfig& config, std::string playerUuid)
    : _playerUuid(std::move(playerUuid)) {
    auto& service = single<IAttribution>();
    if (!service.supported()) {
        Log::i(this, "Kochava is not supported on this platform");
    } else if (!service.started()) {
        service.start({config.kochavaIOSAppId, config.kochavaAndroidAppId, "USD"});
        // Starting can fail, so the service is asked again before the log calls it initialized.
        Log::i(this, service.started() ? "Kochava initialized." : "Kochava is not available");
    }
}

void KochavaTrackingController::trackAction(const TrackingAction& action) {
    if (!single<IAttribution>().started() || !action.purchase) {
        return;
    }
    if (action.purchase->receipt.empty()) {
        ErrorFactory::reportError(this, "Argument receipt at trackAction is missing!");
        return;
    }
    // The action keeps its own copy of the event, so the caller's may be gone by the time the
    // reply comes.
    performAction<CheckAppStoreReceiptAction>(action)
        ->triggerOnComplete<&KochavaTrackingController::receipt_checkedHandler>(this);
}

void KochavaTrackingController::receipt_checkedHandler(const CheckAppStoreReceiptAction& check) {
    const TrackingAction& action = check.trackingAction();
    // A list of pairs that each begin with a string becomes a JSON object. The sum stays the text
    // that the event carries. The purchase is there, since trackAction() lets no event through
    // without one.
    const Json value = {{"customer_id", _playerUuid}, {"currency", action.purchase->currencyKey},
        {"sum", action.value}, {"items_in_basket", 1}, {"checkout_as_guest", false}};
    Log::i(this, "Tracking ecommerce event", check.getEventName());
    single<IAttribution>().sendEvent(check.getEventName(), writeJson(value), action.purchase->receipt);
}
