/*
 * Plays random levels through the real controllers and checks that there is always a way to go on.
 * playAnyLevel() prepares a level, game_readyHandler() starts it and sets _running, and
 * game_finishedHandler() clears it, upon which the test's loop calls playOn(). While a game runs,
 * the loop alternates canGoOn(), which looks for something to tap, with act(), which does one
 * random thing. Snapshots around each act show whether a spent booster changed anything. Choices
 * come from seeded generators, so their sequence of draws is the same in each run.
 */
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameController.h"
#include "controller/game/GameFieldController.h"
#include "model/ApplicationModel.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/loadAssets.h"
#include "view/ApplicationView.h"
#include "view/ComponentsFactory.h"
#include "view/components/buttons/Button.h"
#include "view/components/factories/FontFactory.h"
#include "view/game/GameField.h"
#include "view/game/GameView.h"
#include "view/popups/PopupsLayer.h"
#include "view/tutorials/ITutorialsController.h"

#include <gtest/gtest.h>
#include <set>

namespace {

// Tutorials come now and then, and end by themselves.
class ShortTutorials : public Disposable, public ITutorialsController {
public:
    explicit ShortTutorials(IRandom& random) : _random(random) {}

    bool displayTutorial(const std::string&, const Callback<>& onDone) override {
        // One call in five shows a tutorial, unless one is already active. Otherwise onDone is
        // called before the return, so the caller must cope with an answer that comes at once.
        if (_active || _random.next() < 0.8) {
            onDone();
            return false;
        }
        _active = true;
        _onDone = onDone;
        single<EventLoop>().timers().once(2s, Callback<>::to<&ShortTutorials::forceClose>(this));
        return true;
    }
    bool hasActiveTutorial(const std::string&) const override { return _random.next() < 0.1; }
    bool isActive() const override { return _active; }
    void forceClose() override {
        _active = false;
        // The callback is taken out before it is called, so if it leads to the next tutorial, the
        // new _onDone is not wiped out.
        std::exchange(_onDone, {})();
    }
    void setPassed(const std::string&) override {}

private:
    IRandom& _random;
    bool _active = false;
    Callback<> _onDone;
};

// Plays any levels, taps whatever there is, puts the phone away and turns it.
class NoDeadEndTest : public testing::Test {
protected:
    static constexpr InventoryItemType BOOSTERS[] = {InventoryItemType::AUTO_SOLVE_BOOSTER,
        InventoryItemType::CONSTRAINT_FREEZE_BOOSTER, InventoryItemType::RESHUFFLE_BOOSTER,
        InventoryItemType::SAME_TYPE_SOLVER_BOOSTER};

    // This generator serves the code under test and lives on in the singleton, while _random makes
    // the choices of the player and the tutorials.
    static void SetUpTestSuite() { setSingle<IRandom>(std::make_unique<SeededRandom>(1)); }

    NoDeadEndTest() {
        loadAssets(
            {&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(), &Assets::game()});
        const auto& digits = Assets::common().textures.guiAtlas.get();
        single<FontFactory>().registerSpecialFont(*digits, FontFactory::BLUE_SMALL_FONT);
        single<FontFactory>().registerSpecialFont(*digits, FontFactory::RED_BIG_FONT);
        // Levels and scores are used right below, so the model has to be ready first.
        _model.readPackagedData();
        EXPECT_TRUE(runUntil([this] { return _model.ready(); }));
        for (int level = 0; level < 60; ++level) { // all boosters are known
            _model.scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(level)).setHighScore(1, 1);
        }
        single<Screen>().stage().addChild(_view);
    }
    // The popups layer and the event loop are singletons that outlive the fixture. They are
    // emptied here, while the members that their popups and timers may refer to still exist.
    ~NoDeadEndTest() override {
        PopupsLayer::getInstance()->reset();
        single<EventLoop>().disposeRunning();
    }

    bool chance(double chance) { return _random.next() < chance; }
    // The list must not be empty, and it must outlive the reference that is returned.
    template <class List>
    auto& any(List& list) {
        return list[_random.index(std::size(list))];
    }

