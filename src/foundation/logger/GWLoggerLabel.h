#pragma once

#include "display/Container.h"

#include <string>

class Quad;
class TextField;

// A line of text on a ground of its own colour, as wide as the text.
class GWLoggerLabel : public Container {
public:
    static constexpr double HEIGHT = 18;

    explicit GWLoggerLabel(double fontSize);

    void show(const std::string& text, std::uint32_t background, std::uint32_t color, bool bold);
    double width() const override;

private:
    double _fontSize;
    std::shared_ptr<Quad> _background;
    std::shared_ptr<TextField> _text;
};
