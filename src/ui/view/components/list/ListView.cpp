/*
 * Scrolls a long list by moving one container and giving its renderers new items as these come
 * into sight. ListHelper says which renderer shows which item; draw() makes it anew for the
 * current size and number of items, then fits the renderers to it. Drags, setPosition() and glides
 * all end in moveTo(), which updates the renderers whose item changed. _scrollEnd is set only
 * while a glide runs, and by it scrollToPosition() and cancelScroll() know of one.
 */
#include "view/components/list/ListView.h"

#include "view/components/UIColorRectElement.h"

#include <algorithm>
#include <numeric>

ListView::ListView(const Options& options)
    : _options(options), _helper(createHelper()), _touchCatcher(create<UIColorRectElement>(0, 0)),
      _container(create<Container>()) {
    addChild(_touchCatcher);
    addChild(_container);
    _touchHelper.scrollBeganDelegate.addFunction<&ListView::touchHelper_scrollBeganHandler>(this);
    _touchHelper.scrollPerformedDelegate.addFunction<&ListView::touchHelper_scrollPerformedHandler>(this);
    _touchHelper.scrollEndedDelegate.addFunction<&ListView::touchHelper_scrollEndedHandler>(this);
}

void ListView::setPosition(double position) {
    cancelScroll();
    moveTo(position);
}

void ListView::scrollToPosition(double position, double seconds, Curve curve) {
    const double end = _helper.normalizePosition(position);
    // Already on the way there, so the glide goes on instead of beginning again.
    if (_scrollEnd == end) {
        return;
    }
    cancelScroll();
    // There is no way to go, yet whoever waits for the end is told, even before this returns.
    if (end == this->position()) {
        scrollCompleteDelegate.call();
        return;
    }
    const auto complete = [this] {
        // Cleared first, so that a handler may start another scroll without this finished one
        // being reported as canceled.
        _scrollEnd.reset();
        scrollCompleteDelegate.call();
    };
    _scrollEnd = end;
    // Works through moveTo(), as setPosition() would cancel the very glide that calls it.
    constexpr auto SCROLLED = tweenProperty<&ListView::position, &ListView::moveTo>;
    _scroll = tween(*this, {{SCROLLED, end}}, seconds, {.curve = curve, .onDone = {lifetime(), complete}});
}

void ListView::setCenteredItem(int item, bool animate) {
    const double position = _helper.getPositionOfCentered(item);
    animate ? scrollToPosition(position) : setPosition(position);
}

void ListView::draw() {
    UIElement::draw();
    setClip(Rectangle{0, 0, width(), height()});
    _touchCatcher->setSize(width(), height());
    const double position = this->position();
    // The number of renderers depends on the size, so the helper comes first. A position beyond
    // the end of a shortened list is brought back to that end.
    _helper = createHelper();
    _helper.setPosition(position);
    createRenderers();
    std::vector<int> all(_renderers.size());
    std::iota(all.begin(), all.end(), 0);
    updateRenderers(all);
}

void ListView::onScrollEnded(double glide) {
    // The target may lie beyond the list, as scrollToPosition() clamps it.
    if (glide != 0) {
        scrollToPosition(position() + glide, SCROLL_TIME, "easeOut");
    }
}

void ListView::setItems(std::unique_ptr<Items> items) {
    for (int i = 0; i < std::ssize(_renderers); ++i) {
        // The helper is still the old one and says what each renderer shows now. Where the new
        // list has an equal item at the same index, the renderer stays.
        const std::optional<int> item = _helper.getItemOfRenderer(i);
        if (!item || !items->hasSame(*item, *_items)) {
            _renderers[i]->removeFromParent();
            _renderers[i] = items->createRenderer();
        }
    }
    _items = std::move(items);
    draw();
}

