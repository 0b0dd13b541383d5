#pragma once

#include "view/popups/level/AbstractGameStartPopup.h"

class GameStartPopup;

// Opens the start popup of the chosen level, whoever asks for it, and knows what follows when the player closes it.
class GameStartPopupController : public Disposable {
public:
    struct Handlers {
        AbstractGameStartPopup::PlayHandler play;
        Callback<> showQuests;
        Callback<> opened;
        Callback<> closed; // unless whoever opened the popup has a handler of his own
    };

    GameStartPopupController(const AbstractLevelPopup::Surroundings& surroundings, Handlers handlers)
        : _surroundings(surroundings), _handlers(std::move(handlers)) {}

    // The chosen level, which the next popup is for.
    void setLevel(const LevelModel& level) { _level = &level; }

    // `onClosed` replaces what otherwise follows when the player closes the popup.
    void showGameStartPopup(const Callback<>& onClosed = {});
    bool hasPopup() const; // open, or waiting for its turn
    // As if the player had closed it.
    void closeGameStartPopup();

    // Until it is enabled again, the popup does not open, and a callback for it is dropped.
    void disableOpening() { _openingDisabled = true; }
    void enableOpening() { _openingDisabled = false; }

private:
    AbstractLevelPopup::Surroundings _surroundings;
    Handlers _handlers;
    const LevelModel* _level = nullptr;
    std::weak_ptr<GameStartPopup> _popup;
    Callback<> _onClosed;
    bool _openingDisabled = false;
};
