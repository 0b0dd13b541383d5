#pragma once

#include "model/quests/Quest.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class QuestsModel;
class SkeletonAnimationWrapper;

// A quest in its popup: what it asks for and pays, or the reward that waits, or when the next one comes.
class QuestsPopupRow : public UIElement {
public:
    static constexpr double WIDTH = 1036;
    static constexpr double HEIGHT = 335;

    // The quest is there.
    QuestsPopupRow(QuestsModel& quests, QuestDifficulty difficulty);

    Delegate<const Quest&> goDelegate;

protected:
    void onDispose() override;

private:
    void quests_changedHandler();
    void showQuest();
    std::shared_ptr<UIElement> createLook();
    void showActiveQuest(bool withGoButton);
    void showNewBanner(UIElement& look);
    void showProgressBar(UIElement& look);
    void showWaitingQuest();
    void showReward();
    void collectButton_triggeredHandler();
    void collectAnimation_completeHandler();
    std::shared_ptr<SkeletonAnimationWrapper> createRewardAnimation(double scale) const;

    QuestsModel& _quests;
    QuestDifficulty _difficulty;
    Quest _quest; // as it is shown
    bool _isCollecting = false;
    std::shared_ptr<UIElement> _look;
    std::shared_ptr<SkeletonAnimationWrapper> _reward;
    std::shared_ptr<UIElement> _collectButton;
};
