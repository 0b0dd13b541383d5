/*
 * Puts a bold label on a slightly larger black quad that shows as its border, and turns a tap on
 * the pair into the triggered signal.
 */
#include "logger/GWLoggerButton.h"

#include "display/Quad.h"
#include "display/TouchEvent.h"
#include "logger/GWLoggerLabel.h"

GWLoggerButton::GWLoggerButton(const std::string& label, std::uint32_t background, std::uint32_t color) {
    const auto text = create<GWLoggerLabel>(12);
    text->show(label, background, color, true);
    text->setPosition(1, 1);
    // The label is shown first, because its width is known only then; the 2 extra leave 1 on each
    // side.
    _border = create<Quad>(text->width() + 2, GWLoggerLabel::HEIGHT + 2, 0);
    addChild(_border);
    addChild(text);
    setHandCursor(true);
    touchSignal().addFunction<&GWLoggerButton::touchHandler>(this);
}

double GWLoggerButton::width() const { return _border->width(); }

void GWLoggerButton::touchHandler(TouchEvent& event) {
    if (event.tap(*this)) {
        triggeredSignal().call();
    }
}
