#include "ui/PlayedGame.h"

#include "config/FirstLaunch.h"
#include "core/PlayersThings.h"
#include "display/SystemDialogs.h"
#include "model/levels/LevelId.h"
#include "model/scores/HighScoresModel.h"
#include "runtime/Device.h"
#include "view/components/IconAndValueGroup.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/text/UITextField.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapView.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/areas/AreaLockPopup.h"
#include "view/popups/level/AbstractLevelPopup.h"
#include "view/popups/store/RefillEnergyPopup.h"
#include "view/screens/StoryView.h"
#include "view/tutorials/TutorialView.h"

#include <cxxabi.h>
#include <set>

namespace {

int setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

// A player who comes back day after day. He sees what can be tapped, and taps it: mostly what leads on, sometimes
// anything else. So he wins and loses, buys, asks and answers his friends, and opens one gate after the other.
class JourneyTest : public PlayedGame {
protected:
    JourneyTest() {
        setSingle<IRandom>(std::make_unique<SeededRandom>(_seed));
        openScreen(180, 320); // a small picture is drawn fast
    }

    void playOneDay(Timers::Delay time) {
        static constexpr const char* TROUBLES[] = {
            "slow", "silent", "down", "wrong", "maintenance", "lost", "dialogs"};
        if (_isStressed) {
            single<OuterWorld>().setTrouble(TROUBLES[_random.index(std::size(TROUBLES))]);
        }
        _isSlow = chance(0.1);
        Main game("");
        game.start();
        Timers::Delay idle = 0s;
        for (const double end = now() + time.count(); now() < end && !hasToWait() && !HasFailure();) {
            noteScreens();
            if (_isStressed && chance(0.03)) {
                doAnything(game);
            } else if (act()) {
                idle = 0s;
            } else {
                wait(200ms);
                idle += 200ms;
            }
            if (idle > (_isStressed ? 60s : 8s)) { // servers may keep it waiting
                savePicture("journey-stuck");
                FAIL() << "nothing to tap for " << idle.count() << " ms\n" << _log.text();
            }
        }
        EXPECT_EQ((_isStressed ? 0 : _log.count("ERROR")) + _log.count("FATAL"), 0u) << _log.text();
        pass(2s); // numbers count up and down
        wait(200ms);
        noteShownThings();
    }

