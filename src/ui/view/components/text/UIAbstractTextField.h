#pragma once

#include "assets/UITextFonts.h"
#include "display/TextField.h"
#include "view/components/UIElement.h"

// A text in one of the game's fonts. When the font lacks a character of it, all of it is written in the system's.
class UIAbstractTextField : public UIElement {
public:
    const std::string& text() const { return _text; }
    void setText(const std::string& text);

    std::uint32_t color() const { return _field->color(); }
    void setColor(std::uint32_t color) { _field->setColor(color); }
    void setHAlign(HorizontalAlign hAlign) { _field->setHorizontalAlign(hAlign); }

    // What the letters cover.
    Rectangle textBounds() const { return _field->textBounds(); }

    // How large they are, after they have shrunk to fit, and a limit for them from now on.
    double fontSize() const { return _field->shownSize(); }
    void limitFontSize(double limit);

protected:
    UIAbstractTextField(const UITextFont& font, double sizeMultiplier, std::uint32_t color, HorizontalAlign hAlign);

    void init() override { setText("[text]"); } // until the owner sets one

    TextField& field() const { return *_field; }

private:
    void chooseFont();

    std::shared_ptr<BitmapFont> _font;
    double _fontSize;
    std::string _text;
    std::shared_ptr<TextField> _field;
};
