/*
 * Drives a timer panel through its constraint model, by seconds or by moves, and reads the outcome
 * from the alarm, from the numbers added to the panel and from the used part of its rim. The panel
 * takes the alarm by reference, so the fixture owns it and a test can ask it directly. The last
 * test does without a panel and resizes an alarm of its own.
 */
#include "view/game/hud/GameHudTimerPanel.h"
#include "config/game/GameConfig.h"
#include "core/Board.h"
#include "model/game/GameModel.h"
#include "model/game/constraints/MovesConstraintModel.h"
#include "model/game/constraints/TimeConstraintModel.h"
#include "model/scores/GameScoreModel.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/loadAssets.h"
#include "view/game/hud/GameHudAlarm.h"

#include <gtest/gtest.h>

namespace {

class GameHudTimerPanelTest : public testing::Test {
protected:
    GameHudTimerPanelTest() { loadAssets({&Assets::fonts(), &Assets::game()}); }

    RecordedLog _log;
    Player _player;
    // A fresh timer raises the alarm at 15 seconds, an extended one at 5. That is why 10 bought
    // seconds begin quietly further down.
    ViewConfig _config{.alarmSeconds = 15, .alarmSecondsAfterExtend = 5};
    std::shared_ptr<GameHudAlarm> _alarm = create<GameHudAlarm>(1);
    std::unique_ptr<LayoutModel> _board = makeLayout({{0, 0}, {10, 0}});
};

TEST_F(GameHudTimerPanelTest, RaisesTheAlarmWhileTheLastSecondsRun) {
    TimeConstraintModel time(17, {}, single<EventLoop>().timers());
    const auto panel = create<GameHudTimerPanel>(time, _board->goal(), _config, *_alarm);
    // A step starts from what the one before has left, so rows can't be moved or dropped alone.
    // The thaw leaves 10 seconds, 3 more make 13, and the wait of 13 seconds uses them up.
    const struct {
        const char* what;
        std::function<void()> happens;
        bool alarmed;
    } steps[] = {
        {"begin", [&] { time.startTimer(); }, false},
        {"15 seconds are left", [&] { _player.wait(2s); }, true},
        {"pause", [&] { time.stopTimer(); }, false},
        {"go on", [&] { time.startTimer(); }, true},
        {"freeze", [&] { time.freeze(); }, false},
        {"thaw", [&] { time.reset(), time.setValue(10), time.startTimer(); }, true},
        {"some seconds more", [&] { time.extend(3); }, true},
        {"time is over", [&] { _player.wait(13s), time.stopTimer(); }, false},
        {"bought 10 seconds", [&] { time.extend(10), time.startTimer(); }, false},
        {"5 of them are left", [&] { _player.wait(5s); }, true},
        {"play again", [&] { time.reset(), panel->reset(), time.startTimer(); }, false},
        {"15 seconds are left again", [&] { _player.wait(2s); }, true},
    };
    // An extension during the alarm leaves it on, although 13 seconds are more than the 5 that
    // count after an extension. Playing again brings the limit of 15 back: 17 less 2 raises the
    // alarm.
    for (const auto& [what, happens, alarmed] : steps) {
        happens();
        EXPECT_EQ(_alarm->isActive(), alarmed) << what;
    }
}

// Two boards with a pair each. The alarm begins with three moves.
TEST_F(GameHudTimerPanelTest, RaisesNoAlarmWithThePairThatWins) {
    // A digit counts the numbers that one event adds to the panel. From 4 moves the first pair
    // leaves 3, which gives 1, and the last pair wins, which gives 0. From 5 moves it is the
    // winning pair that reaches 3, so no alarm comes at all.
    const struct {
        int moves;
        int frozenMoves;
        std::string alarms; // with the first pair, with the last one, and when the level is played again
    } games[] = {
        {4, 0, "100"},
        {5, 0, "000"},
        {3, 2, "000"}, // the last pair ends the freeze
        {3, 9, "000"},
    };
    for (const auto& [moves, frozenMoves, expected] : games) {
        PuzzleModel::Layouts boards;
        for (int i = 0; i < 2; ++i) {
            boards.push_back(makeLayout({{0, 0}, {10, 0}}, {{"a", 1}}));
        }
        const auto puzzle = std::make_shared<PuzzleModel>(std::move(boards),
            std::make_unique<MovesConstraintModel>(20, ConstraintFreezeBoosterConfig()), PuzzleModel::MileStones());
        const GameConfig config;
        GameScoreModel score(config.scoring);
        GameStateModel state;
        GameModel game(puzzle, score, state, config);
        const auto panel = create<GameHudTimerPanel>(game.constraint(), puzzle->goal(), _config, *_alarm);
        state.setGameState(GameStateType::RUNNING);
        game.startGame();
        if (frozenMoves > 0) {
            const ConstraintFreezeBoosterConfig freeze{.deepFreezeMoves = frozenMoves};
            game.freezeConstraint(&freeze);
        }
        // The value is lowered after the freeze has begun. In the last two rows the 3 moves, which
        // would otherwise mean alarm, thus arrive in a constraint that is already frozen.
        game.constraint().setValue(moves);

        std::string alarms;
        const auto note = [&](const auto& happens) {
            // Children are counted before and right after the event, with no time in between. If
            // one went away during it, the unsigned difference would wrap to a huge number and the
            // strings wouldn't match.
            const std::size_t before = panel->children().size();
            happens();
            alarms += std::to_string(panel->children().size() - before); // a number that floats away
            _player.wait(2s);
        };
        for (const auto& board : puzzle->layouts()) {
            note([&] { game.solveTilePair({board->tiles()[0], board->tiles()[1]}); });
        }
        note([&] { game.reset(); });
        EXPECT_EQ(alarms, expected) << moves << " moves, frozen for " << frozenMoves;
    }
}

// Moves don't pass by themselves, however long the player thinks.
TEST_F(GameHudTimerPanelTest, TurnsTheRimWithTheMoves) {
    MovesConstraintModel moves(10, {});
    const auto panel = create<GameHudTimerPanel>(moves, _board->goal(), _config, *_alarm);
    moves.setValue(6);
    _player.wait(20s);
    // 6 of 10 moves are left, so 4 of 10 are used.
    EXPECT_DOUBLE_EQ(panel->usedPart(), 0.4);
    moves.extend(8);
    _player.wait(1s);
    // 8 more make 14, above the 10 it began with. The used part has to end at 0 and not go below
    // it.
    EXPECT_DOUBLE_EQ(panel->usedPart(), 0);
}

TEST_F(GameHudTimerPanelTest, KeepsTheMascotInItsCornerWhenTheScreenTurns) {
    loadAssets({&Assets::common()});
    const auto alarm = create<GameHudAlarm>(1);
    // This alarm is not added to a stage here, so the helper calls draw() itself after the new
    // size is set.
    const auto turn = [&alarm](double width, double height) {
        alarm->setSize(width, height);
        alarm->draw();
    };
    turn(2731, 1536);
    alarm->start();
    // The waits add up: the screen turns to portrait and back at 0.2, 1.0 and 1.55 seconds after
    // the start.
    for (const auto& [time, what] : {std::pair(200ms, "comes"), {800ms, "stays"}, {550ms, "leaves"}}) {
        _player.wait(time);
        turn(1536, 2731);
        // The mascot is the alarm's last child. On a screen 2731 high its top has to lie within
        // the lowest 431 units.
        EXPECT_GT(alarm->children().back()->boundsIn(*alarm).y, 2300) << what;
        turn(2731, 1536);
    }
}

} // namespace
