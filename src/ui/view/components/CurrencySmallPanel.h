#pragma once

#include "view/components/UIElement.h"

class ComponentsFactory;
class CurrencyModel;
class IconAndValueGroup;

// The player's coins in the corner of the screen.
class CurrencySmallPanel : public UIElement {
public:
    struct Options {
        bool withAddButton = true; // a tap leads to buying more
        std::uint32_t flyingCoins = 0; // are still to come here, and count from the next update on
    };

    CurrencySmallPanel(CurrencyModel& currency, ComponentsFactory& factory, const Options& options);

    void updateCurrency();

private:
    void addButton_triggeredHandler();

    CurrencyModel& _currency;
    ComponentsFactory& _factory;
    std::shared_ptr<IconAndValueGroup> _group;
};
