#pragma once

#include "runtime/Disposable.h"

#include <typeindex>

class StateMachine;

// What an owner of a state machine does, or allows, while it is in this state.
class AbstractState : public Disposable {
public:
    StateMachine& stateMachine() const { return *_stateMachine; }

    // Whether the machine may go on to the state of this class.
    virtual bool isValidNextState(std::type_index) const { return true; }

    virtual void didEnter(AbstractState* /*previousState*/) {} // none for the first state
    virtual void update() {}
    virtual void willExit(AbstractState& /*nextState*/) {}

private:
    friend class StateMachine;
    StateMachine* _stateMachine = nullptr;
};
