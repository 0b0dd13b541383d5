/*
 * Drives a manual ActionQueue step by step, so that it can tell when nothing is left. While it
 * runs, it is entered with the event loop; the end or a disposal takes it out.
 */
#include "util/async/ObscuredActionQueue.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

ObscuredActionQueue::ObscuredActionQueue(
    Callback<> completeCallback, Callback<Sender> actionCompleteCallback, bool disposeOnComplete)
    : _completeCallback(std::move(completeCallback)), _actionCompleteCallback(std::move(actionCompleteCallback)),
      _disposeOnComplete(disposeOnComplete) {}

void ObscuredActionQueue::perform() {
    if (!disposed()) {
        single<EventLoop>().addRunning(shared_from_this());
        next();
    }
}

void ObscuredActionQueue::onDispose() {
    _actionQueue.dispose();
    single<EventLoop>().removeRunning(*this);
}

void ObscuredActionQueue::action_completeHandler(AbstractAction& action) {
    _actionCompleteCallback(action);
    // The callback may have disposed the batch; going on would then find the queue empty and
    // report completion.
    if (!disposed()) {
        next();
    }
}

// An empty queue means the end, so performing a batch without actions completes at once.
void ObscuredActionQueue::next() {
    if (_actionQueue.hasNext()) {
        _actionQueue.next();
        return;
    }
    single<EventLoop>().removeRunning(*this);
    _completeCallback();
    if (_disposeOnComplete) {
        dispose();
    }
}
