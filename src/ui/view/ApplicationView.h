#pragma once

#include "view/components/UIElement.h"

class ScreenView;

// The root of all that a run of the game shows. Its layers always lie in the same order, from the screen at the bottom
// to the effects on top, and cover the whole stage.
class ApplicationView : public UIElement {
public:
    static constexpr double CHANGE_STATE_TIME = 0.25; // seconds

    ApplicationView();

    UIElement& screensLayer() const { return *_screensLayer; } // lies over the screen and below the popups
    UIElement& tutorialsLayer() const { return *_tutorialsLayer; }

    // Fades in, and then shows its HUD. The one before has been hidden.
    void showScreen(std::shared_ptr<ScreenView> screen, const Callback<>& onDone = {});
    void showScreenAtOnce(std::shared_ptr<ScreenView> screen);
    // From now on the screen takes no touches, and does nothing more of what its entrance had still to do. Calls back
    // at once when there is none.
    void hideScreen(const Callback<>& onDone);

protected:
    void onDispose() override;

private:
    void fadeOutScreen();
    void screen_resizedHandler();

    std::shared_ptr<ScreenView> _screen; // or none; below all layers
    bool _isHiding = false;
    Callback<> _onHidden;
    std::shared_ptr<UIElement> _screensLayer;
    std::shared_ptr<UIElement> _tutorialsLayer;
};
