/*
 * Shows the result of a won level and lets the player replay it, go on, or share a new high score.
 * Once the popup is shown the score counts up, and only when that ends do the tutorial, the high
 * score badge and the play button's animation follow. The share button has a life of its own: it
 * goes away soon after a tap and comes back if the share fails. Its action is made twice, once to
 * see if sharing is possible and again for the tap.
 */
#include "view/popups/level/GameWinPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "model/checkpoints/CheckpointsModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelModel.h"
#include "runtime/Numbers.h"
#include "view/ComponentsFactory.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/SparkleAnimation.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/level/PopupPanel.h"
#include "view/popups/level/PopupScoreView.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"
#include "view/tutorials/TutorialsTriggers.h"

namespace {

// Checked and stored under this same text. With another text, a checkpoint stored before would not
// be found, and the player would be sent to the map again.
constexpr auto FORCED_GO_TO_MAP = "forcedGoToMap";

} // namespace

// The leaderboard comes one level later than before a game, so that the first one seen isn't empty.
GameWinPopup::GameWinPopup(const Surroundings& surroundings, const LevelModel& level,
    const GameWinScoringModel& scoring, CheckpointsModel& checkpoints)
    : AbstractLevelPopup(surroundings, level,
          {.count = level.starsPoints().getStarsCount(scoring.currentScore), .flyIn = true},
          surroundings.config.view.showLeaderBoardLevel),
      _scoring(scoring), _checkpoints(checkpoints) {
    addBackgroundLine(true, 275);
    addScore();
    addButtons();
}

void GameWinPopup::close(Callback<> onClosed) {
    // The button's animation and the tutorial that may point at it end before the popup starts to
    // leave.
    _playNextButton->stopAnimation();
    _surroundings.tutorials.forceClose();
    AbstractLevelPopup::close(std::move(onClosed));
}

void GameWinPopup::onShowComplete() {
    _scoreView->animate(Callback<>::to<&GameWinPopup::score_countedHandler>(this));
    AbstractLevelPopup::onShowComplete();
}

void GameWinPopup::addScore() {
    _scoreView = create<PopupScoreView>(_scoring.currentScore);
    const auto panel = create<PopupPanel>(Assets::strings().common.gameWinPopupSubTitle, _scoreView);
    panel->setPosition(half(_contentContainer->width() - panel->width()), 735);
    panel->draw();
    _contentContainer->addChild(panel);
    // The badge exists only for a new high score and stays hidden until the score has been
    // counted. score_countedHandler() takes a null badge as no high score.
    if (_scoring.isNewHighScore()) {
        _highScoreBadge = create<Image>(Assets::common().textures.gui.new_highscore_badge);
        _highScoreBadge->setPivotX(_highScoreBadge->width() / 2);
        _highScoreBadge->setPivotY(_highScoreBadge->height() / 2);
        _highScoreBadge->setPosition(980, 1010);
        _highScoreBadge->setVisible(false);
        _contentContainer->addChild(_highScoreBadge);
    }
}

void GameWinPopup::addButtons() {
    constexpr double SCALE = 1.2;
    const auto& gui = Assets::common().textures.gui;
    const auto replayButton = create<Button>(gui.replay_button.get());
    replayButton->setScale(SCALE);
    replayButton->triggeredSignal().addFunction(Callback<>(lifetime(), [this] { _replayHandler(*this); }));
    _buttons->addCustomButton(replayButton);
    _playNextButton = create<JellyButton>(gui.play_next_button.get());
    _playNextButton->setScale(SCALE);
    _playNextButton->triggeredSignal().addFunction<&GameWinPopup::playNextButton_triggeredHandler>(this);
    _buttons->addCustomButton(_playNextButton);
    single<TutorialInteractiveObjects>().addObject("gameWinPopup_playNextButton", *_playNextButton);
    // Made only to see whether there is something to share; this action is dropped without being
    // performed.
    if (createShareAction()) {
        addShareButton();
        _shareEffect = create<SkeletonAnimationWrapper>(Assets::common().animations.buttonFX.armature());
        _shareEffect->enableContinuesMode();
        // At the height of the buttons' middle, so the burst covers the row in which the share
        // button stands.
        _shareEffect->setPosition(_buttons->x(), _buttons->y() + half(_buttons->height()));
        _contentContainer->addChild(_shareEffect);
        _buttons->setEffect({}); // the others close up when this one goes
    }
}

