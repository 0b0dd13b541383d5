/*
 * Plays whole stretches of the game, from the first start to won levels and purchases, and checks
 * what the player sees and what is stored for him. A test usually stores a player, starts a Main,
 * and drives it by taps and waits; some reach into the models where tapping would be slow or could
 * not bring about the state they need. What was stored is read through new objects on the same
 * storage, and these are never open while a Main lives. ASSERT guards the steps that the rest
 * depends on, while EXPECT lets the play go on.
 */
#include "ui/PlayedGame.h"

#include "assets/Assets.h"
#include "core/PlayersThings.h"
#include "display/SystemDialogs.h"
#include "model/game/layout/TileModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelModel.h"
#include "model/scores/HighScoresModel.h"
#include "support/FullDisk.h"
#include "view/MainMenuView.h"
#include "view/components/IconAndValueGroup.h"
#include "view/components/SettingsPanel.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/game/GameView.h"
#include "view/game/hud/GameHud.h"
#include "view/map/AreaView.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapView.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/areas/AreaActivatePopup.h"
#include "view/popups/level/GameFailPopup.h"
#include "view/popups/level/GamePausePopup.h"
#include "view/popups/level/GameStartPopup.h"
#include "view/popups/level/GameWinPopup.h"
#include "view/popups/level/NotPossibleGameUnsolvablePopup.h"
#include "view/popups/store/PopupOfferRow.h"
#include "view/popups/store/StorePopup.h"
#include "view/screens/StoryView.h"

namespace {

using TileViews = std::vector<TileView*>;

// The pointers are to views on the stage, so the list is good only until time passes again.
TileViews touchableTiles() {
    TileViews tiles = findOnStage<TileView>();
    std::erase_if(tiles, [](const TileView* tile) { return !tile->touchable(); });
    return tiles;
}

bool isPair(const TileModel& a, const TileModel& b) {
    // A tile has its own pattern, too, so it must be kept from pairing with itself.
    return &a != &b && a.solvable() && b.solvable() && a.tilePattern() == b.tilePattern();
}

class PlayedGameTest : public PlayedGame {
protected:
    // Tries one pair after the other, since a tutorial may let only one of them be tapped.
    void solveOnePair() {
        const std::size_t count = touchableTiles().size();
        // Counts through all ordered pairs: with 4 tiles, i = 6 means tiles 1 and 2. It stops as
        // soon as the number of touchable tiles changes, which also keeps both indices within the
        // new list. With no tiles the body never runs, so nothing is divided by zero.
        for (std::size_t i = 0; i < count * count && touchableTiles().size() == count; ++i) {
            const TileViews tiles = touchableTiles();
            TileView& a = *tiles[i / count];
            TileView& b = *tiles[i % count];
            if (isPair(a.tileModel(), b.tileModel())) {
                _player.tap(a);
                _player.tap(b);
                // Gives the pair time to go before the loop counts the tiles again; if the
                // tutorial refused the taps, the count is the same and the next pair is tried.
                wait(300ms);
            }
        }
        wait(100ms);
    }

    // The clock stands still behind the pause popup, until the player goes on.
    bool goOnAfterPause() {
        // A pause that never comes gives false, and so fails the caller's ASSERT_TRUE.
        if (!waitFor<GamePausePopup>()) {
            return false;
        }
        const auto timeLeft = game()->constraint().value();
        wait(2s);
        savePicture("12-pause");
        EXPECT_EQ(game()->constraint().value(), timeLeft);
        tapMainButton();
        return playUntil(isRunning);
    }

