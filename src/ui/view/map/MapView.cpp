/*
 * Stacks the areas of the map into one scrolling list and keeps clouds, chests, friends and
 * highlight in step with it. createAreas() puts the coming soon view at item 0 and the areas
 * behind it in reverse, so area i is item areasCount() - i, which focusing and scrolling both rely
 * on. The constructor covers areas with clouds, and update() places the chests, refreshes the
 * areas and opens the reached ones. Moves of the list pass on to both cloud layers and to the
 * textures. A selected level folds up the expanded friends before it goes out through the
 * delegate.
 */
#include "view/map/MapView.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "display/TouchEvent.h"
#include "model/levels/LevelId.h"
#include "model/map/MapModel.h"
#include "model/treasureHunt/TreasureHuntModel.h"
#include "runtime/EventLoop.h"
#include "util/DeviceHelper.h"
#include "view/components/factories/TextFactory.h"
#include "view/map/AreaView.h"
#include "view/map/MapBackgroundClouds.h"
#include "view/map/MapFrontClouds.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapLevelFriendsView.h"
#include "view/map/MapLevelHighlight.h"
#include "view/map/hud/MapHud.h"

namespace {

// Stands above the last area.
std::shared_ptr<UIElement> createComingSoonView() {
    const auto view = create<UIElement>();
    view->setSize(AreaView::WIDTH, AreaView::HEIGHT);
    const auto sky = create<Quad>(AreaView::WIDTH, AreaView::HEIGHT);
    // The lower corners have alpha 0, so the sky fades out downwards and lets what lies behind it
    // show through.
    sky->setCorner(Corner::TOP_LEFT, 0x002831);
    sky->setCorner(Corner::TOP_RIGHT, 0x002831);
    sky->setCorner(Corner::BOTTOM_LEFT, 0xFFFFFF, 0);
    sky->setCorner(Corner::BOTTOM_RIGHT, 0xFFFFFF, 0);
    view->addChild(sky);
    const auto text = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = 1.5, .color = TextFactory::WHITE_COLOR, .autoScale = true});
    text->setRect({192, 573, 1152, 250});
    text->setText(Assets::strings().game.gameHud.comingSoon);
    view->addChild(text);
    return view;
}

} // namespace

// createAreas() runs in the initializer list and fills _areaViews, which works because _model and
// _areaViews are declared before _areasList. The order of the addChild() calls is that of the
// layers, from back to front.
MapView::MapView(MapModel& model, std::shared_ptr<MapHud> hud)
    : _model(model), _background(create<Image>(Assets::map().textures.map_hud.map_hud_background)),
      _backgroundClouds(create<MapBackgroundClouds>(model.levels.areasCount())),
      _areasList(create<MapAreasList>(createAreas())),
      _frontClouds(create<MapFrontClouds>(Assets::map().layouts, model.levels.areasCount())), _hud(std::move(hud)) {
    addChild(_background);
    addChild(_backgroundClouds);
    addChild(_areasList);
    addChild(_frontClouds);
    addChild(_hud);
    _areasList->positionChangeDelegate.addFunction<&MapView::areasList_positionChangeHandler>(this);
    touchSignal().addFunction<&MapView::touchHandler>(this);
    // The chests are set before the views refresh, as in update(). No area is opened here; that
    // waits for update().
    if (model.treasureHunt.status() == TreasureHuntStatus::HUNTING_IN_PROGRESS) {
        placeChests();
        for (const auto& view : _areaViews) {
            view->update();
        }
    }
}

// Defined here, where MapLevelHighlight is complete: the header only declares it, and the
// unique_ptr needs the full type to delete it.
MapView::~MapView() = default;

void MapView::update() {
    placeChests();
    for (const auto& view : _areaViews) {
        view->update();
        if (view->area().active() && view->area().unlocked()) {
            view->open();
        }
    }
}

AreaView* MapView::getAreaView(int index) const {
    return index >= 0 && index < static_cast<int>(_areaViews.size()) ? _areaViews[index].get() : nullptr;
}

void MapView::focusOnLevel(const LevelModel& level, const MapAreasList::FocusOptions& options) {
    const AreaModel& area = _model.levels.getArea(level);
    if (!area.unlocked()) {
        focusOnGate(area, options);
        return;
    }
    // With 5 areas, a level in area 1 is found in item 5 - 1 = 4. The view isn't checked for null,
    // so the level's area has to be on the map.
    const MapLevelButton& button = getAreaView(level.id().areaIndex())->getMapLevelButton(level.id().levelIndex());
    _areasList->focus(_model.levels.areasCount() - level.id().areaIndex(), button.y(), options);
}

void MapView::focusOnGate(const AreaModel& lockedArea, const MapAreasList::FocusOptions& options) {
    // The gate stands in the area before the locked one: for locked area 2 of 5 the view is that
    // of area 1, in item 4. The locked area can't be the first, since index -1 has no view.
    const AreaView& view = *getAreaView(lockedArea.index() - 1);
    _areasList->focus(_model.levels.areasCount() - view.area().index(), view.gateMiddle(), options);
}

void MapView::focusOnComingSoon() { _areasList->focus(0, 0, {}); }

void MapView::activateLevel(const LevelModel& level, bool withArrow) {
    constexpr auto HIGHLIGHT_DELAY = 500ms;
    AreaView* view = getAreaView(level.id().areaIndex());
    view->activateLevel(level.id().levelIndex());
    MapLevelButton& button = view->getMapLevelButton(level.id().levelIndex());
    auto& timers = single<FrameClock>().timers();
    // Only the latest call may start the highlight, so a start that still waits is dropped.
    timers.cancel(_highlightStart);
    _highlightStart = timers.once(HIGHLIGHT_DELAY, lifetime(), [this, &button, withArrow] {
        // The arrow is decided when the highlight is created. While one exists, a later call
        // attaches it to the new button and withArrow has no effect; after stopHighlight() a new
        // one is made.
        if (!_highlight) {
            _highlight = std::make_unique<MapLevelHighlight>(withArrow);
        }
        _highlight->attachTo(button);
    });
}

