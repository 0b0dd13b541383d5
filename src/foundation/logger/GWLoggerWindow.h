/*
 * Declares the log window, whose handlers for keys, buttons, scroller and frames all work on the
 * same page of labels and its first entry.
 */
#pragma once

#include "display/Container.h"
#include "runtime/Keyboard.h"

class GWLoggerButton;
class GWLoggerLabel;
class GWLoggerScroller;

// Shows the log over the game. It lies on the screen's overlay, hidden until Ctrl+Shift+F12 is pressed:
//     single<Screen>().overlay().addChild(create<GWLoggerWindow>());
class GWLoggerWindow : public Container {
public:
    GWLoggerWindow();

    void show();
    void hide() { setVisible(false); }

private:
    void keyboard_pressedHandler(KeyEvent event);
    void keyboard_releasedHandler(KeyEvent event);
    void copyButton_triggeredHandler();
    void clearButton_triggeredHandler();
    // Cheap on purpose of frequent calls: the drawing waits for frameHandler().
    void log_changedHandler() { _changed = true; }
    void scroller_changedHandler();
    void frameHandler();
    void layOut();
    void redraw();
    int hiddenEntries() const;

    std::shared_ptr<GWLoggerScroller> _scroller;
    // One label for each row, so the number of children is also the page size.
    std::shared_ptr<Container> _lines;
    std::shared_ptr<GWLoggerButton> _closeButton;
    std::shared_ptr<GWLoggerButton> _copyButton;
    std::shared_ptr<GWLoggerButton> _clearButton;
    // Index of the entry in the top row; at the bottom position each redraw computes it anew.
    int _firstEntry = 0;
    bool _changed = false;
};
