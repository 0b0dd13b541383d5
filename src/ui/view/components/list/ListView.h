#pragma once

#include "tween/Curve.h"
#include "tween/Tween.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"
#include "view/components/list/ListHelper.h"
#include "view/support/FlickMeter.h"
#include "view/support/ScrollableTargetTouchHelper.h"

#include <algorithm>

class UIColorRectElement;

// A list of any length that follows the finger and glides on after a flick. It shows its items with a few renderers,
// which it makes with a function that it is given:
//
//     _list->setItems(friends, [this] { return create<FriendRow>(_avatars); });
//
// A renderer is a UI element with setData(const FriendVO&). It shows one item after another, so an answer that comes
// late may be for an item that it no longer shows.
class ListView : public UIElement {
public:
    // Which renderers lie above others, where they overlap.
    enum class Stacking { ANY, LATER_ABOVE, EARLIER_ABOVE };

    struct Options {
        bool vertical = true;
        double itemSize; // along the list
        int gridSize = 1; // items in a row
        double gridGap = 0; // between them
        double paddingFirst = 0;
        double paddingLast = 0;
        double spacing = 0; // between rows
        Stacking stacking = Stacking::ANY;
        int extraRenderersCount = 0; // kept on either side of what is seen
    };

    explicit ListView(const Options& options);

    Delegate<> positionChangeDelegate;
    Delegate<> scrollCompleteDelegate;
    Delegate<> scrollCanceledDelegate; // by the player, or by another movement

    // In place of the items before. The list stays where it is, and an item that does so keeps its renderer, which may
    // be under the player's finger.
    template <class Item, class CreateRenderer>
    void setItems(std::vector<Item> items, CreateRenderer createRenderer) {
        setItems(std::make_unique<ItemsOf<Item, CreateRenderer>>(std::move(items), std::move(createRenderer)));
    }
    int itemsCount() const { return _items ? _items->count() : 0; }

    double contentSize() const { return _helper.size(); }
    double maxPosition() const { return _helper.maxPosition(); }
    double position() const { return _helper.position(); }
    using UIElement::setPosition; // that of the list itself
    void setPosition(double position);
    double positionInPercent() const { return maxPosition() > 0 ? position() / maxPosition() : 0; }
    void setPositionInPercent(double part) { setPosition(part * maxPosition()); }

    static constexpr double SCROLL_TIME = 0.5;
    void scrollToPosition(double position, double seconds = SCROLL_TIME, Curve curve = "easeInOut");
    // Until the item stands in the middle.
    void setCenteredItem(int item, bool animate = true);

    void draw() override;

protected:
    // The finger has touched the list, or let go: after a flick the list glides on so far.
    virtual void onScrollBegan() {}
    virtual void onScrollEnded(double glide);

    const ListHelper& helper() const { return _helper; }

private:
    class Items {
    public:
        virtual ~Items() = default;
        virtual int count() const = 0;
        virtual std::shared_ptr<UIElement> createRenderer() = 0;
        virtual void show(UIElement& renderer, int item) = 0;
        virtual bool hasSame(int item, const Items& others) const = 0;
    };

    template <class Item, class CreateRenderer>
    class ItemsOf : public Items {
    public:
        ItemsOf(std::vector<Item> items, CreateRenderer createRenderer)
            : _items(std::move(items)), _createRenderer(std::move(createRenderer)) {}

        int count() const override { return static_cast<int>(_items.size()); }
        std::shared_ptr<UIElement> createRenderer() override { return _createRenderer(); }
        void show(UIElement& renderer, int item) override {
            using Renderer = typename decltype(_createRenderer())::element_type;
            static_cast<Renderer&>(renderer).setData(_items[item]);
        }
        bool hasSame(int item, const Items& others) const override {
            const auto* alike = dynamic_cast<const ItemsOf*>(&others);
            return alike && item < std::min(count(), alike->count()) && _items[item] == alike->_items[item];
        }

    private:
        std::vector<Item> _items;
        CreateRenderer _createRenderer;
    };

    void setItems(std::unique_ptr<Items> items);
    ListHelper createHelper() const;
    void createRenderers();
    void updateRenderers(const std::vector<int>& changed);
    void stackRenderers();
    void moveTo(double position);
    void cancelScroll();
    double alongList(Point point) const { return _options.vertical ? point.y : point.x; }

    void touchHelper_scrollBeganHandler();
    void touchHelper_scrollPerformedHandler(Point movement, Point accumulated);
    void touchHelper_scrollEndedHandler(Point movement, std::optional<Point> speed, double seconds);

    Options _options;
    std::unique_ptr<Items> _items;
    ListHelper _helper;
    std::vector<std::shared_ptr<UIElement>> _renderers;
    std::shared_ptr<UIColorRectElement> _touchCatcher; // where there are no items, and above them during a drag
    std::shared_ptr<Container> _container;
    std::optional<double> _scrollEnd; // while it scrolls by itself
    TweenHandle _scroll;
    FlickMeter _flick;
    ScrollableTargetTouchHelper _touchHelper{*this};
};
