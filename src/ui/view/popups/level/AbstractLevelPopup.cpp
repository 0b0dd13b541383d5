/*
 * Shows a level's name and stars, and a leaderboard next to them if the player is far enough and
 * the screen has room. The constructor decides whether there is a leaderboard at all, draw() sizes
 * it and decides whether it is visible, and place() reads that visibility to move content and
 * leaderboard as a pair. The stars begin with open(), and each landing one comes back to
 * star_landedHandler().
 */
#include "view/popups/level/AbstractLevelPopup.h"

#include "assets/Assets.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/ComponentsFactory.h"
#include "view/components/leaderboard/LeaderBoardComponent.h"
#include "view/popups/level/PopupsStarsView.h"

#include <algorithm>

namespace {

// Along the foot of the screen, or down its side.
constexpr double PORTRAIT_LEADER_BOARD_WIDTH = 1560;
// place() lets the lowest 20 hang below the screen: at a height of 2000 the leaderboard rests at
// 2000 - 580 = 1420 and reaches down to 2020.
constexpr double PORTRAIT_LEADER_BOARD_HEIGHT = 600;
constexpr double LANDSCAPE_LEADER_BOARD_WIDTH = 780;
constexpr double LANDSCAPE_GAP = 50;

} // namespace

AbstractLevelPopup::AbstractLevelPopup(
    const Surroundings& surroundings, const LevelModel& level, Stars stars, int leaderBoardLevelIndex)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _surroundings(surroundings), _level(level),
      _starsView(create<PopupsStarsView>(Callback<>::to<&AbstractLevelPopup::star_landedHandler>(this))),
      _stars(stars) {
    setTitle(Assets::strings().common.getLevelName(level.id().levelGlobalIndex() + 1));
    _starsView->setPosition(53, 180);
    _contentContainer->addChild(_starsView);
    if (!surroundings.levels.maxPlayerLevel().isLower(leaderBoardLevelIndex)) {
        _leaderBoard = surroundings.factory.getLeaderBoardComponent(level);
    }
    // The factory may give none, so reaching the level isn't enough.
    if (_leaderBoard) {
        addChildAt(_leaderBoard, 0);
    }
}

void AbstractLevelPopup::open(Callback<> onShown) {
    AbstractStylePopup::open(std::move(onShown));
    _starsView->show(_stars.count, _stars.flyIn);
}

void AbstractLevelPopup::draw() {
    if (_leaderBoard) {
        portrait() ? _leaderBoard->setSize(PORTRAIT_LEADER_BOARD_WIDTH, PORTRAIT_LEADER_BOARD_HEIGHT)
                   : _leaderBoard->setSize(LANDSCAPE_LEADER_BOARD_WIDTH, height());
        _leaderBoard->setVisible(hasRoomForLeaderBoard());
    }
    AbstractStylePopup::draw();
}

void AbstractLevelPopup::onShowComplete() {
    if (_leaderBoard) {
        _leaderBoard->showHandler();
    }
    AbstractStylePopup::onShowComplete();
}

void AbstractLevelPopup::onCloseComplete() {
    // A landing star calls back into this popup, so the stars are stopped before the base finishes
    // the closing.
    _starsView->stop();
    AbstractStylePopup::onCloseComplete();
}

void AbstractLevelPopup::place() {
    // Has to come first: the shifts below are relative to where the base puts the content, and
    // would add up if it weren't placed anew.
    AbstractStylePopup::place();
    if (!_leaderBoard || !_leaderBoard->visible()) {
        return;
    }
    // A wayLeft() below 0 would carry the leaderboard past its resting place, so it counts as 0
    // here.
    const double outside = std::max(0.0, wayLeft());
    if (portrait()) {
        _contentContainer->setY(_contentContainer->y() - half(PORTRAIT_LEADER_BOARD_HEIGHT));
        _leaderBoard->setPosition(
            half(width() - _leaderBoard->width()), height() - (1 - outside) * (PORTRAIT_LEADER_BOARD_HEIGHT - 20));
    } else {
        // Moves the content left by half of what is added on the right, (50 + 780) / 2 = 415, so
        // that both together stand where the content alone would.
        _contentContainer->setX(_contentContainer->x() - half(LANDSCAPE_GAP + LANDSCAPE_LEADER_BOARD_WIDTH));
        _leaderBoard->setPosition(
            _contentContainer->x() + half(_contentContainer->width()) + LANDSCAPE_GAP, -outside * height());
    }
}

// Beside it the whole popup must stay on the screen.
bool AbstractLevelPopup::hasRoomForLeaderBoard() const {
    // With a pivot at 700, portrait needs a height of 2 * 700 + 600 = 2000. With content 1100
    // wide, landscape needs a width of 1100 + 50 + 780 = 1930.
    return portrait() ? height() >= 2 * _contentContainer->pivotY() + PORTRAIT_LEADER_BOARD_HEIGHT
                      : width() >= _contentContainer->width() + LANDSCAPE_GAP + LANDSCAPE_LEADER_BOARD_WIDTH;
}

void AbstractLevelPopup::star_landedHandler() {
    // Set at once and not by a tween, so each landing star starts the same small jolt again, even
    // if the last one hasn't run out.
    _contentContainer->setScale(0.975);
    tween(*_contentContainer, {{SCALE, 1}}, 0.1, {.curve = "easeOutQuint"});
}
