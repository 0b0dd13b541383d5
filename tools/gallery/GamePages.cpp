/*
 * Builds the gallery pages that show a game in many states: with some pairs solved, with an item
 * at work, or with a popup or a tutorial step on top. The table STATES drives them: a row gives
 * the level, the pairs to solve beforehand and a function that changes the finished game. Creating
 * a page builds a Game, which loads the level, starts the model and creates the view; GamePage
 * then puts the view and the popups layer on itself and calls the row's function last. All games
 * act on one Run, so what a page changes in its inventory or quests is still there for the pages
 * opened later.
 */
#include "Page.h"
#include "turnUntil.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameFieldController.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "model/game/GameEndModel.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "model/tutorials/TutorialsModel.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/ComponentsFactory.h"
#include "view/animations/ConstraintIntroAnimation.h"
#include "view/game/GameField.h"
#include "view/game/GameView.h"
#include "view/game/GameViewModels.h"
#include "view/game/TileView.h"
#include "view/game/hud/GameHud.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/dailyReward/DailyRewardPopup.h"
#include "view/popups/level/BoosterGameUnsolvablePopup.h"
#include "view/popups/level/GameFailPopup.h"
#include "view/popups/level/GameMainGoalCompletedPopup.h"
#include "view/popups/level/GamePausePopup.h"
#include "view/popups/level/GameRetryPopup.h"
#include "view/popups/level/GameStartPopup.h"
#include "view/popups/level/GameWinPopup.h"
#include "view/popups/level/NotPossibleGameUnsolvablePopup.h"
#include "view/popups/treasureHunt/EndTreasureHuntPopup.h"
#include "view/popups/treasureHunt/RewardTreasureHuntPopup.h"
#include "view/popups/treasureHunt/StartTreasureHuntPopup.h"
#include "view/tutorials/AbstractTutorialStepView.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/createTutorialStepView.h"

namespace {

// A player who has no tutorials left.
class NoTutorials : public ITutorialsController {
public:
    // Calls onDone before it returns, so whoever waits for the tutorial to end goes on at once.
    bool displayTutorial(const std::string&, const Callback<>& onDone) override {
        onDone();
        return false;
    }
    bool hasActiveTutorial(const std::string&) const override { return false; }
    bool isActive() const override { return false; }
    void forceClose() override {}
    void setPassed(const std::string&) override {}
};

// What games and popups act on, for as long as the gallery runs: a player who has come far, and has some of everything
// but wands.
struct Run {
    Run() {
        model.readPackagedData();
        // Global indexes 0 to 49 get 500 points each and one, two and three stars in turn: index 4
        // gets 1 + 4 % 3 = 2.
        for (int index = 0; index < 50; ++index) {
            model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(index))
                .playerHighScore()
                .setHighScore(500, 1 + index % 3);
        }
        turnUntil([this] { return model.ready(); });
        using enum InventoryItemType;
        // Two of each of these five. Other items are not granted here, so a page that wants the
        // player to own one has to grant it, as level-no-moves does with MOVES_EXTENDER.
        for (const auto type : {AUTO_SOLVE_BOOSTER, CONSTRAINT_FREEZE_BOOSTER, RESHUFFLE_BOOSTER,
                 TILES_SIMPLIFIER_POWER_UP, HIGHLIGHT_POWER_UP}) {
            model.inventory.getInventoryItem(type)->grantFree(2, "gallery");
        }
    }

    // Each member is built from the one above it, the model from the services and the factory from
    // the model, so they have to stay in this order. They are destroyed the other way round.
    ApplicationService services{{}, {}};
    ApplicationModel model{services};
    ComponentsFactory factory{model};
    NoTutorials tutorials;
};

// One of them is done.
void openQuests(ApplicationModel& model) {
    // The quests are checked once the model and the treasure hunt are ready, and the events are
    // sent only when the quests are ready too, so that there are quests to receive them. The two
    // calls at the end report a used reshuffle and a finished game on the level with global index
    // 3. Every page that calls this sends them again to the same shared model.
    turnUntil([&] { return model.ready() && model.treasureHunt.ready(); });
    model.quests.checkAvailability();
    turnUntil([&] { return model.quests.ready(); });
    model.tracking.usedPowerupOrBooster.call(InventoryItemType::RESHUFFLE_BOOSTER);
    model.tracking.endedGame.call({LevelId::getLevelIdByLevelGlobalIndex(3), true, 25, 500, 60});
}

