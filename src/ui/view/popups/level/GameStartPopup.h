/*
 * Declares the start popup for a chosen level, whose quests button reports to a handler of its
 * own, apart from the play handler.
 */
#pragma once

#include "view/popups/level/AbstractGameStartPopup.h"

// Opens when the player has chosen a level.
class GameStartPopup : public AbstractGameStartPopup {
public:
    GameStartPopup(const Surroundings& surroundings, const LevelModel& level);

    void setShowQuestsHandler(Callback<> handler) { _showQuestsHandler = std::move(handler); }

    // The same for each level, so two of these popups share one id.
    std::string popupUniqueId() const override { return "GameStartPopup"; }

protected:
    void onShowComplete() override;

private:
    void addQuestsButton(const std::shared_ptr<Button>& button);

    Callback<> _showQuestsHandler;
};
