#include "compareFrames.h"
#include "pyramid.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameFieldController.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "util/log/Log.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/ComponentsFactory.h"
#include "view/game/GameField.h"
#include "view/game/GameView.h"
#include "view/game/GameViewModels.h"

namespace {

// The whole game screen: a full board with the HUD around it.
struct Game {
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
        field.showCurrentLayout(true, {});
    }
    ~Game() { view->removeFromParent(); }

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

// At rest, or under ice.
void drawGame(benchmark::State& state) {
    Log::loggers().clear();
    single<Screen>().open("Benchmark", 1080, 1920);
    single<Files>().setInstallFolder(ASSETS_DIR "/..");
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = 0.5};
    BundlesLoader loader({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(),
        &Assets::area(), &Assets::game()});
    loader.load();
    while (!loader.isLoadingComplete()) {
        single<EventLoop>().turn();
    }
    {
        Game game;
        if (state.range(0)) {
            game.model.freezeConstraint();
        }
        for (int frame = 0; frame < 300; ++frame) { // until all tiles have come
            single<FrameClock>().advance(1 / 60.0);
        }
        compareFrames(state);
    }
    disposeSingles();
}
BENCHMARK(drawGame)->ArgName("frozen")->Arg(0)->Arg(1)->Iterations(600)->UseManualTime()->Unit(
    benchmark::kMillisecond);

} // namespace
