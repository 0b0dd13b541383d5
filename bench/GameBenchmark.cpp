/*
 * Times the whole game screen at rest, under ice and below a popup, then a scrolling map, a board
 * that bursts, and the preparation of a level. Each benchmark opens the screen, builds its models
 * and views in an inner scope, and disposes of the singles only after that scope has ended,
 * because the destructors still take views off the stage. Boards need awaitTiles() before
 * measuring, or the arrival of the tiles would be part of the result.
 */
#include "compareFrames.h"
#include "openScreen.h"
#include "pyramid.h"
#include "rounds.h"

#include "assets/Assets.h"
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameController.h"
#include "controller/game/GameFieldController.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "controller/tutorials/TutorialsController.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "model/map/MapModel.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/ApplicationView.h"
#include "view/ComponentsFactory.h"
#include "view/game/GameField.h"
#include "view/game/GameView.h"
#include "view/game/GameViewModels.h"
#include "view/map/MapView.h"
#include "view/map/hud/MapHud.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/GamePausePopup.h"

#include <algorithm>

namespace {

// The whole game screen: a full board with the HUD around it.
struct Game {
    // The view is made in the body and not among the members, because it asks for levels and these
    // come after readPackagedData().
    Game() {
        run.readPackagedData();
        const Stage& stage = single<Screen>().stage();
        view = create<GameView>(field.view(),
            GameViewModels{
                .game = model,
                .rewards = rewards,
                .inventory = run.inventory,
                .itemQueue = items,
                .level = run.levels.firstLevel().definition(),
                .maxPlayerLevel = run.levels.lastAvailableLevel().id(),
                .config = run.config,
            },
            factory);
        view->setSize(stage.width(), stage.height());
        single<Screen>().stage().addChild(view);
        // Only starts the arrival of the tiles. awaitTiles() has to carry it to its end.
        field.showCurrentLayout(true, {});
    }
    ~Game() { view->removeFromParent(); }

    // Declared so that each member comes after those it refers to. They go in reverse, so the
    // field outlives the items that use it, and the models outlive the field.
    ApplicationService services{{}, {.deviceSeed = 0.5}};
    ApplicationModel run{services};
    ComponentsFactory factory{run};
    GameStateModel state;
    GameScoreModel score{run.config.scoring};
    GameScoreRewardModel rewards{run.config.scoring, score, state, single<IRandom>()};
    GameModel model{PuzzleParser::parseLevel("pyramid", pyramid(), run.config), score, state, run.config};
    GameFieldController field{model, score};
    InventoryItemConsumptionController items{field, run.config.inventoryItems};
    std::shared_ptr<GameView> view;
};

// Until all tiles have come.
void awaitTiles() {
    // Moves the frame clock by hand: 300 steps of a sixtieth add up to 5 seconds of animation,
    // however fast they really pass.
    for (int frame = 0; frame < 300; ++frame) {
        single<FrameClock>().advance(1 / 60.0);
    }
}

// At rest, or under ice.
void drawGame(benchmark::State& state) {
    openScreen();
    {
        Game game;
        // The ice comes before the wait, so that what it sets in motion also has these 300 steps
        // to settle.
        if (state.range(0)) {
            game.model.freezeConstraint();
        }
        awaitTiles();
        compareFrames(state);
    }
    disposeSingles();
}
BENCHMARK(drawGame)
    ->ArgName("frozen")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(rounds(600))
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

void drawPopup(benchmark::State& state) {
    openScreen();
    {
        Game game;
        awaitTiles();
        const auto& popups = PopupsLayer::getInstance();
        // Added last, so that the popups lie above the rest of the game view.
        game.view->addChild(popups);
        popups->setSize(game.view->width(), game.view->height());
        popups->add(create<GamePausePopup>(game.run.levels.firstLevel().id()));
        compareFrames(state);
        // The layer is shared and outlives this game, so the popup must leave it before the game
        // goes.
        popups->reset();
    }
    disposeSingles();
}
BENCHMARK(drawPopup)->Iterations(rounds(600))->UseManualTime()->Unit(benchmark::kMillisecond);

// The map of a player who has come far, which scrolls up and down.
struct ScrollingMap {
    ScrollingMap() {
        run.readPackagedData();
        while (!run.ready()) {
            single<EventLoop>().turn();
        }
        // Indices start at 0, so levels 0 to 59 get a score and index 60, the upper end of the
        // scrolling, is the first without one.
        for (int i = 0; i < LEVELS; ++i) {
            run.scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(1000, 2);
        }
        const Stage& stage = single<Screen>().stage();
        // Made after the scores are set, so that the map starts out with a player who has come
        // this far.
        model = std::make_unique<MapModel>(run.levels, run.config.inventoryItemsLocks, run.treasureHunt);
        tutorials = std::make_unique<TutorialsController>(
            run.checkpoints, run.levels, run.config.inventoryItemsLocks, *tutorialsLayer);
        view = create<MapView>(*model, create<MapHud>(run, factory, *tutorials, MapHud::Handlers()));
        view->setSize(stage.width(), stage.height());
        single<Screen>().stage().addChild(view);
        scroll();
    }
    ~ScrollingMap() { view->removeFromParent(); }

