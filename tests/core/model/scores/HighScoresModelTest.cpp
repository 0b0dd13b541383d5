/*
 * Checks that the best points and stars of each level survive kills, failing uploads and play on
 * two devices. In the first test devices run real games and tell their results through a pipe, one
 * line for each event; the test reads the lines after each kill and compares them with what
 * earlier lives have told. Both devices have their own storage but share one server. The other
 * tests look at the pauses between refused uploads, and at stored levels that the game doesn't
 * know.
 */
#include "model/scores/HighScoresModel.h"
#include "core/ConnectedPlayer.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/ManualLoop.h"
#include "support/MemoryFolder.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "support/playAndKill.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <sstream>

namespace {

constexpr std::size_t LEVELS = 4;

// The best of each level: all points, and then all stars.
using Results = std::array<std::uint32_t, 2 * LEVELS>;

// Points and stars are compared each on their own: 500 points with 1 star and 300 with 3 make 500
// with 3.
void keepBest(Results& best, const Results& results) {
    std::ranges::transform(best, results, best.begin(), [](auto a, auto b) { return std::max(a, b); });
}

// Whether nothing of it has fallen since.
bool isKept(const Results& results, const Results& later) {
    return std::ranges::equal(results, later, std::less_equal());
}

// Also the form in which results pass through the pipe: the test reads the numbers back one by
// one, split at the spaces.
std::string text(const Results& results) {
    std::string text;
    for (const auto value : results) {
        text += std::to_string(value) + " ";
    }
    return text;
}

// One of the player's devices, from a start of the game until it is killed. It tells what happens.
class Device : ConnectedPlayer {
public:
    explicit Device(int pipe) : _pipe(pipe) {}

    // Wins games, while uploads fail. Without trouble it only waits until the server knows the same.
    [[noreturn]] void play(bool disturbed) {
        // Before the scores are read from the database, results() would tell of zeros, and the
        // test would take that for a loss.
        turnUntil([this] { return ready() && _scores.ready(); });
        tell("has", results());
        while (true) {
            if (disturbed) {
                constexpr Trouble TROUBLES[] = {Trouble::DOWN, Trouble::LOST, Trouble::SILENT};
                // A count of 0 or 1, so in about half of the rounds the upload meets no trouble.
                outside.servers.setTrouble(TROUBLES[random(3)], random(2), "https://server.test/levelScores.json");
            }
            // Merging in only a quarter of the disturbed rounds lets wins pile up that the server
            // doesn't know yet.
            if (!disturbed || random(4) == 0) {
                merge();
            }
            if (disturbed) {
                win();
            }
        }
    }

private:
    static int random(std::size_t count) { return static_cast<int>(single<IRandom>().index(count)); }

    template <class Condition>
    static void turnUntil(const Condition& condition) {
        while (!condition()) {
            single<EventLoop>().turn();
        }
    }

    void tell(const std::string& word, const Results& results) const {
        const std::string line = word + " " + text(results) + "\n";
        // Goes straight to the pipe in a single call, without a buffer in the process, so a line
        // that was written is not lost when the process is killed.
        [[maybe_unused]] const auto written = write(_pipe, line.data(), line.size());
    }

    PlayerHighScoreModel& score(std::size_t level) {
        return _scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(static_cast<int>(level)));
    }
    Results results() {
        Results results{};
        for (std::size_t i = 0; i < LEVELS; ++i) {
            results[i] = score(i).points();
            results[LEVELS + i] = score(i).stars();
        }
        return results;
    }

    void win() {
        const auto level = static_cast<std::size_t>(random(LEVELS));
        Results won{};
        won[level] = static_cast<std::uint32_t>(random(1000));
        won[LEVELS + level] = static_cast<std::uint32_t>(random(4));
        // Told before it is set. If the kill came between the two in the other order, a result
        // could be stored that the test never heard of and would take for invented.
        tell("wins", won);
        score(level).setHighScore(won[level], won[LEVELS + level]);
        // Taken before the wait, so that it holds nothing newer than what the reading follows.
        // Only when the reading is complete may the device call it stored.
        const Results results = this->results();
        const auto reading = db.scores.getScores(); // comes after all that was written
        turnUntil([&] { return reading->complete(); });
        tell("stored", results);
    }

    // What the server knows comes with each registration.
    void merge() {
        const auto registration = backend.registerUserMobile();
        turnUntil([&] { return registration->complete(); });
        // Levels of which the server sends nothing stay at zero.
        Results known{};
        for (const auto& [level, points, stars] : registration->playerHighScores()) {
            known.at(static_cast<std::size_t>(level)) = points;
            known.at(LEVELS + static_cast<std::size_t>(level)) = stars;
        }
        tell("server", known);
        // Only now does the device take over what is better on the server, so "server" above told
        // of the server's knowledge alone.
        _scores.setBackendScores(registration->playerHighScores());
        // Equal only if the device has nothing better than the server. Otherwise the next round
        // asks again, until the upload has arrived.
        if (known == results()) {
            tell("same", known);
        }
    }

    int _pipe;
    HighScoresModel _scores{db, &backend};
};

