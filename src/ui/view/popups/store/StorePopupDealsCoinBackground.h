#pragma once

#include "tween/TweenProperty.h"
#include "view/components/UIElement.h"

// Heaps of coins at the upper and lower edge of the screen, behind the deals.
class StorePopupDealsCoinBackground : public UIElement {
public:
    StorePopupDealsCoinBackground();

    // Lets them slide in or out.
    void toggle(bool shown);

    // How far the popup is away, which takes them along: 1 is out of sight.
    void setAway(double away);

    void draw() override;

    double shownPart() const { return _shownPart; }
    void setShownPart(double shownPart);

private:
    void place();

    std::shared_ptr<Container> _top;
    std::shared_ptr<Container> _bottom;
    double _shownPart = 0;
    double _away = 0;
};
