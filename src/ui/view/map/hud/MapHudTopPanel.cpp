/*
 * Shows coins, lives and messages in a row and opens the popups behind their buttons. The model's
 * delegates call handlers that read the current amounts afresh, so the constructor, setFrozen()
 * and hideCoins() can call the same handlers themselves. _isFrozen keeps coins and lives from
 * being redrawn, and _hiddenCoins is taken off the coins shown. While lives are missing, the
 * energy timer renews the countdown.
 */
#include "view/map/hud/MapHudTopPanel.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/friends/FriendsModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Numbers.h"
#include "service/network/NetworkState.h"
#include "tracking/InviteUiTrackingAction.h"
#include "util/sprintf.h"
#include "view/ComponentsFactory.h"
#include "view/components/IconAndValueGroup.h"
#include "view/components/buttons/ButtonWithBadge.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/support/UIPositionsHelper.h"

#include <algorithm>

MapHudTopPanel::MapHudTopPanel(InventoryModel& inventory, FriendsModel& friends, const LevelsModel& levels,
    const NetworkState& network, ComponentsFactory& factory)
    : _inventory(inventory), _friends(friends), _levels(levels), _network(network), _factory(factory),
      _energyTimer(single<EventLoop>().timers(), 250ms, Callback<>::to<&MapHudTopPanel::updateEnergyText>(this)) {
    constexpr double RISE = 17; // the panel's upper end hides behind the screen's edge
    const MapHudTextureAtlas& textures = Assets::map().textures.map_hud;
    const auto background = create<Image>(textures.map_hud_top_panel_bg);
    // Lays the elements out from left to right, with x kept between the calls: after an element
    // 200 wide and a gap of 140, the next one stands at 210 + 200 + 140 = 550. The width is read
    // once, so later growth doesn't move the neighbours.
    auto add = [&, x = 210.](std::shared_ptr<UIElement> element, double y, double gap) mutable {
        element->setPosition(x, y);
        x += element->width() + gap;
        _container->addChild(element);
    };
    _container->addChild(background);
    setPivotX(half(background->width()));
    setPivotY(RISE);

    _coins = create<IconAndValueGroup>(Assets::common().textures.gui.currency_hud_icon,
        IconAndValueGroup::Options{.addHandler = Callback<>::to<&MapHudTopPanel::coinsHandler>(this)});
    // A popup that opened before this panel existed couldn't fade these coins out, so they start
    // hidden; AbstractPopup::close() fades them in.
    _coins->setAlpha(PopupsLayer::getInstance()->countsCoins() ? 0 : 1); // until it closes
    add(_coins, 52, 140);
    _lives = create<IconAndValueGroup>(Assets::common().textures.gui.heart_hud_icon,
        IconAndValueGroup::Options{.font = UITextFonts::SMALL_FONT,
            .fontScale = 1.75,
            .showIconNumber = true,
            .addHandler = Callback<>::to<&MapHudTopPanel::livesHandler>(this)});
    add(_lives, 52, 85);
    const auto invite = create<Button>(textures.map_hud_invite_friends_button);
    invite->triggeredSignal().addFunction<&MapHudTopPanel::inviteButton_triggeredHandler>(this);
    add(invite, 32, 20);
    _messages = create<ButtonWithBadge>(textures.map_hud_messages_button, Point{35, -72});
    _messages->triggeredSignal().addFunction<&MapHudTopPanel::messagesButton_triggeredHandler>(this);
    add(_messages, 32, 0);

    inventory.currency().changedDelegate.addFunction<&MapHudTopPanel::currency_changedHandler>(this);
    inventory.energy().changedDelegate.addFunction<&MapHudTopPanel::energy_changedHandler>(this);
    friends.requestsChangedDelegate.addFunction<&MapHudTopPanel::friends_requestsChangedHandler>(this);
    // The delegates report changes only, so the first values are fetched by hand, once the
    // elements that show them exist.
    friends_requestsChangedHandler();
    currency_changedHandler();
    energy_changedHandler();
    // AbstractPopup looks the coins up under this key to fade them.
    UIPositionsHelper::registerObject(UIPositionObjects::MAP_HUD_COINS, *_coins);
}

void MapHudTopPanel::setFrozen(bool frozen) {
    // Freezing leaves the texts as they are and stops the timer; the end of it brings in whatever
    // changed meanwhile.
    _isFrozen = frozen;
    currency_changedHandler();
    energy_changedHandler();
}

