/*
 * Shows one page of the log through a fixed set of labels. layOut() makes as many as fit the
 * height of the overlay, and redraw() fills them with the entries from _firstEntry on. A change of
 * the log only raises a flag, which the next frame turns into a redraw, while a drag of the
 * scroller or a resize redraws a visible window at once.
 */
#include "logger/GWLoggerWindow.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "logger/GWLogger.h"
#include "logger/GWLoggerButton.h"
#include "logger/GWLoggerLabel.h"
#include "logger/GWLoggerScroller.h"
#include "runtime/Device.h"
#include "runtime/Single.h"
#include "runtime/Text.h"
#include "util/sprintf.h"

#include <algorithm>

namespace {

constexpr int F12 = 123;
constexpr double MARGIN = 5;
constexpr double LINES_X = 26;
constexpr std::size_t LONGEST_LINE = 1000;

std::string lineOf(const GWLogger::Entry& entry) {
    std::string text = cutText(entry.text, LONGEST_LINE);
    // A label has room for a single line. An entry "a\nb" logged at 1500 ms reads "1.500 sec :: a
    // b".
    std::ranges::replace(text, '\n', ' ');
    return util::sprintf("%.3f sec :: %s", entry.time / 1000, text);
}

} // namespace

GWLoggerWindow::GWLoggerWindow()
    : _scroller(create<GWLoggerScroller>()), _lines(create<Container>()),
      _closeButton(create<GWLoggerButton>("Close log", 0xFFFFCC)),
      _copyButton(create<GWLoggerButton>("Copy log", 0xFFFFCC)),
      _clearButton(create<GWLoggerButton>("Clear log", 0xCC0000, 0xFFFFFF)) {
    setPosition(MARGIN, MARGIN);
    setVisible(false);
    _lines->setX(LINES_X);
    _lines->setTouchable(false);
    _copyButton->setY(22);
    _clearButton->setY(44);
    _clearButton->setVisible(false);
    for (const std::shared_ptr<DisplayObject>& part : std::initializer_list<std::shared_ptr<DisplayObject>>{
             _scroller, _lines, _closeButton, _copyButton, _clearButton}) {
        addChild(part);
    }
    _scroller->changedDelegate.addFunction<&GWLoggerWindow::scroller_changedHandler>(this);
    _closeButton->triggeredSignal().addFunction<&GWLoggerWindow::hide>(this);
    _copyButton->triggeredSignal().addFunction<&GWLoggerWindow::copyButton_triggeredHandler>(this);
    _clearButton->triggeredSignal().addFunction<&GWLoggerWindow::clearButton_triggeredHandler>(this);
    frameSignal().addFunction<&GWLoggerWindow::frameHandler>(this);
    single<GWLogger>().changedDelegate.addFunction<&GWLoggerWindow::log_changedHandler>(this);
    single<Screen>().resizedSignal.addFunction<&GWLoggerWindow::layOut>(this);
    single<Keyboard>().pressedSignal.addFunction<&GWLoggerWindow::keyboard_pressedHandler>(this);
    single<Keyboard>().releasedSignal.addFunction<&GWLoggerWindow::keyboard_releasedHandler>(this);
}

void GWLoggerWindow::show() {
    setVisible(true);
    // At position 1 the redraw inside layOut() goes to the newest entries. The window must be
    // visible before that call, since layOut() leaves a hidden one alone.
    _scroller->setPosition(1);
    layOut();
}

void GWLoggerWindow::keyboard_pressedHandler(KeyEvent event) { _clearButton->setVisible(event.ctrl); }

void GWLoggerWindow::keyboard_releasedHandler(KeyEvent event) {
    _clearButton->setVisible(event.ctrl);
    if (event.code != F12) {
        return;
    }
    // F12 closes the window with or without other keys; only opening needs Ctrl and Shift, which
    // must still be down when F12 is released.
    if (visible()) {
        hide();
    } else if (event.ctrl && event.shift) {
        show();
    }
}

void GWLoggerWindow::copyButton_triggeredHandler() { single<Device>().copyToClipboard(single<GWLogger>().text()); }

void GWLoggerWindow::clearButton_triggeredHandler() {
    single<GWLogger>().clear();
    // Otherwise a reader who had scrolled up would not follow the new lines as they fill the log
    // again.
    _scroller->setPosition(1);
}

void GWLoggerWindow::scroller_changedHandler() {
    // With 200 entries and 40 labels 160 are hidden, so position 0.5 puts entry 80 in the top row
    // and position 1 shows the last 40.
    _firstEntry = static_cast<int>(hiddenEntries() * _scroller->position());
    redraw();
}

void GWLoggerWindow::frameHandler() {
    // However many lines are logged between two frames, the labels are filled once. In a hidden
    // window the flag just stays up until show() redraws.
    if (visible() && _changed) {
        redraw();
    }
}

void GWLoggerWindow::layOut() {
    if (!visible()) {
        return;
    }
    const Stage& overlay = single<Screen>().overlay();
    for (const auto& button : {_closeButton, _copyButton, _clearButton}) {
        // The window itself starts at MARGIN, hence twice: on an overlay 800 wide, a button of 80
        // gets x 710 and ends at 795.
        button->setX(overlay.width() - 2 * MARGIN - button->width());
    }
    _lines->removeChildren();
    // Only whole lines count: an overlay 600 high leaves 595, the last label starts at 576, and
    // there are 33.
    for (double y = 0; y + GWLoggerLabel::HEIGHT <= overlay.height() - MARGIN; y += GWLoggerLabel::HEIGHT) {
        const auto line = create<GWLoggerLabel>(11);
        line->setY(y);
        _lines->addChild(line);
    }
    redraw();
}

// Whoever looks at the newest line goes on seeing it; else the lines stay where they are.
void GWLoggerWindow::redraw() {
    _changed = false;
    const auto& entries = single<GWLogger>().entries();
    const auto& lines = _lines->children();
    // The exact comparison works because the end of the way is stored as exactly 1, by show() as
    // well as by the clamp in the scroller.
    const bool atBottom = _scroller->position() == 1;
    // For a reader further up the first entry stays, unless the log has shrunk so far that the
    // page would run past its end.
    _firstEntry = atBottom ? hiddenEntries() : std::min(_firstEntry, hiddenEntries());
    _scroller->setExtent(lines.size() * GWLoggerLabel::HEIGHT, double(lines.size()) / entries.size());
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const std::size_t index = _firstEntry + i;
        // Gaps have no text and leave their row blank, as do the rows below the end of a short
        // log.
        const bool shown = index < entries.size() && !entries[index].text.empty();
        lines[i]->setVisible(shown);
        if (shown) {
            const GWLoggerStyle& style = getStyleByType(entries[index].type);
            // layOut() puts nothing but GWLoggerLabels into _lines, and this cast relies on it.
            static_cast<GWLoggerLabel&>(*lines[i]).show(
                lineOf(entries[index]), style.background, style.text, style.bold);
        }
    }
}

int GWLoggerWindow::hiddenEntries() const {
    // Converted before subtracting, because unsigned sizes would wrap: 5 entries and 33 labels
    // must give 0.
    return std::max(0, int(single<GWLogger>().entries().size()) - int(_lines->children().size()));
}
