#include "controller/game/GameStartPopupController.h"

#include "view/popups/PopupsLayer.h"
#include "view/popups/level/GameStartPopup.h"

void GameStartPopupController::showGameStartPopup(const Callback<>& onClosed) {
    if (_openingDisabled) {
        return;
    }
    if (const auto popup = _popup.lock()) { // the new one takes its place
        PopupsLayer::getInstance()->deletePopup(*popup);
    }
    _onClosed = onClosed ? onClosed : _handlers.closed;
    const auto popup = create<GameStartPopup>(_surroundings, *_level);
    popup->setPlayHandler(_handlers.play);
    popup->setShowQuestsHandler(_handlers.showQuests);
    popup->setCloseHandler(PopupHandler::to<&GameStartPopupController::closeGameStartPopup>(this));
    _popup = popup;
    PopupsLayer::getInstance()->add(popup);
    _handlers.opened();
}

bool GameStartPopupController::hasPopup() const { return PopupsLayer::getInstance()->holds(_popup); }

void GameStartPopupController::closeGameStartPopup() {
    const auto popup = std::exchange(_popup, {}).lock();
    if (popup && PopupsLayer::getInstance()->deletePopup(*popup)) {
        _onClosed();
    }
}