// Both bundles are told what to load before the loader starts, and they count from 1 while the ids
// count from 0: global index 15 becomes level number 16. The wait at the end also keeps the local
// loader alive until its work is done.
void loadLevel(const LevelId& id) {
    Assets::area().setAssetsSetIndex(id.areaIndex() + 1);
    Assets::game().level.setLevelNumber(id.levelGlobalIndex() + 1);
    BundlesLoader loader({&Assets::area(), &Assets::game().level});
    loader.load();
    turnUntil([&] { return loader.isLoadingComplete(); });
}

// The level's data lies in the shared assets, where loading another level changes it, so it is
// parsed right after loadLevel() has returned.
std::shared_ptr<PuzzleModel> readPuzzle(const LevelModel& level, const GameConfig& config) {
    loadLevel(level.id());
    return PuzzleParser::parseLevel("the level", JsonView(Assets::game().level.currentLevelData()), config);
}

// A game in which some pairs are solved already.
struct Game {
    // Level numbers count from 1 here and global indexes from 0, hence the subtraction: level 16
    // is index 15. Reading the puzzle loads the level's assets, so they are there by the time the
    // view is created.
    Game(int levelNumber, int pairs)
        : level(run.model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(levelNumber - 1))),
          model(readPuzzle(level, run.model.config), score, state, run.model.config) {
        // Puts the gifts at one third, two thirds and the whole of the score for the third star,
        // in whole numbers: a score of 1000 gives 333, 666 and 1000.
        const std::uint32_t lastGift = level.starsPoints().thirdStarScore;
        rewards.setScoreProgressRewardMileStones({{lastGift / 3, {}}, {lastGift * 2 / 3, {}}, {lastGift, {}}});
        state.setGameState(GameStateType::RUNNING);
        model.startGame();
        view = create<GameView>(field.view(),
            GameViewModels{
                .game = model,
                .rewards = rewards,
                .inventory = run.model.inventory,
                .itemQueue = items,
                .level = level.definition(),
                .maxPlayerLevel = level.id(),
                .config = run.model.config,
            },
            run.factory);
        // Asks for the solvable pairs anew in every round, since solving one changes the layout.
        // The step of 7 picks from different places in the list without chance: with 10 pairs each
        // time, the first rounds take 0, 7, 4 and 1. A round that finds no pair is skipped, which
        // also avoids a remainder by zero, so fewer pairs may be solved than were asked for.
        for (int i = 0; i < pairs; ++i) {
            const auto solvable = model.currentLayout().getSolvablePairs();
            if (!solvable.empty()) {
                model.solveTilePair(solvable[i * 7 % solvable.size()]);
            }
        }
        // Comes after the solving, so the field shows what is left. Its callback calls the
        // delegate to which the item-wand and bonus-tiles rows add functions of their own.
        field.showCurrentLayout(false, Callback<>(lifetime, [this] { model.layoutPresentedDelegate.call(); }));
    }

    void show(std::shared_ptr<AbstractPopup> popup) const { PopupsLayer::getInstance()->add(std::move(popup)); }

    // Finds one step in the tutorials file by the tutorial's name and an index that counts from 0,
    // and makes its view. It only stores the view: GamePage adds it to the stage and shows it once
    // the row's function has returned.
    void showTutorial(const std::string& name, int stepIndex) {
        const JsonView file(Assets::common().files.tutorials);
        const JsonView source = file["tutorials"][name]["steps"].elements().at(stepIndex);
        stepData = readTutorialStep(name, stepIndex, source, readTutorialPlacementPresets(file["placementPresets"]));
        tutorialStep = createTutorialStepView(stepData, &model);
    }

    AbstractLevelPopup::Surroundings aroundLevel() const {
        return {run.model.config, run.model.levels, run.model.inventory, run.tutorials, run.factory};
    }
    // Gives the popup a way to pass a height on to the field, through setCoveredHeight() of the
    // field's view.
    AbstractGameContinuePopup::Surroundings aroundGame() const {
        return {run.model.inventory, run.tutorials, run.factory,
            Callback<double>::to<&GameField::setCoveredHeight>(field.view().get())};
    }

    // The members are built in the order they stand in, and many take references to those above:
    // the rewards need the score and the state, the model needs the level, the field needs the
    // model, and the items need the field. Moving one up could hand out something that isn't built
    // yet.
    Run& run = single<Run>();
    LevelModel& level;
    GameStateModel state;
    GameScoreModel score{run.model.config.scoring};
    GameScoreRewardModel rewards{run.model.config.scoring, score, state, single<IRandom>()};
    GameModel model;
    GameFieldController field{model, score, &run.model.inventory};
    InventoryItemConsumptionController items{field, run.model.config.inventoryItems};
    std::shared_ptr<GameView> view;
    // Kept as a member and above the view that is created from it, so that it outlives that view.
    TutorialStepData stepData;
    std::shared_ptr<AbstractTutorialStepView> tutorialStep;
    // Declared last and so destroyed first, before the models and the view that the callbacks tied
    // to it use.
    Lifetime lifetime;
};

