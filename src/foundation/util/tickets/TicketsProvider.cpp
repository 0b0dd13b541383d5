/*
 * Keeps each ticket in one of three lists: queued, active or released. A new request goes through
 * the queue even when a slot is free, and activateTickets() moves tickets on from its front. With
 * a limit of 2, a third ticket waits until one of the first two is released.
 */
#include "util/tickets/TicketsProvider.h"

#include "util/tickets/TicketsProvidersFactory.h"

TicketsProvider::TicketsProvider(
    TicketsProvidersFactory& family, unsigned maxActiveTickets, TicketsProviderPriority priority)
    : _family(family), _maxActiveTickets(maxActiveTickets), _priority(priority) {}

Ticket& TicketsProvider::getTicket() {
    if (_releasedTickets.empty()) {
        _releasedTickets.push_back(_tickets.emplace_back(std::make_unique<Ticket>(*this)).get());
    }
    Ticket& ticket = *_releasedTickets.back();
    _releasedTickets.pop_back();
    _queuedTickets.push_back(&ticket);
    activateTickets();
    return ticket;
}

void TicketsProvider::takeBack(Ticket& ticket) {
    const bool queued = std::erase(_queuedTickets, &ticket) > 0;
    const bool active = std::erase(_activeTickets, &ticket) > 0;
    // A ticket released twice is ignored here; otherwise it would be in the released list twice
    // and go to two callers.
    if (!queued && !active) {
        return;
    }
    _releasedTickets.push_back(&ticket);
    activateTickets();
    // The own queue has had its turn by now. Lower providers were held back by this one while it
    // was active, so they may start when nothing runs here.
    if (active && !this->active()) {
        _family.activateTicketsBelow(_priority);
    }
}

void TicketsProvider::activateTickets() {
    const auto hasFreeSlot = [this] {
        return (_maxActiveTickets == 0 || _activeTickets.size() < _maxActiveTickets) &&
               !_family.isActiveAbove(_priority);
    };
    // Asked anew for each ticket, since a handler may release tickets or request others.
    while (!_queuedTickets.empty() && hasFreeSlot()) {
        Ticket& ticket = *_queuedTickets.front();
        _queuedTickets.erase(_queuedTickets.begin());
        // Listed as active before its handler runs, because the handler may release it at once and
        // takeBack() has to find it.
        _activeTickets.push_back(&ticket);
        ticket.activate();
    }
}
