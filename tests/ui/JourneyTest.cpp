#include "ui/PlayedGame.h"

#include "config/FirstLaunch.h"
#include "core/PlayersThings.h"
#include "data/Texts.h"
#include "display/SystemDialogs.h"
#include "model/levels/LevelId.h"
#include "runtime/Device.h"
#include "support/FullDisk.h"
#include "view/components/IconAndValueGroup.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/text/UITextField.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapView.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/areas/AreaLockPopup.h"
#include "view/popups/level/AbstractGameContinuePopup.h"
#include "view/popups/level/AbstractLevelPopup.h"
#include "view/popups/level/GameRetryPopup.h"
#include "view/popups/store/RefillEnergyPopup.h"
#include "view/screens/StoryView.h"
#include "view/tutorials/TutorialView.h"

#include <csignal>
#include <regex>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr double HOUR = 3'600'000; // milliseconds

int setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

struct Progress {
    int levels = 0;
    int stars = 0;
    std::uint32_t coins = 0;
    std::uint32_t lives = 0;
};

// A player who comes back day after day. He sees what can be tapped, and taps it: mostly what leads on, sometimes
// anything else. So he wins and loses, buys, asks and answers his friends, and opens one gate after the other.
class JourneyTest : public PlayedGame, public Disposable {
public:
    JourneyTest() { openScreen(36, 64); } // the smallest picture is drawn fastest

    void playOneDay(Timers::Delay time) {
        _isSlow = chance(0.1);
        _extensions = 0;
        Main game("");
        game.start();
        Timers::Delay idle = 0s;
        for (const double end = now() + time.count(); now() < end && !hasToWait() && !HasFailure();) {
            if (disturb(game)) {
                continue;
            }
            checkGame();
            if (act()) {
                idle = 0s;
            } else {
                wait(200ms);
                idle += 200ms;
            }
            if (idle > (_isStressed ? 60s : 8s)) { // servers may keep it waiting
                openScreen();
                savePicture("journey-stuck");
                FAIL() << "nothing to tap for " << idle.count() << " ms\n" << _log.text();
            }
        }
        EXPECT_EQ((_isStressed ? 0 : _log.count("ERROR")) + _log.count("FATAL"), 0u) << _log.text();
        pass(4s); // popups close, and numbers count up and down
        wait(200ms);
        noteShownThings();
        noteWhatHeSaw();
        if (!_isStressed) { // else a restart may drop some
            const std::size_t used = _log.count("_timeExtender") + _log.count("_movesExtender"); // paid or won
            EXPECT_EQ(_extensions, used) << _log.text();
        }
    }

    // A completed goal is a won game, whatever ends at the same moment.
    void checkGame() {
        if (const GameModel* played = game()) {
            played->constraint().constraintExtendDelegate.addFunction<&JourneyTest::constraint_extendHandler>(this);
            const bool isLost = isShown<AbstractGameContinuePopup>() || isShown<GameRetryPopup>();
            EXPECT_FALSE(isLost && played->puzzle()->goal().isObjectiveComplete()) << _log.text();
        }
    }
    void constraint_extendHandler() { ++_extensions; }

    // What the player sees of his things before he leaves is what he has when he comes back, unless a chest whose popup
    // is open or waits hides some of it.
    void noteShownThings() {
        _shownCoins.clear();
        _shownItems.clear();
        const auto hidesCoins = [this](const std::string& popup) {
            return _log.count("Add popup " + popup) > _log.count("Popup " + popup + " is closed (with dispose)");
        };
        const auto panels = findOnStage<IconAndValueGroup>();
        if (!panels.empty() && !hidesCoins("[DailyRewardPopup]") && !hidesCoins("[RewardTreasureHuntPopup]")) {
            std::vector<UITextField*> texts;
            findIn(*panels.front(), texts);
            _shownCoins = texts.front()->text();
        }
        for (const InventoryItemButton* button : findOnStage<InventoryItemButton>()) {
            _shownItems[button->inventoryItem().itemType()] = button->inventoryItem().amount();
        }
    }
    void giveBoosters() {
        using enum InventoryItemType;
        PlayersThings things;
        ASSERT_TRUE(playUntil([&] { return things.ready(); }));
        const auto giving =
            things.inventory.grant({.items = {{RESHUFFLE_BOOSTER, 50}, {AUTO_SOLVE_BOOSTER, 50},
                                        {SAME_TYPE_SOLVER_BOOSTER, 50}, {CONSTRAINT_FREEZE_BOOSTER, 50}}},
                "test");
        ASSERT_TRUE(playUntil([&] { return giving->complete(); }));
    }
    void checkShownThings() {
        PlayersThings things(readFirstLaunch().deviceSeed);
        ASSERT_TRUE(playUntil([&] { return things.ready(); }));
        if (!_shownCoins.empty()) {
            EXPECT_EQ(_shownCoins, std::to_string(things.currency.amount()));
        }
        for (const auto& [type, amount] : _shownItems) {
            if (amount != IInventoryItemModel::INFINITE_AMOUNT) {
                EXPECT_EQ(amount, things.inventory.getInventoryItem(type)->amount()) << toString(type);
            }
        }
    }

