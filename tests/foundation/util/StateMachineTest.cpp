/*
 * Runs a state machine whose states write their calls into one shared string, so a test can
 * compare the exact order of leaving, entering and updating. The fixture builds the states from a
 * list of types, and enteredBy empties the string before a transition and returns what was noted.
 * Updates come through the model, not from the machine directly.
 */
#include "support/RecordedLog.h"
#include "util/state/UpdatableStateMachine.h"

#include <gtest/gtest.h>

namespace {

// Writes "0>i" for entering i with no state before, "i<j" for leaving i towards j, and "uw" for an
// update of w. The casts need the neighbouring states to be NotedStates too.
struct NotedState : AbstractState {
    NotedState(std::string& calls, char name) : calls(calls), name(name) {}
    void didEnter(AbstractState* previous) override {
        calls += previous ? static_cast<NotedState*>(previous)->name : '0';
        calls += std::string(">") + name + " ";
    }
    void willExit(AbstractState& next) override {
        calls += name + std::string("<") + static_cast<NotedState&>(next).name + " ";
    }
    void update() override { calls += std::string("u") + name + " "; }

    std::string& calls;
    char name;
};
struct Idle : NotedState {
    explicit Idle(std::string& calls) : NotedState(calls, 'i') {}
};
struct Walk : NotedState {
    explicit Walk(std::string& calls) : NotedState(calls, 'w') {}
    bool isValidNextState(std::type_index next) const override { return next == typeid(Idle); }
};
struct Jump : NotedState {
    explicit Jump(std::string& calls) : NotedState(calls, 'j') {}
    void didEnter(AbstractState* previous) override {
        // Must come before the nested enter, or "j<w" would be noted ahead of "i>j".
        NotedState::didEnter(previous);
        stateMachine().enter<Walk>();
    }
};
struct Model : UpdatableModel {
    using UpdatableModel::update;
};

class StateMachineTest : public testing::Test {
protected:
    template <class... States>
    void init(StateMachine& machine) {
        machine.init(std::make_unique<States>(_calls)...);
    }

    std::string enteredBy(void (StateMachine::*enter)()) {
        _calls.clear();
        (_machine.*enter)();
        return _calls;
    }

    RecordedLog _log;
    // Stands before _machine, which takes the states that refer to it, and so is destroyed after
    // them.
    std::string _calls;
    Model _model;
    UpdatableStateMachine _machine{_model};
};

TEST_F(StateMachineTest, GoesWhereTheStateAllows) {
    EXPECT_EQ(enteredBy(&StateMachine::enter<Idle>), "") << "no states yet";
    init<Idle, Walk, Jump>(_machine);
    EXPECT_EQ(enteredBy(&StateMachine::enter<NotedState>), "") << "only the exact class is a state";
    EXPECT_EQ(enteredBy(&StateMachine::enter<Idle>), "0>i ");
    EXPECT_EQ(enteredBy(&StateMachine::enter<Idle>), "");
    EXPECT_EQ(enteredBy(&StateMachine::enter<Jump>), "i<j i>j j<w j>w ") << "Jump enters Walk at once";
    EXPECT_EQ(enteredBy(&StateMachine::enter<Jump>), "") << "from Walk only to Idle";
    EXPECT_TRUE(_machine.isIn<Walk>());

    _calls.clear();
    _model.update();
    EXPECT_EQ(_calls, "uw ");
    _machine.dispose();
    _model.update();
    EXPECT_EQ(enteredBy(&StateMachine::enter<Idle>), "");
}

TEST_F(StateMachineTest, RefusesWrongStates) {
    EXPECT_THROW((init<Idle, Idle>(_machine)), Error);
    // The failed init before it still counts, so this one is refused as a second.
    EXPECT_THROW(init<Walk>(_machine), Error);
    EXPECT_EQ(_log.count("StateMachine has been already initialized"), 1u);
}

} // namespace
