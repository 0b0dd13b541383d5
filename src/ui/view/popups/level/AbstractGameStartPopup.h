#pragma once

#include "view/popups/level/AbstractLevelPopup.h"

class GameEndModel;
class IInventoryItemModel;
class PopupPowerUpsPanel;

// Begins a game of the level, with the power-ups that the player picks.
class AbstractGameStartPopup : public AbstractLevelPopup {
public:
    using PlayHandler = Callback<Sender, const std::vector<std::shared_ptr<IInventoryItemModel>>&>;

    // The popup, and what is picked. Without a life the player is offered some instead.
    void setPlayHandler(PlayHandler handler) { _playHandler = std::move(handler); }

protected:
    AbstractGameStartPopup(const Surroundings& surroundings, const LevelModel& level, int stars,
        const std::string& buttonLabel, const GameEndModel* result = nullptr);

    void internalOkButtonHandler() override;

    std::shared_ptr<StyleButton> _playButton;

private:
    std::shared_ptr<PopupPowerUpsPanel> _powerUps;
    PlayHandler _playHandler;
};