    void playAnyLevel() {
        const LevelId& id = *LevelId::getLevelIdByLevelGlobalIndex(
            static_cast<int>(_random.index(static_cast<std::size_t>(LevelId::totalLevelsCount()))));
        // Only a booster that has run out is refilled, and then in seven cases of ten, so some
        // levels are played without it.
        for (const InventoryItemType type : BOOSTERS) {
            if (_model.inventory.getInventoryItem(type)->amount() == 0 && chance(0.7)) {
                _model.inventory.getInventoryItem(type)->grantFree(2, "test");
            }
        }
        // Cleared before prepare(), because the wait below ends when game_readyHandler() sets it.
        // If prepare() refuses the level, it stays false and the test's loop goes on to playOn()
        // again.
        _running = false;
        if (_games.prepare(_model.levels.getLevel(id), anyPowerUps(), _model.inventory)) {
            EXPECT_TRUE(runUntil([this] { return _running; }));
        }
    }
    GameController::Items anyPowerUps() {
        GameController::Items items;
        for (const auto type :
            {InventoryItemType::TILES_SIMPLIFIER_POWER_UP, InventoryItemType::HIGHLIGHT_POWER_UP}) {
            // Each power-up is drawn by itself, so both are missing in 0.7 * 0.7 = 49 % of the
            // games.
            if (chance(0.3)) {
                items.push_back(_model.inventory.getInventoryItem(type, true));
            }
        }
        return items;
    }

    // The view joins the layer and is drawn before the level starts. _running comes last and ends
    // the wait in playAnyLevel().
    void game_readyHandler() {
        _view->screensLayer().addChild(_games.view());
        _view->screensLayer().draw();
        _games.startLevel();
        _running = true;
    }
    void game_finishedHandler(const GameEndModel& end) {
        // The exchange clears the flag and tells its old value, so an end that comes when no game
        // runs is reported.
        EXPECT_TRUE(std::exchange(_running, false)) << "a second end";
        _ends.insert(end.endType());
        _end = end.endType();
    }
    // After a failure the odds are 50 % for more moves or time, 20 % for a restart (0.5 * 0.4) and
    // 30 % for another level. After other ends they are 40 % for a restart and 60 % for another
    // level.
    void playOn() {
        const bool moves = _games.gameModel().constraint().constraintType() == LevelConstraintType::MOVES;
        if (_end == GameEndModel::GAME_FAIL && chance(0.5)) {
            // Set before the call, so that an end that comes within it counts as the first one of
            // this round and not as a second.
            _running = true;
            _games.applyStartGamePowerUps({_model.inventory.getInventoryItem(
                moves ? InventoryItemType::MOVES_EXTENDER : InventoryItemType::TIME_EXTENDER, true)});
        } else if (chance(0.4)) {
            _running = true;
            _games.restartGame(anyPowerUps());
        } else {
            playAnyLevel();
        }
    }

    std::vector<Button*> buttons() {
        std::vector<Button*> found;
        collectButtons(*_view, found);
        return found;
    }
    // Goes through the tree in depth. A container that is hidden or takes no touches hides its
    // whole branch, as the player could not reach a button in it either. A disabled button is left
    // out, but its children are still looked at.
    static void collectButtons(const Container& container, std::vector<Button*>& found) {
        for (const auto& child : container.children()) {
            auto* const inner = dynamic_cast<Container*>(child.get());
            if (!inner || !inner->visible() || !inner->touchable()) {
                continue;
            }
            if (auto* button = dynamic_cast<Button*>(inner); button && button->enabled()) {
                found.push_back(button);
            }
            collectButtons(*inner, found);
        }
    }

    // The board takes pairs, the wand waits for its tile, or a popup for an answer.
    bool canGoOn() {
        // Between games the test's loop itself goes on, and a tutorial closes after two seconds,
        // so neither is a dead end.
        if (!_running || _tutorials.isActive()) {
            return true;
        }
        GameModel& game = _games.gameModel();
        if (_games.gameStateModel().gameState() == GameStateType::RUNNING) {
            // Without the wand both must hold: the constraint is not used up and a solvable pair
            // is left. With the wand any tile may be the answer, so pairs do not matter.
            return game.tileSelectionMode() ||
                   !(game.constraint().isConstraintFinished() || game.currentLayout().getSolvablePairs().empty());
        }
        // In the other states the board is not asked for pairs, so there has to be a button that
        // can be reached.
        return !buttons().empty();
    }

