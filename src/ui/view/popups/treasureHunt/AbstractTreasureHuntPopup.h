#pragma once

#include "view/popups/AbstractStylePopup.h"

struct TreasureHuntPopupStrings;

// What the popups of the treasure hunt share: a green ribbon, a shaded strip and a message above it.
class AbstractTreasureHuntPopup : public AbstractStylePopup {
protected:
    AbstractTreasureHuntPopup(const std::string& title, const std::string& message, const std::string& okLabel);

    static const TreasureHuntPopupStrings& texts();
    void addMessage(const std::string& text, const Rectangle& place, double scale, std::uint32_t color);

    double middle() const { return _contentContainer->width() / 2; }
};
