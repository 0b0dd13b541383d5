#pragma once

#include "runtime/Callback.h"

#include <string>

// Where screens and popups tell their moments, which TutorialsTriggers names. If a tutorial belongs to one, it is
// shown in front of everything, and whoever told of the moment waits for its end.
class ITutorialsController {
public:
    virtual ~ITutorialsController() = default;

    // Whether a tutorial is shown. `onDone` is called once: when it ends, or at once when there is none.
    virtual bool displayTutorial(const std::string& trigger, const Callback<>& onDone = {}) = 0;

    // Whether a tutorial would be shown now.
    virtual bool hasActiveTutorial(const std::string& trigger) const = 0;

    // Whether one is on the screen.
    virtual bool isActive() const = 0;

    // Ends the one on the screen. It comes back with the next start of the game.
    virtual void forceClose() = 0;

    // Lets all that would be shown now count as seen.
    virtual void setPassed(const std::string& trigger) = 0;
};
