#pragma once

#include "config/game/InventoryItemConfig.h"
#include "controller/game/items/HighlightPowerUpController.h"
#include "runtime/Callback.h"
#include "util/delegate/Delegate.h"

#include <vector>

class ActionQueue;
class GameFieldController;
class GameModel;
class IInventoryItemModel;
struct InventoryItemsConfig;

// Boosters, power-ups and prizes act on the running game one at a time, in the order in which they come. What still
// waits when a layout ends acts once the next one is shown.
class InventoryItemConsumptionController : public Disposable {
public:
    using Items = std::vector<std::shared_ptr<IInventoryItemModel>>;

    // Both outlive the controller.
    InventoryItemConsumptionController(GameFieldController& field, const InventoryItemsConfig& config);
    ~InventoryItemConsumptionController() override;

    Delegate<> stateChangedDelegate; // the first item has come, or the last one has acted
    bool inProgress() const;

    // An item of the player's, who has paid it or will. The callback comes when it has acted.
    void applyItem(InventoryItemType type, const Callback<>& onDone = {});
    // A prize: with its own numbers, if it has any, and with a shorter animation. More time or moves come at once:
    // without any the player could only wait for their turn.
    void applyReward(InventoryItemType type, const std::optional<InventoryItemConfig>& config);
    // Takes one of each from the player's stock when told so. The callback comes after the last one: at once when
    // there is none.
    void applyItems(const Items& items, bool consume = true, const Callback<>& onDone = {});

    // Drops what waits and what acts, and calls nobody.
    void reset();

protected:
    void onDispose() override;

private:
    void add(
        InventoryItemType type, std::optional<InventoryItemConfig> config, bool isReward, const Callback<>& onDone);
    void startNext();
    void queue_itemCompleteHandler();
    void game_layoutCompleteHandler();
    void game_layoutPresentedHandler();

    GameFieldController& _field;
    const InventoryItemsConfig& _config;
    GameModel& _gameModel;
    HighlightPowerUpController _highlight;
    std::unique_ptr<ActionQueue> _queue;
    bool _layoutPresented = false;
};