struct GameState {
    std::string name;
    // Counts from 1, unlike the global index.
    int levelNumber;
    int pairs;
    // A plain function pointer, so a row's lambda can't capture anything and gets all it needs
    // through the Game. It runs when the view is already on the page and has its size.
    void (*change)(Game&);
};

// The pages keep references to these rows, so the table has to last as long as they do. A row with
// an empty function shows the level just as the solved pairs have left it.
const GameState STATES[] = {
    {"game-time", 16, 8, [](Game&) {}},
    {"game-alarm", 107, 30, [](Game& game) { game.model.constraint().setValue(12); }},
    {"game-frozen", 41, 10, [](Game& game) { game.model.freezeConstraint(); }},
    {"game-wand", 168, 14, [](Game& game) { game.model.setTileSelectionMode(true); }},
    {"game-layouts", 129, 0, [](Game&) {}},
    {"game-gold", 48, 0, [](Game&) {}},
    {"game-no-limit", 184, 20, [](Game&) {}},
    {"game-goal", 91, 36, [](Game& game) { game.show(create<GameMainGoalCompletedPopup>()); }},
    {"item-hammer", 91, 8, [](Game& game) { game.items.applyItem(InventoryItemType::AUTO_SOLVE_BOOSTER); }},
    {"item-highlight", 91, 8, [](Game& game) { game.items.applyItem(InventoryItemType::HIGHLIGHT_POWER_UP); }},
    {"item-magnet", 91, 8, [](Game& game) { game.items.applyItem(InventoryItemType::MAGNET_POWER_UP); }},
    {"item-moves", 41, 8, [](Game& game) { game.items.applyItem(InventoryItemType::MOVES_EXTENDER); }},
    {"item-one-move", 41, 8,
        [](Game& game) {
            // Brings its own configuration with one extra move, where applyItem() in the row
            // before is given only the type.
            game.items.applyReward(InventoryItemType::MOVES_EXTENDER, MovesExtenderPowerUpConfig{.extraMoves = 1});
        }},
    {"item-reshuffle", 91, 8, [](Game& game) { game.items.applyItem(InventoryItemType::RESHUFFLE_BOOSTER); }},
    {"item-simplifier", 91, 0,
        [](Game& game) { game.items.applyItem(InventoryItemType::TILES_SIMPLIFIER_POWER_UP); }},
    {"item-time", 91, 8, [](Game& game) { game.items.applyItem(InventoryItemType::TIME_EXTENDER); }},
    {"item-wand", 91, 8,
        [](Game& game) {
            // The wand is applied at once, but the tile to use it on is tapped only when the
            // layout has been presented. The tap goes through the screen like that of a player, so
            // the centre of the tile, which is given in the coordinates of its parent, is turned
            // into global ones first.
            game.field.enableGamePlay();
            game.items.applyItem(InventoryItemType::SAME_TYPE_SOLVER_BOOSTER);
            game.model.layoutPresentedDelegate.addFunction(
                {game.lifetime, [&game] {
                     const auto tile =
                         game.field.view()->getTileView(*game.model.currentLayout().getSolvableTiles().front());
                     single<Screen>().tap(tile->parent()->localToGlobal(tile->getViewCenterPosition()));
                 }});
        }},
    {"bonus-tiles", 91, 8,
        [](Game& game) {
            // Waits for the layout to be presented, so that the remaining tiles are solved on a
            // field that already shows them.
            game.model.layoutPresentedDelegate.addFunction(
                {game.lifetime, [&game] { game.field.solveRemainingTiles(50, {}); }});
        }},
    {"limit-intro", 91, 0,
        [](Game& game) { ConstraintIntroAnimation::play(game.level.constraint().constraintType, {}); }},
    {"level-start", 36, 0, [](Game& game) { game.show(create<GameStartPopup>(game.aroundLevel(), game.level)); }},
    {"level-retry", 36, 12,
        [](Game& game) {
            const GameEndModel end(GameEndModel::GAME_FAIL, game.model.puzzle(), game.score);
            game.show(create<GameRetryPopup>(game.aroundLevel(), game.level, end));
        }},
    {"level-won", 36, 30,
        [](Game& game) {
            // Fixed numbers instead of the game's own score, so the popup shows 1420 points
            // against an old 300 whatever the solved pairs have brought.
            const GameWinScoringModel scoring{.oldHighScore = 300, .currentScore = 1420};
            game.show(create<GameWinPopup>(game.aroundLevel(), game.level, scoring, game.run.model.checkpoints));
        }},
    {"level-no-time", 36, 12,
        [](Game& game) {
            game.show(create<GameFailPopup>(
                game.aroundGame(), LevelConstraintType::TIME, game.run.model.config.inventoryItems));
        }},
    {"level-no-moves", 41, 17,
        [](Game& game) {
            // The shared player starts without a grant of this item, so one is given before the
            // popup is made. The inventory outlives the page, so each visit grants one more.
            game.run.model.inventory.getInventoryItem(InventoryItemType::MOVES_EXTENDER)->grantFree(1, "gallery");
            game.show(create<GameFailPopup>(
                game.aroundGame(), LevelConstraintType::MOVES, game.run.model.config.inventoryItems));
        }},
    {"level-reshuffle", 91, 36,
        [](Game& game) {
            // Run has granted this booster, so the popup gets an item that the player owns, unlike
            // the wand in the next row.
            const auto booster = game.run.model.inventory.getInventoryItem(InventoryItemType::RESHUFFLE_BOOSTER);
            game.show(create<BoosterGameUnsolvablePopup>(game.aroundGame(), booster, true));
        }},
    {"level-wand", 91, 36,
        [](Game& game) {
            const auto booster =
                game.run.model.inventory.getInventoryItem(InventoryItemType::SAME_TYPE_SOLVER_BOOSTER);
            game.show(create<BoosterGameUnsolvablePopup>(game.aroundGame(), booster));
        }},
    {"level-stuck", 91, 36, [](Game& game) { game.show(create<NotPossibleGameUnsolvablePopup>()); }},
    {"tutorial-welcome", 1, 0, [](Game& game) { game.showTutorial("firstLevel", 0); }},
    {"tutorial-tile", 1, 0, [](Game& game) { game.showTutorial("firstLevel", 1); }},
    {"tutorial-goals", 1, 0, [](Game& game) { game.showTutorial("firstLevel", 3); }},
    {"tutorial-free-tiles", 2, 0, [](Game& game) { game.showTutorial("freeTiles", 0); }},
    {"tutorial-layers", 4, 0, [](Game& game) { game.showTutorial("secondLayer", 0); }},
    {"tutorial-locked-tile", 5, 0, [](Game& game) { game.showTutorial("lockedTile", 0); }},
    {"tutorial-hammer", 7, 0, [](Game& game) { game.showTutorial("unlockAutoSolve", 0); }},
    {"tutorial-freeze", 13, 0, [](Game& game) { game.showTutorial("unlockFreeze", 0); }},
    {"tutorial-gold-tiles", 15, 0, [](Game& game) { game.showTutorial("goldTiles", 0); }},
    {"tutorial-moves", 17, 0, [](Game& game) { game.showTutorial("movesLimit", 0); }},
    {"tutorial-reshuffle", 19, 0, [](Game& game) { game.showTutorial("unlockReshuffle", 0); }},
    {"tutorial-wand", 22, 0, [](Game& game) { game.showTutorial("unlockMagicWand", 0); }},
    {"tutorial-pictures", 23, 0, [](Game& game) { game.showTutorial("findImages", 0); }},
    {"tutorial-layouts", 26, 0, [](Game& game) { game.showTutorial("secondLayout", 0); }},
    {"tutorial-gift", 7, 0, [](Game& game) { game.showTutorial("giftAutoSolve", 0); }},
    {"tutorial-gift-freeze", 13, 0, [](Game& game) { game.showTutorial("giftFreeze", 0); }},
    {"tutorial-gift-reshuffle", 19, 0, [](Game& game) { game.showTutorial("giftReshuffle", 0); }},
    {"tutorial-gift-wand", 22, 0, [](Game& game) { game.showTutorial("giftMagicWand", 0); }},
    {"tutorial-gift-simplifier", 28, 0, [](Game& game) { game.showTutorial("giftSimplifier", 0); }},
    {"tutorial-gift-highlight", 31, 0, [](Game& game) { game.showTutorial("giftHighlight", 0); }},
    {"tutorial-power-up", 28, 0,
        [](Game& game) {
            // The popup goes to the popups layer, and GamePage adds the tutorial step after that
            // layer, so the step lies in front of the popup it is about.
            game.show(create<GameStartPopup>(game.aroundLevel(), game.level));
            game.showTutorial("unlockSimplifier", 1);
        }},
    {"quests", 36, 0,
        [](Game& game) {
            openQuests(game.run.model);
            game.show(game.run.factory.getQuestsPopup(game.run.tutorials, {}));
        }},
    {"daily-chest", 36, 0,
        [](Game& game) {
            // The first argument of the popup is one of the four rewards, the AUTO_SOLVE_BOOSTER
            // at index 2; the second is the whole list.
            const std::vector<RewardVO> rewards = {{{}, 5}, {InventoryItemType::RESHUFFLE_BOOSTER, 1},
                {InventoryItemType::AUTO_SOLVE_BOOSTER, 1}, {InventoryItemType::CONSTRAINT_FREEZE_BOOSTER, 1}};
            game.show(create<DailyRewardPopup>(rewards[2], rewards));
        }},
    {"hunt-start", 36, 0,
        [](Game& game) {
            // Waits for the treasure hunt to be ready, among other things, which has to happen
            // before checkHunting().
            openQuests(game.run.model);
            game.run.model.treasureHunt.checkHunting();
            game.show(create<StartTreasureHuntPopup>(game.run.model.treasureHunt, Callback<>()));
        }},
    {"hunt-reward", 36, 0,
        [](Game& game) {
            game.show(create<RewardTreasureHuntPopup>(TreasureHuntReward{
                .booster = InventoryItemType::AUTO_SOLVE_BOOSTER, .coins = 5, .animation = "reward02"}));
        }},
    {"hunt-lost", 36, 0,
        [](Game& game) {
            game.show(create<EndTreasureHuntPopup>(game.run.model.treasureHunt.getAllRewards(), true));
        }},
    {"hunt-won", 36, 0,
        [](Game& game) {
            // A copy, so marking every treasure as earned changes this popup only and not the
            // shared model, from which hunt-lost takes its rewards.
            auto treasures = game.run.model.treasureHunt.getAllRewards();
            for (TreasureHuntReward& treasure : treasures) {
                treasure.earned = true;
            }
            game.show(create<EndTreasureHuntPopup>(treasures, false));
        }},
    {"level-pause", 107, 24, [](Game& game) { game.show(create<GamePausePopup>(game.level.id())); }},
};

