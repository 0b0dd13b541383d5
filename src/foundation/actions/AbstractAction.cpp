/*
 * Carries an action from perform() through start() to setComplete(). While it performs, the event
 * loop holds a shared pointer to it, and a ticket, if there is a provider, decides when the work
 * begins. Completion records the outcome, calls the listeners and then lets go of listeners, event
 * loop and ticket; disposal lets go of the same things without calling anybody.
 */
#include "actions/AbstractAction.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"
#include "util/sprintf.h"
#include "util/tickets/TicketsProvider.h"

#include <cassert>

namespace {

struct ActionIds {
    unsigned next = 0;
};

double now() { return single<EventLoop>().time().monotonicTime(); }

} // namespace

// The counter is shared by all actions, so ids in the log tell apart two actions of one class.
AbstractAction::AbstractAction(TicketsProvider* ticketsProvider)
    : _ticketsProvider(ticketsProvider), _id(single<ActionIds>().next++) {}

void AbstractAction::init() { Log::i(this, "Created."); }

void AbstractAction::perform() {
    assert(created());
    if (disposed()) {
        return;
    }
    // An action runs once: a second perform() is logged and ignored, also after completion.
    if (_performing || _complete) {
        Log::w(this, _performing ? "Already performing" : "Already complete!");
        return;
    }
    _performing = true;
    single<EventLoop>().addRunning(shared_from_this());
    if (!_ticketsProvider) {
        start();
        return;
    }
    _ticket = &_ticketsProvider->getTicket();
    Log::i(this, "TicketProvider returned ticket with id: ", _ticket);
    if (!_ticket->active()) {
        Log::i(this, "Waiting for active ticket.");
    }
    _ticket->triggerOnActivation(Callback<>::to<&AbstractAction::start>(this));
}

void AbstractAction::triggerOnComplete(const Callback<Sender>& listener) {
    // The delegate has been emptied after completion, so a late listener must be called here or it
    // would never hear.
    if (_complete) {
        listener(*this);
    } else {
        _completeDelegate.addFunction(listener);
    }
}

std::string AbstractAction::toString() const { return util::sprintf("[%s (id:%07d)]", getClassName(*this), _id); }

void AbstractAction::start() {
    Log::i(this, "Started.");
    _startTime = now();
}

void AbstractAction::setComplete(bool success, const std::string& errorMessage) {
    if (disposed()) {
        return;
    }
    // Stored before the check below, which is how a second call changes the outcome though no
    // listener hears of it.
    _success = success;
    _errorMessage = errorMessage;
    if (_complete) {
        Log::w(this, "Already complete!", "New state:", success ? "Successful!" : errorMessage);
        return;
    }
    // Set before the listeners run, so that one that adds another listener has it called at once,
    // and one that calls setComplete again ends at the warning above.
    _complete = true;
    _performing = false;
    Log::i(this,
        "Complete in " +
            (_startTime ? TimeUtil::millisecondsToString(now() - *_startTime, TimeUtil::FORMAT_TIME_FULL) : "null") +
            ".",
        "(", _completeDelegate.size(), ")", success ? "Successful!" : "With error: " + errorMessage);

    const auto kept = weak_from_this().lock(); // a listener may drop the last hold on this
    try {
        _completeDelegate.call(*this);
    } catch (...) {
        // A listener that throws must not keep the ticket, or the slot would stay taken and
        // waiting actions with it.
        letGo();
        throw;
    }
    letGo();
}

void AbstractAction::onDispose() {
    if (_performing) {
        Log::w(this, "Being disposed while performing!");
    }
    _performing = false;
    _complete = false;
    _errorMessage.clear();
    letGo();
}

// The ticket goes back last, since the next action may start with it.
void AbstractAction::letGo() {
    _completeDelegate.removeAll();
    single<EventLoop>().removeRunning(*this);
    // The field is emptied before the release, so a later letGo(), as when a completed action is
    // disposed, cannot give the ticket back twice.
    if (Ticket* ticket = std::exchange(_ticket, nullptr)) {
        ticket->release();
    }
}
