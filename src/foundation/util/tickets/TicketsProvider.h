#pragma once

#include "util/tickets/Ticket.h"
#include "util/tickets/TicketsProviderPriority.h"

#include <memory>
#include <vector>

class TicketsProvidersFactory;

// Limits how many actions of one family run at once. The others wait in the order in which they came, and also
// while a provider of higher priority is at work.
class TicketsProvider {
public:
    // A limit of 0 is none.
    TicketsProvider(TicketsProvidersFactory& family, unsigned maxActiveTickets, TicketsProviderPriority priority);

    // Belongs to the provider; the caller gives it back by its release(). It may be active already.
    Ticket& getTicket();

    bool active() const { return !_activeTickets.empty(); }
    TicketsProviderPriority priority() const { return _priority; }

private:
    friend class Ticket;
    void takeBack(Ticket& ticket);

    friend class TicketsProvidersFactory;
    void activateTickets();

    TicketsProvidersFactory& _family;
    unsigned _maxActiveTickets;
    TicketsProviderPriority _priority;
    std::vector<std::unique_ptr<Ticket>> _tickets;
    std::vector<Ticket*> _queuedTickets;
    std::vector<Ticket*> _activeTickets;
    std::vector<Ticket*> _releasedTickets; // the last one is used again first
};
