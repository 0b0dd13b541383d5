/*
 * Fills the currency popup with two tabs and a column of rows. showOffers builds both tabs and
 * chooses the first one to show; from then on changeTab does all the switching: it restyles the
 * tabs, toggles the coins, removes the old rows and builds new ones from the store. The rows stack
 * up through _nextRowY, which has to be reset before showPacks or showDeals runs.
 */
#include "view/popups/store/StorePopup.h"

#include "assets/Assets.h"
#include "display/Texture.h"
#include "model/store/StoreModel.h"
#include "view/components/buttons/TabButton.h"
#include "view/components/images/ImageScale9EdgeTexture.h"
#include "view/popups/store/PopupOfferRow.h"
#include "view/popups/store/PopupStoreSpecialDealRow.h"
#include "view/popups/store/StorePopupDealsCoinBackground.h"

#include <algorithm>

StorePopup::StorePopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory)
    : AbstractBuyCurrencyPopup(store, currency, factory), _coins(create<StorePopupDealsCoinBackground>()) {
    // Index 0 puts the heaps behind the popup's other children.
    addChildAt(_coins, 0);
}

void StorePopup::showOffers() {
    addTab(STORE_TAB);
    addTab(DEALS_TAB);
    // Both tabs must exist by now, because changeTab touches the parts of each.
    changeTab(_store.dealsAvailable() ? DEALS_TAB : STORE_TAB);
}

void StorePopup::place() {
    AbstractBuyCurrencyPopup::place();
    _coins->setSize(width(), height());
    // A value outside 0 to 1 would push the heaps past their places: -0.1 would make the factor 1
    // - away grow to 1.1.
    _coins->setAway(std::clamp(wayLeft(), 0., 1.));
}

void StorePopup::addTab(Tab tab) {
    constexpr double PANEL_WIDTH = 1068;
    const auto& gui = Assets::common().textures.gui;
    const auto& texts = Assets::strings().common.popups.storePopup;
    const bool deals = tab == DEALS_TAB;
    const std::shared_ptr<Texture> corner = deals ? gui.store_tab_corner_deals : gui.store_tab_corner;

    // These are references into _tabs, so the assignments below store the parts where changeTab
    // finds them.
    auto& [panel, button] = _tabs[tab];
    constexpr double RIM_HEIGHT = 120; // below it, a tab grows out of its panel
    panel = create<ImageScale9EdgeTexture>(
        std::make_shared<Texture>(*corner, Rectangle{0, 0, corner->width(), RIM_HEIGHT}));
    panel->setRect({(_contentContainer->width() - PANEL_WIDTH) / 2, 302, PANEL_WIDTH, 1035});
    _contentContainer->addChild(panel);

    button = create<TabButton>(corner, deals ? gui.store_tab_side_deals : gui.store_tab_side, 515);
    button->setText(deals ? texts.dealsTab : texts.storeTab);
    // The pivot is the outer lower corner. When changeTab shrinks the button to 0.8, it stays 150
    // from its side and keeps its foot at 365.
    button->setPivotX(deals ? button->width() : 0);
    button->setPivotY(button->height());
    button->setPosition(deals ? _contentContainer->width() - 150 : 150, 365);
    button->triggeredSignal().addFunction({lifetime(), [this, tab] {
                                               changeTab(tab);
                                               letRowsEnter();
                                           }});
    _contentContainer->addChild(button);
}

// The passive tab lies behind the panel, the active one before it.
void StorePopup::changeTab(Tab tab) {
    constexpr int HIDDEN_SIDE = 114; // of the passive tab, where the two meet
    for (const Tab each : {STORE_TAB, DEALS_TAB}) {
        _tabs[each].panel->setVisible(each == tab);
        _tabs[each].button->setSelected(each == tab);
        _tabs[each].button->setScale(each == tab ? 1 : 0.8);
        // With the store tab active, the deals button gets (114, 0); with the deals tab active,
        // the store button gets (0, 114). The active one hides nothing.
        _tabs[each].button->setHiddenSides(
            each == DEALS_TAB && tab != each ? HIDDEN_SIDE : 0, each == STORE_TAB && tab != each ? HIDDEN_SIDE : 0);
    }
    // Adding a child again moves it to the front. The button comes second, so it lies above its
    // panel.
    _contentContainer->addChild(_tabs[tab].panel);
    _contentContainer->addChild(_tabs[tab].button);
    _coins->toggle(tab == DEALS_TAB);

    removeRows();
    _nextRowY = 375;
    tab == DEALS_TAB ? showDeals() : showPacks();
}

void StorePopup::showPacks() {
    const auto& packs = _store.offers();
    for (std::size_t i = 0; i < packs.size(); ++i) {
        addStoreRow(createPackRow(packs[i], i, true), PopupOfferRow::HEIGHT);
    }
}

void StorePopup::showDeals() {
    // With no deals running, the tab shows the stock deal alone, or stays empty if there is none.
    if (!_store.dealsAvailable()) {
        if (const CurrencyOfferModel* deal = _store.stockDealOffer()) {
            addDeal(*deal, 0);
        }
        return;
    }
    const auto& deals = _store.dealOffers();
    for (std::size_t i = 0; i < deals.size(); ++i) {
        addDeal(deals[i], i);
    }
}

void StorePopup::addDeal(const CurrencyOfferModel& deal, std::size_t index) {
    // The special row reads the last item, so a deal without items must take the other branch.
    if (deal.items.empty()) {
        addStoreRow(PopupOfferRow::createForCoins(deal, index, true, buyHandler(deal)), PopupOfferRow::HEIGHT);
    } else {
        addStoreRow(create<PopupStoreSpecialDealRow>(deal, buyHandler(deal)), PopupStoreSpecialDealRow::HEIGHT);
    }
}

void StorePopup::addStoreRow(std::shared_ptr<UIElement> row, int height) {
    constexpr int GAP = 55;
    row->setScale(0.96);
    row->setY(_nextRowY);
    // Two coin rows stand at 375 and 375 + 135 + 55 = 565; after a special deal the next one
    // stands at 980. The step uses the unscaled height, so the visible gap is slightly wider than
    // GAP.
    _nextRowY += height + GAP;
    addRow(std::move(row));
}
