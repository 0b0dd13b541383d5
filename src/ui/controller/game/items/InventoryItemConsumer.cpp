#include "controller/game/items/InventoryItemConsumer.h"

#include "assets/Assets.h"
#include "controller/game/GameFieldController.h"
#include "controller/game/items/HighlightPowerUpController.h"
#include "model/game/GameModel.h"
#include "model/game/layout/TilesSimplifier.h"
#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"
#include "view/animations/items/InventoryItemUseAnimation.h"
#include "view/animations/tiles/TileSolveAnimation.h"
#include "view/components/factories/TextFactory.h"
#include "view/game/GameField.h"
#include "view/sound/SoundController.h"

InventoryItemConsumer::InventoryItemConsumer(
    Item item, GameFieldController& field, HighlightPowerUpController& highlight)
    : _item(std::move(item)), _field(field), _highlight(highlight), _game(field.gameModel()) {}

void InventoryItemConsumer::start() {
    AbstractAction::start();
    Log::d(this, "Applying", _item.type);
    playUseSound();
    if (_item.type == InventoryItemType::RESHUFFLE_BOOSTER) {
        reshuffle();
    } else if (_item.type == InventoryItemType::SAME_TYPE_SOLVER_BOOSTER) {
        awaitTileOfWand();
    } else if (_item.config) {
        std::visit([this](const auto& config) { apply(config); }, *_item.config);
    } else {
        ErrorFactory::throwError(this, "Nothing is told about the item!");
    }
}

// A wand that waits is put away.
void InventoryItemConsumer::onDispose() {
    if (_performing && _item.type == InventoryItemType::SAME_TYPE_SOLVER_BOOSTER) {
        _game.setTileSelectionMode(false);
    }
    AbstractAction::onDispose();
}

// Time is added at once, so that the clock can't stop behind the animation.
void InventoryItemConsumer::apply(const TimeExtenderPowerUpConfig& config) {
    _game.constraint().extend(config.extraTime);
    const auto animation = InventoryItemUseAnimation::show();
    if (!_item.isReward) {
        animation->playItem("time");
    }
    animation->playText(
        Assets::strings().common.inventoryItems.getTimeExtenderUse(config.extraTime), !_item.isReward);
    setComplete();
}

void InventoryItemConsumer::apply(const MovesExtenderPowerUpConfig& config) {
    const auto extend = [this, moves = config.extraMoves] {
        _game.constraint().extend(moves);
        setComplete();
    };
    const auto animation =
        InventoryItemUseAnimation::show(_item.isReward ? Callback<>() : Callback<>(lifetime(), extend));
    if (!_item.isReward) {
        animation->playItem("moves");
    }
    animation->playText(
        "+" + TextFactory::getConstraintText(LevelConstraintType::MOVES, config.extraMoves), !_item.isReward);
    if (_item.isReward) {
        extend();
    }
}

void InventoryItemConsumer::apply(const MagnetPowerUpConfig& config) {
    std::vector<TilePairVO> pairs;
    if (!_game.gameFinished()) {
        pairs = _game.currentLayout().solveNonGoalPairs(toInt32(config.pairsToSolveCount));
    }
    if (pairs.empty()) {
        setComplete();
        return;
    }
    const auto animation = InventoryItemUseAnimation::show(completion());
    animation->playItem("magnet");
    animation->pullTiles(_field.takePairs(pairs));
}

void InventoryItemConsumer::apply(const TilesSimplifierPowerUpConfig& config) {
    const auto simplify = [this, rate = config.simplifyRate] {
        TilesSimplifier::simplifyLayout(_game.currentLayout(), rate, single<IRandom>());
    };
    InventoryItemUseAnimation::show(completion())->playItem("purifier", {lifetime(), simplify});
}

void InventoryItemConsumer::apply(const HighlightPowerUpConfig& config) {
    const auto highlight = [this, config] {
        _highlight.addLifeTime(config);
        setComplete();
    };
    if (_item.isReward) {
        InventoryItemUseAnimation::show()->playItem("hint");
        highlight();
    } else {
        InventoryItemUseAnimation::show({lifetime(), highlight})->playItem("hint");
    }
}

void InventoryItemConsumer::apply(const ConstraintFreezeBoosterConfig& config) {
    _game.freezeConstraint(&config);
    setComplete();
}

void InventoryItemConsumer::apply(const AutoSolveBoosterConfig& config) {
    const int count = toInt32(config.pairsToSolveCount);
    std::vector<TilePairVO> pairs;
    if (!_game.gameFinished()) {
        if (_highlight.isHighLightActive() && !_item.isReward) {
            _highlight.addExtraLifeTime(count - 1); // the whole stroke costs one move
        }
        pairs = _game.currentLayout().solveUnblockedPairs(count);
    }
    if (pairs.empty()) {
        setComplete();
        return;
    }
    const auto animation = InventoryItemUseAnimation::show(completion());
    // The tiles burst even if the item is dropped meanwhile.
    const auto smash = [tiles = _field.takePairs(pairs)] { TileSolveAnimation::startTogether(tiles); };
    animation->playItem("hammer", {animation->lifetime(), smash});
}

// Once all tiles have found their places, the game controller lets the game run again.
void InventoryItemConsumer::reshuffle() {
    _game.stateModel().setGameState(GameStateType::PAUSED);
    _field.view()->onLayoutReshuffleComplete.addFunction(completion());
    _game.shuffle();
}

// The field controller takes the tile, or the player puts the wand away.
void InventoryItemConsumer::awaitTileOfWand() {
    _game.setTileSelectionMode(true);
    _game.tileSelectionModeChangedDelegate.addFunction({lifetime(), [this] { setComplete(); }});
}

void InventoryItemConsumer::playUseSound() const {
    const auto& sounds = Assets::common().sounds;
    switch (_item.type) {
    case InventoryItemType::HIGHLIGHT_POWER_UP:
        SoundController::playSound(sounds.highlightBoosterUse);
        break;
    case InventoryItemType::TILES_SIMPLIFIER_POWER_UP:
        SoundController::playSound(sounds.simplifierBoosterUse);
        break;
    case InventoryItemType::CONSTRAINT_FREEZE_BOOSTER:
        SoundController::playSound(sounds.freezeBoosterUse);
        break;
    case InventoryItemType::AUTO_SOLVE_BOOSTER:
        SoundController::playSound(sounds.hammerBoosterUse);
        break;
    default: // heard in their animations
        break;
    }
}

Callback<> InventoryItemConsumer::completion() {
    return {lifetime(), [this] { setComplete(); }};
}
