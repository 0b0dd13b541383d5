/*
 * Turns an event into hits for Google Analytics and posts each as a form. A purchase becomes two
 * hits, a transaction and its item; another event becomes one, with the player's fields and its
 * custom values. send() adds the fields that the hits have in common and drops blank ones. Nothing
 * here waits for the outcome of a request.
 */
#include "tracking/GoogleAnalyticsTrackingController.h"

#include "net/URLRequestAction.h"
#include "runtime/Random.h"
#include "runtime/Text.h"
#include "tracking/TrackingAction.h"

#include <limits>

namespace {

constexpr auto GA_URL = "https://www.google-analytics.com/collect";

} // namespace

void GoogleAnalyticsTrackingController::track(const TrackingAction& action, const FormFields& playerFields) const {
    if (_trackingId.empty()) {
        return;
    }
    // The hits of a purchase carry neither playerFields nor the event's label and custom values.
    if (const auto& purchase = action.purchase) {
        const FormFields item = {{"ti", purchase->id}, {"in", purchase->productName}, {"ip", action.value},
            {"iq", "1"}, {"ic", purchase->productCode}, {"cu", purchase->currencyKey}};
        FormFields transaction = item;
        // One item is sold, so the revenue equals its price, and shipping and tax are 0. The id in
        // "ti", taken over from item, ties the two hits together.
        transaction.insert({{"ta", action.action}, {"tr", action.value}, {"ts", "0"}, {"tt", "0"}});
        send("transaction", transaction);
        send("item", item);
        return;
    }
    FormFields event = playerFields;
    event.insert({{"ec", action.category}, {"ea", action.action}, {"el", action.label}, {"ev", action.value}});
    event.insert(action.customValues.begin(), action.customValues.end());
    send("event", event);
}

void GoogleAnalyticsTrackingController::send(const std::string& hitType, const FormFields& fields) const {
    // The random number makes each address differ for caches. It fits an int as long as next()
    // stays within 0 and 1.
    const auto random = static_cast<int>(single<IRandom>().next() * std::numeric_limits<int>::max());
    HttpRequest request{GA_URL, HttpRequest::Method::POST,
        {{"v", "1"}, {"tid", _trackingId}, {"cid", _clientId}, {"t", hitType}, {"an", "Ember Pairs"},
            {"aid", "com.quillmoor.ios.emberpairs"}, {"z", std::to_string(random)}}};
    for (const auto& [name, value] : fields) {
        // Trimming serves the test alone, and the value goes out as it is. An event without a
        // value thus sends no "ev" at all.
        if (!trim(name).empty() && !trim(value).empty()) {
            request.fields.emplace(name, value);
        }
    }
    performAction<URLRequestAction>(std::move(request));
}
