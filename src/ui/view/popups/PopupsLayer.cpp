/*
 * Passes popups from a queue through an open and a closing slot. openNextPopup takes the front
 * entry only when both slots are empty, so one popup has to finish closing before the next opens.
 * An opening darkens the background if the popup wants it, and then puts the popup on the layer.
 * When a closing is complete, the next popup is opened first, and a deleted one is ended after
 * that. The callbacks between these stages hang on _transition, which is renewed for each.
 */
#include "view/popups/PopupsLayer.h"

#include "assets/Assets.h"
#include "runtime/EventLoop.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/log/Log.h"
#include "util/sprintf.h"
#include "view/components/images/ImageSimple.h"
#include "view/components/layouts/FitChildrenLayout.h"
#include "view/popups/AbstractPopup.h"

#include <algorithm>

PopupsLayer::PopupsLayer() { setLayout(std::make_unique<FitChildrenLayout>()); }

const std::shared_ptr<PopupsLayer>& PopupsLayer::getInstance() { return single<SharedLayer<PopupsLayer>>().instance; }

void PopupsLayer::add(std::shared_ptr<AbstractPopup> popup, const Options& options) {
    if (_openedPopup && _openedPopup->isLast) {
        return;
    }
    Log::i(util::sprintf("Add popup %s%s", popup, options.forced ? " (forced)" : ""));
    if (const std::string id = popup->popupUniqueId(); !id.empty()) {
        // A waiting popup with the same id gives way to the new one, while the open one is left
        // alone. The loop runs over a copy, because deletePopup erases from the queue.
        for (const auto& entry : std::deque(_pendingPopups)) {
            if (entry->popup->popupUniqueId() == id) {
                deletePopup(*entry->popup);
            }
        }
    }
    popup->internalCloseDelegate.addFunction<&PopupsLayer::deletePopup>(this);

    const auto entry = std::make_shared<Entry>(std::move(popup), options.onClosed, options.onShown, options.isLast);
    if (!options.forced) {
        _pendingPopups.push_back(entry);
    } else {
        if (_openedPopup) {
            // The open popup goes in first and the forced one before it: with A open and B
            // waiting, a forced C gives the order C, A, B.
            _pendingPopups.push_front(_openedPopup);
        }
        _pendingPopups.push_front(entry);
        if (_openedPopup) {
            // Comes after the queue is filled, because the closing looks at its front to decide
            // whether the background stays. A is not deleted, so its onClosed isn't called.
            closeOpenedPopup(false);
        }
    }
    openNextPopup();
}

bool PopupsLayer::deletePopup(AbstractPopup& popup) {
    if (_openedPopup && _openedPopup->popup.get() == &popup) {
        closeOpenedPopup(true);
        return true;
    }
    const auto place =
        std::ranges::find(_pendingPopups, &popup, [](const auto& entry) { return entry->popup.get(); });
    if (place == _pendingPopups.end()) {
        return false;
    }
    // The copy keeps the entry alive; erasing destroys the pointer in the queue.
    const auto entry = *place;
    _pendingPopups.erase(place);
    end(entry);
    return true;
}

void PopupsLayer::deleteActivePopup() {
    if (_openedPopup) {
        closeOpenedPopup(true);
    }
}

void PopupsLayer::deleteWaitingPopups() {
    for (const auto& entry : std::deque(_pendingPopups)) {
        deletePopup(*entry->popup);
    }
}

std::shared_ptr<AbstractPopup> PopupsLayer::hideActivePopup() {
    if (!_openedPopup) {
        return nullptr;
    }
    // Taken before the closing empties the slot. The popup may still be on its way off the screen
    // when the caller gets it.
    const auto popup = _openedPopup->popup;
    closeOpenedPopup(false);
    return popup;
}

bool PopupsLayer::holds(const std::weak_ptr<AbstractPopup>& popup) const {
    const auto isIt = [held = popup.lock()](const auto& entry) { return entry && entry->popup == held; };
    // A closing popup counts only if it is to be deleted. One that made way is found in the queue,
    // and one that was hidden belongs to the caller.
    return isIt(_openedPopup) || (_closingIsDeleted && isIt(_closingPopup)) ||
           std::ranges::any_of(_pendingPopups, isIt);
}

bool PopupsLayer::countsCoins() const { return _openedPopup && _openedPopup->popup->countsCoins(); }