// Both play by turns, and are killed at any moment.
TEST(HighScoresModel, TwoDevicesKeepTheBestPointsAndStarsOfBoth) {
    namespace fs = std::filesystem;
    const MemoryFolder memory;
    const fs::path folder = memory.path;
    fs::create_directories(folder / "server");
    Results won{}; // at most
    Results server{};
    std::array<Results, 2> stored{};
    std::array<Results, 2> merged{};
    const auto play = [&](std::size_t index, bool disturbed) {
        const fs::path storage = folder / std::to_string(index);
        // True only when the folder is new, so the link is made in a device's first life. Through
        // it both devices use the same folder for the world outside.
        if (fs::create_directories(storage)) {
            fs::create_directory_symlink(folder / "server", storage / "outside");
        }
        const auto start = [&](int pipe) {
            Log::loggers().clear();
            // Set before the device is built, since its members open their storage as they are
            // made.
            single<Files>().setStorageFolder(storage);
            Device(pipe).play(disturbed);
        };
        SystemRandom random;
        // A disturbed life gets up to 20 ms on top of its word "has"; an undisturbed one may end
        // as soon as it has told "same".
        std::istringstream lines(playAndKill(
            start, std::chrono::microseconds(disturbed ? random.index(20'000) : 0), disturbed ? "has" : "same"));
        for (std::string word; lines >> word;) {
            Results results;
            std::ranges::for_each(results, [&lines](auto& value) { lines >> value; });
            if (word == "wins") {
                keepBest(won, results);
                continue;
            }
            // No device or server may know more than was ever won.
            EXPECT_TRUE(isKept(results, won)) << word << " " << text(results) << "of " << text(won);
            // "has" and "stored" share one record, so what one life called stored must be there
            // when the next one starts.
            Results& known = word == "server" ? server : word == "same" ? merged[index] : stored[index];
            EXPECT_TRUE(isKept(known, results)) << word << " " << text(results) << "after " << text(known);
            known = results;
        }
    };
    SystemRandom random;
    for (int life = 0; life < 30 && !testing::Test::HasFailure(); ++life) {
        play(random.index(2), true);
    }
    // The first device brings its best to the server, the second merges that with its own and
    // uploads the rest, and the first has to come again to learn what the second added.
    for (const std::size_t index : {0, 1, 0}) {
        play(index, false);
    }
    EXPECT_EQ(text(merged[0]), text(server));
    EXPECT_EQ(text(merged[1]), text(server));
}

// After pauses that double, up to five minutes, and at once when the server is back.
TEST(HighScoresModel, RepeatsARefusedUploadMoreAndMoreSeldom) {
    ManualLoop loop;
    const RecordedLog log;
    ConnectedPlayer player;
    HighScoresModel scores(player.db, &player.backend);
    ASSERT_TRUE(runUntil([&] { return player.ready() && scores.ready(); }));
    const Lifetime lifetime;
    int uploads = 0;
    player.outside.servers.answer(
        "https://server.test/levelScores.json", "synchronize", {lifetime, [&](const FormFields&, Json& reply) {
                                                                    ++uploads;
                                                                    // The server answers but refuses, so the device has
                                                                    // to keep the score and try again.
                                                                    reply["status"] = false;
                                                                }});
    // Moves the time, gives the requests and answers ten turns to get through, and returns the
    // uploads since the last call.
    const auto turn = [&](Timers::Delay time) {
        loop.advance(time);
        for (int i = 0; i < 10; ++i) {
            loop.turn();
        }
        return std::exchange(uploads, 0);
    };
    scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(0)).setHighScore(10, 1);
    EXPECT_EQ(turn(0s), 1);
    for (const auto pause : {5s, 10s, 20s, 40s, 80s, 160s, 300s, 300s}) {
        // Nothing may come a second too early, and exactly one upload when the pause is over.
        // After 160 s the doubled pause would be 320 s, but it ends at 300 s.
        EXPECT_EQ(turn(pause - 1s), 0) << pause.count();
        EXPECT_EQ(turn(1s), 1) << pause.count();
    }
    // The network's return ends the pause: without it the next upload would be 300 s away.
    player.outside.network.change(false);
    player.outside.network.change(true);
    EXPECT_EQ(turn(0s), 1);
}

// Such as those of a game with more areas, or of another test group.
TEST(HighScoresModel, KeepsLevelsThatTheCatalogueLacksFromTheServer) {
    ConnectedPlayer player;
    ASSERT_TRUE(runUntil([&] { return player.ready(); }));
    // Written before the model is made, so that the model finds this score when it reads the
    // database.
    player.db.perform({player.db.scores.updateScore({7, 0, 900, 3})});
    HighScoresModel scores(player.db, &player.backend);
    ASSERT_TRUE(runUntil([&] { return scores.ready(); }));
    // The server knows nothing, so each stored score is better than its own and would be due for
    // upload.
    scores.setBackendScores({});
    scores.getPlayerHighScore(LevelId::getLevelId(0, 1)).setHighScore(10, 1);

    std::vector<LevelScoreVO> known;
    ASSERT_TRUE(runUntil([&] {
        // Registers anew on each try, since the answer shows only what has reached the server by
        // then.
        known = finish(player.backend.registerUserMobile())->playerHighScores();
        return !known.empty();
    }));
    // Only the level just won has arrived; the stored one was held back.
    ASSERT_EQ(known.size(), 1u);
    EXPECT_EQ(known[0].levelGlobalIndex, 1);
}

} // namespace
