#include "model/scores/HighScoresModel.h"
#include "core/ConnectedPlayer.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/RunUntil.h"

#include <array>
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

constexpr int LEVELS = 4;
using Results = std::array<LevelScoreVO, LEVELS>;

void keepBest(Results& best, const LevelScoreVO& result) {
    LevelScoreVO& level = best.at(static_cast<std::size_t>(result.levelGlobalIndex));
    level.points = std::max(level.points, result.points);
    level.stars = std::max(level.stars, result.stars);
}

std::string text(const Results& results) {
    std::string text;
    for (const LevelScoreVO& result : results) {
        text += std::to_string(result.points) + "/" + std::to_string(result.stars) + " ";
    }
    return text;
}

// One of the player's two devices, from a start of the game to its end.
struct Device : ConnectedPlayer {
    PlayerHighScoreModel& score(int level) {
        return scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(level));
    }
    Results results() {
        Results results{};
        for (int i = 0; i < LEVELS; ++i) {
            results[static_cast<std::size_t>(i)] = {i, score(i).points(), score(i).stars()};
        }
        return results;
    }
    // What the server knows, which comes with each registration.
    Results merge() {
        const auto registration = backend.registerUserMobile();
        EXPECT_TRUE(runUntil([&] { return registration->complete(); }));
        Results known{};
        for (const LevelScoreVO& result : registration->playerHighScores()) {
            keepBest(known, result);
        }
        scores.setBackendScores(registration->playerHighScores());
        return known;
    }

    HighScoresModel scores{db, &backend};
};

// Both play by turns, and mostly end before the server has heard of it.
TEST(HighScoresModel, TwoDevicesKeepTheBestPointsAndStarsOfBoth) {
    const std::string folder = "/dev/shm/two-devices-" + std::to_string(getpid());
    SeededRandom random(7);
    Results best{}, server{};
    std::array<Results, 2> devices{};
    const auto play = [&](std::size_t index, bool disturbed) {
        single<Files>().setStorageFolder(folder + "/" + std::to_string(index));
        Device device;
        ASSERT_TRUE(runUntil([&] { return device.ready() && device.scores.ready(); }));
        EXPECT_EQ(text(device.results()), text(devices[index])); // as it ended

        device.outside.servers.setTrouble(random.index(2) ? Trouble::DOWN : Trouble::LOST, disturbed ? 1 : 0,
            "https://server.test/levelScores.json");
        const Results known = device.merge();
        for (std::size_t i = 0; i < LEVELS; ++i) {
            EXPECT_GE(known[i].points, server[i].points);
            EXPECT_GE(known[i].stars, server[i].stars);
        }
        server = known;
        for (int i = 0; disturbed && i < 3; ++i) {
            const LevelScoreVO result{static_cast<int>(random.index(LEVELS)),
                static_cast<std::uint32_t>(random.index(1000)), static_cast<std::uint32_t>(random.index(4))};
            device.score(result.levelGlobalIndex).setHighScore(result.points, result.stars);
            keepBest(best, result);
        }
        const auto stored = device.db.scores.getScores(); // comes after all that was written
        EXPECT_TRUE(runUntil([&] { return stored->complete(); }));
        if (!disturbed) {
            EXPECT_TRUE(runUntil([&] { return text(device.merge()) == text(best); })) << text(best);
        }
        devices[index] = device.results();
    };
    for (int life = 0; life < 12 && !HasFailure(); ++life) {
        play(random.index(2), true);
    }
    for (const std::size_t index : {0, 1, 0}) {
        play(index, false);
    }
    EXPECT_EQ(text(devices[0]), text(best));
    EXPECT_EQ(text(devices[1]), text(best));
    std::filesystem::remove_all(folder);
}

} // namespace