void PopupsLayer::reset() {
    // Goes first, so that no pending step opens or closes a popup while everything is taken down.
    _transition.reset();
    for (auto* const entry : {&_openedPopup, &_closingPopup}) {
        if (*entry) { // it may not have come on the screen yet
            _pendingPopups.push_back(std::exchange(*entry, {}));
        }
    }
    _bg.reset();
    removeChildren();
    // The queue is emptied before the first disposal, so a popup that calls back into the layer
    // finds nothing held there.
    for (const auto& entry : std::exchange(_pendingPopups, {})) {
        entry->popup->dispose();
    }
}

void PopupsLayer::onDispose() {
    reset();
    UIElement::onDispose();
}

void PopupsLayer::openNextPopup() {
    if (_openedPopup || _closingPopup || _pendingPopups.empty()) {
        return;
    }
    _openedPopup = _pendingPopups.front();
    _pendingPopups.pop_front();
    AbstractPopup& popup = *_openedPopup->popup;
    Log::i(util::sprintf("Popup %s is opening", popup));
    // closeOpenedPopup switched touch off, and a popup that made way comes through here again.
    popup.setTouchable(true);
    popup.darkness() > 0 ? showBackground(popup.darkness(), step(&PopupsLayer::showPopup)) : showPopup();
    popupOpeningDelegate.call();
}

void PopupsLayer::showPopup() {
    // The local pointer keeps the entry alive if the popup is closed from within open().
    const auto entry = _openedPopup;
    addChild(entry->popup);
    draw();
    entry->popup->open(entry->onShown);
}

void PopupsLayer::closeOpenedPopup(bool deleted) {
    _closingPopup = std::exchange(_openedPopup, {});
    _closingIsDeleted = deleted;
    const auto popup = _closingPopup->popup;
    Log::i(util::sprintf("Closing popup %s", popup));
    hideBackgroundIfUnwanted();
    popup->setTouchable(false);
    const Callback<> onClosed = step(&PopupsLayer::popup_closedHandler);
    // A disposed popup isn't asked to close, but still goes through the handler, or the queue
    // would stand still.
    popup->disposed() ? onClosed() : popup->close(onClosed);
}

void PopupsLayer::popup_closedHandler() {
    const auto entry = std::exchange(_closingPopup, {});
    Log::i(util::sprintf("Popup %s is closed%s", entry->popup, _closingIsDeleted ? " (with dispose)" : ""));
    // Both members are cleared before openNextPopup, which can already begin another closing and
    // set them anew.
    const bool deleted = std::exchange(_closingIsDeleted, false);
    removeChild(*entry->popup, false);
    hideBackgroundIfUnwanted();
    openNextPopup();
    // Last, so that a popup added by onClosed finds the next one open and lines up behind it,
    // unless it is forced.
    if (deleted) {
        end(entry);
    }
}

void PopupsLayer::end(const std::shared_ptr<Entry>& entry) {
    if (entry == _closingPopup) { // it has made way for another, and is still on the screen
        // Happens when a popup that made way is deleted before its closing is complete. The mark
        // lets popup_closedHandler end it then.
        _closingIsDeleted = true;
        return;
    }
    entry->onClosed();
    entry->popup->dispose();
    single<EventLoop>().release(entry);
}

void PopupsLayer::showBackground(double darkness, const Callback<>& onDone) {
    const auto& texture = Assets::common().textures.gui.popup_lock_layer.get();
    if (!texture) {
        // The popup opens through this callback, so it has to come even without a background.
        onDone();
        return;
    }
    if (!_bg) {
        _bg = create<ImageSimple>(texture, true);
        // Only for a new background. One that is still there from the last popup goes on from its
        // present alpha.
        _bg->setAlpha(0);
        addChildAt(_bg, 0);
        draw();
    }
    _bg->setVisible(true);
    tween(*_bg, {{ALPHA, darkness}}, 0.1, {.curve = "easeOutQuad", .onDone = onDone});
}

void PopupsLayer::hideBackgroundIfUnwanted() {
    // The background stays if the next popup wants it too, so it doesn't blink between two. Asked
    // at the start and the end of a closing, as the queue can change in between.
    if (_bg && (_pendingPopups.empty() || _pendingPopups.front()->popup->darkness() == 0)) {
        const auto hide = [this] { _bg->setVisible(false); };
        tween(*_bg, {{ALPHA, 0}}, 0.25, {.curve = "easeInQuad", .onDone = {_bg->lifetime(), hide}});
    }
}

Callback<> PopupsLayer::step(void (PopupsLayer::*step)()) {
    _transition = std::make_unique<Lifetime>();
    return {*_transition, [this, step] { (this->*step)(); }};
}
