/*
 * Keeps actions in a deque whose front is the one that runs or is due next. It stays there until
 * it completes; the handler then removes it, tells the owner and, unless the mode is manual,
 * starts the following one.
 */
#include "util/async/ActionQueue.h"

#include "util/ErrorFactory.h"

ActionQueue::ActionQueue(Callback<Sender> actionCompleteCallback, bool useManualProcessing)
    : _actionCompleteCallback(std::move(actionCompleteCallback)), _useManualProcessing(useManualProcessing) {}

void ActionQueue::add(std::shared_ptr<AbstractAction> action) {
    if (disposed()) {
        return;
    }
    _actionQueue.push_back(action);
    // Connected before the start, since the action may complete within perform().
    action->triggerOnComplete<&ActionQueue::action_completeHandler>(this);
    // Being at the front means that nothing was waiting or running before it; otherwise the
    // completion of its predecessor leads on to it.
    if (!_useManualProcessing && hasNext() && _actionQueue.front() == action) {
        next();
    }
}

void ActionQueue::next() {
    if (hasNext()) {
        const auto action = _actionQueue.front(); // it may complete at once
        action->perform();
    }
}

void ActionQueue::onDispose() {
    // Empties the queue first, so whatever the disposals set off finds no actions in it.
    for (const auto& action : std::exchange(_actionQueue, {})) {
        action->dispose();
    }
}

void ActionQueue::action_completeHandler(AbstractAction& action) {
    if (!hasNext() || _actionQueue.front().get() != &action) {
        ErrorFactory::throwError(this, "Something went desperately wrong!");
    }
    // Keeps the action alive through the callback, as the queue may have held the last reference.
    const auto kept = std::move(_actionQueue.front());
    _actionQueue.pop_front();
    _actionCompleteCallback(action);
    if (!_useManualProcessing) {
        next();
    }
}
