#pragma once

#include "actions/AbstractAction.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/ManualLoop.h"
#include "support/MemoryFolder.h"
#include "support/playAndKill.h"
#include "util/log/Log.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <sstream>
#include <unistd.h>

// A game that is killed again and again while its player does things. At the next start all is there that was told to
// be stored, and nothing that he never got. `Things` are what he owns: they can be added, compared, written and read.
//
// Each life of the game is a process of its own, which tells through a pipe what it does.
template <class Things>
class KilledGame : public Disposable {
public:
    explicit KilledGame(int pipe) : _pipe(pipe) { Log::loggers() = {std::make_shared<ErrorTeller>(*this)}; }

    [[noreturn]] void play() {
        while (!ready()) {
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

    // Starts with the first things and lives so many times. `Game` is the subclass that plays.
    template <class Game>
    static void killAgainAndAgain(const Things& first, int lives) {
        const MemoryFolder folder;
        const auto start = [&folder](int pipe) {
            single<Files>().setStorageFolder(folder.path);
            Game(pipe).play();
        };
        SystemRandom random;
        std::vector<Things> changes{first}; // what he had at the last start, and then by each deed
        std::size_t stored = 0; // the last deed that the files hold for certain
        for (int life = 0; life < lives && !testing::Test::HasFailure(); ++life) {
            const std::chrono::microseconds time(random.index(20'000));
            checkLife(playAndKill(start, time, life % 2 == 1 ? "stored" : ""), changes, stored);
        }
    }

protected:
    virtual bool ready() = 0;
    virtual Things owned() = 0;
    // Again and again: it calls perform() for what the player does, if he can do it now.
    virtual void doSomething() = 0;

    // `deed` returns the action that stores the change, if it is told when that is done.
    template <class Deed>
    void perform(const Things& change, const Deed& deed) {
        tell("does", change);
        ++_deeds;
        if (const std::shared_ptr<AbstractAction> storing = deed()) {
            ++_beingStored;
            storing->triggerOnComplete(lifetime(), [this, number = _deeds](const AbstractAction& action) {
                --_beingStored;
                tell(action.success() ? "stored" : "failed", number);
            });
        }
    }

    ManualLoop _loop;

private:
    struct ErrorTeller : ILogger {
        explicit ErrorTeller(KilledGame& game) : game(game) {}
        void log(LogLevel level, LogParts parts) override {
            const bool isExpected = std::ranges::any_of(parts, [](const Printable& part) {
                const std::string text = part.text(); // of the trouble that the test makes
                return text.find("disk is full") != std::string::npos ||
                       text.find("Couldn't connect to server") != std::string::npos;
            });
            if (!isExpected && (level == LogLevel::ERROR || level == LogLevel::FATAL)) {
                for (const Printable& part : parts) {
                    game.tell("error:", part.text());
                }
            }
        }
        KilledGame& game;
    };

    template <class Value>
    void tell(const char* word, const Value& value) {
        std::ostringstream line;
        line << word << " " << value << "\n";
        [[maybe_unused]] const auto written = write(_pipe, line.str().data(), line.str().size());
    }

    static void checkLife(const std::string& told, std::vector<Things>& changes, std::size_t& stored) {
        std::istringstream lines(told);
        for (std::string word; lines >> word;) {
            if (word == "has") {
                Things things;
                lines >> things;
                checkThings(things, changes, stored);
                changes = {things};
                stored = 0;
            } else if (word == "does") {
                lines >> changes.emplace_back();
            } else if (word == "stored") {
                lines >> stored;
            } else if (word == "failed") {
                std::size_t number = 0;
                lines >> number;
                changes.at(number) = {};
            } else {
                FAIL() << told;
            }
        }
    }

    // All that is stored has happened, and of the later deeds the first ones may have.
    static void checkThings(const Things& things, const std::vector<Things>& changes, std::size_t stored) {
        Things sum{};
        std::ostringstream possible;
        for (std::size_t i = 0; i < changes.size(); ++i) {
            sum = sum + changes[i];
            if (i >= stored) {
                if (sum == things) {
                    return;
                }
                possible << "\n" << sum;
            }
        }
        FAIL() << "has " << things << " instead of one of" << possible.str();
    }

    int _pipe;
    int _deeds = 0;
    int _beingStored = 0;
};
