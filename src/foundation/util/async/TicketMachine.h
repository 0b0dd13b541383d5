#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

// Waits for several things at once: each takes a ticket, and calls it when it has ended.
//     tween(_panel, …, {.onDone = _machine.getTicket()});
class TicketMachine : public Disposable {
public:
    // Calls back each time that the last ticket handed out has been called.
    explicit TicketMachine(Callback<> completeCallback) : _completeCallback(std::move(completeCallback)) {}

    // Counts once, however often it is called.
    Callback<> getTicket() {
        ++_activeTickets;
        return {lifetime(), [this, released = false]() mutable {
                    if (!std::exchange(released, true) && --_activeTickets == 0) {
                        _completeCallback();
                    }
                }};
    }

private:
    int _activeTickets = 0;
    Callback<> _completeCallback;
};
