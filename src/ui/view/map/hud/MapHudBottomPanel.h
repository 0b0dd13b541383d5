#pragma once

#include "runtime/Timers.h"
#include "util/delegate/Delegate.h"
#include "view/map/hud/MapHudPanel.h"

class LevelsModel;
class StyleButton;

// The big button that leads to the newest level. Its position is that of the middle of its lower edge.
class MapHudBottomPanel : public MapHudPanel {
public:
    explicit MapHudBottomPanel(const LevelsModel& levels);

    // The button waits until it is called back.
    Delegate<const Callback<>&> playLastUserLevelButtonClickedDelegate;

    void show(bool animate) override;
    void hide(bool animate) override;

    // Of its middle above the lower edge.
    void setButtonHeight(double height);

private:
    void playButton_triggeredHandler();

    const LevelsModel& _levels;
    std::shared_ptr<StyleButton> _playButton;
    TimerId _pulseStart;
};
