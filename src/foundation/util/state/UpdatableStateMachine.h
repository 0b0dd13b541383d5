#pragma once

#include "util/state/StateMachine.h"
#include "util/state/UpdatableModel.h"

// Updates its state at each tick of a model.
class UpdatableStateMachine : public StateMachine {
public:
    explicit UpdatableStateMachine(UpdatableModel& model) {
        model.updatedDelegate.addFunction<&UpdatableStateMachine::update>(this);
    }
};
