#pragma once

#include "view/components/UIElement.h"

class ComponentsFactory;
class CurrencyModel;
class IconAndValueGroup;

// The player's coins in the corner of the screen. A tap leads to buying more, unless the panel is made without that.
class CurrencySmallPanel : public UIElement {
public:
    // The coins that are still to fly here count from the next update on.
    CurrencySmallPanel(CurrencyModel& currency, ComponentsFactory& factory, bool withoutAddButton = false,
        std::uint32_t flyingCoins = 0);

    void updateCurrency();

private:
    void addButton_triggeredHandler();

    CurrencyModel& _currency;
    ComponentsFactory& _factory;
    std::shared_ptr<IconAndValueGroup> _group;
};