Callback<> MapHudTopPanel::hideCoins(std::uint32_t coins) {
    // Several amounts can be hidden at once: 50 and 20 make 70, and the first callback leaves 20.
    // Each callback may be called only once, since a second call would take its amount off again.
    _hiddenCoins += coins;
    currency_changedHandler();
    return {lifetime(), [this, coins] {
                _hiddenCoins -= coins;
                currency_changedHandler();
            }};
}

void MapHudTopPanel::currency_changedHandler() {
    if (!_isFrozen) {
        const std::uint32_t coins = _inventory.currency().amount();
        // The amounts are unsigned, so what is taken off is capped: 500 coins with 120 hidden show
        // 380, and 30 with 50 hidden show 0 instead of wrapping round.
        _coins->setValue(coins - std::min(coins, _hiddenCoins));
    }
}

void MapHudTopPanel::energy_changedHandler() {
    if (_isFrozen) {
        _energyTimer.stop(); // its text would tell that they are full
        return;
    }
    const EnergyModel& energy = _inventory.energy();
    _lives->setIconNumber(energy.amount());
    if (energy.isFull()) {
        _energyTimer.stop();
        _lives->denyAddButton();
    } else {
        _energyTimer.start();
        _lives->allowAddButton();
    }
    // Not left to the timer, which stands still when the lives are full and otherwise ticks every
    // 250 ms.
    updateEnergyText();
}

void MapHudTopPanel::updateEnergyText() {
    const EnergyModel& energy = _inventory.energy();
    if (energy.isFull()) {
        _lives->setText(Assets::strings().upperCase(Assets::strings().game.gameHud.energyFull));
    } else {
        // The time comes in milliseconds: 125000 gives 125 seconds and the text 2:05.
        const int seconds = toInt32(energy.nextRefillIn() / 1000);
        _lives->setText(util::sprintf("%d:%02d", seconds / 60, seconds % 60));
    }
}

void MapHudTopPanel::friends_requestsChangedHandler() {
    // Counts all requests, whether or not canAnswerRequests() holds.
    _messages->setBadgeCount(static_cast<std::uint32_t>(_friends.requests().size()));
}

void MapHudTopPanel::coinsHandler() { _factory.performBuyCurrencyAction(); }

void MapHudTopPanel::livesHandler() {
    ActionsTracker::trackAction(LivesAddLivesUiTrackingAction("lives_click", ActionsTracker::currentUserLevel()));
    PopupsLayer::getInstance()->add(_factory.getRefillEnergyPopup());
}

void MapHudTopPanel::inviteButton_triggeredHandler() {
    // Without a network the tap isn't tracked as an invitation, and the alert takes the popup's
    // place.
    if (ensureNetworkIsReachable()) {
        ActionsTracker::trackAction(InviteUiTrackingAction("invite_click", _friends, _levels));
        PopupsLayer::getInstance()->add(_factory.getInviteFriendsPopup());
    }
}

// Who has nothing to answer can send something himself. When nobody can get it either, the messages say why they wait.
void MapHudTopPanel::messagesButton_triggeredHandler() {
    if (!ensureNetworkIsReachable()) {
        return;
    }
    const std::size_t messages = _friends.requests().size();
    const bool canSend = !_friends.getFriendsForRequest(RequestType::gift(InventoryItemType::ENERGY)).empty();
    // With three messages that can't be answered, the messages open if no friend can be sent a
    // life, and the sending popup if one can. With no messages and nothing to answer it is the
    // sending popup, even when there is nobody to send to.
    if (_friends.canAnswerRequests() || (messages > 0 && !canSend)) {
        ActionsTracker::trackAction(SocialActionsMessageCenterUiTrackingAction("messages_click", messages));
        PopupsLayer::getInstance()->add(_factory.getMessagesPopup());
    } else {
        PopupsLayer::getInstance()->add(_factory.getSendInventoryItemCompactPopup(InventoryItemType::ENERGY));
    }
}

bool MapHudTopPanel::ensureNetworkIsReachable() const {
    // When this gives false the alert has already been handed to the popups, so callers just
    // leave.
    const bool reachable = _network.isNetworkReachable();
    if (!reachable) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true});
    }
    return reachable;
}
