/*
 * Holds full-size covers and keeps them at the layer's size each time it is drawn.
 */
#include "view/components/EffectsLayer.h"

#include "runtime/Single.h"

const std::shared_ptr<EffectsLayer>& EffectsLayer::getInstance() {
    return single<SharedLayer<EffectsLayer>>().instance;
}

void EffectsLayer::addCover(std::shared_ptr<UIElement> cover) {
    cover->setSize(width(), height());
    _covers.push_back(cover);
    addChild(std::move(cover));
}

void EffectsLayer::draw() {
    UIElement::draw();
    // The list doesn't own the covers, so those destroyed since the last draw are dropped before
    // the rest are locked.
    std::erase_if(_covers, [](const auto& cover) { return cover.expired(); });
    for (const auto& cover : _covers) {
        cover.lock()->setSize(width(), height());
    }
}
