/*
 * Shows the popups of the shop to a player made for each page. Customer prepares the shared test
 * shop as the wishes say, loads the model, takes two lives and puts the shop's products back; a
 * small function then makes one popup from that customer. The list at the end pairs those
 * functions with different wishes.
 */
#include "PopupPage.h"
#include "turnUntil.h"

#include "assets/Assets.h"
#include "config/FirstLaunch.h"
#include "model/ApplicationModel.h"
#include "outside/OuterWorld.h"
#include "service/ApplicationService.h"
#include "view/ComponentsFactory.h"
#include "view/popups/store/BuyCurrencyPopup.h"

namespace {

// What a page wants to see of the shop.
struct Wishes {
    enum { REGULAR_DEALS, PAYERS_DEALS, NO_DEALS } deals = REGULAR_DEALS;
    std::string price = {}; // everything costs so much
    bool pricesAreLate = false;
};

// A player who has lost two lives, in the test shop.
struct Customer {
    explicit Customer(const Wishes& wishes) {
        const auto usualProducts = world.shop.products;
        if (!wishes.price.empty()) {
            for (StoreProduct& product : world.shop.products) {
                product.price = wishes.price;
                // Millionths of the currency unit, so 1299.99, the same as the long price in the
                // list below.
                product.priceMicros = 1'299'990'000;
            }
        }
        world.servers.answerTime = wishes.pricesAreLate ? 2s : 0ms;
        model.readPackagedData();
        const auto& files = Assets::mobileCommon().files;
        StoreProducts products = readStoreProducts(files.googlePlayProducts.get(), files.googlePlayDeals.get());
        // Empties the deals for both NO_DEALS and PAYERS_DEALS; the next step fills them again for
        // payers.
        if (wishes.deals != Wishes::REGULAR_DEALS) {
            products.regularDeals.clear();
        }
        if (wishes.deals == Wishes::PAYERS_DEALS) {
            products.regularDeals = products.payersDeals;
        }
        model.store.setProducts(products);
        // Late prices aren't waited for, since the page is to show the popup without them.
        turnUntil([&] { return model.ready() && (model.store.ready() || wishes.pricesAreLate); });
        // Counts what is missing, so a player who already lacks one life loses only one more.
        while (model.inventory.energy().missingAmount() < 2) {
            model.inventory.energy().consume();
        }
        single<EventLoop>().turn();
        // Other pages use the same shop, so the usual prices must return before the next customer
        // comes.
        world.shop.products = usualProducts;
    }

    OuterWorld& world = single<OuterWorld>();
    ApplicationService services{{}, {}};
    ApplicationModel model{services};
    ComponentsFactory factory{model};
};

using CreateStorePopup = std::shared_ptr<AbstractPopup> (*)(Customer& customer);

// The popup ends before its customer.
class StorePage : private Customer, public PopupPage {
public:
    // Bases are built in the order they are declared, so the customer is complete when createPopup
    // gets it.
    StorePage(CreateStorePopup createPopup, const Wishes& wishes) : Customer(wishes), PopupPage(createPopup(*this)) {}
};

std::shared_ptr<AbstractPopup> createStorePopup(Customer& customer) { return customer.factory.getStorePopup(); }

std::shared_ptr<AbstractPopup> createInsufficientCurrencyPopup(Customer& customer) {
    return customer.factory.getInsufficientCurrencyPopup(150, {});
}

std::shared_ptr<AbstractPopup> createBuyCurrencyPopup(Customer& customer) {
    ApplicationModel& model = customer.model;
    return create<BuyCurrencyPopup>(model.store, model.currency, customer.factory, model.levels);
}

std::shared_ptr<AbstractPopup> createBuyItemsPopup(Customer& customer) {
    return customer.factory.getBuyInventoryItemPopup(
        customer.model.inventory.getInventoryItem(InventoryItemType::AUTO_SOLVE_BOOSTER), {});
}

std::shared_ptr<AbstractPopup> createBuyItemPopup(Customer& customer) {
    const auto item = customer.model.inventory.getInventoryItem(InventoryItemType::AUTO_SOLVE_BOOSTER);
    // Leaves only the second offer, to show the popup with a single choice; at() throws if there
    // are fewer than two. The item comes from this customer's own model, so other pages keep all
    // their offers.
    item->setPurchaseOffers({item->purchaseOffers().at(1)});
    return customer.factory.getBuyInventoryItemPopup(item, {});
}

std::shared_ptr<AbstractPopup> createRefillEnergyPopup(Customer& customer) {
    return customer.factory.getRefillEnergyPopup();
}

// Copies the wishes into the function, as the reference may be to a temporary that ends with this
// call.
std::function<std::shared_ptr<Page>()> page(CreateStorePopup createPopup, const Wishes& wishes = {}) {
    return [=] { return create<StorePage>(createPopup, wishes); };
}

} // namespace

std::vector<PageEntry> listStorePages() {
    const std::string longPrice = "1299.99 TRY";
    return {
        {"store-deals", page(createStorePopup)},
        {"store-deals-long", page(createStorePopup, {.price = longPrice})},
        {"store-deals-payer", page(createStorePopup, {.deals = Wishes::PAYERS_DEALS})},
        {"store-coins", page(createStorePopup, {.deals = Wishes::NO_DEALS})},
        {"store-coins-long", page(createStorePopup, {.deals = Wishes::NO_DEALS, .price = longPrice})},
        {"store-late", page(createStorePopup, {.pricesAreLate = true})},
        {"too-few-coins", page(createInsufficientCurrencyPopup)},
        {"too-few-coins-long", page(createInsufficientCurrencyPopup, {.price = longPrice})},
        {"buy-coins", page(createBuyCurrencyPopup)},
        {"buy-items", page(createBuyItemsPopup)},
        {"buy-item", page(createBuyItemPopup)},
        {"refill-lives", page(createRefillEnergyPopup)},
    };
}