    // Without lives, or before a gate, he sooner or later leaves for today.
    bool hasToWait() { return (isShown<RefillEnergyPopup>() || isShown<AreaLockPopup>()) && chance(0.2); }

    // In few frames, which is fast.
    void pass(Timers::Delay time) {
        constexpr Timers::Delay FRAME = 50ms;
        for (; time.count() > 0; time -= FRAME) {
            _player.skip(FRAME);
        }
    }

    // Whether something came in between.
    virtual bool disturb(Main&) { return false; }

    // One thing that a player would do now. False when there is nothing that he could do.
    bool act() {
        if (const SystemDialog* dialog = single<SystemDialogs>().current()) {
            const auto& buttons = dialog->buttons;
            single<SystemDialogs>().answer({.button = chance(0.8) ? buttons.back() : buttons.front()});
            wait(500ms);
        } else if (isShown<TutorialView>()) {
            followTutorial();
        } else if (isShown<StoryView>()) {
            tap(*findOnStage<StoryView>().front());
            pass(1s);
        } else if (isRunning() && chance(0.003)) {
            lookAway();
        } else if (chance(0.05) && !buttonsToTap().empty()) {
            actInHaste();
        } else if (isRunning() && !isShown<AbstractPopup>() && chance(0.98)) {
            return playOn();
        } else {
            return tapSomeButton();
        }
        return true;
    }

    // Several things within a second, often the last one: he taps while all is moving, or a second time, his finger
    // stays down, and the phone rings.
    void actInHaste() {
        if (chance(0.5)) {
            awaitLastSecond();
        }
        Point position;
        for (int touches = 0; touches < 5; ++touches) {
            if (isRunning() && chance(0.2)) {
                playOn(0ms);
            }
            if (const auto buttons = buttonsToTap(); !buttons.empty() && chance(0.7)) {
                position = Player::middleOf(*buttons[_random.index(buttons.size())]);
            }
            chance(0.1) ? lookAway() : _player.press(position, _random.index(300) * 1ms);
            _player.skip(_random.index(300) * 1ms);
        }
    }

    void awaitLastSecond() {
        const auto secondsLeft = [] {
            const AbstractConstraintModel& limit = game()->constraint();
            return limit.constraintType() == LevelConstraintType::TIME && !limit.frozen() ? limit.value() : 0;
        };
        while (isRunning() && secondsLeft() > 1) {
            _player.skip(1s);
        }
    }

    bool tapSomeButton() {
        if (buttonsToTap().empty()) {
            return false;
        }
        pass(1s); // he looks first
        if (const auto buttons = buttonsToTap(); !buttons.empty()) {
            tap(isRunning() || chance(0.3) ? *buttons[_random.index(buttons.size())] : leadingOn(buttons));
        }
        return true;
    }
    // Older levels seldom tempt him.
    std::vector<Button*> buttonsToTap() {
        std::vector<Button*> buttons = findOnStage<Button>();
        const bool wantsOldLevel = chance(0.02);
        std::erase_if(buttons, [wantsOldLevel](const Button* button) {
            return !canBeTapped(*button) || (!wantsOldLevel && isLevel(*button));
        });
        return buttons;
    }
    static bool isLevel(const Button& button) {
        return dynamic_cast<const MapLevelButton*>(button.parent()->parent()) != nullptr;
    }
    // The largest button is what a screen is for. What comes in between is closed, by its plain one.
    static Button& leadingOn(const std::vector<Button*>& buttons) {
        const auto isPlain = [](const Button* button) { return typeid(*button) == typeid(Button); };
        const auto plain = std::ranges::find_if(buttons, isPlain);
        const bool isInBetween =
            isShown<AbstractPopup>() && !isShown<AbstractLevelPopup>() && !isShown<AbstractGameContinuePopup>();
        const auto size = [](const Button* button) {
            return dynamic_cast<const JellyButton*>(button) ? button->width() * button->height() : 0;
        };
        return isInBetween && plain != buttons.end() ? **plain : **std::ranges::max_element(buttons, {}, size);
    }
    static bool canBeTapped(const Button& button) {
        Stage& stage = single<Screen>().stage();
        const Point middle = Player::middleOf(button);
        return button.enabled() && Rectangle{0, 0, stage.width(), stage.height()}.contains(middle) &&
               stage.isTouchOver(button, middle);
    }

