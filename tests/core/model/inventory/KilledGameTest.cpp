#include "core/PlayersThings.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/ManualLoop.h"
#include "util/log/Log.h"

#include <csignal>
#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <sstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

// A game is killed again and again while its player earns, buys and uses things. At the next start all is there that
// was told to be stored, and nothing that he never got.
//
// Each life of the game is a process of its own, which tells through a pipe what it does. For thousands of lives:
//     build/dev/tests/core_tests --gtest_filter='KilledGame.*' --gtest_repeat=50

namespace {

struct Things {
    int coins, boosters, lives;

    bool operator==(const Things&) const = default;
};

std::ostream& operator<<(std::ostream& stream, const Things& things) {
    return stream << things.coins << " " << things.boosters << " " << things.lives;
}

std::istream& operator>>(std::istream& stream, Things& things) {
    return stream >> things.coins >> things.boosters >> things.lives;
}

class Game : public Disposable {
public:
    explicit Game(int pipe) : _pipe(pipe) {
        Log::loggers() = {std::make_shared<ErrorTeller>(*this)};
        _things.emplace();
    }

    [[noreturn]] void play() {
        while (!_things->ready()) {
            _loop.turn();
        }
        tell("has", owned());
        while (true) {
            if (_beingStored < 4) {
                doSomething();
            }
            _loop.turn();
        }
    }

private:
    struct ErrorTeller : ILogger {
        explicit ErrorTeller(Game& game) : game(game) {}
        void log(LogLevel level, LogParts parts) override {
            if (level == LogLevel::ERROR || level == LogLevel::FATAL) {
                for (const Printable& part : parts) {
                    game.tell("error:", part.text());
                }
            }
        }
        Game& game;
    };

    template <class Value>
    void tell(const char* word, const Value& value) {
        std::ostringstream line;
        line << word << " " << value << "\n";
        [[maybe_unused]] const auto written = write(_pipe, line.str().data(), line.str().size());
    }

    Things owned() {
        return {static_cast<int>(_things->currency.amount()), static_cast<int>(_things->reshuffle.amount()),
            static_cast<int>(_things->energy.amount())};
    }

    void doSomething() {
        const auto [coins, boosters, lives] = owned();
        const int gift = 1 + static_cast<int>(single<IRandom>().index(40));
        const int missingLives = 5 - lives;
        const auto& offer = _things->reshuffle.purchaseOffers().back();
        const struct {
            bool possible;
            Things change;
            std::function<std::shared_ptr<AbstractAction>()> act;
        } deeds[] = {
            {true, {gift, 0, 0}, [&] { return _things->currency.update(gift, false); }},
            {true, {0, gift, 0}, [&] { return _things->reshuffle.grantFree(gift, "questReward"); }},
            {boosters > 0, {0, -1, 0}, [&] { return _things->reshuffle.consume(); }},
            {coins >= 57, {-57, 3, 0}, [&] { return _things->reshuffle.purchase(offer); }},
            {coins >= 80 && missingLives > 0, {-80, 0, missingLives},
                [&] { return _things->inventory.refillEnergy(); }},
            {lives > 0, {0, 0, -1}, [&] { return _things->energy.consume(), nullptr; }},
            {true, {1, gift, 0},
                [&] {
                    const auto amount = static_cast<std::uint32_t>(gift);
                    return _things->inventory.grant(
                        {.coins = 1, .items = {{InventoryItemType::RESHUFFLE_BOOSTER, amount}}}, "dailyReward");
                }},
        };
        const auto& deed = deeds[single<IRandom>().index(std::size(deeds))];
        if (!deed.possible) {
            return;
        }
        tell("does", deed.change);
        ++_deeds;
        if (const auto storing = deed.act()) {
            ++_beingStored;
            storing->triggerOnComplete(lifetime(), [this, number = _deeds](const AbstractAction& action) {
                --_beingStored;
                tell(action.success() ? "stored" : "failed", number);
            });
        }
    }

    int _pipe;
    ManualLoop _loop;
    std::optional<PlayersThings> _things;
    int _deeds = 0;
    int _beingStored = 0;
};

// What a game tells until it is killed: after so long, or so long after it has stored something.
std::string playAndKill(const std::string& folder, std::chrono::microseconds time, bool afterStoring) {
    int pipe[2];
    EXPECT_EQ(::pipe(pipe), 0);
    const pid_t game = fork();
    if (game == 0) {
        single<Files>().setStorageFolder(folder);
        Game(pipe[1]).play();
    }
    close(pipe[1]);
    std::string told;
    char buffer[4096];
    const auto read = [&] {
        const auto count = ::read(pipe[0], buffer, sizeof buffer);
        told.append(buffer, static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
        return count > 0;
    };
    while (afterStoring && told.find("stored") == std::string::npos && read()) {
    }
    std::this_thread::sleep_for(time);
    kill(game, SIGKILL);
    while (read()) {
    }
    waitpid(game, nullptr, 0);
    close(pipe[0]);
    return told;
}

class KilledGame : public testing::Test {
protected:
    ~KilledGame() override { std::filesystem::remove_all(_folder); }

    const std::string _folder = "/dev/shm/killed-game-" + std::to_string(getpid()); // there is no disk to wait for
};

TEST_F(KilledGame, LosesNothingAndGivesNothingAway) {
    SystemRandom random;
    std::vector<Things> states{{100, 0, 5}}; // after each deed since the last start
    std::size_t stored = 0; // the last deed that the file holds for certain
    for (int life = 0; life < 100; ++life) {
        const std::chrono::microseconds time(random.index(20'000));
        std::istringstream lines(playAndKill(_folder, time, life % 2 == 1));
        for (std::string word; lines >> word;) {
            if (word == "has") {
                Things things;
                lines >> things;
                ASSERT_TRUE(std::find(states.begin() + stored, states.end(), things) != states.end())
                    << "life " << life << " has " << things << " after " << states[stored] << " to " << states.back();
                states = {things};
                stored = 0;
            } else if (word == "does") {
                Things change;
                lines >> change;
                const auto& [coins, boosters, lives] = states.back();
                states.push_back({coins + change.coins, boosters + change.boosters, lives + change.lives});
            } else if (word == "stored") {
                lines >> stored;
            } else {
                FAIL() << lines.str();
            }
        }
    }
}

} // namespace