ListHelper ListView::createHelper() const {
    return {{.itemSize = _options.itemSize,
                .viewSize = _options.vertical ? height() : width(),
                .gridSize = _options.gridSize,
                .extraRenderersCount = _options.extraRenderersCount,
                .paddingFirst = _options.paddingFirst,
                .paddingLast = _options.paddingLast,
                .spacing = _options.spacing},
        itemsCount()};
}

void ListView::createRenderers() {
    if (!_items) {
        return;
    }
    const std::size_t count = _helper.itemRenderersCount();
    while (_renderers.size() > count) {
        _renderers.back()->removeFromParent();
        _renderers.pop_back();
    }
    while (_renderers.size() < count) {
        _renderers.push_back(_items->createRenderer());
    }
    const double across = _options.vertical ? width() : height();
    // Three columns with gaps of 10 in a width of 320 get (320 - 20) / 3 = 100 each, and the last
    // begins at 220.
    const double size = (across - _options.gridGap * (_options.gridSize - 1)) / _options.gridSize;
    for (const auto& renderer : _renderers) {
        _options.vertical ? renderer->setWidth(size) : renderer->setHeight(size);
        renderer->draw();
    }
}

void ListView::moveTo(double position) {
    updateRenderers(_helper.setPosition(position));
    positionChangeDelegate.call();
}

void ListView::updateRenderers(const std::vector<int>& changed) {
    for (const int index : changed) {
        const auto& renderer = _renderers[index];
        const std::optional<int> item = _helper.getItemOfRenderer(index);
        if (!item) {
            renderer->removeFromParent(false);
            continue;
        }
        const double along = _helper.getItemPosition(*item);
        const double size = _options.vertical ? renderer->width() : renderer->height();
        const double across = _helper.getItemGridIndex(*item) * (size + _options.gridGap);
        _options.vertical ? renderer->setPosition(across, along) : renderer->setPosition(along, across);
        if (!renderer->parent()) {
            _container->addChild(renderer);
        }
        _items->show(*renderer, *item);
    }
    if (!changed.empty() && _options.stacking != Stacking::ANY) {
        stackRenderers();
    }
    // The container carries the scrolling, so a renderer that keeps its item needs no new place.
    _options.vertical ? _container->setY(-position()) : _container->setX(-position());
}

void ListView::stackRenderers() {
    std::vector<int> order(_renderers.size());
    std::iota(order.begin(), order.end(), 0);
    // An empty optional sorts before any number, and renderers without an item are skipped below.
    // The one added last lies on top.
    std::ranges::sort(order, {}, [this](int index) { return _helper.getItemOfRenderer(index); });
    if (_options.stacking == Stacking::EARLIER_ABOVE) {
        std::ranges::reverse(order);
    }
    for (const int index : order) {
        if (_helper.getItemOfRenderer(index)) {
            _container->addChild(_renderers[index]);
        }
    }
}

void ListView::cancelScroll() {
    if (_scrollEnd) {
        _scrollEnd.reset();
        _scroll.stop();
        scrollCanceledDelegate.call();
    }
}

void ListView::touchHelper_scrollBeganHandler() {
    _flick.reset();
    onScrollBegan();
}

void ListView::touchHelper_scrollPerformedHandler(Point movement, Point accumulated) {
    constexpr double TOUCH_BLOCK_DISTANCE = 50;
    if (std::abs(alongList(accumulated)) > TOUCH_BLOCK_DISTANCE) {
        // Lies above the container now, until the end of the scroll puts it back below.
        setChildIndex(*_touchCatcher, 1); // a drag taps nothing
    }
    // A movement of 10 along the list lowers the position by 10, and a glide still running is
    // canceled here. The flick is measured on the clamped position, so pulling past an end adds
    // nothing to it.
    setPosition(position() - alongList(movement));
    _flick.moveTo(position());
}

void ListView::touchHelper_scrollEndedHandler(Point, std::optional<Point>, double seconds) {
    setChildIndex(*_touchCatcher, 0);
    onScrollEnded(_flick.glide(seconds));
}
