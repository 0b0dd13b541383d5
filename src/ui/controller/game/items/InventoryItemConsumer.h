#pragma once

#include "actions/AbstractAction.h"
#include "config/game/InventoryItemConfig.h"

class GameFieldController;
class GameModel;
class HighlightPowerUpController;

// What one item does to the running game. It begins when its turn has come, and is complete when the next one may
// act. When it is dropped on the way, no animation that still plays changes the game any more.
class InventoryItemConsumer : public AbstractAction {
public:
    struct Item {
        InventoryItemType type;
        std::optional<InventoryItemConfig> config; // none for those that need no numbers
        bool isReward = false; // it is shown in a shorter form, and the highlight pays for its pairs
    };

    // All of them outlive the action.
    InventoryItemConsumer(Item item, GameFieldController& field, HighlightPowerUpController& highlight);

protected:
    void start() override;
    void onDispose() override;

private:
    void apply(const TimeExtenderPowerUpConfig& config);
    void apply(const MovesExtenderPowerUpConfig& config);
    void apply(const MagnetPowerUpConfig& config);
    void apply(const TilesSimplifierPowerUpConfig& config);
    void apply(const HighlightPowerUpConfig& config);
    void apply(const ConstraintFreezeBoosterConfig& config);
    void apply(const AutoSolveBoosterConfig& config);
    void reshuffle();
    void awaitTileOfWand();

    void playUseSound() const;
    Callback<> completion();

    Item _item;
    GameFieldController& _field;
    HighlightPowerUpController& _highlight;
    GameModel& _game;
};
