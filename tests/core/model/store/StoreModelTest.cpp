/*
 * Buys in a pretend shop with a whole customer and checks his coins and boosters after each step.
 * The outer world stays for the length of a test while start() replaces the customer, so whatever
 * he has after a restart was stored or is still held by the shop. The tests turn the event loop by
 * hand and make the shop, the servers, the network or the disk fail at chosen points. The sums run
 * on from one purchase to the next, so a purchase put in between changes all that follow.
 */
#include "model/store/StoreModel.h"

#include "core/Customer.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>

namespace {

class StoreModelTest : public testing::Test {
protected:
    ~StoreModelTest() override { _customer.reset(); }

    // Time stands still.
    template <class Condition>
    bool turnUntil(const Condition& condition) {
        // The condition is asked before each turn and once more at the end, so one with side
        // effects is called more often than the loop turns. After 200 turns the answer is simply
        // false.
        for (int turn = 0; turn < 200 && !condition(); ++turn) {
            _loop.advance(0ms);
        }
        return condition();
    }

    void start() {
        // The old customer must be gone before the new one reads what he has stored.
        _customer.reset();
        _customer = std::make_unique<Customer>();
        ASSERT_TRUE(turnUntil([&] { return _customer->store.ready() && heldPurchases() == 0; })) << _log.text();
    }
    StoreModel& store() { return _customer->store; }

    // What the player has then, and how it went.
    std::string buy(const std::string& productId, Shop::DialogEnd end = Shop::BUY) {
        _world.shop.dialogEnd = end;
        const auto& offers = store().offers();
        // An id that isn't among the offers, such as "three", stands for the stock deal. A
        // misspelt id would buy that one too.
        const auto offer = std::ranges::find(offers, productId, &CurrencyOfferModel::productId);
        const auto action = store().purchase(offer == offers.end() ? *store().stockDealOffer() : *offer);
        EXPECT_TRUE(turnUntil([&] { return action->complete(); })) << _log.text();
        // The action may be complete before the shop has let go of the purchase, and the next one
        // would find it still held. Where the shop doesn't consume, or nothing was bought, there
        // is nothing to wait for.
        turnUntil([&] { return !_world.shop.consumes || !action->success() || heldPurchases() == 0; });
        return _customer->owned() + (action->success()              ? " bought"
                                        : action->cancelledByUser() ? " cancelled"
                                                                    : " failed");
    }

    std::size_t heldPurchases() {
        std::optional<std::size_t> count;
        // The callback writes to a local variable, which is why this method doesn't return before
        // the answer has come. It has no limit of turns, so the shop must be answering when it is
        // called.
        _world.shop.loadPurchases({_listener.lifetime(),
            [&](const StoreResult&, const std::vector<StorePurchase>& purchases) { count = purchases.size(); }});
        while (!count) {
            _loop.turn();
        }
        return *count;
    }

