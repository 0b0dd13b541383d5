#pragma once

#include "runtime/Callback.h"
#include "tween/TweenProperty.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"
#include "view/support/FlickMeter.h"
#include "view/support/ScrollableTargetTouchHelper.h"

// Scrolls the areas of the map, which are as wide as the list. It comes to rest with one of them in the middle, or
// where the player leaves it when an area is higher than the screen. Only what is in sight stands on the stage.
class MapAreasList : public UIElement {
public:
    static constexpr double PADDING_LAST = 450; // below the first area

    // From top to bottom. Later ones cover earlier ones.
    explicit MapAreasList(std::vector<std::shared_ptr<UIElement>> items);

    Delegate<> positionChangeDelegate;

    double position() const { return _position; }
    void setPosition(double position);
    double positionInPercent() const { return _maxPosition > 0 ? _position / _maxPosition : 0; }
    int centeredItem() const { return centeredItemAt(_position); }

    struct FocusOptions {
        bool animate = false;
        bool fromAbove = false; // shows the item above it first
        Callback<> onFocused = {}; // comes once, also when something gets in the way
    };
    // Brings an item to the middle, or that height of it when it is too high. Until then the list takes no touches.
    void focus(int item, double y, const FocusOptions& options);

    void draw() override;

protected:
    void onDispose() override;

private:
    double itemHeight() const;
    double step() const;
    double positionOf(int item, double y) const;
    bool restsAnywhere() const;
    int centeredItemAt(double position) const;

    void endFocus();

    void scrollBeganHandler();
    void scrollPerformedHandler(Point movement, Point distance);
    void scrollEndedHandler(Point movement, std::optional<Point> speed, double seconds);

    std::vector<std::shared_ptr<UIElement>> _items;
    std::shared_ptr<Container> _container = create<Container>();
    std::shared_ptr<Quad> _touchCatcher; // above the items while they are dragged, so that none takes a tap
    ScrollableTargetTouchHelper _touchHelper{*this};
    double _position = 0;
    double _maxPosition = 0;
    int _itemBeforeTouch = 0;
    FlickMeter _flick;
    struct Focus {
        int item;
        double y;
    };
    std::optional<Focus> _focus; // until the player scrolls on
    std::optional<Callback<>> _onFocused; // on the way there
};

inline constexpr auto LIST_POSITION = tweenProperty<&MapAreasList::position, &MapAreasList::setPosition>;
