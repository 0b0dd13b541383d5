/*
 * Plays a billing service whose purchases live in a kept file, each under a fresh id. purchase()
 * leads through a dialog, or through the end that tests have set, to endPurchase(), which saves
 * the record before it answers. The id is also the purchase token: loadPurchases() hands it out,
 * checkPurchase() tells the game's server by it whether the purchase is paid, and consume() marks
 * its record. The game's callbacks run later from a timer, through answerSoon().
 */
#include "outside/Shop.h"

#include "assets/Assets.h"
#include "display/SystemDialogs.h"
#include "model/inventory/itemTexts.h"
#include "model/store/StoreProducts.h"
#include "outside/OuterWorld.h"
#include "outside/testDialog.h"
#include "runtime/EventLoop.h"
#include "util/JSONFileHelper.h"
#include "util/Uuid.h"
#include "util/sprintf.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <nlohmann/json.hpp>

namespace {

std::vector<StoreProduct> readPrices() {
    const JsonTree file = JSONFileHelper::parseFile("assets/outside/shop.json");
    const std::string currency = JsonView(file)["currency"].text();
    std::vector<StoreProduct> products;
    for (const auto& [id, price] : JsonView(file)["prices"].members()) {
        // Rounds, because 0.29 * 100 is 28.999999999999996 and would be cut to 28. A price of 4.99
        // gives 499 cents, the text "4.99" with the currency, and 4,990,000 millionths.
        const std::int64_t cents = std::llround(price.real() * 100);
        products.push_back(
            {id, util::sprintf("%d.%02d %s", cents / 100, cents % 100, currency), cents * 10'000, currency});
    }
    return products;
}

// "1000 coins + 3 x Reshuffle"
std::string goodsOf(const std::string& productId) {
    const auto& files = Assets::mobileCommon().files;
    const StoreProducts products = readStoreProducts(files.googlePlayProducts.get(), files.googlePlayDeals.get());
    const CurrencyOfferModel* offer = products.find(productId);
    if (!offer) {
        return productId;
    }
    std::string goods = Assets::strings().common.getCoins(offer->amount);
    for (const auto& [type, amount] : offer->items) {
        goods += util::sprintf(" + %d x %s", amount, typeName(type));
    }
    return goods;
}

} // namespace

Shop::Shop(Servers& servers) : products(readPrices()), _servers(servers) {
    for (Json& purchase : _file.content()) {
        // This is how a purchase to be paid later becomes paid. It happens in memory, and the next
        // save takes it to disk.
        purchase["paid"] = true;
    }
    servers.answer(std::string(Servers::GAME_SERVER) + "androidPayment.json",
        Callback<const FormFields&, Json&>::to<&Shop::checkPurchase>(this));
}

template <class Function>
void Shop::answerSoon(Function function) {
    // Read when the call is made: without answers the function is dropped, and the caller hears
    // nothing. tellsPrices and consumes are read later, when the timer fires.
    if (answers) {
        single<EventLoop>().timers().once(_servers.answerTime, lifetime(), std::move(function));
    }
}

void Shop::start(const std::string&, Callback<const StoreResult&> answer) {
    answerSoon([this, answer] {
        _running = true;
        answer({});
    });
}

void Shop::loadProducts(
    const std::vector<std::string>& ids, Callback<const StoreResult&, const std::vector<StoreProduct>&> answer) {
    // The ids are copied, as the caller's list may be gone when the timer fires. Ids that the shop
    // does not have are left out without an error.
    answerSoon([this, ids, answer] {
        if (!tellsPrices) {
            answer({.error = "The shop knows no prices"}, {});
            return;
        }
        std::vector<StoreProduct> found = products;
        std::erase_if(found, [&ids](const StoreProduct& product) { return !std::ranges::count(ids, product.id); });
        answer({}, found);
    });
}

void Shop::loadPurchases(Callback<const StoreResult&, const std::vector<StorePurchase>&> answer) {
    answerSoon([this, answer] { answer({}, heldPurchases()); });
}

void Shop::purchase(const std::string& productId, PurchaseAnswer answer) {
    // A product can be bought again only after consume(), so this is checked before a dialog
    // appears.
    if (std::ranges::count(heldPurchases(), productId, &StorePurchase::productId) > 0) {
        answerSoon([answer] { answer({.error = "The player still holds it"}, {}); });
    } else if (dialogEnd) {
        endPurchase(*dialogEnd, productId, answer);
    } else {
        showDialog(productId, answer);
    }
}

void Shop::consume(const std::string& purchaseId, Callback<const StoreResult&> answer) {
    answerSoon([this, purchaseId, answer] {
        if (!consumes) {
            answer({.error = "The shop keeps it"});
            return;
        }
        // The record stays, so checkPurchase() still finds a consumed purchase, while
        // heldPurchases() passes over it.
        _file.content()[purchaseId]["consumed"] = true;
        _file.save();
        answer({});
    });
}

std::vector<StorePurchase> Shop::heldPurchases() {
    std::vector<StorePurchase> purchases;
    for (const auto& [id, purchase] : JsonView(_file.content()).members()) {
        if (!purchase["consumed"].present()) {
            // This text is what checkPurchase() expects in the field androidResponse.
            purchases.push_back({id, purchase["productId"].text(), writeJson({{"purchaseToken", id}})});
        }
    }
    return purchases;
}

void Shop::showDialog(const std::string& productId, const PurchaseAnswer& answer) {
    const CommonStrings& texts = Assets::strings().common;
    const auto product = std::ranges::find(products, productId, &StoreProduct::id);
    const SystemDialog dialog{
        .title = texts.testWorld.purchaseTitle,
        .text = texts.testWorld.purchaseText,
        .buttons = {texts.buttons.cancelLabel, texts.buttons.buyLabel},
    };
    TestDialogDetails details{
        .goods = goodsOf(productId),
        .price = product == products.end() ? "" : product->price,
    };
    if (single<OuterWorld>().dialogsOfferBadEnds()) {
        details.badEnds = {"Decline", "Pay later", "Crash"};
    }
    // The choice comes back as the button's text, so the label is copied into the callback, which
    // may outlive the local dialog. Any text not listed here, such as the cancel label, counts as
    // CANCEL.
    single<SystemDialogs>().show(testDialog(dialog, details),
        {lifetime(), [this, productId, answer, buy = dialog.buttons.back()](const SystemDialogAnswer& left) {
             const std::string& button = left.button;
             endPurchase(button == buy           ? BUY
                         : button == "Decline"   ? DECLINE
                         : button == "Pay later" ? PAY_LATER
                         : button == "Crash"     ? CRASH
                                                 : CANCEL,
                 productId, answer);
         }});
}

void Shop::endPurchase(DialogEnd end, const std::string& productId, const PurchaseAnswer& answer) {
    if (end == CANCEL || end == DECLINE) {
        const StoreResult result{.error = end == CANCEL ? "Cancelled" : "Declined", .cancelledByUser = end == CANCEL};
        answerSoon([answer, result] { answer(result, {}); });
        return;
    }
    const std::string id = Uuid().toString();
    _file.content()[id] = {{"productId", productId}, {"paid", end != PAY_LATER}};
    if (!_file.save()) { // nothing is paid then
        // Else heldPurchases() would show a purchase that is not on disk.
        _file.content().erase(id);
        answerSoon([answer] { answer({.error = "The disk is full"}, {}); });
        return;
    }
    if (end == CRASH) {
        // Ends the process without destructors and without an answer, so the game has to find the
        // purchase through loadPurchases() after the next start.
        std::_Exit(EXIT_FAILURE);
    }
    // Looks the purchase up anew: if it was consumed while the timer ran, no answer comes. One
    // that is paid later is answered as a success too; checkPurchase() tells the difference.
    answerSoon([this, answer, id] {
        const auto purchases = heldPurchases();
        const auto purchase = std::ranges::find(purchases, id, &StorePurchase::id);
        if (purchase != purchases.end()) {
            answer({}, *purchase);
        }
    });
}

// Asked by the game's server.
void Shop::checkPurchase(const FormFields& fields, Json& reply) {
    const auto data = fields.find("androidResponse");
    const JsonTree record = data == fields.end() ? nullptr : parseJson(data->second);
    const JsonView purchase = JsonView(_file.content())[JsonView(record)["purchaseToken"].text()];
    if (purchase.present()) {
        reply["androidServerResponse"]["purchaseState"] = purchase["paid"].isTrue() ? 0 : 2;
    } else {
        // Replaces the whole reply, also the status true that Servers has put in before.
        reply = {{"status", false}, {"error", "Nobody has bought this"}};
    }
}
