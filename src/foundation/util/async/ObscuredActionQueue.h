#pragma once

#include "util/async/ActionQueue.h"

// A batch of actions: fill it, perform it once, and hear of each action and of the end. Nobody has to hold it while
// it runs, and unless told otherwise it disposes itself at the end.
class ObscuredActionQueue : public SharedObject {
public:
    explicit ObscuredActionQueue(Callback<> completeCallback = {}, Callback<Sender> actionCompleteCallback = {},
        bool disposeOnComplete = true);

    void add(std::shared_ptr<AbstractAction> action) { _actionQueue.add(std::move(action)); }
    void perform();

protected:
    void onDispose() override;

private:
    void action_completeHandler(AbstractAction& action);
    void next();

    Callback<> _completeCallback;
    Callback<Sender> _actionCompleteCallback;
    bool _disposeOnComplete;
    ActionQueue _actionQueue{Callback<Sender>::to<&ObscuredActionQueue::action_completeHandler>(this), true};
};