void MapView::stopHighlight() {
    // Without this, a start still waiting out its 500 ms would bring the highlight back after it
    // was stopped.
    single<FrameClock>().timers().cancel(_highlightStart);
    if (_highlight) {
        _highlight->detach();
        _highlight.reset();
    }
}

void MapView::hideHud(bool animated, const Callback<>& onDone) { _hud->hide(animated, onDone); }

void MapView::showHud(const Callback<>& onDone) { _hud->show(true, false, onDone); }

void MapView::draw() {
    constexpr double PHONE_OVERHANG = 135; // phones cut something off both sides, and show all else larger
    UIElement::draw();
    _background->setWidth(width());
    _background->setHeight(height());
    const double overhang = DeviceHelper::isPhone() ? PHONE_OVERHANG : 0;
    // Grows on both sides and so keeps its middle: on a phone, a view 1536 wide gives a left edge
    // of -135 and a width of 1806. The background and the HUD keep to the view's own size.
    const Rectangle rect{-overhang, 0, width() + 2 * overhang, height()};
    _backgroundClouds->setRect(rect);
    _frontClouds->setRect(rect);
    _areasList->setRect(rect);
    _hud->setSize(width(), height());
}

// From the top: what is coming soon, and the areas from the last to the first.
std::vector<std::shared_ptr<UIElement>> MapView::createAreas() {
    std::vector<std::shared_ptr<UIElement>> items{createComingSoonView()};
    for (int i = 0; i < _model.levels.areasCount(); ++i) {
        const auto view = create<AreaView>(*_model.levels.getArea(i), _model.levels.getArea(i + 1), _model.cages);
        coverWithClouds(*view);
        view->levelSelectedDelegate.addFunction<&MapView::levelSelectedHandler>(this);
        view->friendsTappedDelegate.addFunction<&MapView::friendsTappedHandler>(this);
        view->backgroundTouchedDelegate.addFunction<&MapView::closeExpandedFriends>(this);
        view->gateOpenedDelegate.addFunction(
            {lifetime(), [this](AreaLockModel& lock, bool byItself) { gateOpenedDelegate.call(lock, byItself); }});
        _areaViews.push_back(view);
        // Each area goes in right behind the coming soon view and pushes the earlier ones down:
        // three areas end as coming soon, 2, 1, 0. _areaViews keeps the plain order.
        items.insert(items.begin() + 1, view);
    }
    return items;
}

// An area that has just been reached opens before the player's eyes.
void MapView::coverWithClouds(AreaView& view) const {
    const AreaModel& area = view.area();
    const bool isCurrent = &area == &_model.currentArea();
    // Clouds cover an area that is inactive or locked, and the current one also while
    // currentAreaActivated() holds. Areas are compared by address, and the flag is true only for
    // those that are neither the current nor the next one.
    if (!area.active() || !area.unlocked() || (isCurrent && _model.currentAreaActivated())) {
        view.closeWithClouds(!isCurrent && &area != _model.nextArea());
    }
}

// From the first level to the last, since a chest that finds a cage moves on.
void MapView::placeChests() const {
    if (!_model.treasureHunt.ready()) {
        return;
    }
    for (const auto& view : _areaViews) {
        for (int i = 0; i < view->area().levelsCount(); ++i) {
            MapLevelButton& button = view->getMapLevelButton(i);
            // The hunt goes by an index across the areas, so i, which starts anew in each area,
            // wouldn't do.
            const int index = button.level().id().levelGlobalIndex();
            button.setHasChest(_model.treasureHunt.chestAvailabilityForLevel(index, button.hasCage()));
        }
    }
}

void MapView::areasList_positionChangeHandler() {
    _backgroundClouds->setPositionInPercent(_areasList->positionInPercent());
    _frontClouds->setPositionInPercent(_areasList->positionInPercent());
    // In the next turn, since the list leaves its very first place at once.
    single<EventLoop>().post({lifetime(), [this] {
                                  // Worked out when the task runs, so it takes the item centred by
                                  // then. With 5 areas, item 4 gives area 1, and the coming soon
                                  // item 0 gives 5, one past the last index.
                                  const int area = _model.levels.areasCount() - _areasList->centeredItem();
                                  Assets::map().textures.lookAtArea(area);
                              }});
}

void MapView::touchHandler(TouchEvent& event) {
    if (const Touch* touch = event.touch(*this, TouchPhase::BEGAN)) {
        _frontClouds->touch(touch->position());
    }
}

void MapView::levelSelectedHandler(LevelModel& level) {
    closeExpandedFriends();
    levelSelectedDelegate.call(level);
}

void MapView::friendsTappedHandler(MapLevelFriendsView& friends) {
    // Asked before closing, since the tapped view may be the expanded one: folded up first, it
    // would look closed, and the tap would open it again.
    const bool expand = !friends.expanded();
    closeExpandedFriends();
    if (expand) {
        friends.setExpanded(true);
        _expandedFriends = std::static_pointer_cast<MapLevelFriendsView>(friends.shared_from_this());
    }
}

void MapView::closeExpandedFriends() {
    if (const auto friends = _expandedFriends.lock()) {
        friends->setExpanded(false);
    }
    _expandedFriends.reset();
}
