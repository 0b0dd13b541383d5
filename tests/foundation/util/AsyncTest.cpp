/*
 * Checks the helpers that put asynchronous work in order or wait for its end: queues, semaphores
 * and the ticket machine. A dot in _calls marks the end callback and a letter marks a completed
 * action, so the string shows what ended and in what order. Actions a and c wait for the test to
 * complete them, while b completes as soon as it starts.
 */
#include "support/ManualAction.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "util/async/AdvancedSemaphore.h"
#include "util/async/ObscuredActionQueue.h"
#include "util/async/Semaphore.h"
#include "util/async/TicketMachine.h"

#include <gtest/gtest.h>

namespace {

struct NamedAction : ManualAction {
    explicit NamedAction(char name, bool instant = false) : name(name), instant(instant) {}
    // An instant action completes inside start(), so a queue has to cope with an end that comes
    // before its own call to perform has returned.
    void start() override {
        ManualAction::start();
        if (instant) {
            setComplete();
        }
    }
    char name;
    bool instant;
};

class AsyncTest : public testing::Test, public Disposable {
protected:
    Callback<> noteEnd() {
        return {lifetime(), [this] { _calls += '.'; }};
    }
    Callback<Sender> noteAction() {
        return {lifetime(), [this](const NamedAction& action) { _calls += action.name; }};
    }

    ManualLoop _loop;
    RecordedLog _log;
    std::string _calls;
    std::shared_ptr<NamedAction> _a = create<NamedAction>('a');
    std::shared_ptr<NamedAction> _b = create<NamedAction>('b', true);
    std::shared_ptr<NamedAction> _c = create<NamedAction>('c');
};

TEST_F(AsyncTest, AQueuePerformsOneActionAtATime) {
    ActionQueue queue(noteAction());
    for (const auto& action : {_a, _b, _c}) {
        queue.add(action);
    }
    EXPECT_EQ(_b->starts, 0);
    // Completing a starts b, which ends at once, and so c starts too, all within this call. The
    // running c still counts as part of the queue.
    _a->setComplete();
    EXPECT_EQ(_calls, "ab");
    EXPECT_EQ(_c->starts, 1);
    EXPECT_EQ(queue.count(), 1u);

    EXPECT_THROW(queue.add(_a), Error) << "complete already, but not its turn";
    queue.dispose();
    EXPECT_TRUE(_c->disposed());
}

TEST_F(AsyncTest, ABatchEndsAndDisposesItself) {
    const auto batch = create<ObscuredActionQueue>(noteEnd(), noteAction());
    for (const auto& action : {_a, _b, _c}) {
        batch->add(action);
    }
    EXPECT_EQ(_a->starts, 0);
    batch->perform();
    _a->setComplete();
    // A failed action counts as done: it is noted like the others, and the batch goes on to its
    // end.
    _c->setComplete(false);
    EXPECT_EQ(_calls, "abc.");
    EXPECT_TRUE(batch->disposed());

    create<ObscuredActionQueue>(noteEnd())->perform();
    EXPECT_EQ(_calls, "abc..") << "an empty one ends at once";
}

TEST_F(AsyncTest, ASemaphoreFiresOnceInItsLife) {
    // The count starts at 1 and acquire() makes it 2, so the second release fires. reset() brings
    // back those 2, but not the right to fire again.
    Semaphore semaphore(1, noteEnd());
    semaphore.acquire();
    semaphore.release();
    EXPECT_EQ(_calls, "");
    semaphore.release();
    semaphore.release();
    EXPECT_EQ(_calls, ".");
    semaphore.reset();
    EXPECT_EQ(semaphore.count(), 2u);
    semaphore.release();
    semaphore.release();
    EXPECT_EQ(_calls, ".");
}

TEST_F(AsyncTest, AnAdvancedSemaphoreFiresOnceACycle) {
    AdvancedSemaphore semaphore(noteEnd());
    for (const std::string expected : {".", ".."}) {
        // Holders are told apart by object, so a repeated acquire or release by the same one is
        // refused and doesn't upset the count.
        EXPECT_TRUE(semaphore.acquire(*_a));
        EXPECT_FALSE(semaphore.acquire(*_a));
        EXPECT_TRUE(semaphore.acquire(*_b));
        EXPECT_TRUE(semaphore.release(*_a));
        EXPECT_FALSE(semaphore.release(*_a));
        EXPECT_TRUE(semaphore.release(*_b));
        EXPECT_EQ(_calls, expected);
    }
}

TEST_F(AsyncTest, ATicketMachineWaitsForAllItsTickets) {
    TicketMachine machine(noteEnd());
    const auto first = machine.getTicket();
    const auto second = machine.getTicket();
    first();
    // A ticket counts once however often it is called; otherwise this would stand in for second.
    first();
    EXPECT_EQ(_calls, "");
    second();
    EXPECT_EQ(_calls, ".");

    const auto third = machine.getTicket();
    machine.dispose();
    // A ticket may outlive its machine's disposal, and then it ends nothing.
    third();
    EXPECT_EQ(_calls, ".");
}

} // namespace
