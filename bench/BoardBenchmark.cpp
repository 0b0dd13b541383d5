/*
 * Times a full board in two ways: its frames while bursts play on it, and the opening of a level
 * whose bundles have just been unloaded. Both open the screen first, because Board builds straight
 * onto its stage, and both call disposeSingles() only after the board has taken itself off again.
 */
#include "compareFrames.h"
#include "openScreen.h"
#include "pyramid.h"
#include "rounds.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "config/game/GameConfig.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/game/GameModel.h"
#include "model/scores/GameScoreModel.h"
#include "runtime/EventLoop.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/tiles/TileSolveAnimation.h"
#include "view/game/GameField.h"
#include "view/game/GamefieldBackground.h"
#include "view/game/TileView.h"

namespace {

// A full board before its area, with blocked tiles veiled.
struct Board {
    Board() {
        Stage& stage = single<Screen>().stage();
        const auto background = create<GamefieldBackground>();
        background->setSize(stage.width(), stage.height());
        stage.addChild(background);
        stage.addChild(field);
        field->showCurrentLayout(true, {});
    }
    // Empties the whole stage, so nothing else may live there beside a board. The members are
    // still alive at this point, so the field leaves the stage before its model goes.
    ~Board() { single<Screen>().stage().removeChildren(); }

    // The order of these members matters: score reads config, model refers to the three above it,
    // and field needs model.
    GameConfig config;
    GameStateModel state;
    GameScoreModel score{config.scoring};
    GameModel model{PuzzleParser::parseLevel("pyramid", pyramid(), config), score, state, config};
    std::shared_ptr<GameField> field = create<GameField>(model);
};

// So many matches burst on it without end.
void drawBoard(benchmark::State& state) {
    openScreen();
    {
        const Board board;
        for (int frame = 0; frame < 200; ++frame) { // until all tiles have come
            single<FrameClock>().advance(1 / 60.0);
        }
        for (int i = 0; i < state.range(0); ++i) {
            // With 5 bursts these are the tiles 0, 20, 40, 60 and 80, so at least 81 tiles must be
            // displayed.
            const TileView& tile = *board.field->displayedTiles()[i * 20];
            const auto burst = TileSolveAnimation::createBurst(tile, true);
            tile.parent()->addChild(burst);
            burst->play(0);
        }
        compareFrames(state);
    }
    disposeSingles();
}
BENCHMARK(drawBoard)->Arg(0)->Arg(5)->Iterations(rounds(600))->UseManualTime()->Unit(benchmark::kMillisecond);

// From the tap on a level to its first frame.
void openLevel(benchmark::State& state) {
    openScreen();
    for (auto _ : state) {
        Assets::area().unload();
        Assets::game().unload();
        BundlesLoader loader({&Assets::area(), &Assets::game()});
        loader.load();
        while (!loader.isLoadingComplete()) {
            single<EventLoop>().turn();
        }
        const Board board;
        // The board dies at the end of the round, so taking it down counts towards the time as
        // well.
        single<EventLoop>().turn();
    }
    disposeSingles();
}
BENCHMARK(openLevel)->UseRealTime()->Unit(benchmark::kMillisecond);

} // namespace
