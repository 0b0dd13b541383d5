/*
 * Picks one kind of request to propose from the configured list, by weighted chance, and remembers
 * when each was sent. The choice leaves no trace by itself: a kind begins to rest only when
 * onStartupRequestSent() is called for it. Both sides meet in one object in the local storage,
 * keyed by the type's name.
 */
#include "model/requests/StartupRequestHelper.h"

#include "assets/Assets.h"
#include "runtime/Error.h"
#include "runtime/Random.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"
#include "util/LocalStorage.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace {

struct StartupRequestInfo {
    RequestType type;
    double weight;
};

JsonTree sentDates() {
    return LocalStorage::getObject("StartupRequestsSentDates", std::make_shared<Json>(Json::object()));
}

// An entry that is neither an invitation nor a gift of a known item is reported and left out, and
// the others still take part.
std::optional<RequestType> readType(JsonView entry) {
    if (entry["requestType"].text() == "invite") {
        return RequestType::invitation();
    }
    const auto item = enumByName<InventoryItemType>(entry["inventoryItemType"].text());
    if (item && entry["requestType"].text() == toString(RequestKind::GIFT)) {
        return RequestType::gift(*item);
    }
    ErrorFactory::reportError("StartupRequestHelper", "Can't propose", entry.text());
    return {};
}

bool isResting(const RequestType& type, JsonView coolDown) {
    const auto sentAt = JsonView(sentDates())[type.name()].date();
    // The configuration counts in seconds. With a coolDown of 60, a date 30 s away in either
    // direction blocks the kind, and one an hour ahead doesn't.
    const double rest = coolDown.present() ? coolDown.real() * 1000 : 0;
    return sentAt && std::fabs(Clock::time() - *sentAt) <= rest; // the clock may have been wrong
}

} // namespace

std::optional<RequestType> StartupRequestHelper::getRequestToSend(bool skipInviteType) {
    std::vector<StartupRequestInfo> candidates;
    double left = 0;
    for (const JsonView entry : JsonView(Assets::common().files.config)["startupRequests"].elements()) {
        const auto type = readType(entry);
        const double weight = entry["weight"].present() ? entry["weight"].real() : 1;
        const bool isSkipped = skipInviteType && type == RequestType::invitation();
        if (type && weight > 0 && !isSkipped && !isResting(*type, entry["coolDown"])) {
            candidates.push_back({*type, weight});
            left += weight;
        }
    }
    // With weights 1 and 3 and a draw of 0.5, left starts at 2, falls to 1 and then to -2, so the
    // second is taken. Without candidates the loop doesn't run and the result is empty.
    left *= single<IRandom>().next();
    for (const auto& [type, weight] : candidates) {
        left -= weight;
        if (left < 0) {
            return type;
        }
    }
    return {};
}

void StartupRequestHelper::onStartupRequestSent(const RequestType& type) {
    (*sentDates())[type.name()] = dateJson(Clock::time());
    try {
        LocalStorage::persist();
    } catch (const Error&) { // it is in the log, and until the end of the game the kind rests all the same
    }
}
