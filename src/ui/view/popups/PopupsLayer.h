#pragma once

#include "runtime/Callback.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

#include <deque>

class AbstractPopup;
class ImageSimple;

// The one way by which the game talks to the player. It shows one popup at a time, in the order of adding, and owns
// what was added until it is deleted:
//
//     _popups.add(create<GameWinPopup>(result), {.forced = true,
//         .onClosed = Callback<>::to<&ApplicationController::winPopup_closedHandler>(this)});
//
// The root view adds the layer, and resets it before the models go that its popups show.
class PopupsLayer : public UIElement {
public:
    struct Options {
        bool forced = false; // comes at once: the open popup makes way, and returns later
        bool isLast = false; // while it is open, the layer takes no other
        Callback<> onClosed = {}; // the popup was deleted
        Callback<> onShown = {}; // each time that it has opened
    };

    PopupsLayer();

    static const std::shared_ptr<PopupsLayer>& getInstance();

    void add(std::shared_ptr<AbstractPopup> popup, const Options& options);
    void add(std::shared_ptr<AbstractPopup> popup) { add(std::move(popup), Options()); }

    Delegate<> popupOpeningDelegate; // whichever it is

    // The open one closes first, one that waits is gone at once. False when the layer doesn't hold the popup.
    bool deletePopup(AbstractPopup& popup);
    void deleteActivePopup();
    void deleteWaitingPopups();

    // Closes the open popup and gives it back, without its callbacks. Its new owner may add it again.
    std::shared_ptr<AbstractPopup> hideActivePopup();

    bool holds(const std::weak_ptr<AbstractPopup>& popup) const; // it is open, or waits for its turn
    bool hasOpenOrWaitingPopup() const { return _openedPopup || !_pendingPopups.empty(); }
    bool isEmpty() const { return !hasOpenOrWaitingPopup() && !_closingPopup; }

    bool countsCoins() const; // in the open popup

    // Disposes everything at once, and calls nobody back.
    void reset();

protected:
    void onDispose() override;

private:
    struct Entry {
        std::shared_ptr<AbstractPopup> popup;
        Callback<> onClosed;
        Callback<> onShown;
        bool isLast;
    };

    void openNextPopup();
    void showPopup();
    void closeOpenedPopup(bool deleted);
    void popup_closedHandler();
    void end(const std::shared_ptr<Entry>& entry);

    void showBackground(double darkness, const Callback<>& onDone);
    void hideBackgroundIfUnwanted();

    // The steps of the present opening or closing are bound to it, so that none comes after the next has begun.
    Callback<> step(void (PopupsLayer::*step)());

    std::deque<std::shared_ptr<Entry>> _pendingPopups;
    std::shared_ptr<Entry> _openedPopup;
    std::shared_ptr<Entry> _closingPopup;
    bool _closingIsDeleted = false;
    std::unique_ptr<Lifetime> _transition;
    std::shared_ptr<ImageSimple> _bg;
};
