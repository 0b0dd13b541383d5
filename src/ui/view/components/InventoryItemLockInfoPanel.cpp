/*
 * Shows a small panel with an item's icon and its unlock level, over a veil that fills the effects
 * layer. The static show() creates it and hands it to the layer as a cover; the layer then sets
 * its size, and draw() places veil and panel accordingly. A finished touch or a two-second timer
 * leads to hide(), which plays the closing tweens and then removes the whole element.
 */
#include "view/components/InventoryItemLockInfoPanel.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "display/TouchEvent.h"
#include "model/inventory/itemTexts.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/EffectsLayer.h"
#include "view/components/UIColorRectElement.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/text/UIAutoHeightTextField.h"

#include <algorithm>

namespace {

// Stacks the icon, the text and the background from top to bottom. The height follows from the
// text, so the background can be made only after it.
std::shared_ptr<UIElement> createPanel(InventoryItemType type, int unlockLevel) {
    constexpr double WIDTH = 400;
    constexpr double PADDING = 50;
    auto panel = create<UIElement>();
    const auto icon = create<Image>(IconFactory::getInventoryItemIconTexture(type));
    icon->setPosition(half(WIDTH - icon->width()), PADDING);
    panel->addChild(icon);

    const auto text = create<UIAutoHeightTextField>(
        UITextFonts::SMALL_FONT, 1.25, WIDTH - 2 * PADDING, TextFactory::BROWN_DARK_COLOR, HorizontalAlign::CENTER);
    // Levels are counted from 0 inside the game but from 1 for the player: 4 is shown as 5.
    text->setText(Assets::strings().common.inventoryItems.getLockedText(unlockLevel + 1, typeNameWithArticle(type)));
    // The text's height depends on its line breaks, so it is drawn before its bottom is used
    // below.
    text->draw();
    text->setPosition(PADDING, icon->y() + icon->height() + 20);
    panel->addChild(text);

    const auto background =
        create<ImageScale9>(Assets::common().textures.gui.popup_scalable_panel, Rectangle{71, 71, 28, 28});
    background->setSize(WIDTH, text->bottom() + 55);
    // The background is created last but has to lie behind the icon and the text.
    panel->addChildAt(background, 0);
    panel->setSize(WIDTH, background->height());
    // The pivot in the middle lets the panel grow and shrink about its centre, and draw() relies
    // on it as half the panel's size.
    panel->setPivotX(half(panel->width()));
    panel->setPivotY(half(panel->height()));
    return panel;
}

} // namespace

void InventoryItemLockInfoPanel::show(Point position, InventoryItemType type, int unlockLevel) {
    const auto& layer = EffectsLayer::getInstance();
    // The point arrives in stage coordinates, while the panel is placed in those of the layer.
    layer->addCover(create<InventoryItemLockInfoPanel>(layer->globalToLocal(position), type, unlockLevel));
}

InventoryItemLockInfoPanel::InventoryItemLockInfoPanel(Point position, InventoryItemType type, int unlockLevel)
    : _target(position), _veil(create<UIColorRectElement>(0)), _panel(createPanel(type, unlockLevel)) {
    constexpr auto TIME_TO_READ = 2s;
    _veil->setAlpha(0);
    addChild(_veil);
    tween(*_veil, {{ALPHA, 0.35}}, 0.25, {.curve = "easeOutQuad"});
    _panel->setScale(0);
    addChild(_panel);
    tween(*_panel, {{SCALE, 1}}, 0.25, {.curve = "easeOutBack"});
    touchSignal().addFunction<&InventoryItemLockInfoPanel::touchHandler>(this);
    // The timer is tied to the element's lifetime, because the lambda uses this and a tap may have
    // removed the element earlier.
    _timer = single<FrameClock>().timers().once(TIME_TO_READ, lifetime(), [this] { hide(); });
}

void InventoryItemLockInfoPanel::draw() {
    UIElement::draw();
    _veil->setSize(width(), height());
    // Keeps the whole panel on the screen with a gap of 5. The panel is 400 wide, so the margin is
    // 205: in a width of 1000, a target at 50 moves to 205 and one at 900 to 795. If the screen is
    // too narrow for both margins, the left and top ones win.
    const double marginX = _panel->pivotX() + 5;
    const double marginY = _panel->pivotY() + 5;
    _panel->setPosition(std::max(marginX, std::min(_target.x, width() - marginX)),
        std::max(marginY, std::min(_target.y, height() - marginY)));
}

void InventoryItemLockInfoPanel::touchHandler(TouchEvent& event) {
    if (event.touch(*this, TouchPhase::ENDED)) {
        hide();
    }
}

void InventoryItemLockInfoPanel::hide() {
    // A tap and the timer can both get here; only the first call starts the closing tweens.
    if (std::exchange(_hiding, true)) {
        return;
    }
    tween(*_veil, {{ALPHA, 0}}, 0.25, {.curve = "easeInQuad"});
    // Both tweens take 0.25 seconds, so the veil has faded out too when the element is removed.
    tween(
        *_panel, {{SCALE, 0}}, 0.25, {.curve = "easeInBack", .onDone = {lifetime(), [this] { removeFromParent(); }}});
}