    // From the start popup to the menu.
    bool leaveMap() {
        PopupsLayer::getInstance()->deleteActivePopup();
        wait(2s);
        for (int i = 0; i < 2; ++i) { // the gear, and then the last button of its strip
            // Collected anew in each round, because the first tap opens the strip and so changes
            // which button is last.
            std::vector<Button*> buttons;
            findIn(*findOnStage<SettingsPanel>().front(), buttons);
            tap(*buttons.back());
            wait(1s);
        }
        return waitFor<MainMenuView>();
    }
};

// First start, story, first level won; second start, menu, map, and back to the menu.
TEST_F(PlayedGameTest, LeadsANewPlayerToHisSecondLevel) {
    auto game = std::make_unique<Main>("");
    game->start();
    ASSERT_TRUE(waitFor<StoryView>());
    wait(2s);
    savePicture("1-story");
    // The condition itself plays: whenever it is asked, it taps the story if that is still there,
    // until the map has come.
    ASSERT_TRUE(playUntil([this] {
        if (isShown<StoryView>()) {
            tap(*findOnStage<StoryView>().front());
        }
        return isShown<MapView>();
    }));
    ASSERT_TRUE(waitFor<IconAndValueGroup>());
    // 20 taps with 20 ms inside tap() and 80 ms here make 2 seconds of impatience.
    for (int i = 0; i < 20; ++i) {
        tap(*findOnStage<IconAndValueGroup>().front()); // before anybody tells him what to do
        wait(80ms);
    }
    savePicture("2-first-map");
    ASSERT_TRUE(waitFor<GameView>());
    // The icon tapped above is the one that opens the shop in SellsCoinsOnTheMap; here it must
    // have left no popup over the first level.
    EXPECT_TRUE(PopupsLayer::getInstance()->isEmpty());
    ASSERT_TRUE(playUntil([] { return !touchableTiles().empty(); }));
    wait(3s);
    savePicture("3-board");
    // The limit ends the loop if the board gets stuck, so that the test fails below instead of
    // playing forever.
    for (int pairs = 0; pairs < 100 && !isShown<GameWinPopup>(); ++pairs) {
        solveOnePair();
    }
    ASSERT_TRUE(isShown<GameWinPopup>());
    wait(6s);
    savePicture("4-won");
    tapMainButton();
    ASSERT_TRUE(waitFor<GameStartPopup>());
    wait(2s);
    savePicture("5-next-level");

    // Ends the first program before the second is made. The assignment alone would construct the
    // new Main while the old one still lived.
    game.reset();
    game = std::make_unique<Main>("");
    ASSERT_TRUE(startUntilMenu(*game));
    savePicture("6-menu");
    tapMainButton();
    ASSERT_TRUE(waitFor<GameStartPopup>());
    EXPECT_TRUE(isShown<MapView>());

    wait(2s);
    ASSERT_TRUE(leaveMap());
    EXPECT_TRUE(Assets::preloaded().textures.splashBackground.get()) << "which had gone for the map";
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
}

// The next start knows the level as won, and would never bring them again.
TEST_F(PlayedGameTest, KeepsTheItemsOfALevelThatIsWonOnAFullDisk) {
    // A tenth of the usual width and height, so 2,304 pixels instead of 230,400, in the same
    // shape.
    openScreen(36, 64); // which is drawn fast
    storePlayer();
    {
        // The second argument is a level's number, counted from 1. With it the game comes to the
        // board without any taps on the menu or the map.
        Main main("", 1);
        main.start();
        ASSERT_TRUE(playUntil([] { return !touchableTiles().empty(); }));
        wait(3s);
        // Made only when the board is there, so the start itself is not disturbed. Declared after
        // main, it is destroyed before it.
        const FullDisk disk;
        for (int pairs = 0; pairs < 100 && !isShown<GameWinPopup>(); ++pairs) {
            solveOnePair();
        }
        ASSERT_TRUE(isShown<GameWinPopup>());
    }
    PlayersThings things;
    ASSERT_TRUE(playUntil([&things] { return things.ready(); }));
    EXPECT_EQ(things.inventory.getInventoryItem(InventoryItemType::TIME_EXTENDER)->amount(), 3u);
}

// With a booster and a pause. Whoever looks away while the level begins finds it paused, too.
TEST_F(PlayedGameTest, LeadsThroughALevelToItsEnd) {
    constexpr int PASSED_LEVELS = 7; // the hammer is known, and nothing else greets the player on the map
    storePlayer(PASSED_LEVELS);
    {
        // In a block of its own, so that this access to the storage is closed, with the booster
        // written, before Main starts.
        PlayersThings things;
        ASSERT_TRUE(playUntil([&things] { return things.ready(); }));
        const auto grant = things.inventory.grant({.items = {{InventoryItemType::AUTO_SOLVE_BOOSTER, 1}}}, "test");
        ASSERT_TRUE(playUntil([&grant] { return grant->complete(); }));
    }
    Main main("");
    ASSERT_TRUE(startUntilLevelIsOffered(main));
    savePicture("10-start");
    tapMainButton();
    ASSERT_TRUE(waitFor<GameView>());
    ASSERT_TRUE(waitFor<GameHud>());
    EXPECT_FALSE(findOnStage<GameHud>().front()->touchable()); // a booster that is bought now would start the game
    wait(1s);
    savePicture("11-intro");
    ASSERT_FALSE(isRunning());
    lookAway();
    ASSERT_TRUE(goOnAfterPause());
    const auto news = create<AlertPopup>(AlertPopup::FACEBOOK_CONNECTED); // the server has answered late
    // Forced, the alert comes up over the running level and stops it. Taking it away must not set
    // the clock going again: the pause popup has to come first, as goOnAfterPause checks.
    PopupsLayer::getInstance()->add(news, {.forced = true});
    wait(500ms);
    EXPECT_FALSE(isRunning());
    PopupsLayer::getInstance()->deletePopup(*news);
    ASSERT_TRUE(goOnAfterPause());

    // The reference is used until the booster is spent, so the button must not be rebuilt during
    // the level. The amount of 1 below fits the one that was granted.
    const InventoryItemButton& hammer = *findOnStage<InventoryItemButton>().front();
    const std::size_t tiles = game()->currentLayout().getUnsolvedTiles().size();
    ASSERT_EQ(hammer.inventoryItem().amount(), 1u);
    wait(1s);
    tap(hammer);
    wait(500ms);
    savePicture("13-hammer");
    EXPECT_TRUE(playUntil([tiles] { return game()->currentLayout().getUnsolvedTiles().size() < tiles; }));
    EXPECT_EQ(hammer.inventoryItem().amount(), 0u);
    wait(2s);

    single<Screen>().tap({60, 60}); // the pause button's corner
    ASSERT_TRUE(goOnAfterPause());
    for (int pairs = 0; pairs < 100 && !isShown<GameWinPopup>(); ++pairs) {
        // The loop's condition has just ruled out the win popup, so this never taps that one away.
        // Other popups have to be answered before the tiles can be tapped again.
        isShown<AbstractPopup>() ? tapMainButton() : solveOnePair(); // a board may need a shuffle
    }
    ASSERT_TRUE(waitFor<GameWinPopup>());
    wait(6s);
    savePicture("14-won");
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
}

// The system may close a game that is put away.
TEST_F(PlayedGameTest, KeepsAWinWhosePointsAreStillCounted) {
    openScreen(36, 64); // which is drawn fast
    std::vector<std::uint32_t> points;
    for (const Timers::Delay away : {3s, 5s, 60s}) { // behind the banner, while tiles burst, or not
        storePlayer(14);
        // The round before has used up numbers of its generator. Beginning again with the same
        // seed gives each round the same board, without which the points could not be compared.
        setSingle<IRandom>(std::make_unique<SeededRandom>(_seed));
        auto main = std::make_unique<Main>("", 15);
        main->start();
        for (int i = 0; i < 50 && !isRunning(); ++i) {
            followTutorial();
        }
        // Solved through the model with no wait between the pairs, so no time passes here and the
        // rounds differ only in how long they stay afterwards. The loop ends when the last pair
        // takes the game out of RUNNING.
        while (isRunning()) {
            const auto pairs = game()->currentLayout().getSolvablePairs();
            ASSERT_FALSE(pairs.empty());
            game()->solveTilePair(pairs.front());
        }
        wait(away);
        lookAway();
        main.reset();

        DBService db(databaseKey(0.5));
        HighScoresModel scores(db);
        ASSERT_TRUE(playUntil([&] { return scores.ready(); }));
        // Index 14 is level number 15, the one just played. storePlayer(14) stored only the
        // indices 0 to 13, so points found here come from this win.
        points.push_back(scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(14)).points());
    }
    // Each round is measured against the last, which had 60 seconds to count its points. No fixed
    // number is expected.
    EXPECT_EQ(points, std::vector(points.size(), points.back()));
}

