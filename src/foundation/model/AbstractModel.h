#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"
#include "util/delegate/Sender.h"

// A model that announces each change of its content, with itself as the value.
class AbstractModel : public Disposable {
public:
    Delegate<Sender> changedDelegate;

protected:
    void onDispose() override { changedDelegate.removeAll(); }
};
