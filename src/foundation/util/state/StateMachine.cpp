/*
 * Owns one state per class and moves between them on request. A change first asks canEnterState(),
 * then tells the old state that it exits, makes the new one current and tells it that it has
 * entered. Updates go to the current state alone.
 */
#include "util/state/StateMachine.h"

#include "util/ErrorFactory.h"

#include <utility>

void StateMachine::update() {
    if (_currentState) {
        _currentState->update();
    }
}

void StateMachine::onDispose() {
    // The states are disposed but stay in the map, so their memory lasts as long as the machine's
    // map does.
    for (const auto& [stateClass, state] : _states) {
        state->dispose();
    }
    _currentState = nullptr;
}

void StateMachine::beginInit() {
    if (!_states.empty()) {
        ErrorFactory::throwError(this, "StateMachine has been already initialized");
    }
}

void StateMachine::add(std::unique_ptr<AbstractState> state) {
    if (!state) {
        ErrorFactory::throwWrongArgumentError(this, "state", "state should not be null");
    }
    AbstractState& added = *state;
    // The key is the object's exact class, not AbstractState. Moving the pointer doesn't move the
    // state, so the reference taken above stays good.
    if (!_states.try_emplace(typeid(added), std::move(state)).second) {
        ErrorFactory::throwWrongArgumentError(this, "states", "states should not be instances of the same class");
    }
    added._stateMachine = this;
}

void StateMachine::enter(std::type_index stateClass) {
    if (!canEnterState(stateClass)) {
        return;
    }
    AbstractState& next = *_states.at(stateClass);
    if (_currentState) {
        _currentState->willExit(next);
    }
    // The new state has to be current before didEnter(), so that an enter() from there leaves this
    // state and not the previous one.
    AbstractState* const previous = std::exchange(_currentState, &next);
    next.didEnter(previous); // which may enter another one
}

bool StateMachine::canEnterState(std::type_index stateClass) const {
    const auto next = _states.find(stateClass);
    // Refuses a disposed machine, a class that was never added and the state it is in already; the
    // current state is asked after that.
    if (disposed() || next == _states.end() || next->second.get() == _currentState) {
        return false;
    }
    return !_currentState || _currentState->isValidNextState(stateClass);
}
