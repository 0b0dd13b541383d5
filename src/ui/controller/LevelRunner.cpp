#include "controller/LevelRunner.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "config/game/GameConfig.h"
#include "controller/game/GameFieldController.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelDefinition.h"
#include "model/levels/LevelId.h"
#include "model/scores/GameScoreModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/ErrorFactory.h"
#include "util/StageHelper.h"
#include "util/patchRawObject.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/animations/GameAnimationsTracker.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/FontFactory.h"
#include "view/game/GameField.h"
#include "view/game/GamefieldBackground.h"
#include "view/sound/SoundController.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

constexpr double FADE_TIME = 0.2;

std::shared_ptr<PuzzleModel> parsePuzzle(const GameConfig& config) {
    const JsonTree& level = Assets::game().level.currentLevelData();
    Json puzzle = level ? *level : Json();
    if (puzzle.is_object()) {
        puzzle.erase("constraints");
    }
    return PuzzleParser::parseLevel("the level", puzzle, config);
}

} // namespace

struct LevelRunner::Game {
    Game(const GameConfig& config, GameStateModel& state, Container& layer)
        : score(config.scoring), model(parsePuzzle(config), score, state, config), field(model, score) {
        layer.addChild(background);
        layer.addChild(field.view());
    }
    ~Game() {
        background->removeFromParent();
        field.view()->removeFromParent();
    }

    GameScoreModel score;
    GameModel model;
    GameFieldController field;
    std::shared_ptr<GamefieldBackground> background = create<GamefieldBackground>();
};

LevelRunner::LevelRunner(int levelNumber, const GameConfig& config, Container& layer)
    : _levelNumber(levelNumber), _config(config), _layer(layer) {
    single<Screen>().resizedSignal.addFunction<&LevelRunner::screen_resizedHandler>(this);
}

LevelRunner::~LevelRunner() = default;

void LevelRunner::start() {
    _loader = std::make_unique<BundlesLoader>(std::vector<ILoader*>{&Assets::game()});
    if (_loader->isLoadingComplete()) {
        loader_completeHandler();
        return;
    }
    _loader->completeDelegate.addFunction<&LevelRunner::loader_completeHandler>(this);
    _loader->load();
}

void LevelRunner::loader_completeHandler() {
    std::vector<int> levelCounts;
    for (const AreaDefinition& area : readLevelDefinitions(Assets::common().files.levelsDefinitions.get())) {
        levelCounts.push_back(static_cast<int>(area.levels.size()));
    }
    LevelId::updateLevelsGlobalIDs(levelCounts);
    _levelNumber = std::min(_levelNumber, LevelId::totalLevelsCount());
    loadLevel();
}

void LevelRunner::loadLevel() {
    const LevelId& level = *LevelId::getLevelIdByLevelGlobalIndex(_levelNumber - 1);
    const bool leavesArea = std::exchange(_areaIndex, level.areaIndex()) != level.areaIndex();
    if (_game && leavesArea) { // whose background is freed before the next one is there
        tween(*_game->background, {{ALPHA, 0}}, FADE_TIME, {.onDone = Callback<>::to<&LevelRunner::loadLevel>(this)});
        return;
    }
    Assets::area().setAssetsSetIndex(level.areaIndex() + 1);
    Assets::game().level.setLevelNumber(_levelNumber);
    _levelLoader = std::make_unique<BundlesLoader>(std::vector<ILoader*>{&Assets::area(), &Assets::game().level});
    _levelLoader->completeDelegate.addFunction<&LevelRunner::startLevel>(this);
    _levelLoader->load();
}

void LevelRunner::startLevel() {
    _state.setGameState(GameStateType::INITIALIZING);
    single<GameAnimationsTracker>().clear();
    const double backgroundAlpha = _game ? _game->background->alpha() : 0;
    _game.reset();
    _game = std::make_unique<Game>(_config, _state, _layer);
    _game->background->setAlpha(backgroundAlpha);
    tween(*_game->background, {{ALPHA, 1}}, FADE_TIME);
    GameModel& model = _game->model;
    model.layoutCompleteDelegate.addFunction<&LevelRunner::game_layoutCompleteHandler>(this);
    model.levelCompleteDelegate.addFunction<&LevelRunner::game_levelCompleteHandler>(this);
    model.levelNeedsReshuffleDelegate.addFunction<&LevelRunner::game_needsReshuffleHandler>(this);
    model.levelSolvableOnlyByBoosterDelegate.addFunction<&LevelRunner::game_stuckHandler>(this);
    model.levelUnsolvableDelegate.addFunction<&LevelRunner::game_stuckHandler>(this);
    _game->field.view()->onLayoutReshuffleComplete.addFunction<&LevelRunner::field_reshuffleCompleteHandler>(this);
    screen_resizedHandler();
    showLayout();
}

void LevelRunner::screen_resizedHandler() {
    if (_game) {
        const Stage& stage = single<Screen>().stage();
        _game->background->setSize(stage.width(), stage.height());
    }
}

void LevelRunner::showLayout() {
    _game->field.view()->setAlpha(1);
    const bool assist = _levelNumber <= _config.view.maxLevelOfTileBlackout;
    _game->field.showCurrentLayout(assist, Callback<>::to<&LevelRunner::layout_shownHandler>(this));
}

void LevelRunner::layout_shownHandler() {
    _state.setGameState(GameStateType::RUNNING);
    _game->model.layoutPresentedDelegate.call();
    _game->model.startGame();
    _game->field.enableGamePlay();
    _game->model.checkForGameEnd();
}

void LevelRunner::game_layoutCompleteHandler() { leaveBoard(Callback<>::to<&LevelRunner::showLayout>(this)); }

void LevelRunner::game_levelCompleteHandler() {
    _levelNumber = _levelNumber % LevelId::totalLevelsCount() + 1;
    leaveBoard(Callback<>::to<&LevelRunner::loadLevel>(this));
}

void LevelRunner::game_needsReshuffleHandler(bool lazy) {
    afterAnimations({lifetime(), [this, lazy] { _game->model.shuffle(lazy); }});
}

void LevelRunner::field_reshuffleCompleteHandler() {
    _game->field.enableGamePlay();
    _game->model.checkForGameEnd();
}

void LevelRunner::game_stuckHandler() { leaveBoard(Callback<>::to<&LevelRunner::startLevel>(this)); }

void LevelRunner::afterAnimations(Callback<> callback) {
    constexpr auto BURST_TIME = 700ms;
    _game->field.disableGamePlay();
    single<FrameClock>().timers().once(BURST_TIME, lifetime(),
        [callback] { single<GameAnimationsTracker>().callWhenAllAnimationsAreDone(callback); });
}

void LevelRunner::leaveBoard(Callback<> next) {
    const auto fadeOut = [this, next] { tween(*_game->field.view(), {{ALPHA, 0}}, FADE_TIME, {.onDone = next}); };
    afterAnimations({lifetime(), fadeOut});
}
