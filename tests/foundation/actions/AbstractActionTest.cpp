/*
 * Checks how an action tells its outcome, how long it lives and when its ticket passes to the next
 * one. The tests complete a ManualAction by hand, and the fixture's handlers write what they hear
 * into one string, so one comparison covers both the outcomes and the order of the calls. The
 * recorded log shows which calls were refused.
 */
#include "actions/InstantAction.h"
#include "support/ManualAction.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "util/tickets/TicketsProvidersFactory.h"

#include <gtest/gtest.h>

namespace {

class AbstractActionTest : public testing::Test, public Disposable {
protected:
    // A success adds a bare "+", since the message is joined to the "-" of the failure branch
    // alone. _onCall runs after the note is written, so it may throw or dispose the action without
    // losing it.
    void typedHandler(const ManualAction& action) {
        _calls += action.success() ? "+" : "-" + action.errorMessage();
        if (_onCall) {
            _onCall();
        }
    }
    void emptyHandler() { _calls += "e"; }

    // While the action is still running, this yields "+e": the typed handler comes first though it
    // was added later, and its second registration adds no call.
    void listenTo(AbstractAction& action) {
        action.triggerOnComplete<&AbstractActionTest::emptyHandler>(this);
        action.triggerOnComplete<&AbstractActionTest::typedHandler>(this);
        action.triggerOnComplete<&AbstractActionTest::typedHandler>(this);
    }

    ManualLoop _loop;
    RecordedLog _log;
    std::string _calls;
    std::function<void()> _onCall;
};

TEST_F(AbstractActionTest, TellsItsOutcomeOnce) {
    const auto action = create<ManualAction>();
    listenTo(*action);
    action->perform();
    action->perform();
    EXPECT_EQ(action->starts, 1);
    _loop.advance(1234ms);
    action->setComplete(true);
    EXPECT_EQ(_calls, "+e");

    // The late outcome wakes nobody, yet it replaces the stored one, which is why later listeners
    // hear "-late".
    action->setComplete(false, "late");
    action->perform();
    EXPECT_EQ(_calls, "+e");
    EXPECT_EQ(action->errorMessage(), "late");
    // Here the calls come straight from registering, so order and repeats stay as written: e, then
    // -late twice.
    listenTo(*action);
    EXPECT_EQ(_calls, "+ee-late-late") << "a complete action answers at once";

    EXPECT_EQ(_log.text(), "INFO [ManualAction (id:0000000)] Created.\n"
                           "INFO [ManualAction (id:0000000)] Started.\n"
                           "WARN [ManualAction (id:0000000)] Already performing\n"
                           "INFO [ManualAction (id:0000000)] Complete in 00:00:01.234. ( 2 ) Successful!\n"
                           "WARN [ManualAction (id:0000000)] Already complete! New state: late\n"
                           "WARN [ManualAction (id:0000000)] Already complete!\n");
}

TEST_F(AbstractActionTest, LivesUntilItCompletes) {
    const std::weak_ptr<ManualAction> action = performAction<ManualAction>();
    _loop.turn();
    ASSERT_FALSE(action.expired()) << "nobody holds it, but it performs";
    listenTo(*action.lock());
    action.lock()->setComplete(false, "x");
    _loop.turn();
    EXPECT_EQ(_calls, "-xe");
    EXPECT_TRUE(action.expired());
}

TEST_F(AbstractActionTest, MayBeDisposedByItsListener) {
    auto action = create<ManualAction>();
    listenTo(*action);
    // Runs inside setComplete() and drops the test's own pointer there. The "e" in _calls shows
    // that the round of calls still goes to its end.
    _onCall = [&] {
        action->dispose();
        action.reset();
    };
    action->setComplete();
    EXPECT_EQ(_calls, "+e");
    EXPECT_EQ(_log.count("WARN"), 0u);

    const auto running = performAction<ManualAction>();
    listenTo(*running);
    running->dispose();
    running->setComplete();
    running->perform();
    listenTo(*running);
    EXPECT_EQ(_calls, "+e");
    EXPECT_EQ(running->starts, 1);
    EXPECT_EQ(_log.count("Being disposed while performing!"), 1u);
}

TEST_F(AbstractActionTest, GivesItsTicketBackHoweverItEnds) {
    auto& provider = single<TicketsProvidersFactory>().getTicketsProvider(1, TicketsProviderPriority::MAX);
    const auto perform = [&] { return performAction<ManualAction>(&provider); };
    const auto first = perform();
    const auto disposed = perform();
    const auto completed = perform();
    const auto failing = perform();
    const auto last = perform();

    // Both give up their place before their turn, so the ticket of first has to pass over them to
    // failing.
    disposed->dispose();
    completed->setComplete();
    listenTo(*first);
    _onCall = [&] { EXPECT_EQ(failing->starts, 0) << "the listeners come before the next action"; };
    first->setComplete();
    EXPECT_EQ(disposed->starts + completed->starts, 0);
    EXPECT_EQ(failing->starts, 1);

    listenTo(*failing);
    _onCall = [] { throw std::runtime_error("fault"); };
    // The exception reaches the caller, but the ticket is handed on all the same and last starts.
    EXPECT_THROW(failing->setComplete(), std::runtime_error);
    EXPECT_EQ(last->starts, 1);
}

TEST_F(AbstractActionTest, CanBeAnOutcomeKnownFromTheStart) {
    const auto action = create<InstantAction>(false, "e");
    EXPECT_TRUE(action->complete());
    action->triggerOnComplete(lifetime(), [this](const AbstractAction& a) { _calls = a.errorMessage(); });
    EXPECT_EQ(_calls, "e");
    EXPECT_EQ(_log.text(), "");
}

} // namespace
