/*
 * Declares the title screen, which hands a tap on play to whoever listens to playDelegate and
 * deals with the connection itself.
 */
#pragma once

#include "util/delegate/Delegate.h"
#include "view/ScreenView.h"
#include "view/components/social/FacebookConnectionController.h"

class ApplicationModel;
class ScaleToFillImage;
class SettingsPanel;
class StyleButton;
class ToggleButton;
class UITextField;

// The title screen. The player connects with the social network here, and leaves it.
class MainMenuView : public ScreenView {
public:
    MainMenuView(const std::string& version, ApplicationModel& model);

    Delegate<> playDelegate;

    void draw() override;

private:
    void playButton_triggeredHandler() { playDelegate.call(); }
    void logOutButton_triggeredHandler();
    void logOut();
    void facebook_connectedStateChangedHandler();

    // Belongs to the application model, which has to outlive this view.
    FacebookModel& _facebook;
    std::shared_ptr<ScaleToFillImage> _background;
    std::shared_ptr<StyleButton> _playButton;
    std::shared_ptr<FacebookConnectButton> _connectButton;
    // Is built from _facebook and _connectButton, so it has to be declared after both: members are
    // initialized in this order.
    FacebookConnectionController _connection;
    std::shared_ptr<SettingsPanel> _settingsPanel;
    std::shared_ptr<ToggleButton> _logOutButton;
    std::shared_ptr<UITextField> _version;
};
