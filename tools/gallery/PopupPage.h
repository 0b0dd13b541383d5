/*
 * Shows one popup in the popups layer, of which there is a single shared instance. The layer
 * becomes the page's child when a popup is opened, and is taken out and reset when the page is
 * disposed.
 */
#pragma once

#include "Page.h"

#include "view/popups/AbstractPopup.h"
#include "view/popups/PopupsLayer.h"

// Opens a popup over the whole window.
class PopupPage : public Page {
public:
    explicit PopupPage(std::shared_ptr<AbstractPopup> popup) { open(std::move(popup)); }

    void arrange(double stageWidth, double stageHeight) override {
        PopupsLayer::getInstance()->setRect({0, 0, stageWidth, stageHeight});
    }

protected:
    // For pages that must prepare something before they can call open().
    PopupPage() = default;

    void open(std::shared_ptr<AbstractPopup> popup) {
        addChild(PopupsLayer::getInstance());
        PopupsLayer::getInstance()->add(std::move(popup));
    }

    void onDispose() override {
        // Before Page::onDispose(), so that the shared layer is no longer among the page's
        // children by then.
        PopupsLayer::getInstance()->removeFromParent(false);
        PopupsLayer::getInstance()->reset();
        Page::onDispose();
    }
};
