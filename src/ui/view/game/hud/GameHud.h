#pragma once

#include "runtime/Callback.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class Button;
class ComponentsFactory;
class GameHudAlarm;
class GameHudBoostersPanel;
class GameHudConstraintFreezer;
class GameHudGoalPanel;
class GameHudPhaseBannerPanel;
class GameHudPhasedLayoutPanel;
class GameHudProgressBarPanel;
class GameHudTimerPanel;
struct GameViewModels;
class ImageScale3HorizontalEdgeTexture;
class UIColorRectElement;

// All that lies around the board: what is left of the limit, the score and its prizes, the goal, and the boosters.
class GameHud : public UIElement {
public:
    GameHud(const GameViewModels& models, ComponentsFactory& factory);
    ~GameHud() override;

    Delegate<> pauseGameDelegate;
    Delegate<> onBoosterAppliedDelegate;

    GameHudTimerPanel& constraintPanel() const { return *_constraintPanel; }

    void show(bool animated, const Callback<>& onDone = {});
    void hide(bool animated, const Callback<>& onDone = {});

    // Whenever the game doesn't run: from the start, too.
    void lock() { setTouchable(false); }
    void unlock() { setTouchable(true); }

    // The level is played again.
    void reset();
    void levelCompleteHandler();

    void draw() override;

private:
    std::shared_ptr<ImageScale3HorizontalEdgeTexture> _footer;
    std::shared_ptr<GameHudPhasedLayoutPanel> _layoutsPanel;
    std::shared_ptr<GameHudProgressBarPanel> _progressBarPanel;
    std::shared_ptr<GameHudGoalPanel> _goalPanel;
    std::shared_ptr<GameHudAlarm> _alarm;
    std::shared_ptr<GameHudTimerPanel> _constraintPanel;
    std::shared_ptr<GameHudBoostersPanel> _boostersPanel;
    std::shared_ptr<GameHudConstraintFreezer> _freezer;
    std::shared_ptr<GameHudPhaseBannerPanel> _bannerPanel;
    std::shared_ptr<UIColorRectElement> _pauseSensor;
    std::shared_ptr<Button> _pauseButton;
};