    // What the player sees of his things before he leaves is what he has when he comes back.
    void noteShownThings() {
        _shownCoins.clear();
        _shownItems.clear();
        if (const auto panels = findOnStage<IconAndValueGroup>(); !panels.empty()) {
            std::vector<UITextField*> texts;
            findIn(*panels.front(), texts);
            _shownCoins = texts.front()->text();
        }
        for (const InventoryItemButton* button : findOnStage<InventoryItemButton>()) {
            _shownItems[button->inventoryItem().itemType()] = button->inventoryItem().amount();
        }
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
            _player->skip(FRAME);
        }
    }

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
        } else if (isRunning() && !isShown<AbstractPopup>() && chance(0.98)) {
            return playOn();
        } else {
            return tapSomeButton();
        }
        return true;
    }

    bool tapSomeButton() {
        std::vector<Button*> buttons = findOnStage<Button>();
        const bool wantsOldLevel = chance(0.02);
        std::erase_if(buttons, [wantsOldLevel](const Button* button) {
            return !canBeTapped(*button) || (!wantsOldLevel && isLevel(*button));
        });
        if (buttons.empty()) {
            return false;
        }
        const double curiosity = isShown<AbstractPopup>() ? 0.3 : 0.1;
        tap(chance(curiosity) ? *buttons[_random.index(buttons.size())] : leadingOn(buttons));
        pass(700ms);
        return true;
    }
    static bool isLevel(const Button& button) {
        return dynamic_cast<const MapLevelButton*>(button.parent()->parent()) != nullptr;
    }
    // The largest button is what a screen is for. What comes in between is closed, by its plain one.
    static Button& leadingOn(const std::vector<Button*>& buttons) {
        const auto isPlain = [](const Button* button) { return typeid(*button) == typeid(Button); };
        const auto plain = std::ranges::find_if(buttons, isPlain);
        const bool isInBetween = isShown<AbstractPopup>() && !isShown<AbstractLevelPopup>();
        const auto size = [](const Button* button) {
            return dynamic_cast<const JellyButton*>(button) ? button->width() * button->height() : 0;
        };
        return isInBetween && plain != buttons.end() ? **plain : **std::ranges::max_element(buttons, {}, size);
    }
    static bool canBeTapped(const Button& button) {
        Stage& stage = single<Screen>().stage();
        const Rectangle box = button.boundsIn(stage);
        return button.enabled() && stage.isTouchOver(button, {box.x + box.width / 2, box.y + box.height / 2});
    }

    // Takes a pair, mostly one that lies on others, or the tile that the wand waits for.
    bool playOn() {
        const GameField& field = *findOnStage<GameField>().front();
        const LayoutModel& layout = field.gameModel().currentLayout();
        const auto pairs = layout.getSolvablePairs();
        if (pairs.empty()) {
            return false;
        }
        const auto blocked = [&layout](const TilePairVO& pair) {
            return layout.getTileConnections(*pair.tile1).tilesBlockedByThisTile.size() +
                   layout.getTileConnections(*pair.tile2).tilesBlockedByThisTile.size();
        };
        const TilePairVO pair =
            chance(0.8) ? *std::ranges::max_element(pairs, {}, blocked) : pairs[_random.index(pairs.size())];
        for (const TileModel* tile : {pair.tile1, pair.tile2}) {
            if (const auto view = field.getTileView(*tile)) {
                _player->tap(*view);
                pass(300ms);
            }
        }
        pass(_isSlow ? 5s : 400ms);
        return true;
    }

    void noteScreens() {
        for (const AbstractPopup* popup : findOnStage<AbstractPopup>()) {
            int status = 0;
            char* const name = abi::__cxa_demangle(typeid(*popup).name(), nullptr, nullptr, &status);
            _popups[name]++;
            std::free(name);
        }
    }

    double now() const { return single<EventLoop>().time().monotonicTime(); }

    struct Progress {
        int levels = 0;
        int stars = 0;
        std::uint32_t coins = 0;
        std::uint32_t lives = 0;
    };
    // As it is stored, when the game has ended.
    Progress readProgress() {
        PlayersThings things(readFirstLaunch().deviceSeed);
        HighScoresModel scores(things.db);
        EXPECT_TRUE(playUntil([&] { return things.ready() && scores.ready(); }));
        Progress progress{.coins = things.currency.amount(), .lives = things.energy.amount()};
        for (int i = 0; i < LevelId::totalLevelsCount(); ++i) {
            const int stars = scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).stars();
            progress.levels += stars > 0;
            progress.stars += stars;
        }
        return progress;
    }

    std::map<std::string, int> _popups; // that he has seen, and how often
    std::string _shownCoins; // none where the last screen shows none
    std::map<InventoryItemType, std::uint32_t> _shownItems;
    const bool _isStressed = setting("STRESS", 0) != 0;
    bool _isSlow = false; // today
};

// The README of tools tells how to let it play longer, or under stress.
TEST_F(JourneyTest, LeadsFromLevelToLevel) {
    SCOPED_TRACE("seed " + std::to_string(_seed));
    if (const int passed = setting("PASSED", 0)) {
        storePlayer(passed);
    }
    Progress before;
    const auto hasWonAll = [&before] { return before.levels > 0 && before.levels == LevelId::totalLevelsCount(); };
    for (int day = 1; day <= setting("DAYS", 1) && !hasWonAll() && !HasFailure(); ++day) {
        _log.clear();
        playOneDay(std::chrono::minutes(setting("MINUTES", 3)));
        checkShownThings();
        const Progress progress = readProgress();
        std::printf("day %d: %zu won, %zu lost, %d levels, %d stars, %u coins, %u lives, %.0f MB\n", day,
            _log.count("Track: Levels Win"), _log.count("Track: Levels Lost"), progress.levels, progress.stars,
            progress.coins, progress.lives, single<Device>().memoryInUse() / 1e6);
        std::fflush(stdout);
        EXPECT_GE(progress.levels, before.levels);
        EXPECT_GE(progress.stars, before.stars);
        EXPECT_LE(progress.lives, 5u);
        before = progress;
        _player->skip(std::chrono::hours(1 + _random.index(30)));
    }
    EXPECT_GT(before.levels, setting("PASSED", 0));
    for (const auto& [name, count] : _popups) {
        std::printf("%5d times %s\n", count, name.c_str());
    }
}

} // namespace
