#pragma once

#include "model/levels/CagesModel.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class JellyButton;

// A level on the map: its number, what it asks for, and the stars that the player has won. Levels that he hasn't
// reached are grey and take no taps.
class MapLevelButton : public UIElement {
public:
    // The chest of a treasure hunt shows on levels that aren't reached, unless there is a cage.
    explicit MapLevelButton(LevelModel& level, std::optional<CageStatus> cage = {}, bool hasChest = false);

    Delegate<LevelModel&> selectedDelegate;

    LevelModel& level() const { return _level; }

    // A level with stars is reached, another one only until the next update.
    bool active() const { return _active; }
    void activate();
    void update();

    bool hasCage() const { return _cage.has_value(); }
    // Both are shown by the next update.
    void setCage(std::optional<CageStatus> cage) { _cage = cage; }
    void setHasChest(bool hasChest) { _hasChest = hasChest; }

private:
    void build();
    std::shared_ptr<UIElement> createContent() const;
    void button_triggeredHandler();

    LevelModel& _level;
    std::optional<CageStatus> _cage;
    bool _hasChest;
    bool _active = false;
    const std::shared_ptr<Container> _look = create<Container>(); // made anew, between the layers of a highlight
    std::shared_ptr<JellyButton> _button;
};
