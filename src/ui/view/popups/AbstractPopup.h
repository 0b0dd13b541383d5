#pragma once

#include "tween/TweenProperty.h"
#include "util/delegate/Delegate.h"
#include "util/delegate/Sender.h"
#include "view/components/CurrencySmallPanel.h"

class CharacterComponent;
class ComponentsFactory;
class CurrencyModel;
class ImageSimple;

// What the buttons of a popup call: a function that takes the popup, as the class that it is, or nothing.
//
//     popup->setOkHandler(PopupHandler::to<&PopupsLayer::deletePopup>(&_popups));
using PopupHandler = Callback<Sender>;

// A popup is as large as the layer that shows it, and places one piece of content in it. The layer opens and closes
// it, maybe several times.
class AbstractPopup : public UIElement {
public:
    // Each calls back once, when its animation has ended. Closing forgets who waits for the opening.
    virtual void open(Callback<> onShown);
    virtual void close(Callback<> onClosed);

    // Through it the popup asks the layer to delete it.
    Delegate<AbstractPopup&> internalCloseDelegate;

    // How much the layer darkens what lies behind the popup: 0 is not at all, and 1 as usual.
    double darkness() const { return _darkness; }
    bool countsCoins() const { return _currencyComponent != nullptr; }
    // Of the popups with one id only the last waits in the queue. An empty one is nobody's.
    virtual std::string popupUniqueId() const { return {}; }

    void draw() override;

    // How much of the way to its place the popup still has before it: 1 is out of sight.
    double wayLeft() const { return _wayLeft; }
    void setWayLeft(double wayLeft);

protected:
    // The content is centred; with an offset it stands so far below the upper edge, or above the lower one if the
    // offset is negative.
    explicit AbstractPopup(std::shared_ptr<UIElement> content, int verticalOffset = 0);

    // A subclass calls these when its animations have ended.
    virtual void onShowComplete();
    virtual void onCloseComplete();

    // Puts things where they belong for the popup's size and the way that is left.
    virtual void place();

    void sendCloseSignal() { internalCloseDelegate.call(*this); }
    // Without a handler the popup closes.
    void callHandler(const PopupHandler& handler) { handler ? handler(*this) : sendCloseSignal(); }

    // The player's coins, in the upper left corner.
    void addCurrencyComponent(
        CurrencyModel& currency, ComponentsFactory& factory, const CurrencySmallPanel::Options& options = {});
    // Goes on when the paid coins have counted down, or at once while another popup, such as the shop, is in front.
    void afterPayment(const Callback<>& goOn);

    // A strip across the content, behind all that stands in it.
    std::shared_ptr<ImageSimple> addBackgroundLine(bool top, double y, double heightScale = 1);

    bool portrait() const { return width() <= height(); }
    int verticalOffset() const { return _verticalOffset; }

    void onDispose() override;

    std::shared_ptr<UIElement> _contentContainer = create<UIElement>();
    std::shared_ptr<CurrencySmallPanel> _currencyComponent;
    std::shared_ptr<CharacterComponent> _character; // plays when the popup is shown
    double _darkness = 1;

private:
    int _verticalOffset;
    double _wayLeft = 0;
    Callback<> _onShown;
    Callback<> _onClosed;
};

inline constexpr auto WAY_LEFT = tweenProperty<&AbstractPopup::wayLeft, &AbstractPopup::setWayLeft>;
