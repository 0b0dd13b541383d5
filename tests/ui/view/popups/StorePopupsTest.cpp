/*
 * Plays through purchases as a player would: a popup is put on the layer, buttons and offers found
 * on the stage are tapped, time passes, and then the open popups and the model's coins, lives and
 * items are compared. How the shop's dialog ends is set before an offer is tapped, or answered by
 * button in the test that makes the shop use system dialogs. The model is ready before a test
 * begins, and the popups are taken down before the model goes.
 */
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "display/SystemDialogs.h"
#include "display/TextField.h"
#include "model/ApplicationModel.h"
#include "outside/OuterWorld.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/ComponentsFactory.h"
#include "view/components/EffectsLayer.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/buttons/TabButton.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/friends/InviteFriendsRewardCollectPopup.h"
#include "view/popups/store/BuyInventoryItemsPopup.h"
#include "view/popups/store/InsufficientCurrencyPopup.h"
#include "view/popups/store/PopupOfferRow.h"
#include "view/popups/store/RefillEnergyPopup.h"
#include "view/popups/store/StorePopup.h"

#include <gtest/gtest.h>

namespace {

// Somebody with 30 coins, who buys by tapping.
class StorePopupsTest : public testing::Test {
protected:
    StorePopupsTest() {
        loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon()});
        _model.readPackagedData();
        // The packaged data and the store get ready over time; without the wait there might be no
        // offers to tap.
        EXPECT_TRUE(_player.waitUntil([this] { return _model.ready() && _model.store.ready(); })) << _log.text();
        // With one argument the amount is spent, which leaves 30 coins. With false as the second
        // it is added: 30 and 60 make 90 in a test below.
        _model.currency.update(70);
        const Stage& stage = single<Screen>().stage();
        for (const std::shared_ptr<UIElement>& layer :
            {std::shared_ptr<UIElement>(_layer), std::shared_ptr<UIElement>(EffectsLayer::getInstance())}) {
            single<Screen>().stage().addChild(layer);
            layer->setSize(stage.width(), stage.height());
        }
    }
    // This body runs before the members are destroyed, so popups and running tasks are dropped
    // while the model and the services they may use still exist.
    ~StorePopupsTest() override {
        _layer->reset();
        single<EventLoop>().disposeRunning();
    }

    template <class Popup>
    static bool isOpen() {
        return !findOnStage<Popup>().empty();
    }
    // The index counts the objects of this type in the order they are found on the stage. A failed
    // assertion leaves only this function, not the test that called it.
    template <class T>
    void tap(std::size_t index = 0) {
        const auto found = findOnStage<T>();
        ASSERT_LT(index, found.size());
        _player.tap(*found[index]);
        _player.wait(3s);
    }
    void tapOffer(std::size_t index, Shop::DialogEnd end = Shop::BUY) {
        // Set before the tap, as the dialog may end while tap still waits.
        _world.shop.dialogEnd = end;
        tap<PopupOfferRow>(index);
        _player.wait(3s); // coins fly
    }

    std::uint32_t smallestPack() const { return _model.store.offers().front().amount; }

    RecordedLog _log;
    Player _player;
    OuterWorld& _world = single<OuterWorld>();
    // The order of these members matters: the model is built from the services and the factory
    // from the model, and they are destroyed the other way round.
    ApplicationService _services{
        {.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch{.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
    std::shared_ptr<PopupsLayer> _layer = PopupsLayer::getInstance();
};

// One tap on refill is enough: after the smallest pack is bought, the refill is paid without
// another tap and both popups close. What is left is the 30 coins and the pack, less the price of
// the refill.
TEST_F(StorePopupsTest, RefillsLivesOnceTheMissingCoinsAreBought) {
    _model.inventory.energy().consume();
    _layer->add(_factory.getRefillEnergyPopup());
    _player.wait(2s);
    tap<StyleButton>(1);
    ASSERT_TRUE(isOpen<InsufficientCurrencyPopup>());
    EXPECT_EQ(findOnStage<PopupOfferRow>().size(), 3u);
    tapOffer(0);
    EXPECT_FALSE(isOpen<InsufficientCurrencyPopup>());
    EXPECT_FALSE(isOpen<RefillEnergyPopup>());
    EXPECT_TRUE(_model.inventory.energy().isFull());
    EXPECT_EQ(_model.currency.amount(), 30 + smallestPack() - _model.inventory.energy().fullRefillPrice());
}

TEST_F(StorePopupsTest, AsksForMoneyOnlyWhileCoinsAreMissing) {
    _model.inventory.energy().consume();
    _layer->add(_factory.getRefillEnergyPopup());
    _player.wait(2s);
    tap<StyleButton>(1);
    ASSERT_TRUE(isOpen<InsufficientCurrencyPopup>());
    // The coins come from elsewhere while the popup is open. With 230 coins nothing is missing any
    // more, so it closes and the refill goes through without a tap on an offer.
    _model.currency.update(200, false); // those of a purchase that had been cut off
    _player.wait(3s);
    EXPECT_FALSE(isOpen<InsufficientCurrencyPopup>());
    EXPECT_TRUE(_model.inventory.energy().isFull());
}

TEST_F(StorePopupsTest, OffersLivesUntilNoneIsMissing) {
    _model.currency.update(60, false);
    _model.inventory.energy().consume();
    _layer->add(_factory.getRefillEnergyPopup());
    _player.wait(2s);
    // Makes the database refuse to record a payment. The refill then has to leave the popup open
    // and touchable and the 90 coins untouched.
    _services.db.perform({{"CREATE TEMP TRIGGER fullDisk BEFORE INSERT ON currencyTransactions "
                           "BEGIN SELECT RAISE(FAIL, 'full'); END"}});
    tap<StyleButton>(1);
    ASSERT_TRUE(isOpen<RefillEnergyPopup>());
    EXPECT_TRUE(findOnStage<RefillEnergyPopup>().front()->touchable());
    EXPECT_EQ(_model.currency.amount(), 90u);

    // After a day no life is missing, so the popup has nothing left to offer and closes by itself.
    _player.skip(24h); // the life comes back by itself
    _player.wait(2s);
    EXPECT_TRUE(_layer->isEmpty());
}

TEST_F(StorePopupsTest, SellsAnItemOnlyWhenTheBoughtCoinsAreEnough) {
    const auto item = _model.inventory.getInventoryItem(InventoryItemType::AUTO_SOLVE_BOOSTER);
    Disposable listener;
    int purchases = 0;
    _layer->add(_factory.getBuyInventoryItemPopup(item, {listener.lifetime(), [&] { ++purchases; }}));
    _player.wait(2s);
    // The third and largest offer costs more than 30 coins, so the popup for missing coins comes
    // instead of the item.
    tap<PopupOfferRow>(2);
    ASSERT_TRUE(isOpen<InsufficientCurrencyPopup>());
    tap<StyleButton>(0); // "All offers"
    ASSERT_TRUE(isOpen<StorePopup>());
    tap<TabButton>(0);
    // Closes the store with a purchase of coins, after which the item's popup is back and nothing
    // has been bought from it yet.
    tapOffer(0);
    ASSERT_TRUE(isOpen<BuyInventoryItemsPopup>()) << "the smallest pack doesn't pay for the largest offer";
    EXPECT_EQ(purchases, 0);
    // The smallest offer can be paid now: the callback comes once, the item is there once, and its
    // popup closes.
    tap<PopupOfferRow>(0);
    EXPECT_EQ(purchases, 1);
    EXPECT_EQ(item->amount(), 1u);
    EXPECT_EQ(_model.currency.amount(), 30 + smallestPack() - item->purchaseOffers().front().price);
    EXPECT_FALSE(isOpen<BuyInventoryItemsPopup>());
}

TEST_F(StorePopupsTest, PaysOnceForInvitedFriendsWhicheverButtonIsTapped) {
    FriendsRewardModel rewards{.rewardItem = {{}, 50}, .collectableRewardsCount = 2};
    for (const std::size_t button : {0, 1}) { // the cross, "Collect"
        _layer->add(create<InviteFriendsRewardCollectPopup>(rewards, _model.inventory));
        _player.wait(2s);
        // Both buttons are looked up before the first tap, so that the second tap can follow
        // without any time between them.
        const auto buttons = findOnStage<Button>();
        _player.tap(*buttons.at(button));
        _player.tap(*buttons.at(1 - button)); // too late
        EXPECT_TRUE(_player.waitUntil([] { return !isOpen<InviteFriendsRewardCollectPopup>(); }));
        // Each round pays 50 and uses up one reward: 30 + 50 = 80 coins with one reward left after
        // the cross, then 130 with none after "Collect".
        EXPECT_EQ(_model.currency.amount(), 80u + 50 * button);
        EXPECT_EQ(rewards.collectableRewardsCount, 1 - button);
    }
}

TEST_F(StorePopupsTest, LetsThePlayerTryAgainAfterAPurchaseThatFailed) {
    // From here on a tap on an offer brings up a system dialog, which waits for the answer given
    // below.
    _world.setTrouble("dialogs");
    _layer->add(_factory.getStorePopup());
    _player.wait(2s);
    // The rounds follow one another in the same store popup, so the three that buy nothing must
    // leave it usable. Only the last one pays: 30 + 200 = 230 coins.
    const struct {
        std::string button; // of the shop's dialog
        bool alert;
        bool storeStays;
        std::uint32_t coins;
    } ends[] = {
        {"Cancel", false, true, 30},
        {"", false, true, 30}, // a restart closes the dialog
        {"Decline", true, true, 30},
        {"Buy", false, false, 230},
    };
    for (const auto& [button, alert, storeStays, coins] : ends) {
        tap<PopupOfferRow>();
        const SystemDialog* dialog = single<SystemDialogs>().current();
        ASSERT_TRUE(dialog) << button;
        std::vector<TextField*> details;
        // The price comes first among the dialog's texts and the amount second, hence the turned
        // order in the comparison.
        findIn(dynamic_cast<Container&>(*dialog->details.content), details);
        ASSERT_EQ(details.size(), 2u);
        EXPECT_EQ(details[1]->text() + " for " + details[0]->text(), "200 coins for 1.29 USD");
        single<SystemDialogs>().answer({.button = button});
        _player.wait(6s);
        EXPECT_EQ(isOpen<AlertPopup>(), alert) << button;
        if (alert) {
            // The alert has to be tapped away before the store is looked for and the next round
            // taps an offer.
            tap<StyleButton>();
        }
        EXPECT_EQ(isOpen<StorePopup>(), storeStays) << button;
        EXPECT_EQ(_model.currency.amount(), coins) << button;
    }
}

// Who doesn't want to buy is let go, unless he thinks better of it.
TEST_F(StorePopupsTest, SaysGoodbyeOnlyToWhoGoes) {
    // Cancels a purchase and returns 1.5 s after the tap, while the popup is still there. It taps
    // through the player because tap<> would wait 3 s longer.
    const auto cancelled = [this] {
        _layer->add(_factory.getInsufficientCurrencyPopup(100, {}));
        _player.wait(2s);
        _world.shop.dialogEnd = Shop::CANCEL;
        _player.tap(*findOnStage<PopupOfferRow>()[0]);
        _player.wait(1500ms);
    };
    cancelled();
    // Left alone, the popup goes by itself.
    _player.wait(5s);
    EXPECT_FALSE(isOpen<InsufficientCurrencyPopup>());
    cancelled();
    // This time another offer is tapped before the popup has gone. Although that purchase is
    // declined, the popup must stay, even 5 s later.
    _world.shop.dialogEnd = Shop::DECLINE;
    _player.tap(*findOnStage<PopupOfferRow>()[0]);
    _player.wait(5s);
    // Answers the alert that follows a declined purchase.
    tap<StyleButton>();
    EXPECT_TRUE(isOpen<InsufficientCurrencyPopup>());
}

} // namespace
