#pragma once

#include "runtime/SharedObject.h"
#include "util/delegate/Delegate.h"
#include "util/delegate/Sender.h"

#include <optional>
#include <string>

class Ticket;
class TicketsProvider;

// Work that takes time: it is started once, completes once, and then tells how it went. A failure is a result like
// any other. Nobody has to hold an action that performs: it lives until it completes or is disposed.
//
//     performAction<LoadScoresAction>(_http, level)->triggerOnComplete<&ScoresView::load_completeHandler>(this);
//
// The handler takes the action, as the class that it is, or nothing.
class AbstractAction : public SharedObject {
public:
    // With a provider, the work waits for a free slot.
    explicit AbstractAction(TicketsProvider* ticketsProvider = nullptr);

    void perform();

    bool complete() const { return _complete; }
    bool success() const { return _success; }
    const std::string& errorMessage() const { return _errorMessage; }

    // Calls back when the action completes: at once when it has. A handler for another action's class throws here.
    template <auto Method, class Listener>
    void triggerOnComplete(Listener* listener) {
        checkHandler(Method);
        triggerOnComplete(Callback<Sender>::to<Method>(listener));
    }
    template <class Function>
    void triggerOnComplete(const Lifetime& listener, Function function) {
        if constexpr (requires { &Function::operator(); }) {
            checkHandler(&Function::operator());
        }
        triggerOnComplete(Callback<Sender>(listener, std::move(function)));
    }
    void triggerOnComplete(const Callback<Sender>& listener);

    std::string toString() const;

protected:
    void init() override;

    // Begins the work. A subclass calls its base first.
    virtual void start();

    // Ends the work. Whatever comes later changes the outcome and calls nobody.
    void setComplete(bool success = true, const std::string& errorMessage = {});

    void onDispose() override;

    bool _performing = false;
    bool _complete = false;
    bool _success = false;
    std::string _errorMessage;

private:
    template <class Handler>
    void checkHandler(Handler) {}
    template <class Result, class Listener, class Action>
    void checkHandler(Result (Listener::*)(Action&)) {
        (void)dynamic_cast<Action&>(*this);
    }
    template <class Result, class Listener, class Action>
    void checkHandler(Result (Listener::*)(Action&) const) {
        (void)dynamic_cast<Action&>(*this);
    }

    void letGo();

    TicketsProvider* _ticketsProvider;
    Ticket* _ticket = nullptr;
    unsigned _id;
    std::optional<double> _startTime;
    Delegate<Sender> _completeDelegate;
};

template <class Action, class... Args>
std::shared_ptr<Action> performAction(Args&&... args) {
    auto action = create<Action>(std::forward<Args>(args)...);
    action->perform();
    return action;
}
