/*
 * Shows the currency's amount in a corner panel and follows each change that the model announces.
 * Coins still on their way are held back from the first value only.
 */
#include "view/components/CurrencySmallPanel.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "view/ComponentsFactory.h"
#include "view/components/IconAndValueGroup.h"
#include "view/support/UIPositionsHelper.h"

#include <algorithm>

CurrencySmallPanel::CurrencySmallPanel(CurrencyModel& currency, ComponentsFactory& factory, const Options& options)
    : _currency(currency), _factory(factory) {
    const auto& gui = Assets::common().textures.gui;
    const auto corner = create<Image>(gui.top_left_corner_panel);
    setWidth(corner->width());
    setHeight(corner->height());
    addChild(corner);

    IconAndValueGroup::Options groupOptions;
    if (options.withAddButton) {
        groupOptions.addHandler = Callback<>::to<&CurrencySmallPanel::addButton_triggeredHandler>(this);
    }
    _group = create<IconAndValueGroup>(gui.currency_hud_icon, groupOptions);
    _group->setPosition(106, 22);
    addChild(_group);
    // With 100 coins of which 30 are flying, it shows 70. The smaller of both numbers is
    // subtracted, so 150 flying coins give 0 and the unsigned difference can't wrap around.
    _group->setValue(currency.amount() - std::min(currency.amount(), options.flyingCoins));
    // The first value is set before this and appears at once; updates from here on are animated by
    // the group.
    _currency.changedDelegate.addFunction<&CurrencySmallPanel::updateCurrency>(this);
    // The group, not the whole panel, is registered as the position object, so whoever looks it up
    // gets the place of the coins.
    UIPositionsHelper::registerObject(UIPositionObjects::POPUP_SMALL_COINS_PANEL, *_group);
}

void CurrencySmallPanel::updateCurrency() { _group->setValue(_currency.amount()); }

void CurrencySmallPanel::addButton_triggeredHandler() { _factory.performBuyCurrencyAction(0); }