// The free reshuffle is used, and others can't be had at that level yet.
TEST_F(PlayedGameTest, SellsNoMovesForABoardThatStaysStuck) {
    storePlayer(16);
    Main main("", 17);
    main.start();
    for (int i = 0; i < 50 && !isRunning(); ++i) {
        followTutorial();
    }
    ASSERT_TRUE(isRunning());
    GameModel& model = *game();
    int faces = 0;
    for (TileModel* tile : model.currentLayout().getUnsolvedTiles()) {
        // No two solvable tiles may share a face, or the board would still have a pair. The
        // blocked ones get "a2", which none of the faces ending in 1 can match; blocked goal tiles
        // keep their own.
        if (tile->solvable()) { // a1, b1, c1 …
            tile->setTilePattern({static_cast<char>('a' + faces++), '1'});
        } else if (!tile->goal()) {
            tile->setTilePattern("a2");
        }
    }
    ASSERT_TRUE(model.currentLayout().getSolvablePairs().empty());
    model.setFreeReshuffleUsed();
    // Extending by the negative of what is left, say 20 by -20, leaves 0.
    model.constraint().extend(-model.constraint().value());
    // Called by hand, because the board was changed directly and no solved pair has made the model
    // look for an end.
    model.checkForGameEnd();
    EXPECT_TRUE(waitFor<NotPossibleGameUnsolvablePopup>());
    EXPECT_FALSE(isShown<GameFailPopup>());
}