void GameWinPopup::score_countedHandler() {
    _surroundings.tutorials.displayTutorial(TutorialsTriggers::LEVEL_WIN_POPUP_OPENED);
    if (_highScoreBadge) {
        _stamp.reset();
        _highScoreBadge->setVisible(true);
        _stamp.play(_highScoreBadge);
        SoundController::playSound(Assets::common().sounds.newHighscoreStamp);
    }
    _playNextButton->playAnimation();
}

// After one of the first levels the player is shown the map, once.
void GameWinPopup::playNextButton_triggeredHandler() {
    _surroundings.tutorials.forceClose();
    const int levelNumber = _level.id().levelGlobalIndex() + 1;
    // Only the exact level counts: with a setting of 5, the level of index 4 leads to the map and
    // the one of index 5 doesn't. Later wins of the same level go on as usual, because the
    // checkpoint is there.
    if (levelNumber == _surroundings.config.forceGoToMapAfterLevel && !_checkpoints.hasCheckpoint(FORCED_GO_TO_MAP)) {
        // Stored before the handler is called, as the handler takes over from here and nothing
        // more should depend on this popup.
        _checkpoints.addCheckpoint(FORCED_GO_TO_MAP);
        _closeHandler(*this);
    } else {
        _playNextHandler(*this);
    }
}

std::shared_ptr<AbstractAction> GameWinPopup::createShareAction() const {
    const int levelNumber = _level.id().levelGlobalIndex() + 1;
    // With a setting of 8, level 7 gives null even for a high score, and level 8 gives null
    // without one. The factory may also give none, so callers have to test the result.
    if (levelNumber < _surroundings.config.view.showShareButtonLevel || !_scoring.isNewHighScore()) {
        return nullptr;
    }
    // An old high score of 0 counts as a first win and shares "gain" and "level". An old one of
    // 1200 that is beaten shares "obtain" and "highscore".
    const bool firstWin = _scoring.oldHighScore == 0;
    return _surroundings.factory.getShowGraphDialogAction(
        firstWin ? "gain" : "obtain", firstWin ? "level" : "highscore", std::to_string(levelNumber));
}

void GameWinPopup::addShareButton() {
    // Index 1 puts it between the replay button at 0 and the play button, both when the popup is
    // built and when it comes back after a failure.
    _shareButton =
        _buttons->addButtonAt(ButtonStyle::BLUE_BIG_BUTTON, Assets::strings().common.buttons.shareLabel, 1);
    _shareButton->triggeredSignal().addFunction<&GameWinPopup::shareButton_triggeredHandler>(this);
}

void GameWinPopup::shareButton_triggeredHandler() {
    const auto share = createShareAction();
    if (!share) {
        return; // the player has logged out meanwhile
    }
    // Blocks a second tap during the short time before the button is removed.
    _shareButton->setEnabled(false);
    _shareEffect->play();
    // The exchange empties _shareButton as the button goes, and share_completeHandler() reads from
    // that whether it is still there.
    _shareButtonRemoval = single<FrameClock>().timers().once(
        140ms, lifetime(), [this] { _buttons->removeButton(*std::exchange(_shareButton, nullptr)); });
    // The handler is attached and the timer kept before the action runs, so that even a share that
    // ends at once finds both ready.
    share->triggerOnComplete<&GameWinPopup::share_completeHandler>(this);
    share->perform();
}

// A share that failed can be tried again.
void GameWinPopup::share_completeHandler(const AbstractAction& share) {
    if (share.success()) {
        SparkleAnimation::play();
        return;
    }
    // A failure after 50ms comes before the removal: the timer is cancelled and the same button is
    // enabled again. After two seconds the button is long gone, the cancelling has nothing left to
    // stop, and a new button is added.
    single<FrameClock>().timers().cancel(_shareButtonRemoval);
    _shareEffect->stop();
    _shareEffect->setVisible(false);
    if (_shareButton) {
        _shareButton->setEnabled(true);
    } else {
        addShareButton();
    }
}