    // Takes a pair, mostly one that leads to gold or frees others, or the tile that the wand waits for.
    bool playOn(Timers::Delay pause = 300ms) {
        const GameField& field = *findOnStage<GameField>().front();
        const LayoutModel& layout = field.gameModel().currentLayout();
        const auto pairs = layout.getSolvablePairs();
        if (pairs.empty()) {
            const Tiles free = layout.getSolvableTiles();
            if (!field.gameModel().tileSelectionMode() || free.empty()) {
                return false;
            }
            _player.tap(*field.getTileView(*free.front()));
            pass(3 * pause);
            return true;
        }
        const auto worth = [&layout](const TilePairVO& pair) {
            return worthOf(*pair.tile1, layout) + worthOf(*pair.tile2, layout);
        };
        const TilePairVO pair =
            chance(0.8) ? *std::ranges::max_element(pairs, {}, worth) : pairs[_random.index(pairs.size())];
        for (const TileModel* tile : {pair.tile1, pair.tile2}) {
            if (const auto view = field.getTileView(*tile)) {
                _player.tap(*view);
                pass(pause);
            }
        }
        pass(_isSlow ? 5s : pause);
        return true;
    }

    static int worthOf(const TileModel& tile, const LayoutModel& layout) {
        int worth = tile.goal() ? 100 : 0;
        for (const TileModel* blocked : layout.getTileConnections(tile).tilesBlockedByThisTile) {
            worth += blocked->goal() ? 10 : 1;
        }
        return worth;
    }

    // Popups and tutorials, as the log tells them.
    void noteWhatHeSaw() {
        static const std::regex SEEN("Popup \\[\\w+\\] is opening|Tutorial begins: \\w+");
        const std::string log = _log.text();
        for (std::sregex_iterator seen(log.begin(), log.end(), SEEN); seen != std::sregex_iterator(); ++seen) {
            ++_seen[seen->str()];
        }
    }

    double now() const { return single<EventLoop>().time().monotonicTime(); }

    // As it is stored, when the game has ended.
    Progress readProgress() {
        PlayersThings things(readFirstLaunch().deviceSeed);
        EXPECT_TRUE(playUntil([&] { return things.ready(); }));
        const auto scores = things.db.scores.getScores();
        EXPECT_TRUE(playUntil([&] { return scores->complete(); }));
        Progress progress{.coins = things.currency.amount(), .lives = things.energy.amount()};
        for (const ScoreDBVO& score : scores->records()) {
            progress.levels += score.stars > 0;
            progress.stars += static_cast<int>(score.stars);
        }
        return progress;
    }

    std::map<std::string, int> _seen; // and how often
    std::string _shownCoins; // none where the last screen shows none
    std::map<InventoryItemType, std::uint32_t> _shownItems;
    std::size_t _extensions = 0; // of limits, today
    bool _isStressed = false;
    bool _isSlow = false; // today
};

// The README of tools tells how to let it play longer.
TEST_F(JourneyTest, LeadsFromLevelToLevel) {
    SCOPED_TRACE("seed " + std::to_string(_seed));
    if (const int passed = setting("PASSED", 0)) {
        storePlayer(passed);
        giveBoosters();
    }
    Progress before;
    double firstMemory = 0;
    const auto hasWonAll = [&before] { return before.levels > 0 && before.levels == LevelId::totalLevelsCount(); };
    for (int day = 1; day <= setting("DAYS", 1) && !hasWonAll() && !HasFailure(); ++day) {
        _log.clear();
        playOneDay(std::chrono::minutes(setting("MINUTES", 3)));
        checkShownThings();
        const Progress progress = readProgress();
        single<Device>().returnFreeMemory();
        const double memory = single<Device>().memoryInUse() / 1e6;
        firstMemory = day == 1 ? memory : firstMemory;
        EXPECT_LT(memory, 1.5 * firstMemory) << "MB after so many days: " << day;
        std::printf("day %d: %zu won, %zu lost, %d levels, %d stars, %u coins, %u lives, %.0f MB\n", day,
            _log.count("Track: Levels Win"), _log.count("Track: Levels Lost"), progress.levels, progress.stars,
            progress.coins, progress.lives, memory);
        std::fflush(stdout);
        EXPECT_GE(progress.levels, before.levels);
        EXPECT_GE(progress.stars, before.stars);
        EXPECT_LE(progress.lives, 5u);
        before = progress;
        _player.skip(std::chrono::hours(1 + _random.index(30)));
    }
    EXPECT_GT(before.levels, setting("PASSED", 0));
    for (const auto& [name, count] : _seen) {
        std::printf("%5d times %s\n", count, name.c_str());
    }
}

