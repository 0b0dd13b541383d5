/*
 * Builds one area of the map in layers, from the background up to the clouds, and passes touches
 * on through its delegates. The models decide what is shown: update() and addLevels() read the
 * levels and cages, and the gate stands for the next area's lock. Decorations and friends' avatars
 * follow the stage signals, so they are set up when the view comes into sight and stopped or
 * removed when it leaves. Friends and clouds can be set at any time, on stage or not.
 */
#include "view/map/AreaView.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "display/TouchEvent.h"
#include "runtime/Numbers.h"
#include "view/components/friendAvatar.h"
#include "view/map/AreaAnimationsContainer.h"
#include "view/map/AreaLockView.h"
#include "view/map/MapGate.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapLevelFriendsView.h"
#include "view/sound/SoundController.h"

#include <algorithm>
#include <ranges>

namespace {

const AreaLayout& layoutOf(const AreaModel& area) { return Assets::map().layouts.areaLayouts.at(area.index()); }

} // namespace

AreaView::AreaView(const AreaModel& area, const AreaModel* nextArea, const CagesModel& cages)
    : _area(area), _cages(cages), _lockView(create<AreaLockView>()) {
    setWidth(WIDTH);
    setHeight(HEIGHT);
    const auto background = create<Image>(Assets::map().textures.areas.at(area.index()));
    background->setWidth(WIDTH);
    background->setHeight(HEIGHT);
    background->touchSignal().addFunction<&AreaView::background_touchHandler>(this);
    addChild(background);

    const AreaLayout& layout = layoutOf(area);
    const auto& animations = Assets::map().animations.areas;
    // There may be fewer animation sources than areas, so the index is checked before it is used.
    if (!layout.animations.empty() && static_cast<std::size_t>(area.index()) < std::size(animations)) {
        _animations = create<AreaAnimationsContainer>(animations[area.index()], layout.animations);
        addChild(_animations);
    }
    addLevels();
    if (nextArea && nextArea->lock()) {
        _gate = create<MapGate>(*nextArea->lock());
        _gate->setPosition(layout.gatePosition.x, layout.gatePosition.y);
        addChild(_gate);
    }
    addChild(_bunnyContainer); // before the gate, which stands close behind the last levels
    addChild(_friendsContainer);
    _lockView->setSize(WIDTH, HEIGHT);
    // Added last, so the clouds lie over everything else, and as the lock view isn't touchable
    // they don't catch touches themselves.
    addChild(_lockView);
    addedToStageSignal().addFunction<&AreaView::playAnimations>(this);
    removedFromStageSignal().addFunction<&AreaView::stopAnimations>(this);
    addedToStageSignal().addFunction<&AreaView::showFriends>(this);
    removedFromStageSignal().addFunction<&AreaView::hideFriends>(this);
}

// 0 stands for an area without a gate.
double AreaView::gateMiddle() const { return _gate ? _gate->y() + _gate->height() / 2 : 0; }

void AreaView::update() {
    for (const Level& level : _levels) {
        level.button->setCage(_cages.getStatusForLevel(level.button->level()));
        level.button->update();
        level.dots->setVisible(level.button->active());
    }
    // Marks the gate silently, unlike markGateAsPassed(). Once this has run, that method finds the
    // gate passed and plays no sound, so a caller who wants the sound has to call it first.
    if (_gate && _gate->lock().unlocked() && _gate->state() != MapGate::PASSED) {
        _gate->setState(MapGate::PASSED);
    }
}

void AreaView::activateLevel(int levelIndex) {
    _levels.at(levelIndex).button->activate();
    // The dots are otherwise refreshed only by update(), so they are shown here together with the
    // button.
    _levels.at(levelIndex).dots->setVisible(true);
}

void AreaView::closeWithClouds(bool dense) { _lockView->closeWithClouds(dense); }

void AreaView::open() {
    _lockView->openClouds();
    // Has an effect only if the model already reports the area as active and unlocked, so the lock
    // must be opened before this call.
    playAnimations();
}

