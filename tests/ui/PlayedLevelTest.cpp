#include "controller/Main.h"
#include "display/Bitmap.h"
#include "model/game/layout/TileModel.h"
#include "outside/OuterWorld.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "ui/Player.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

using TileViews = std::vector<TileView*>;

// All that can be tapped on the screen.
void collectTiles(const Container& container, TileViews& tiles) {
    for (const auto& child : container.children()) {
        if (auto* tile = dynamic_cast<TileView*>(child.get()); tile && tile->touchable()) {
            tiles.push_back(tile);
        } else if (const auto* inner = dynamic_cast<const Container*>(child.get())) {
            collectTiles(*inner, tiles);
        }
    }
}

TileViews tilesOnTheScreen() {
    TileViews tiles;
    collectTiles(single<Screen>().stage(), tiles);
    return tiles;
}

void savePicture(const std::string& name) {
    std::filesystem::create_directories(PICTURES_DIR);
    single<Screen>().picture().savePng(PICTURES_DIR "/" + name + ".png");
}

bool waitForTiles() {
    return runUntil([] { return !tilesOnTheScreen().empty(); }, 60s); // all files of the game are loaded first
}

// Two free tiles with the same face, or none.
TileViews findPair() {
    const TileViews tiles = tilesOnTheScreen();
    for (TileView* tile : tiles) {
        for (TileView* other : tiles) {
            const TileModel& a = tile->tileModel();
            const TileModel& b = other->tileModel();
            if (tile != other && a.solvable() && b.solvable() && a.tilePattern() == b.tilePattern()) {
                return {tile, other};
            }
        }
    }
    return {};
}

// The whole program but its window: the first level is started, played and won, and leads to the second.
TEST(PlayedLevel, IsWonByTapping) {
    const RecordedLog log;
    Player player;
    setSingle<IRandom>(std::make_unique<SeededRandom>(1));
    single<Screen>().open("Ember Pairs", 360, 640);
    single<OuterWorld>().servers.answerTime = 0ms; // the test moves time by hand
    Main game({}, 1);
    game.start();
    ASSERT_TRUE(waitForTiles());
    player.wait(160ms);
    savePicture("intro");
    player.wait(2s);
    savePicture("board");

    const std::size_t tileCount = tilesOnTheScreen().size();
    for (std::size_t left = tileCount; left > 0; left -= 2) {
        ASSERT_EQ(tilesOnTheScreen().size(), left);
        const TileViews pair = findPair();
        ASSERT_EQ(pair.size(), 2u);
        player.tap(*pair[0]);
        player.wait(200ms);
        savePicture("selected" + std::to_string(left));
        player.tap(*pair[1]);
        player.wait(200ms);
        savePicture("pair" + std::to_string(left));
    }
    player.wait(2s);
    ASSERT_TRUE(waitForTiles());
    player.wait(2s);
    savePicture("next-level");
    EXPECT_GT(tilesOnTheScreen().size(), tileCount);
    EXPECT_EQ(log.count("ERROR") + log.count("WARN"), log.count("is not supported in this environment"))
        << log.text();
}

} // namespace