// One life of the game, in a process of its own, which may be killed at any moment. Until then everything changes that
// can: the servers, the clock, the language, the window, and the room on the disk.
class StressedLife : public JourneyTest {
public:
    StressedLife(int life, double time) {
        _isStressed = true;
        _seed = _seed * 1000 + static_cast<std::uint64_t>(life);
        _random = SeededRandom(_seed);
        setSingle<IRandom>(std::make_unique<SeededRandom>(_seed));
        _player.time().setWallTime(time);
    }

    void TestBody() override {}

    // Where the lives after it go on.
    void begin(const std::string& folder, int passedLevels) {
        if (passedLevels > 0) {
            storePlayer(passedLevels);
            std::filesystem::rename(single<Files>().location("app-storage:/"), folder);
            single<Files>().setStorageFolder(folder);
        }
    }

    void goOn(Progress& progress) {
        const Progress before = std::exchange(progress, readProgress());
        EXPECT_GE(progress.levels, before.levels);
        EXPECT_GE(progress.stars, before.stars);
        EXPECT_LE(progress.lives, 5u);
    }

    // Whatever the player has paid for comes in the end, once.
    void checkPurchases() {
        std::vector<std::string> paid;
        const auto nothingIsHeld = [&paid] {
            const KeptFile shop("shop");
            paid.clear();
            bool isHeld = false;
            for (const auto& [id, purchase] : JsonView(shop.content()).members()) {
                paid.push_back(id);
                isHeld |= !purchase["consumed"].isTrue();
            }
            return !isHeld;
        };
        {
            Main game("");
            game.start();
            EXPECT_TRUE(playUntil(nothingIsHeld)) << _log.text();
        }
        const PlayersThings things(readFirstLaunch().deviceSeed);
        EXPECT_TRUE(playUntil([&things] { return things.ready(); }));
        const auto reading = things.db.purchases.getPurchases();
        EXPECT_TRUE(playUntil([&reading] { return reading->complete(); }));
        std::vector<std::string> given = reading->records();
        std::ranges::sort(paid);
        std::ranges::sort(given);
        EXPECT_EQ(given, paid);
    }

private:
    bool disturb(Main& game) override {
        if (chance(0.05)) {
            doAnything(game);
        } else if (chance(0.03)) {
            makeTrouble(game);
        } else if (chance(0.002)) {
            std::raise(SIGKILL);
        } else {
            return false;
        }
        return true;
    }

    void makeTrouble(Main& game) {
        const std::size_t kind = _random.index(4);
        if (kind == 0) {
            const auto trouble = static_cast<Trouble>(_random.index(enumNames<Trouble>.size()));
            single<OuterWorld>().servers.setTrouble(trouble, static_cast<int>(_random.index(50)));
        } else if (kind == 1) {
            const double jump = (_random.next() - 0.5) * 100 * HOUR;
            single<OuterWorld>().servers.deviceIsAhead += jump;
            _player.time().setWallTime(_player.time().wallTime() + jump);
        } else if (kind == 2) {
            StartOptions options;
            const auto languages = packagedLanguages();
            options.language = languages[_random.index(languages.size())];
            single<Device>().setOptions(options);
        } else {
            const FullDisk fullDisk;
            if (chance(0.2)) {
                game.restart();
                wait(20ms);
            }
            for (int i = 0; i < 10; ++i) {
                act();
            }
        }
    }
};

// Each life finds all that was won before, and the last one all that was paid for.
// Named so that it runs first: a process that has drawn has threads, which its children would lack.
TEST(StressedJourneyDeathTest, KeepsWhatIsWonAndPaid) {
    const std::string folder = single<Files>().makeTemporaryFolder();
    auto& progress = *static_cast<Progress*>(
        mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    double time = 1.7e12;
    const int lives = setting("LIVES", 3);
    const auto live = [&](int life) noexcept {
        single<Files>().setStorageFolder(folder); // the outer world has things there too
        StressedLife player(life, time);
        life == 1 ? player.begin(folder, setting("PASSED", 0)) : player.goOn(progress);
        if (life < lives) {
            player.playOneDay(std::chrono::minutes(setting("MINUTES", 1)));
            player.checkShownThings();
        } else {
            player.checkPurchases();
        }
        std::_Exit(HasFailure());
    };
    for (int life = 1; life <= lives; ++life) {
        const pid_t game = fork();
        if (game == 0) {
            live(life);
        }
        int end = 0;
        waitpid(game, &end, 0);
        const bool wasKilled = WIFSIGNALED(end) && WTERMSIG(end) == SIGKILL;
        std::printf("life %d: %d levels, %d stars, %u coins, %u lives%s\n", life, progress.levels, progress.stars,
            progress.coins, progress.lives, wasKilled ? ", killed" : "");
        std::fflush(stdout);
        ASSERT_TRUE(wasKilled || end == 0) << "life " << life << " ended with " << end;
        time += life * 7 * HOUR;
    }
}

} // namespace
