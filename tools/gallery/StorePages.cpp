#include "Page.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/ApplicationModel.h"
#include "outside/OuterWorld.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "view/ComponentsFactory.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/store/BuyCurrencyPopup.h"
#include "view/popups/store/BuyInventoryItemPopup.h"

namespace {

// A player who has lost two lives, in the test shop.
struct Customer {
    explicit Customer(bool pricesAreLate) {
        model.readPackagedData();
        while (!model.ready() || !(model.store.ready() || pricesAreLate)) {
            single<EventLoop>().turn();
        }
        while (model.inventory.energy().missingAmount() < 2) {
            model.inventory.energy().consume();
        }
    }

    OuterWorld& world = single<OuterWorld>();
    ApplicationService services{{}, {.deviceSeed = 0.5}};
    ApplicationModel model{services};
    ComponentsFactory factory{model};
};

using CreatePopup = std::shared_ptr<AbstractPopup> (*)(Customer& customer);

class StorePage : public Page {
public:
    explicit StorePage(CreatePopup createPopup, bool pricesAreLate = false) : _customer(pricesAreLate) {
        addChild(PopupsLayer::getInstance());
        PopupsLayer::getInstance()->add(createPopup(_customer));
    }

    void arrange(double stageWidth, double stageHeight) override {
        PopupsLayer::getInstance()->setRect({0, 0, stageWidth, stageHeight});
    }

protected:
    void onDispose() override {
        PopupsLayer::getInstance()->removeFromParent(false);
        PopupsLayer::getInstance()->reset();
        Page::onDispose();
    }

private:
    Customer _customer;
};

std::shared_ptr<AbstractPopup> createStorePopup(Customer& customer) { return customer.factory.getStorePopup(); }

std::shared_ptr<AbstractPopup> createInsufficientCurrencyPopup(Customer& customer) {
    return customer.factory.getInsufficientCurrencyPopup(150, {});
}

std::shared_ptr<AbstractPopup> createBuyCurrencyPopup(Customer& customer) {
    ApplicationModel& model = customer.model;
    return create<BuyCurrencyPopup>(model.store, model.currency, customer.factory, model.levels);
}

template <InventoryItemType TYPE>
std::shared_ptr<AbstractPopup> createBuyItemsPopup(Customer& customer) {
    return customer.factory.getBuyInventoryItemPopup(customer.model.inventory.getInventoryItem(TYPE), {});
}

std::shared_ptr<AbstractPopup> createBuyItemPopup(Customer& customer) {
    const auto item = customer.model.inventory.getInventoryItem(InventoryItemType::AUTO_SOLVE_BOOSTER);
    item->setPurchaseOffers({item->purchaseOffers().at(1)});
    return customer.factory.getBuyInventoryItemPopup(item, {});
}

std::shared_ptr<AbstractPopup> createRefillEnergyPopup(Customer& customer) {
    return customer.factory.getRefillEnergyPopup();
}

std::function<std::shared_ptr<Page>()> page(CreatePopup createPopup) {
    return [=] { return create<StorePage>(createPopup); };
}

} // namespace

std::vector<PageEntry> listStorePages() {
    using enum InventoryItemType;
    return {
        {"store", page(createStorePopup)},
        {"store-late-prices",
            [] {
                auto& answerTime = single<OuterWorld>().servers.answerTime;
                const auto usual = std::exchange(answerTime, 1500ms);
                auto latePage = create<StorePage>(createStorePopup, true);
                answerTime = usual;
                return latePage;
            }},
        {"too-few-coins", page(createInsufficientCurrencyPopup)},
        {"buy-coins", page(createBuyCurrencyPopup)},
        {"buy-items", page(createBuyItemsPopup<AUTO_SOLVE_BOOSTER>)},
        {"buy-item", page(createBuyItemPopup)},
        {"refill-lives", page(createRefillEnergyPopup)},
    };
}
