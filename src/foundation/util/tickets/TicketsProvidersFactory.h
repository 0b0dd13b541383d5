#pragma once

#include "util/tickets/TicketsProvider.h"

// Makes the providers and keeps them for good. All remote work shares one factory, single<TicketsProvidersFactory>():
// while one of its providers has active tickets, those of lower priority start nothing new.
class TicketsProvidersFactory {
public:
    TicketsProvider& getTicketsProvider(unsigned maxActiveTickets, TicketsProviderPriority priority);

private:
    friend class TicketsProvider;
    bool isActiveAbove(TicketsProviderPriority priority) const;
    void activateTicketsBelow(TicketsProviderPriority priority);

    std::vector<std::unique_ptr<TicketsProvider>> _ticketsProviders; // the highest priority first
};
