#pragma once

#include "runtime/Callback.h"

#include <string>

class TicketsProvider;

// Lets one piece of work start as soon as its provider has a free slot.
class Ticket {
public:
    explicit Ticket(TicketsProvider& provider);
    Ticket(const Ticket&) = delete;
    Ticket& operator=(const Ticket&) = delete;

    bool active() const { return _active; }

    // Calls back once: at once when the ticket is active already.
    void triggerOnActivation(const Callback<>& handler);

    // Gives the ticket back, whether it is active or still waits.
    void release();

    std::string toString() const;

private:
    friend class TicketsProvider;
    void activate();

    TicketsProvider& _provider;
    unsigned _id;
    bool _active = false;
    Callback<> _activeHandler;
};
