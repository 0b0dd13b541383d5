#pragma once

#include "runtime/Callback.h"

// The one way to the popup in which the chosen level begins.
class IGameStartController {
public:
    virtual ~IGameStartController() = default;

    // `onClosed` replaces what otherwise follows when the player closes the popup.
    virtual void showGameStartPopup(const Callback<>& onClosed = {}) = 0;
    // As if the player had closed it.
    virtual void closeGameStartPopup() = 0;

    // Until it is enabled again, the popup does not open, and a callback for it is dropped.
    virtual void disableOpening() = 0;
    virtual void enableOpening() = 0;
};