    void tapPair() {
        const auto pairs = _games.gameModel().currentLayout().getSolvablePairs();
        if (pairs.empty()) {
            return;
        }
        const TilePairVO pair = any(pairs);
        for (const TileModel* tile : {pair.tile1, pair.tile2}) {
            // Looked up and checked anew for each tile, because the first tap may have ended the
            // game or taken the view of the second tile.
            if (const auto view = _games.gameFieldController().view()->getTileView(*tile); view && _running) {
                _player.tap(*view);
            }
        }
    }
    // One draw decides: 65 % tap a pair, 10 % any tile, 18 % a button, 4 % pause and 3 % resize.
    // When no tile is displayed, the share of the tiles goes to the buttons.
    void act() {
        const double what = _random.next();
        const auto& tiles = _games.gameFieldController().view()->displayedTiles();
        if (what < 0.65) {
            tapPair();
        } else if (what < 0.75 && !tiles.empty()) {
            _player.tap(*any(tiles));
        } else if (what < 0.93) {
            if (const auto all = buttons(); !all.empty()) {
                _player.tap(*any(all));
            }
        } else if (what < 0.97) {
            _games.pause(); // the phone is put away
        } else {
            constexpr std::pair<int, int> SIZES[] = {{1080, 1920}, {1920, 1080}, {1536, 2048}, {1080, 2400}};
            const auto [width, height] = any(SIZES);
            single<Screen>().resize(width, height);
        }
    }

    // All that an item can change at once.
    std::string effects() const {
        // Written as text so that two moments can be compared with one look: taken tiles drop out
        // of the list, moved ones change their coordinates, and the wand and the freeze change the
        // numbers in front.
        const GameModel& game = _games.gameModel();
        std::string text = std::to_string(game.tileSelectionMode()) + std::to_string(game.constraint().frozen()) +
                           std::to_string(game.constraint().frozenMoves());
        for (const TileModel* tile : game.currentLayout().getUnsolvedTiles()) {
            text += tile->tilePattern() + std::to_string(tile->posx()) + "," + std::to_string(tile->posy()) + " ";
        }
        return text;
    }
    // Without the reshuffle while it can only move tiles of one face.
    std::uint32_t boosters() {
        // With one face left among the tiles that can move, a reshuffle would give the same text
        // in effects(), and its use would look like a loss. The count can also fall because a pair
        // took the last but one face, but then effects() differs anyway.
        std::set<std::string> faces;
        for (const TileModel* tile : _games.gameModel().currentLayout().getUnsolvedTiles()) {
            if (!tile->fixed()) {
                faces.insert(tile->tilePattern());
            }
        }
        std::uint32_t count = 0;
        for (const InventoryItemType type : BOOSTERS) {
            if (faces.size() > 1 || type != InventoryItemType::RESHUFFLE_BOOSTER) {
                count += _model.inventory.getInventoryItem(type)->amount();
            }
        }
        return count;
    }

    Player _player;
    RecordedLog _log;
    // The order of the members matters from here on: each is built from those above it. _games
    // comes after all that it refers to, so it is destroyed before them.
    SeededRandom _random{1};
    ApplicationService _services{{}, {.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
    ShortTutorials _tutorials{_random};
    std::shared_ptr<ApplicationView> _view = create<ApplicationView>();
    Disposable _listener;
    GameController _games{{_model, _tutorials, _factory, _view->screensLayer()},
        {_listener.lifetime(), [this] { game_readyHandler(); }},
        {_listener.lifetime(), [this](const GameEndModel& end) { game_finishedHandler(end); }}};
    bool _running = false;
    // Starts as something other than a failure, so that playOn() buys no extension if the very
    // first level could not be prepared.
    GameEndModel::EndType _end = GameEndModel::GAME_LEAVE;
    std::set<GameEndModel::EndType> _ends;
};

TEST_F(NoDeadEndTest, WhateverThePlayerDoes) {
    constexpr int GAMES = 40;
    playAnyLevel();
    // Plays 40 games, and up to 200 as long as fewer than four kinds of end have been seen.
    for (int games = 0; games < GAMES || (_ends.size() < 4 && games < 5 * GAMES);) { // some ends are rare
        if (!_running) {
            ++games;
            _player.wait(Timers::Delay(_random.next() * 500));
            playOn();
        }
        _player.wait(Timers::Delay(_random.next() * 700));
        // Gives up to ten seconds, in steps of 100 ms, before the state counts as a dead end.
        for (int i = 0; i < 100 && !canGoOn(); ++i) { // a level may still begin, or a purchase be stored
            _player.wait(100ms);
        }
        ASSERT_TRUE(canGoOn()) << "nothing to tap in game " << games << ": "
                               << toString(_games.gameStateModel().gameState()) << ", "
                               << _games.gameModel().currentLayout().toString();
        // The waits above may have ended the game, and act() may end it too, hence the second look
        // at _running. Snapshots are compared only within one running game.
        if (_running) {
            const std::uint32_t owned = boosters();
            const std::string before = effects();
            act();
            if (_running && boosters() < owned) {
                EXPECT_NE(effects(), before) << "paid for nothing in game " << games;
            }
        }
    }
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u);
    EXPECT_GE(_ends.size(), 4u) << "hardly any way to end was tried";
}

} // namespace