void AreaView::markGateAsActual(bool openByItself) {
    constexpr auto DELAY = 350ms;
    if (!_gate) {
        return;
    }
    _gate->setState(MapGate::ACTUAL);
    _gate->triggeredSignal().addFunction<&AreaView::gate_triggeredHandler>(this);
    if (openByItself) {
        SoundController::playSound(Assets::common().sounds.newAreaReached);
        // The flag true tells listeners that the gate opened by itself; a tap sends false. Binding
        // the timer to lifetime() keeps it from firing on a view that is gone.
        single<FrameClock>().timers().once(
            DELAY, lifetime(), [this] { gateOpenedDelegate.call(_gate->lock(), true); });
    }
}

void AreaView::markGateAsPassed() {
    if (_gate && _gate->state() != MapGate::PASSED) {
        _gate->setState(MapGate::PASSED);
        SoundController::playSound(Assets::common().sounds.newAreaUnlocked);
    }
}

void AreaView::setFriends(std::vector<FacebookUserProfiles> friends) {
    // An equal list leaves the avatars standing instead of building them anew.
    if (friends != _friends) {
        _friends = std::move(friends);
        hideFriends();
        // Off stage nothing is built now, since showFriends() runs when the view is added to the
        // stage.
        if (stage()) {
            showFriends();
        }
    }
}

// A level's button covers those of the later ones and their dots.
void AreaView::addLevels() {
    _levels.resize(_area.levelsCount());
    // Goes backwards because a later child lies on top. _levels is sized beforehand, so each entry
    // still lands at its level's index.
    for (int i = _area.levelsCount() - 1; i >= 0; --i) {
        const LevelLayout& place = layoutOf(_area).levels.at(i);
        // Names the two members of the stored entry by reference, so the assignments below fill
        // _levels itself.
        auto& [dots, button] = _levels[i];
        dots = create<Container>();
        dots->setTouchable(false);
        for (const Point position : place.dots) {
            const auto dot = create<Image>(Assets::map().textures.map_hud.map_hud_level_path_dot);
            dot->setPivotX(half(dot->width()));
            dot->setPivotY(half(dot->height()));
            dot->setPosition(position.x, position.y);
            dots->addChild(dot);
        }
        addChild(dots);
        LevelModel& level = _area.getLevel(i);
        button = create<MapLevelButton>(level, _cages.getStatusForLevel(level));
        button->setPosition(place.pos.x, place.pos.y);
        button->selectedDelegate.addFunction(
            {lifetime(), [this](LevelModel& selected) { levelSelectedDelegate.call(selected); }});
        dots->setVisible(button->active());
        addChild(button);
    }
}

void AreaView::showFriends() {
    constexpr std::ptrdiff_t MOST = 20; // when they fan out, they are as wide as the screen
    for (std::size_t i = 0; i < _friends.size(); ++i) {
        const FacebookUserProfiles& friends = _friends[i];
        // The position in _friends is the level's index, so a level without friends needs an empty
        // entry to keep the others in place.
        if (friends.empty()) {
            continue;
        }
        std::vector<std::shared_ptr<DisplayObject>> avatars;
        // Keeps the end of the list: of 25 friends the first 5 are dropped, while with 7 the
        // difference is negative and becomes 0.
        for (const auto& profile :
            friends | std::views::drop(std::max(std::ssize(friends) - MOST, std::ptrdiff_t()))) {
            avatars.push_back(friendAvatar(profile->userId));
        }
        const LevelLayout& place = layoutOf(_area).levels.at(i);
        const auto view = create<MapLevelFriendsView>(avatars);
        view->setPosition(place.pos.x + place.friendsOffset.x, place.pos.y + place.friendsOffset.y);
        view->tappedDelegate.addFunction(
            {lifetime(), [this](MapLevelFriendsView& tapped) { friendsTappedDelegate.call(tapped); }});
        _friendsContainer->addChild(view);
    }
}

void AreaView::hideFriends() { _friendsContainer->removeChildren(); }

void AreaView::playAnimations() {
    // open() can call this while the view is out of sight. Nothing starts then, and the stage
    // signal tries again later.
    if (_animations && stage() && _area.active() && _area.unlocked()) {
        _animations->play();
    }
}

void AreaView::stopAnimations() {
    if (_animations) {
        _animations->stop();
    }
}

void AreaView::background_touchHandler(TouchEvent& event) {
    if (event.touch(*this, TouchPhase::BEGAN)) {
        backgroundTouchedDelegate.call();
    }
}

void AreaView::gate_triggeredHandler() { gateOpenedDelegate.call(_gate->lock(), false); }
