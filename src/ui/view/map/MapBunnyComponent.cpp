/*
 * Leads the rabbit from level to level, one step at a time. move() sets the goal, goOn() compares
 * it with the level where the rabbit stands and picks a step, and the end of that step calls
 * goOn() again. A goal that comes during a step is only stored, and is taken up when the step
 * ends. Levels are held and compared by address, so the LevelId objects must outlive their use
 * here.
 */
#include "view/map/MapBunnyComponent.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/levels/LevelId.h"
#include "runtime/Random.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/map/AreaView.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapView.h"

MapBunnyComponent::MapBunnyComponent()
    : _animation(create<SkeletonAnimationWrapper>(Assets::map().animations.bunny.armature())) {
    _animation->enableContinuesMode(true);
    _view->disablePositionRounding();
    _view->setTouchable(false);
    _view->addChild(_animation);
}

MapBunnyComponent::~MapBunnyComponent() {
    // This has to come first, or the removal would still spare the view.
    _view->setPreventDispose(false);
    _view->removeFromParent();
}

void MapBunnyComponent::move(const MapView& mapView, const LevelId& level) {
    _mapView = &mapView;
    _goal = &level;
    if (!_busy) {
        // After disable() the view has no parent, so it goes back to its old level before it walks
        // or vanishes from there.
        if (_level) {
            placeAt(*_level);
        }
        goOn();
    }
}

// _level is kept, as the next move() starts from it. Without a map view, goOn() does nothing.
void MapBunnyComponent::disable() {
    single<FrameClock>().timers().cancel(_idleTimer);
    removeTweens(*_view);
    _animation->stop();
    _view->removeFromParent(false);
    _mapView = nullptr;
    _busy = false;
}

void MapBunnyComponent::goOn() {
    if (!_mapView) {
        return; // the end of an animation comes a moment late
    }
    single<FrameClock>().timers().cancel(_idleTimer);
    // Standing idle doesn't count as busy, so a new goal breaks it off at once.
    _busy = _level != _goal;
    if (!_busy) {
        idle();
    } else if (!_level) {
        appear();
    } else if (_level->areaIndex() == _goal->areaIndex()) {
        walk();
    } else {
        leave();
    }
}

void MapBunnyComponent::appear() {
    // Set before the animation, so that a goal that changes meanwhile is compared with the place
    // where the rabbit really appears.
    _level = _goal;
    placeAt(*_level);
    play("in", 1, Callback<>::to<&MapBunnyComponent::goOn>(this));
}

void MapBunnyComponent::walk() {
    const Point goal = positionAt(*_goal);
    play("move", 0);
    _view->setScaleX(goal.x > _view->x() ? -1 : 1); // it is drawn facing left
    // The level is captured at the start, since move() may change _goal on the way. The rabbit
    // then arrives here first and goOn() sends it further.
    const auto arrive = [this, level = _goal] {
        _level = level;
        goOn();
    };
    tween(*_view, {{X, goal.x}, {Y, goal.y}}, 1, {.curve = "linear", .onDone = {lifetime(), arrive}});
}

void MapBunnyComponent::leave() {
    play("out", 1, {lifetime(), [this] {
                        _level = nullptr;
                        goOn();
                    }});
}

void MapBunnyComponent::idle() {
    play("idle01", 0);
    _idleTimer = single<FrameClock>().timers().once(4s, Callback<>::to<&MapBunnyComponent::playSpecialIdle>(this));
}

void MapBunnyComponent::playSpecialIdle() {
    // At its end goOn() finds the goal unchanged and starts the idle round again, with another
    // four seconds of waiting.
    play(single<IRandom>().index(2) == 0 ? "idle02" : "idle03", 1, Callback<>::to<&MapBunnyComponent::goOn>(this));
}

void MapBunnyComponent::placeAt(const LevelId& level) {
    const Point position = positionAt(level);
    _mapView->getAreaView(level.areaIndex())->bunnyContainer().addChild(_view);
    _view->setPosition(position.x, position.y);
}

// The result is in the coordinates of the level's area, which is why walk() serves only goals in
// the same area. A button at (100, 200) gives (154, 210).
Point MapBunnyComponent::positionAt(const LevelId& level) const {
    constexpr Point OFFSET{54, 10}; // from the level's button to the rabbit's feet
    const auto& button = _mapView->getAreaView(level.areaIndex())->getMapLevelButton(level.levelIndex());
    return Point{button.x(), button.y()} + OFFSET;
}

void MapBunnyComponent::play(const char* animation, int count, Callback<> onDone) {
    _animation->setAnimationName(animation);
    _animation->play(count, std::move(onDone));
}
