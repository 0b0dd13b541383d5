#pragma once

#include "view/components/UIElement.h"

class MainMenuView;

// The root of all that a run of the game shows. Its layers always lie in the same order, from the menu at the bottom
// to the effects on top, and cover the whole stage. Screens come and go by fading; one that leaves takes no touches.
class ApplicationView : public UIElement {
public:
    static constexpr double CHANGE_STATE_TIME = 0.25; // seconds

    ApplicationView();

    UIElement& gameLayer() const { return *_gameLayer; }
    UIElement& screensLayer() const { return *_screensLayer; }
    UIElement& tutorialsLayer() const { return *_tutorialsLayer; }

    void showMainMenu(std::shared_ptr<MainMenuView> menu, bool animated);
    void hideMainMenu(const Callback<>& onDone);

protected:
    void onDispose() override;

private:
    void screen_resizedHandler();

    std::shared_ptr<UIElement> _menuLayer;
    std::shared_ptr<UIElement> _mapLayer;
    std::shared_ptr<UIElement> _gameLayer;
    std::shared_ptr<UIElement> _screensLayer;
    std::shared_ptr<UIElement> _tutorialsLayer;
};
