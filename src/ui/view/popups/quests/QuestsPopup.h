#pragma once

#include "view/popups/AbstractStylePopup.h"

class ITutorialsController;
class QuestsModel;
struct Quest;

// The player's three quests. Go leads to where one can be done: to friends, or by the play handler to a level.
class QuestsPopup : public AbstractStylePopup {
public:
    QuestsPopup(QuestsModel& quests, ITutorialsController& tutorials, ComponentsFactory& factory,
        Callback<const Quest&> playHandler);

protected:
    void onShowComplete() override;

private:
    void row_goHandler(const Quest& quest);

    ITutorialsController& _tutorials;
    ComponentsFactory& _factory;
    Callback<const Quest&> _playHandler;
};
