#pragma once

#include "view/popups/AbstractWideTitleAndButtonsPopup.h"

class LevelId;
class Texture;

// The game stands still until the player goes on, or leaves it and loses his life.
class GamePausePopup : public AbstractWideTitleAndButtonsPopup {
public:
    explicit GamePausePopup(const LevelId& level);

    void setQuitHandler(PopupHandler handler) { setCloseHandler(std::move(handler)); }

protected:
    // Without the sound of a lost level.
    void internalQuitButtonHandler() override { callHandler(_closeHandler); }

private:
    void addSwitch(double x, const std::shared_ptr<Texture>& icon, bool on, bool (*toggle)());
};
