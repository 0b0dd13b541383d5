#pragma once

#include "model/inventory/InventoryItemType.h"
#include "model/levels/LevelConstraintType.h"
#include "model/levels/LevelGoalType.h"

#include <memory>

class Texture;

// The pictures that stand for limits, goals and items.
class IconFactory {
public:
    static std::shared_ptr<Texture> getConstraintIconTexture(LevelConstraintType type, bool big = false);
    static std::shared_ptr<Texture> getGoalIconTexture(LevelGoalType type, bool big = false);
    // None for lives.
    static std::shared_ptr<Texture> getInventoryItemIconTexture(InventoryItemType type, bool big = false);
};