    // Keeps itself going: as soon as a level is in focus, the callback calls this again with the
    // direction turned. The first call goes to index 60, the next to 0, then back to 60. The
    // callback holds this, so the object must stay where it was built, and it is bound to the
    // lifetime of the view.
    void scroll() {
        upwards = !upwards;
        const LevelId& level = *LevelId::getLevelIdByLevelGlobalIndex(upwards ? LEVELS : 0);
        view->focusOnLevel(
            run.levels.getLevel(level), {.animate = true, .onFocused = {view->lifetime(), [this] { scroll(); }}});
    }

    static constexpr int LEVELS = 60;
    ApplicationService services{{}, {.deviceSeed = 0.5}};
    ApplicationModel run{services};
    ComponentsFactory factory{run};
    std::unique_ptr<MapModel> model;
    std::shared_ptr<UIElement> tutorialsLayer = create<UIElement>();
    std::unique_ptr<TutorialsController> tutorials;
    std::shared_ptr<MapView> view;
    bool upwards = false;
};

void scrollMap(benchmark::State& state) {
    openScreen();
    Files& files = single<Files>();
    // The storage folder has to be set before the map is built, so that the scores start from an
    // empty one. It is deleted only after the map is gone.
    const std::string storage = files.makeTemporaryFolder();
    files.setStorageFolder(storage);
    {
        const ScrollingMap map;
        compareFrames(state);
    }
    files.deleteFolder(storage);
    disposeSingles();
}
BENCHMARK(scrollMap)->Iterations(rounds(600))->UseManualTime()->Unit(benchmark::kMillisecond);

// The mean frame while a full board of bonus tiles bursts, and the longest.
void burstBonusTiles(benchmark::State& state) {
    openScreen();
    double longest = 0;
    for (auto _ : state) {
        // A new board for every round, since bursting uses up its tiles.
        Game game;
        awaitTiles();
        timeNextFrame(); // the first one hands all pictures to the graphics driver
        // Has to live until the loop below ends, because the callback that sets done is bound to
        // it.
        Disposable listener;
        bool done = false;
        game.field.solveRemainingTiles(100, {listener.lifetime(), [&done] { done = true; }});
        double time = 0;
        int frames = 0;
        for (; !done; ++frames) {
            const double frame = timeNextFrame();
            time += frame;
            longest = std::max(longest, frame);
        }
        // The mean in milliseconds becomes seconds: 450 ms over 90 frames are 5 ms, passed on as
        // 0.005. At least one frame has to pass before the tiles are done.
        state.SetIterationTime(time / frames / 1000);
    }
    // Taken over all rounds and in milliseconds, unlike the time of a round.
    state.counters["longest"] = longest;
    disposeSingles();
}
BENCHMARK(burstBonusTiles)->Iterations(rounds(5))->UseManualTime()->Unit(benchmark::kMillisecond);

// From the tap on Play to the game that can be shown, with nothing of it in memory.
void prepareGame(benchmark::State& state) {
    openScreen();
    {
        ApplicationService services{{}, {.deviceSeed = 0.5}};
        ApplicationModel run(services);
        run.readPackagedData();
        ComponentsFactory factory(run);
        const auto view = create<ApplicationView>();
        TutorialsController tutorials(
            run.checkpoints, run.levels, run.config.inventoryItemsLocks, view->tutorialsLayer());
        Disposable listener;
        bool ready = false;
        GameController games(
            {run, tutorials, factory, view->screensLayer()}, {listener.lifetime(), [&ready] { ready = true; }}, {});
        // Levels are counted from 1 in the arguments but from 0 here, so 192 becomes index 191.
        const LevelId& level = *LevelId::getLevelIdByLevelGlobalIndex(static_cast<int>(state.range(0)) - 1);
        for (auto _ : state) {
            state.PauseTiming();
            // The last game is released before its bundles are unloaded, so that it doesn't hold
            // pictures that are being taken away. The pause keeps both out of the time.
            games.release();
            BundlesLoader({&Assets::game(), &Assets::area(), &Assets::game().level}).unload();
            // Without this the answer of the round before would end the wait below at once.
            ready = false;
            state.ResumeTiming();
            games.prepare(run.levels.getLevel(level), {}, run.inventory);
            while (!ready) {
                single<EventLoop>().turn();
            }
        }
    }
    disposeSingles();
}
BENCHMARK(prepareGame)
    ->ArgName("level")
    ->Arg(1)
    ->Arg(100)
    ->Arg(192)
    ->Iterations(rounds(5))
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

} // namespace