// Over the whole window, with the popups in front.
class GamePage : public Page {
public:
    // The view and the popups layer are added and sized before the row's function runs, so it acts
    // on a game that is in place. A tutorial step exists only after that call, which is why it is
    // added last, in front of everything, and why the sizes are set a second time before it is
    // shown.
    explicit GamePage(const GameState& state) : _game(state.levelNumber, state.pairs) {
        addChild(_game.view);
        addChild(PopupsLayer::getInstance());
        single<Screen>().resizedSignal.addFunction<&GamePage::screen_resizedHandler>(this);
        screen_resizedHandler();
        state.change(_game);
        if (_game.tutorialStep) {
            addChild(_game.tutorialStep);
            screen_resizedHandler();
            _game.tutorialStep->show();
        }
    }

protected:
    void onDispose() override {
        // The popups layer is shared with other pages, so it is taken off this page before
        // Page::onDispose() runs and is then reset. Otherwise the next page would start with the
        // popups of this one.
        PopupsLayer::getInstance()->removeFromParent(false);
        PopupsLayer::getInstance()->reset();
        Page::onDispose();
    }

private:
    void screen_resizedHandler() {
        const Stage& stage = single<Screen>().stage();
        // The window in the coordinates of the page, whose square of SIZE has the same centre. If
        // SIZE were 1000 and the stage 1600 wide, the left edge would be at (1000 - 1600) / 2 =
        // -300, so the game reaches beyond the square on both sides. On a narrower stage the edge
        // is positive.
        const Rectangle window{
            (SIZE - stage.width()) / 2, (SIZE - stage.height()) / 2, stage.width(), stage.height()};
        _game.view->setRect(window);
        PopupsLayer::getInstance()->setRect(window);
        // There is no step yet when the constructor first calls this, and most rows never make
        // one.
        if (_game.tutorialStep) {
            _game.tutorialStep->setRect(window);
        }
    }

    Game _game;
};

} // namespace

std::vector<PageEntry> listGamePages() {
    std::vector<PageEntry> pages;
    for (const GameState& state : STATES) {
        // Captures the row by reference, which is fine after the return because STATES is not a
        // local. The level is loaded only when the function is called, not while the list is made.
        pages.push_back({state.name, [&state] { return create<GamePage>(state); }});
    }
    return pages;
}
