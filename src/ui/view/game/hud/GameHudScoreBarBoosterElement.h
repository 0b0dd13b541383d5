#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/Timers.h"
#include "view/components/UIElement.h"

class Image;

// The gift at a milestone on the score bar, and the item that it turns out to be.
class GameHudScoreBarBoosterElement : public UIElement {
public:
    explicit GameHudScoreBarBoosterElement(std::uint32_t score);

    std::uint32_t score() const { return _score; }

    void showPrize(InventoryItemType itemType);
    bool hasPrize() const { return _prize != nullptr; }

    void hide(); // nobody will win it any more
    void reset();

private:
    std::uint32_t _score;
    std::shared_ptr<Image> _gift;
    std::shared_ptr<Image> _prize;
    bool _hidden = false;
    TimerId _reveal;
};