// News over the map keep the newest level's popup from opening, and none waits behind it until the level has begun.
TEST_F(PlayedGameTest, KeepsNewsAndLevelsApart) {
    storePlayer(7);
    Main main("");
    ASSERT_TRUE(startUntilMenu(main));
    tapMainButton();
    const auto news = create<AlertPopup>(AlertPopup::FACEBOOK_CONNECTED);
    // tapMainButton has let only 20 ms pass, so the alert is there before the map can offer its
    // level.
    PopupsLayer::getInstance()->add(news);
    ASSERT_TRUE(waitFor<MapView>());
    wait(3s);
    PopupsLayer::getInstance()->deletePopup(*news);
    wait(3s);
    EXPECT_FALSE(isShown<GameStartPopup>());
    tapMainButton();
    ASSERT_TRUE(waitFor<GameStartPopup>());
    wait(2s);
    // Not forced, so it has to wait behind the start popup. A second after the level has begun, it
    // must neither have stopped it nor still be in the queue.
    PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::NO_INTERNET));
    tapMainButton();
    ASSERT_TRUE(playUntil(isRunning));
    wait(1s);
    EXPECT_TRUE(isRunning() && PopupsLayer::getInstance()->isEmpty());
}

TEST_F(PlayedGameTest, OffersTheFirstLevelOfAnAreaAfterItsNews) {
    storePlayer(11);
    Main main("");
    ASSERT_TRUE(startUntilLevelIsOffered(main));
    // 11 passed levels make index 11 the newest, and the last of the 12 in area 0. Giving it a
    // score in the running game stands for winning it, and so opens the next area.
    const MapLevelButton& last = findOnStage<MapView>().front()->getAreaView(0)->getMapLevelButton(11);
    last.level().playerHighScore().setHighScore(100, 1);
    ASSERT_TRUE(leaveMap());
    wait(1s);
    tapMainButton();
    ASSERT_TRUE(waitFor<AreaActivatePopup>());
    // The first entry is from startUntilLevelIsOffered, the second must come now. The log also
    // tells of a popup that is added but still hidden behind the area's.
    EXPECT_TRUE(playUntil([this] { return _log.count("Add popup [GameStartPopup]") == 2; })) << _log.text();
}

