/*
 * Supplies the fields that tell of player and device, and the tickets that limit how many calls
 * run at once. The fields are built anew each time they are asked for, so a changed token or id
 * shows in the next request. The tickets belong to one shared object, and the limits hold across
 * all settings objects.
 */
#include "service/backend/BackendSettings.h"

#include "service/backend/deviceType.h"
#include "service/fb/FacebookService.h"
#include "util/hashes.h"
#include "util/tickets/TicketsProvidersFactory.h"

namespace {

// All runs of the game share them: a provider is there for good.
struct BackendTickets {
    TicketsProvider& writes = single<TicketsProvidersFactory>().getTicketsProvider(1, TicketsProviderPriority::MAX);
    TicketsProvider& reads = single<TicketsProvidersFactory>().getTicketsProvider(5, TicketsProviderPriority::MAX);
};

} // namespace

BackendSettings::BackendSettings(
    std::string url, const FacebookService& facebook, std::shared_ptr<IDataProcessor> processor)
    : serverUrl(std::move(url)), responseProcessor(std::move(processor)), _facebook(facebook) {}

FormFields BackendSettings::commonFields() const {
    return {{"access_token", _facebook.accessToken().value_or("null")}, {"qmub", std::to_string(userBucket())},
        {"deviceType", std::to_string(static_cast<int>(deviceType()))}};
}

TicketsProvider& BackendSettings::writes() const { return single<BackendTickets>().writes; }

TicketsProvider& BackendSettings::reads() const { return single<BackendTickets>().reads; }

// The server spreads its players over so many shares.
unsigned BackendSettings::userBucket() const {
    constexpr unsigned BUCKETS = 1000;
    // Players without a known id all hash the text "null" and share one bucket. The result is 0 to
    // 999: a checksum of 123456 gives 456.
    return getCRC32(_userFacebookId.empty() ? "null" : _userFacebookId) % BUCKETS;
}
