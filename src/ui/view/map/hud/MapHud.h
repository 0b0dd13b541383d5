#pragma once

#include "runtime/Callback.h"
#include "tween/TweenProperty.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class ApplicationModel;
class Button;
class ComponentsFactory;
class ITutorialsController;
class MapHudBottomPanel;
class MapHudTopPanel;
class Quad;
class TreasureHuntButton;
class SettingsPanel;
struct Quest;

// The controls above the map. They slide in and out in two steps: the edges, and the button to play.
//
// Each button opens its popup itself. Only what leads from there to a level, or away from the map, is handed in.
class MapHud : public UIElement {
public:
    struct Handlers {
        Callback<> quit;
        Callback<> playNewestLevel;
        Callback<const Quest&> playForQuest;
    };

    MapHud(ApplicationModel& model, ComponentsFactory& factory, ITutorialsController& tutorials, Handlers handlers);

    MapHudTopPanel& topPanel() const { return *_topPanel; }
    MapHudBottomPanel& bottomPanel() const { return *_bottomPanel; }

    // The callback comes once, when the edges stand still, also when something else has overtaken them. Without the
    // full UI the bottom panel stays as it is.
    void show(bool animate, bool fullUI = true, const Callback<>& onDone = {});
    void hide(bool animate, const Callback<>& onDone = {});
    void hideBottomPanel();

    void draw() override;

    // How far they are outside: 0 is in place, 1 out of sight.
    double edgesOffset() const { return _edgesOffset; }
    void setEdgesOffset(double offset);
    double bottomOffset() const { return _bottomOffset; }
    void setBottomOffset(double offset);

private:
    void treasureHuntButton_triggeredHandler();
    void questsButton_triggeredHandler();
    void addQuestsButton();
    void place();
    void endSlide();

    ApplicationModel& _model;
    ComponentsFactory& _factory;
    ITutorialsController& _tutorials;
    Handlers _handlers;
    std::shared_ptr<Quad> _topVignette;
    std::shared_ptr<Quad> _bottomVignette;
    std::shared_ptr<MapHudTopPanel> _topPanel;
    std::shared_ptr<MapHudBottomPanel> _bottomPanel;
    std::shared_ptr<SettingsPanel> _settingsPanel;
    std::shared_ptr<TreasureHuntButton> _treasureHuntButton;
    std::shared_ptr<Button> _questsButton; // none before there are quests
    double _edgesOffset = 1;
    double _bottomOffset = 1;
    bool _shown = false;
    bool _shownBottom = false;
    Callback<> _onDone;
};

inline constexpr auto EDGES_OFFSET = tweenProperty<&MapHud::edgesOffset, &MapHud::setEdgesOffset>;
inline constexpr auto BOTTOM_OFFSET = tweenProperty<&MapHud::bottomOffset, &MapHud::setBottomOffset>;
