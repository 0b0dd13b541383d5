#pragma once

#include "model/quests/QuestType.h"
#include "view/popups/AbstractStylePopup.h"

class IGameStartController;
class ITutorialsController;
class QuestsModel;

// The player's three quests. Go leads to where one can be done.
class QuestsPopup : public AbstractStylePopup {
public:
    QuestsPopup(QuestsModel& quests, IGameStartController& gameStart, ITutorialsController& tutorials,
        ComponentsFactory& factory);

protected:
    void onShowComplete() override;

private:
    void row_goHandler(QuestType type);

    IGameStartController& _gameStart;
    ITutorialsController& _tutorials;
    ComponentsFactory& _factory;
};
