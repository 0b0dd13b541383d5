#pragma once

#include "display/RoundedBox.h"
#include "runtime/Callback.h"

class TextField;

// What system dialogs are made of, for them and for whoever adds to one.
namespace SystemDialogParts {

inline constexpr double CARD_WIDTH = 1240;
inline constexpr double PADDING = 84;
inline constexpr double INNER = CARD_WIDTH - 2 * PADDING;
inline constexpr double RADIUS = 48;
inline constexpr RoundedBox::Style FIELD{.radius = 28, .color = 0xF4F6F8, .border = 4, .borderColor = 0xD5DBE2};

struct TextStyle {
    double size;
    std::uint32_t color;
    bool bold = false;
};

// As high as it gets.
std::shared_ptr<TextField> createText(double width, const std::string& text, const TextStyle& style);
// In the middle of a row that is so high, and smaller where there is no room.
std::shared_ptr<TextField> createLine(double width, double height, const std::string& text, const TextStyle& style);
// The label stands in the middle, so far from both ends.
std::shared_ptr<Container> createButton(double width, double height, const RoundedBox::Style& box,
    const std::string& label, const TextStyle& style, double margin, const Callback<>& tapped);

} // namespace SystemDialogParts
