/*
 * Lets a process play and buy until it is killed, 25 times over one storage folder, and then
 * compares what the customer owns with what the shop's file says he paid for. The lives share
 * nothing but the files in that folder, so what a killed life left half done has to be finished by
 * a later one. The last start meets no trouble: it turns until the shop's file shows no open
 * purchase, and only then are readLedger() and the customer's belongings put side by side.
 */
#include "core/Customer.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/MemoryFolder.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "support/playAndKill.h"

#include <gtest/gtest.h>

namespace {

template <class T>
T anyOf(const std::vector<T>& list) {
    // The list must not be empty, as it has no valid index then; playAndBuy() looks at
    // offers.empty() before it comes here.
    return list[single<IRandom>().index(list.size())];
}

// Buys whatever there is, and restarts the game now and then, while much goes wrong.
[[noreturn]] void playAndBuy(int pipe) {
    Log::loggers().clear();
    ManualLoop loop;
    OuterWorld& world = Customer::enterWorld();
    auto& random = single<IRandom>();
    std::optional<FullDisk> fullDisk; // from some moment on, and then no restart succeeds
    while (true) {
        Customer customer;
        std::shared_ptr<PurchaseCurrencyAction> purchase;
        // Once the disk is full this customer stays until the kill, and the count wraps round
        // below zero, which an unsigned number may do.
        for (std::size_t turns = random.index(3000); turns > 0 || fullDisk; --turns) {
            if (customer.store.ready() && (!purchase || purchase->complete())) {
                [[maybe_unused]] const auto written = write(pipe, "buys", 4);
                if (!fullDisk && random.index(20) == 0) {
                    fullDisk.emplace();
                }
                using enum Shop::DialogEnd;
                world.shop.dialogEnd = anyOf(std::vector{BUY, BUY, BUY, BUY, CANCEL, PAY_LATER, CRASH});
                world.shop.consumes = random.index(4) > 0;
                world.servers.setTrouble(
                    anyOf(std::vector{Trouble::WRONG, Trouble::SILENT}), random.index(4) == 0 ? 1 : 0);
                const auto& offers = random.index(2) == 0 ? customer.store.offers() : customer.store.dealOffers();
                purchase = customer.store.purchase(offers.empty() ? *customer.store.stockDealOffer() : anyOf(offers));
            }
            loop.turn();
        }
    }
}

struct Sum {
    std::uint32_t coins = 100; // everybody begins with them
    std::uint32_t boosters = 0;
};

// Of all that was ever paid.
Sum readLedger() {
    const std::map<std::string, Sum> goods = {{"small", {200, 0}}, {"popular", {1150, 0}}, {"large", {7000, 0}},
        {"three", {220, 3}}, {"half more", {600, 0}}, {"item alone", {0, 1}}, {"ten", {700, 10}}};
    KeptFile file("shop");
    Sum sum;
    for (const auto& [id, purchase] : JsonView(file.content()).members()) {
        EXPECT_TRUE(purchase["consumed"].isTrue()) << "the shop still holds " << purchase["productId"].text();
        // A product missing from the table above throws here instead of counting as nothing. One
        // "three" and one "small" make 100 + 220 + 200 = 520 coins and 3 boosters.
        const Sum& bought = goods.at(purchase["productId"].text());
        sum.coins += bought.coins;
        sum.boosters += bought.boosters;
    }
    return sum;
}

class KilledCustomer : public testing::TestWithParam<int> {};

TEST_P(KilledCustomer, GetsEverythingThatHeHasPaidForExactlyOnce) {
    constexpr int LIVES = 25;
    const MemoryFolder folder;
    SystemRandom random;
    for (int life = 0; life < LIVES; ++life) {
        const auto play = [&](int pipe) {
            single<Files>().setStorageFolder(folder.path);
            playAndBuy(pipe);
        };
        playAndKill(play, std::chrono::microseconds(random.index(20'000)), life % 4 == 0 ? "" : "buys");
    }

    single<Files>().setStorageFolder(folder.path);
    const RecordedLog log;
    Customer::enterWorld();
    {
        Customer customer;
        // Holds also for a file without purchases, as all_of() is true for an empty list.
        const auto nothingIsHeld = [] {
            KeptFile file("shop");
            return std::ranges::all_of(JsonView(file.content()).members(),
                [](const auto& purchase) { return purchase.second["consumed"].present(); });
        };
        EXPECT_TRUE(runUntil([&] { return customer.store.ready() && nothingIsHeld(); })) << log.text();
        const Sum paid = readLedger();
        EXPECT_EQ(customer.owned(), std::to_string(paid.coins) + " " + std::to_string(paid.boosters)) << log.text();
    }
}

// The number isn't read by the test; it only repeats the 25 lives three times.
INSTANTIATE_TEST_SUITE_P(Lives, KilledCustomer, testing::Range(0, 3));

} // namespace
