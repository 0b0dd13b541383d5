/*
 * Scrolls a column of areas and keeps only those near the view in the display tree. _position is
 * the offset from the top, between 0 and _maxPosition, which draw() works out from the size. It is
 * moved by focus(), which blocks touches until it ends, or by the finger, whose flick glides on
 * and settles. Where an area with its overhang fits the view, the list settles with one area in
 * the middle; otherwise it may rest anywhere.
 */
#include "view/map/MapAreasList.h"

#include "display/Quad.h"
#include "tween/Tween.h"
#include "view/map/AreaView.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double SPACING = 60;
constexpr double OVERHANG = 200; // an area's gate stands above its upper edge
constexpr double SETTLE_TIME = 0.5;

} // namespace

MapAreasList::MapAreasList(std::vector<std::shared_ptr<UIElement>> items)
    : _items(std::move(items)), _touchCatcher(create<Quad>(1, 1)) {
    _touchCatcher->setAlpha(0);
    addChild(_touchCatcher);
    addChild(_container);
    _touchHelper.scrollBeganDelegate.addFunction<&MapAreasList::scrollBeganHandler>(this);
    _touchHelper.scrollPerformedDelegate.addFunction<&MapAreasList::scrollPerformedHandler>(this);
    _touchHelper.scrollEndedDelegate.addFunction<&MapAreasList::scrollEndedHandler>(this);
}

void MapAreasList::setPosition(double position) {
    _position = std::clamp(position, 0., _maxPosition);
    _container->setY(-_position);
    int shown = 0;
    for (std::size_t i = 0; i < _items.size(); ++i) {
        const auto& item = _items[i];
        const double top = static_cast<double>(i) * step() - _position;
        if (top - OVERHANG * item->scale() < height() && top + itemHeight() > 0) {
            if (!item->parent()) {
                // The count of items shown so far is the child index, so children keep the order
                // of the list whichever end they come in from.
                _container->addChildAt(item, shown);
            }
            ++shown;
        } else if (item->parent()) {
            // The list still owns the item and puts it back when it scrolls into sight.
            item->removeFromParent(false);
        }
    }
    positionChangeDelegate.call();
}

void MapAreasList::focus(int item, double y, const FocusOptions& options) {
    // Finishes an earlier focus first, so its callback is called before it is replaced.
    endFocus();
    removeTweens(*this);
    _focus = {item, y};
    _onFocused = options.onFocused;
    setTouchable(false);
    if (options.fromAbove && item > 0) {
        setPosition(positionOf(item - 1, itemHeight() / 2));
    }
    const double goal = positionOf(item, y);
    if (!options.animate || goal == _position) {
        endFocus();
        return;
    }
    tween(*this, {{LIST_POSITION, goal}}, 1,
        {.delay = options.fromAbove ? 0.3 : 0,
            .curve = "easeOut",
            .onDone = Callback<>::to<&MapAreasList::endFocus>(this)});
}

// What it was told to show stays in sight, or else the place in the middle.
void MapAreasList::draw() {
    UIElement::draw();
    // The touch catcher still has the size of the last layout, so this must be read before it is
    // resized below. At offset 1500 of 3000 with a height of 1000, the middle is 2000 / 4000 =
    // 0.5; if the content becomes 6000 and the height 800, the new offset is 3000 - 400 = 2600.
    const double contentBefore = _maxPosition > 0 ? _maxPosition + _touchCatcher->height() : 0;
    const double middle = contentBefore > 0 ? (_position + _touchCatcher->height() / 2) / contentBefore : 0;
    _touchCatcher->setWidth(width());
    _touchCatcher->setHeight(height());
    for (std::size_t i = 0; i < _items.size(); ++i) {
        _items[i]->setScale(width() / AreaView::WIDTH);
        _items[i]->setY(static_cast<double>(i) * step());
    }
    const double content = static_cast<double>(_items.size()) * step() - SPACING + PADDING_LAST;
    _maxPosition = std::max(0., content - height());
    // A running tween aims at a place in the old layout. A focus under way is completed by the
    // jump and endFocus() instead.
    removeTweens(*this);
    setPosition(_focus ? positionOf(_focus->item, _focus->y) : middle * content - height() / 2);
    endFocus();
}

void MapAreasList::onDispose() {
    // Items out of sight have no parent, so disposing of the container wouldn't reach them.
    for (const auto& item : _items) {
        item->dispose();
    }
    UIElement::onDispose();
}

double MapAreasList::itemHeight() const { return std::floor(width() / AreaView::ASPECT_RATIO); }

double MapAreasList::step() const { return itemHeight() + SPACING; }

double MapAreasList::positionOf(int item, double y) const {
    // y counts in the area's own units and is scaled to the screen. Where areas rest centred it is
    // ignored.
    const double middle = restsAnywhere() ? y * width() / AreaView::WIDTH : itemHeight() / 2;
    return std::clamp(item * step() + middle - height() / 2, 0., _maxPosition);
}

bool MapAreasList::restsAnywhere() const { return itemHeight() + OVERHANG * width() / AreaView::WIDTH > height(); }

int MapAreasList::centeredItemAt(double position) const {
    const double middle = std::clamp(position, 0., _maxPosition) + height() / 2;
    return std::clamp(static_cast<int>(middle / step()), 0, static_cast<int>(_items.size()) - 1);
}

void MapAreasList::endFocus() {
    // Emptied before the call, so the callback may start another focus without being called again.
    // _focus itself stays, and draw() returns to it until the player scrolls.
    if (const auto onFocused = std::exchange(_onFocused, {})) {
        removeTweens(*this);
        setPosition(positionOf(_focus->item, _focus->y));
        setTouchable(true);
        (*onFocused)();
    }
}

void MapAreasList::scrollBeganHandler() {
    _itemBeforeTouch = centeredItem();
    _flick.reset();
}

void MapAreasList::scrollPerformedHandler(Point movement, Point distance) {
    constexpr double TOUCH_BLOCK_DISTANCE = 50;
    if (_onFocused) {
        return; // the finger was there before
    }
    if (std::abs(distance.y) > TOUCH_BLOCK_DISTANCE) {
        // Raised above the items, the invisible quad takes the touches, so a long drag doesn't end
        // as a tap on a level.
        setChildIndex(*_touchCatcher, 1);
    }
    _focus.reset();
    removeTweens(*this);
    setPosition(_position - movement.y);
    _flick.moveTo(_position);
}

void MapAreasList::scrollEndedHandler(Point, std::optional<Point>, double seconds) {
    // Done even during a focus, so that the items can be touched again.
    setChildIndex(*_touchCatcher, 0);
    if (_onFocused) {
        return;
    }
    const double glide = _flick.glide(seconds);
    double goal = _position + glide;
    if (!restsAnywhere()) {
        int item = centeredItemAt(goal);
        // A flick too weak to reach another area still moves on by one in its direction, and the
        // clamp below stops it at either end.
        if (item == _itemBeforeTouch && glide != 0) {
            item += glide > 0 ? 1 : -1;
        }
        goal = positionOf(std::clamp(item, 0, static_cast<int>(_items.size()) - 1), 0);
    }
    tween(*this, {{LIST_POSITION, goal}}, SETTLE_TIME, {.curve = "easeOut"});
}
