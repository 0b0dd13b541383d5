/*
 * Lists the quests from easy to hard and leads on from the one whose Go button is tapped. The
 * constructor builds a row for each quest there is, and the rows look after their own changes. A
 * tap comes back through goDelegate to row_goHandler, which closes this popup and then opens
 * another one or calls the play handler.
 */
#include "view/popups/quests/QuestsPopup.h"

#include "assets/StringsAssetsBundle.h"
#include "display/FrameClock.h"
#include "model/quests/QuestsModel.h"
#include "runtime/Single.h"
#include "view/ComponentsFactory.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/WideTitleComponent.h"
#include "view/popups/quests/QuestsPopupRow.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialsTriggers.h"

QuestsPopup::QuestsPopup(QuestsModel& quests, ITutorialsController& tutorials, ComponentsFactory& factory,
    Callback<const Quest&> playHandler)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _tutorials(tutorials), _factory(factory),
      _playHandler(std::move(playHandler)) {
    setRibbon(create<WidePinkTitleComponent>());
    setTitle(single<StringsAssetsBundle>().common.popups.questsPopup.title);
    constexpr double GAP = 40;
    double y = 212;
    for (const auto difficulty : {QuestDifficulty::EASY, QuestDifficulty::MEDIUM, QuestDifficulty::HARD}) {
        // The row reads its quest without checking, so none may be created for a missing one.
        if (quests.quest(difficulty)) {
            const auto row = create<QuestsPopupRow>(quests, difficulty);
            row->setPosition((_contentContainer->width() - QuestsPopupRow::WIDTH) / 2, y);
            row->goDelegate.addFunction<&QuestsPopup::row_goHandler>(this);
            _contentContainer->addChild(row);
        }
        // Moves on even without a quest, so that each difficulty keeps its own place.
        y += QuestsPopupRow::HEIGHT + GAP;
    }
}

void QuestsPopup::onShowComplete() {
    // Bound to the lifetime of the popup, so nothing fires once it is gone.
    single<FrameClock>().timers().once(600ms, lifetime(), [this] {
        if (touchable()) { // else it is closing
            _tutorials.displayTutorial(TutorialsTriggers::QUESTS_POPUP_OPENED_FIRST_TIME);
        }
    });
    AbstractStylePopup::onShowComplete();
}

void QuestsPopup::row_goHandler(const Quest& quest) {
    // The quest is the row's own copy, passed by reference, so a play handler that needs it for
    // longer has to copy it.
    sendCloseSignal();
    if (quest.type == QuestType::SEND_GIFTS) {
        PopupsLayer::getInstance()->add(_factory.getSendInventoryItemCompactPopup(InventoryItemType::ENERGY));
    } else if (quest.type == QuestType::SEND_INVITES) {
        PopupsLayer::getInstance()->add(_factory.getInviteFriendsPopup());
    } else {
        _playHandler(quest);
    }
}
