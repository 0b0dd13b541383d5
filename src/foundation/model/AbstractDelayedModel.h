#pragma once

#include "model/AbstractModel.h"
#include "util/delegate/EmptyReadyDelegate.h"

#include <string_view>

// A model that becomes ready later, when its data has been read, and stays so.
class AbstractDelayedModel : public AbstractModel {
public:
    bool ready() const { return _readyDelegate.ready(); }
    bool isUpdating() const { return _isUpdating; }

    // Calls back once: at once when the model is ready, else when it becomes so.
    template <auto Method, class Listener>
    void callWhenReady(Listener* listener) {
        _readyDelegate.callWhenReady<Method>(listener);
    }
    void callWhenReady(const Callback<>& listener) { _readyDelegate.callWhenReady(listener); }

protected:
    void setReady();

    // For operations that need a ready model: true, and a line in the log, when it is not.
    bool reportErrorIfNotReady(std::string_view operation) const;

    void onDispose() override;

    bool _isUpdating = false;
    EmptyReadyDelegate _readyDelegate;
};
