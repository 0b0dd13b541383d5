#pragma once

#include "util/delegate/Delegate.h"
#include "view/ScreenView.h"

class ScaleToFillImage;
class SettingsPanel;
class StyleButton;
class UITextField;

// The title screen.
class MainMenuView : public ScreenView {
public:
    explicit MainMenuView(const std::string& version);

    Delegate<> playDelegate;

    void draw() override;

private:
    void playButton_triggeredHandler() { playDelegate.call(); }

    std::shared_ptr<ScaleToFillImage> _background;
    std::shared_ptr<StyleButton> _playButton;
    std::shared_ptr<SettingsPanel> _settingsPanel;
    std::shared_ptr<UITextField> _version;
};
