#pragma once

#include "view/components/UIElement.h"

class Button;
class ImageScale3;
class ToggleButton;

// The gear in the corner of the screen. It opens a strip with switches for music and sounds, and with the buttons that
// the screen adds.
class SettingsPanel : public UIElement {
public:
    SettingsPanel();

    // Invisible buttons take no place. A change shows when the strip opens next.
    void addButton(std::shared_ptr<Button> button);

    void close();

private:
    void open();
    void gear_triggeredHandler();
    void musicButton_triggeredHandler();
    void soundButton_triggeredHandler();

    bool _opened = false;
    std::shared_ptr<ImageScale3> _iconsBg;
    std::shared_ptr<Button> _button;
    std::shared_ptr<UIElement> _iconsPad = create<UIElement>();
    std::shared_ptr<ToggleButton> _musicButton;
    std::shared_ptr<ToggleButton> _soundButton;
};