    RecordedLog _log;
    ManualLoop _loop;
    OuterWorld& _world = Customer::enterWorld();
    Disposable _listener;
    // Declared last and thus destroyed before the loop and the log.
    std::unique_ptr<Customer> _customer;
};

std::string idsOf(const std::vector<CurrencyOfferModel>& offers) {
    std::string ids;
    for (const CurrencyOfferModel& offer : offers) {
        ids += offer.productId + ", ";
    }
    return ids;
}

TEST_F(StoreModelTest, OffersWhatBothFileAndShopKnow) {
    start();
    EXPECT_EQ(idsOf(store().offers()), "small, popular, large, ");
    // These are pointers into the list of offers itself, so the addresses are compared.
    EXPECT_EQ(store().mostPopular(), &store().offers()[1]);
    EXPECT_EQ(store().bestValue(), &store().offers()[2]);
    EXPECT_EQ(store().stockDealOffer()->productId, "three");
    EXPECT_EQ(idsOf(store().dealOffers()), "half more, item alone, ");
    EXPECT_TRUE(store().dealsAvailable());

    EXPECT_EQ(buy("small"), "300 0 bought");
    EXPECT_EQ(idsOf(store().dealOffers()), "half more, item alone, ") << "until the next start";
    // Without this product in the shop its offer disappears, and with it the one that
    // mostPopular() would point to. The change shows only after the next start.
    std::erase_if(_world.shop.products, [](const StoreProduct& product) { return product.id == "popular"; });
    start();
    EXPECT_EQ(store().stockDealOffer()->productId, "ten");
    EXPECT_FALSE(store().dealsAvailable());
    EXPECT_EQ(store().mostPopular(), nullptr);
}

TEST_F(StoreModelTest, CrossesOutThePriceBeforeTheDiscount) {
    // The crossed out price comes from the micros: 4.99 with 25 percent on top is 6.2375 and
    // becomes 6.24, and 1299 with 35 percent is 1753.65. Zeros at its end are dropped, so 2.48
    // gives 3.1. In the shown price a comma becomes a point and a no-break space goes, while a
    // plain space stays. Without a discount nothing is crossed out.
    const struct {
        std::string price;
        std::int64_t micros;
        std::uint32_t discount;
        std::string shown;
        std::string crossedOut;
    } prices[] = {
        {"4,99\u00A0€", 4'990'000, 25, "4.99€", "6.24€"},
        {"$2.48", 2'480'000, 25, "$2.48", "$3.1"},
        {"2,00 €", 2'000'000, 25, "2.00 €", "2.5 €"},
        {"1,299.00 TRY", 1'299'000'000, 35, "1.299.00 TRY", "1753.65 TRY"},
        {"1\u00A0299,00\u00A0kr", 1'299'000'000, 35, "1299.00kr", "1753.65kr"},
        {"6.99 USD", 6'990'000, 0, "6.99 USD", ""},
    };
    for (const auto& [price, micros, discount, shown, crossedOut] : prices) {
        CurrencyOfferModel offer{.productId = "deal", .discountPercentage = discount};
        offer.setPrice({"deal", price, micros, "EUR"});
        EXPECT_EQ(offer.localizedPrice, shown);
        EXPECT_EQ(offer.originalPrice, crossedOut);
    }
}

TEST_F(StoreModelTest, AsksForPricesUntilTheyCome) {
    _world.network.change(false);
    _customer = std::make_unique<Customer>();
    EXPECT_FALSE(turnUntil([&] { return store().ready(); }));
    _world.shop.tellsPrices = false;
    _world.network.change(true);
    ASSERT_TRUE(turnUntil([&] { return _log.count("Can't load products details!") == 1; }));
    _world.shop.tellsPrices = true;
    // The next attempt comes 10 seconds after the failed one: not yet after 9, but with one more.
    _loop.advance(9s);
    _loop.turn();
    EXPECT_FALSE(store().ready());
    _loop.advance(1s);
    EXPECT_TRUE(turnUntil([&] { return store().ready(); }));
}

TEST_F(StoreModelTest, BringsWhatIsBoughtOnce) {
    start();
    EXPECT_EQ(buy("popular", Shop::CANCEL), "100 0 cancelled");
    EXPECT_EQ(buy("popular", Shop::DECLINE), "100 0 failed");
    EXPECT_EQ(buy("popular"), "1250 0 bought");
    EXPECT_EQ(buy("three"), "1470 3 bought");
    EXPECT_TRUE(_customer->currency.isPayer());

    // A payment put off leaves a purchase in the shop, which bars the same product until it is
    // settled.
    EXPECT_EQ(buy("small", Shop::PAY_LATER), "1470 3 failed");
    EXPECT_EQ(buy("small"), "1470 3 failed") << "not sold again while the shop holds it";
    EXPECT_EQ(heldPurchases(), 1u);
}

TEST_F(StoreModelTest, BringsLaterWhatGotStuck) {
    start();
    // One wrong answer of the game server comes after the shop has sold, so the purchase is held
    // but its goods are missing. The next attempt to buy takes up the held one, and even a shop
    // that would decline gives 100 + 220 = 320 coins.
    _world.servers.setTrouble(Trouble::WRONG, 1, std::string(Servers::GAME_SERVER));
    EXPECT_EQ(buy("three"), "100 0 failed");
    EXPECT_EQ(buy("three", Shop::DECLINE), "320 3 bought") << "without another dialog";

    _world.servers.setTrouble(Trouble::WRONG, 1, std::string(Servers::GAME_SERVER));
    EXPECT_EQ(buy("three"), "320 3 failed");
    start();
    EXPECT_EQ(_customer->owned(), "540 6");

    _world.servers.setTrouble(Trouble::WRONG, 1, std::string(Servers::GAME_SERVER));
    EXPECT_EQ(buy("small"), "540 6 failed");
    // Held purchases are tried again in three ways: at a start, after some seconds, and below as
    // soon as the network returns, without any time passing.
    _loop.advance(5s);
    EXPECT_TRUE(turnUntil([&] { return _customer->owned() == "740 6" && heldPurchases() == 0; })) << "by itself";
    _world.servers.setTrouble(Trouble::WRONG, 1, std::string(Servers::GAME_SERVER));
    EXPECT_EQ(buy("small"), "740 6 failed");
    _world.network.change(false);
    _world.network.change(true);
    EXPECT_TRUE(turnUntil([&] { return _customer->owned() == "940 6" && heldPurchases() == 0; }));

    // The goods arrive although the shop keeps the purchase. Buying again then must neither pay
    // them a second time nor sell another one, so the sum stays at 1140 until the shop consumes.
    _world.shop.consumes = false;
    EXPECT_EQ(buy("small"), "1140 6 bought");
    EXPECT_EQ(buy("small"), "1140 6 failed");
    _world.shop.consumes = true;
    EXPECT_EQ(buy("small"), "1340 6 bought") << "the first one is forgotten, and another one sold";
    start();
    EXPECT_EQ(_customer->owned(), "1340 6");
}

TEST_F(StoreModelTest, SellsNothingWhileTheDiskIsFull) {
    start();
    {
        const FullDisk disk(500); // the shop's own file is smaller
        EXPECT_EQ(buy("small"), "100 0 failed");
        // The failure comes before the shop has sold anything, so no money is taken for goods that
        // can't be stored.
        EXPECT_EQ(heldPurchases(), 0u);
    }
    EXPECT_EQ(buy("small"), "300 0 bought");
}

TEST_F(StoreModelTest, LetsNobodyWaitForSilentServers) {
    start();
    _world.servers.setTrouble(Trouble::WRONG, 1, std::string(Servers::GAME_SERVER));
    EXPECT_EQ(buy("three"), "100 0 failed");
    const auto turnSomeTimes = [this] {
        int turns = 0;
        // The condition counts its own calls and holds at the fifth, which makes four turns.
        turnUntil([&] { return ++turns == 5; });
    };
    _world.servers.setTrouble(Trouble::SILENT, 1000, std::string(Servers::GAME_SERVER));
    // Each return of the network may look for the stuck purchase once more. These looks must not
    // queue up in front of the player's next purchase.
    for (int i = 0; i < 10; ++i) {
        _world.network.change(false);
        _world.network.change(true);
        turnSomeTimes();
    }
    _world.shop.dialogEnd = Shop::CANCEL;
    const auto secondsToBuy = [&] {
        const auto purchase = store().purchase(store().offers().front());
        int seconds = 0;
        for (; !purchase->complete() && seconds < 400; ++seconds) {
            _loop.advance(1s);
            turnSomeTimes();
        }
        return seconds;
    };
    EXPECT_LE(secondsToBuy(), 16);

    _world.shop.answers = false;
    EXPECT_LE(secondsToBuy(), 26) << "behind one look";
    _world.shop.answers = true;
    _world.servers.setTrouble(Trouble::SILENT, 0, std::string(Servers::GAME_SERVER));
    // Both purchases above were cancelled or failed, so only the stuck "three" adds to the first
    // 100 coins.
    for (int i = 0; i < 400 && heldPurchases() > 0; ++i) {
        _loop.advance(1s);
        turnSomeTimes();
    }
    EXPECT_EQ(_customer->owned(), "320 3") << "by itself";
}

} // namespace
