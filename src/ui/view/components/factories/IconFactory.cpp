/*
 * Chooses icons for constraints, goals, inventory items, rewards and messages. The texture
 * functions are plain lookups in the common gui textures; the icon functions create display
 * objects and carry an amount. getRewardIcon() leaves rewards that are items to
 * getInventoryItemIcon(). Null is a regular answer for energy in the item functions, so callers
 * have to check for it.
 */
#include "view/components/factories/IconFactory.h"

#include "assets/Assets.h"
#include "model/inventory/RewardVO.h"
#include "model/requests/RequestType.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/icons/InventoryItemIcon.h"

std::shared_ptr<Texture> IconFactory::getConstraintIconTexture(LevelConstraintType type, bool big) {
    const auto& gui = Assets::common().textures.gui;
    switch (type) {
    case LevelConstraintType::TIME:
        return big ? gui.constraint_time_big_icon : gui.constraint_time_small_icon;
    case LevelConstraintType::MOVES:
        return big ? gui.constraint_moves_big_icon : gui.constraint_moves_small_icon;
    case LevelConstraintType::NONE:
        // There is only a small picture for this type, so big has no effect.
        return gui.constraint_none_small_icon;
    }
    // Reached only by a value outside the enum, since each case above returns. The switches below
    // end in the same way.
    return nullptr;
}

std::shared_ptr<Texture> IconFactory::getGoalIconTexture(LevelGoalType type, bool big) {
    const auto& gui = Assets::common().textures.gui;
    switch (type) {
    case LevelGoalType::MATCH_TILES:
        return big ? gui.goal_match_tiles_big_icon : gui.goal_match_tiles_small_icon;
    case LevelGoalType::MATCH_GOAL_TILES:
        return big ? gui.goal_match_goal_tiles_big_icon : gui.goal_match_goal_tiles_small_icon;
    case LevelGoalType::UNCOVER_IMAGES:
        // The textures for this goal go by another name, find_goal_images, so a search for the
        // enum's name won't lead to them.
        return big ? gui.goal_find_goal_images_big_icon : gui.goal_find_goal_images_small_icon;
    case LevelGoalType::SOLVE_ALL_LAYOUTS:
        return big ? gui.goal_solve_all_layouts_big_icon : gui.goal_solve_all_layouts_small_icon;
    }
    return nullptr;
}

std::shared_ptr<Texture> IconFactory::getInventoryItemIconTexture(InventoryItemType type, bool big) {
    const auto& gui = Assets::common().textures.gui;
    switch (type) {
    case InventoryItemType::TIME_EXTENDER:
        // The extenders share their big icon with the matching level constraint but have a small
        // one of their own. Changing the big constraint texture therefore changes the extender
        // too.
        return big ? gui.constraint_time_big_icon : gui.extender_time_small_icon;
    case InventoryItemType::MOVES_EXTENDER:
        return big ? gui.constraint_moves_big_icon : gui.extender_moves_small_icon;
    case InventoryItemType::MAGNET_POWER_UP:
        return big ? gui.powerup_magnet_big_icon : gui.powerup_magnet_small_icon;
    case InventoryItemType::TILES_SIMPLIFIER_POWER_UP:
        return big ? gui.powerup_tilesSimplifier_big_icon : gui.powerup_tilesSimplifier_small_icon;
    case InventoryItemType::HIGHLIGHT_POWER_UP:
        return big ? gui.powerup_highlight_big_icon : gui.powerup_highlight_small_icon;
    case InventoryItemType::RESHUFFLE_BOOSTER:
        return big ? gui.booster_reshuffle_big_icon : gui.booster_reshuffle_small_icon;
    case InventoryItemType::SAME_TYPE_SOLVER_BOOSTER:
        return big ? gui.booster_sameTilesSolver_big_icon : gui.booster_sameTilesSolver_small_icon;
    case InventoryItemType::CONSTRAINT_FREEZE_BOOSTER:
        return big ? gui.booster_freeze_big_icon : gui.booster_freeze_small_icon;
    case InventoryItemType::AUTO_SOLVE_BOOSTER:
        // This booster's pictures are filed under powerup_hammer, unlike the three boosters above,
        // whose textures begin with booster.
        return big ? gui.powerup_hammer_big_icon : gui.powerup_hammer_small_icon;
    case InventoryItemType::ENERGY:
        // Energy has no texture here. Only getMessageIconTexture() has pictures for it.
        return nullptr;
    }
    return nullptr;
}

std::shared_ptr<AbstractGameIcon> IconFactory::getInventoryItemIcon(
    InventoryItemType type, std::uint32_t amount, bool big) {
    // Energy is turned away before an icon is made, in step with getInventoryItemIconTexture(),
    // which has no texture for it.
    return type == InventoryItemType::ENERGY ? nullptr : create<InventoryItemIcon>(type, amount, big);
}

std::shared_ptr<AbstractGameIcon> IconFactory::getRewardIcon(const RewardVO& reward, bool big) {
    // A reward without an item is currency, and its amount goes to a CurrencyIcon. One whose item
    // is energy yields null, whatever its amount.
    return reward.item ? getInventoryItemIcon(*reward.item, reward.amount, big)
                       : create<CurrencyIcon>(reward.amount, big ? CurrencyIcon::BIG_TYPE : CurrencyIcon::SMALL_TYPE);
}

std::shared_ptr<Texture> IconFactory::getMessageIconTexture(const RequestType& type) {
    const auto& gui = Assets::common().textures.gui;
    // Must come before the switch, which dereferences item(). Every kind other than area help has
    // to carry an item, and a new kind without one needs its own branch here.
    if (type.kind == RequestKind::AREA_HELP) {
        return gui.send_areaUnlock_mini_icon;
    }
    switch (*type.item()) {
    case InventoryItemType::TIME_EXTENDER:
        return gui.extender_time_mini_icon;
    case InventoryItemType::MOVES_EXTENDER:
        return gui.extender_moves_mini_icon;
    case InventoryItemType::MAGNET_POWER_UP:
        return gui.powerup_magnet_mini_icon;
    case InventoryItemType::TILES_SIMPLIFIER_POWER_UP:
        return gui.powerup_tilesSimplifier_mini_icon;
    case InventoryItemType::HIGHLIGHT_POWER_UP:
        return gui.powerup_highlight_mini_icon;
    case InventoryItemType::RESHUFFLE_BOOSTER:
        return gui.booster_reshuffle_mini_icon;
    case InventoryItemType::SAME_TYPE_SOLVER_BOOSTER:
        return gui.booster_sameTilesSolver_mini_icon;
    case InventoryItemType::CONSTRAINT_FREEZE_BOOSTER:
        return gui.booster_freeze_mini_icon;
    case InventoryItemType::AUTO_SOLVE_BOOSTER:
        return gui.powerup_hammer_mini_icon;
    case InventoryItemType::ENERGY:
        // The one item whose picture depends on the kind of request: a gift of energy shows the
        // received life, and any other kind shows the sent one.
        return type.kind == RequestKind::GIFT ? gui.receive_life_mini_icon : gui.send_life_mini_icon;
    }
    return nullptr;
}
