/*
 * Takes a model from waiting to ready, a step that counts only once, and guards operations that
 * must not run before it.
 */
#include "model/AbstractDelayedModel.h"

#include "util/ErrorFactory.h"
#include "util/log/Log.h"

void AbstractDelayedModel::setReady() {
    if (ready()) {
        Log::w(this, "Already ready!");
        return;
    }
    // Cleared first, so that listeners called by setAsReady() no longer find the model updating.
    _isUpdating = false;
    Log::i(this, "Ready.");
    _readyDelegate.setAsReady();
}

bool AbstractDelayedModel::reportErrorIfNotReady(std::string_view operation) const {
    if (!ready()) {
        ErrorFactory::reportError(this, "Can't perform " + std::string(operation) + "!", "Not ready!");
    }
    return !ready();
}

void AbstractDelayedModel::onDispose() {
    _readyDelegate.dispose();
    AbstractModel::onDispose();
}
