#pragma once

#include "actions/AbstractAction.h"

#include <deque>

// Performs actions one at a time, in the order in which they were added.
class ActionQueue : public Disposable {
public:
    // A queue in manual mode starts an action only when next() is called.
    explicit ActionQueue(Callback<Sender> actionCompleteCallback, bool useManualProcessing = false);

    void add(std::shared_ptr<AbstractAction> action);
    void next();

    std::size_t count() const { return _actionQueue.size(); } // with the one that runs
    bool hasNext() const { return !_actionQueue.empty(); }

protected:
    void onDispose() override;

private:
    void action_completeHandler(AbstractAction& action);

    Callback<Sender> _actionCompleteCallback;
    bool _useManualProcessing;
    std::deque<std::shared_ptr<AbstractAction>> _actionQueue;
};
