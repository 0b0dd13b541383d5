/*
 * Keeps the providers of one family sorted from high to low priority, so that active ones can hold
 * back those below them. Each request makes a new provider, even for the same limit and priority.
 */
#include "util/tickets/TicketsProvidersFactory.h"

#include <algorithm>

TicketsProvider& TicketsProvidersFactory::getTicketsProvider(
    unsigned maxActiveTickets, TicketsProviderPriority priority) {
    // Goes before the first lower one, hence behind its equals: a new 3 among 6, 3, 0 gives 6, 3,
    // 3, 0.
    const auto place = std::ranges::find_if(
        _ticketsProviders, [priority](const auto& provider) { return provider->priority() < priority; });
    return **_ticketsProviders.insert(place, std::make_unique<TicketsProvider>(*this, maxActiveTickets, priority));
}

bool TicketsProvidersFactory::isActiveAbove(TicketsProviderPriority priority) const {
    return std::ranges::any_of(_ticketsProviders,
        [priority](const auto& provider) { return provider->priority() > priority && provider->active(); });
}

void TicketsProvidersFactory::activateTicketsBelow(TicketsProviderPriority priority) {
    for (std::size_t i = 0; i < _ticketsProviders.size(); ++i) { // what starts now may make another provider
        if (_ticketsProviders[i]->priority() < priority) {
            // Each provider checks again for active ones above it. As the higher come first, a
            // NORMAL one that starts here keeps a LOW one waiting.
            _ticketsProviders[i]->activateTickets();
        }
    }
}
