/*
 * A ticket carries its active flag and one handler, while its provider decides when it is
 * activated. Released tickets are used again, with the same id.
 */
#include "util/tickets/Ticket.h"

#include "runtime/Single.h"
#include "util/log/Log.h"
#include "util/sprintf.h"
#include "util/tickets/TicketsProvider.h"

#include <utility>

namespace {

struct TicketIds {
    unsigned next = 0;
};

} // namespace

Ticket::Ticket(TicketsProvider& provider) : _provider(provider), _id(single<TicketIds>().next++) {
    Log::i(this, "Ticket Created.");
}

void Ticket::triggerOnActivation(const Callback<>& handler) {
    if (_active) {
        handler();
    } else {
        // There is room for one handler: a later one replaces it.
        _activeHandler = handler;
    }
}

void Ticket::release() {
    Log::i(this, "Ticket Released. Status:", _active);
    _active = false;
    _activeHandler = {};
    // Comes last: the provider may hand this ticket out again during the call, and it must be
    // inactive and without a handler by then.
    _provider.takeBack(*this);
}

std::string Ticket::toString() const { return util::sprintf("[Ticket (id:%07d)]", _id); }

void Ticket::activate() {
    Log::i(this, "Ticket Activated.");
    _active = true;
    // Taken out first, so a release() from inside the handler doesn't destroy it while it runs.
    std::exchange(_activeHandler, {})();
}