// Also while the settings are open.
TEST_F(PlayedGameTest, LetsEachButtonOfTheMenuBeTappedFromEndToEndInAnyShape) {
    storePlayer();
    Main game("");
    ASSERT_TRUE(startUntilMenu(game));
    std::vector<Button*> settings;
    findIn(*findOnStage<SettingsPanel>().front(), settings);
    tap(*settings.front());
    // At a height of 360 these go from a narrow upright shape (162 / 360 = 0.45) to a very wide
    // one (800 / 360 = 2.2).
    for (const int width : {162, 270, 288, 324, 349, 360, 374, 376, 396, 414, 432, 450, 480, 640, 800}) {
        openScreen(width, 360);
        wait(300ms);
        const auto buttons = findOnStage<Button>();
        EXPECT_EQ(buttons.size(), 5u);
        for (const Button* const button : buttons) {
            for (const double part : {0.1, 0.9}) {
                // A button 100 wide and 40 high is tried at (10, 20) and (90, 20). A neighbour
                // that overlaps one of its ends would take the touch there.
                const Point end = button->localToGlobal({part * button->width(), button->height() / 2});
                EXPECT_TRUE(single<Screen>().stage().isTouchOver(*button, end))
                    << width << ": " << end.x << ", " << end.y;
            }
        }
    }
}

// From the plus button on the map over the shop's own dialog to the coins.
TEST_F(PlayedGameTest, SellsCoinsOnTheMap) {
    storePlayer();
    auto game = std::make_unique<Main>("");
    ASSERT_TRUE(startUntilLevelIsOffered(*game));
    PopupsLayer::getInstance()->deleteActivePopup();
    wait(2s);
    tap(*findOnStage<IconAndValueGroup>().front());
    ASSERT_TRUE(waitFor<PopupOfferRow>());
    wait(2s);
    savePicture("7-store");
    tap(*findOnStage<PopupOfferRow>().front());
    auto& dialogs = single<SystemDialogs>();
    // Waits for the dialog to exist, since its last button is read through current() below.
    ASSERT_TRUE(playUntil([&] { return dialogs.current(); }));
    wait(1s);
    savePicture("8-purchase");
    dialogs.answer({.button = dialogs.current()->buttons.back()});
    wait(1200ms);
    savePicture("9-coins");
    ASSERT_TRUE(playUntil([] { return !isShown<StorePopup>(); }));
    game.reset();
    const PlayersThings things;
    ASSERT_TRUE(playUntil([&] { return things.currency.ready(); }));
    // The coins are read from the storage after the game has ended, so they were really kept. The
    // 200 belong to the first row of the shop, which was tapped.
    EXPECT_EQ(things.currency.amount(), CurrencyModel::INITIAL_FREE_CURRENCY_AMOUNT + 200);
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
}

// Who began before the new prices is given coins for it, once.
TEST_F(PlayedGameTest, PaysTheBonusOfTheNewEconomyOnce) {
    // 16.45 and 16.46 lie on either side of the limit.
    const std::pair<const char*, std::uint32_t> versions[] = {{"16.45", 500}, {"15.9", 500}, {"16.46", 0}, {"17", 0}};
    for (const auto& [version, bonus] : versions) {
        storePlayer(version);
        // Both starts share the storage that was made before this loop. If the bonus were paid
        // again, the second would find 1000 coins more than the initial amount instead of 500.
        for (int start = 1; start <= 2; ++start) {
            auto game = std::make_unique<Main>("");
            game->start();
            ASSERT_TRUE(waitFor<MainMenuView>());
            wait(200ms);
            game.reset();
            const PlayersThings things;
            ASSERT_TRUE(playUntil([&] { return things.currency.ready(); }));
            EXPECT_EQ(things.currency.amount(), CurrencyModel::INITIAL_FREE_CURRENCY_AMOUNT + bonus) << version;
        }
    }
}

} // namespace
