#pragma once

#include "util/state/AbstractState.h"

#include <memory>
#include <unordered_map>

// Is in one of its states at a time. A state is known by its exact class, and says itself which may follow it.
//
//     _stateMachine.init(std::make_unique<MenuState>(*this), std::make_unique<MapState>(*this));
//     _stateMachine.enter<MenuState>();
class StateMachine : public Disposable {
public:
    // Registers all states, once.
    template <class... States>
    void init(std::unique_ptr<States>... states) {
        static_assert(sizeof...(States) > 0);
        beginInit();
        (add(std::move(states)), ...);
    }

    // Nothing happens when the present state, which may be the same one, doesn't allow it.
    template <class State>
    void enter() {
        enter(typeid(State));
    }
    template <class State>
    bool canEnterState() const {
        return canEnterState(typeid(State));
    }

    AbstractState* currentState() const { return _currentState; }
    template <class State>
    bool isIn() const {
        return _currentState && typeid(*_currentState) == typeid(State);
    }

    void update();

protected:
    void onDispose() override;

private:
    void beginInit();
    void add(std::unique_ptr<AbstractState> state);
    void enter(std::type_index stateClass);
    bool canEnterState(std::type_index stateClass) const;

    std::unordered_map<std::type_index, std::unique_ptr<AbstractState>> _states;
    AbstractState* _currentState = nullptr;
};
