#pragma once

#include "model/game/GameEndModel.h"
#include "util/delegate/Sender.h"
#include "view/popups/level/AbstractLevelPopup.h"

#include <optional>

class ApplicationModel;
class GameController;
class IInventoryItemModel;

// What follows the end of a game: the player's reward is stored, and a popup shows the result and the ways on.
class GameEndController : public Disposable {
public:
    struct Handlers {
        Callback<> leave; // to the map
        Callback<> replay; // the same level, from its start popup
    };

    GameEndController(ApplicationModel& model, const AbstractLevelPopup::Surroundings& popupSurroundings,
        GameController& gameController, Handlers handlers)
        : _model(model), _popupSurroundings(popupSurroundings), _gameController(gameController),
          _handlers(std::move(handlers)) {}

    void handle(const GameEndModel& result, const LevelModel& level);

private:
    using Items = std::vector<std::shared_ptr<IInventoryItemModel>>;

    void win();
    bool grantUnlockedItems(std::uint32_t points, std::uint32_t stars);
    void offerToContinue();
    void showUnsolvablePopup();
    void showRetryPopup();

    void continueHandler(AbstractPopup& popup, const std::shared_ptr<IInventoryItemModel>& item);
    void retryHandler(AbstractPopup& popup);
    void restartHandler(AbstractPopup& popup, const Items& powerUps);
    void giveUpHandler(AbstractPopup& popup);
    void leaveHandler(AbstractPopup& popup);
    void replayHandler(AbstractPopup& popup);

    void trackLoss() const;

    ApplicationModel& _model;
    const AbstractLevelPopup::Surroundings _popupSurroundings;
    GameController& _gameController;
    const Handlers _handlers;
    std::optional<GameEndModel> _result; // of the last game
    const LevelModel* _level = nullptr; // which was played
};
