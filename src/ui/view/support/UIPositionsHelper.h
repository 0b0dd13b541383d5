#pragma once

#include "display/Point.h"

#include <memory>
#include <optional>

class DisplayObject;

// Places on the screen that animations of other screens fly to.
enum class UIPositionObjects {
    GAME_HUD_CONSTRAINT_ICON,
    GAME_HUD_CONSTRAINT_VALUE,
    GAME_HUD_SCORE_VALUE,
    MAP_HUD_COINS,
    POPUP_SMALL_COINS_PANEL,
};

// Finds these places, so that no screen has to know another one.
class UIPositionsHelper {
public:
    // Until the object goes, or another one takes the name.
    static void registerObject(UIPositionObjects name, DisplayObject& object);

    // None when nothing has the name.
    static std::shared_ptr<DisplayObject> getObject(UIPositionObjects name);
    // The object's point on the stage, or none when nothing has the name.
    static std::optional<Point> getPositionOfObject(UIPositionObjects name, Point local = {});
};
