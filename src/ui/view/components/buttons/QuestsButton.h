#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/components/buttons/JellyButton.h"

class Image;
class QuestsModel;
class SkeletonAnimationWrapper;

// Leads to the quests. It counts down to the end of the next one, marks a new one, and shines when a reward waits.
class QuestsButton : public JellyButton {
public:
    explicit QuestsButton(QuestsModel& quests);

    // A quest is new, or its reward waits.
    bool hasExclamationMark() const { return _hasNewQuest || _hasReward; }

private:
    void quests_changedHandler();
    void updateText();

    QuestsModel& _quests;
    double _earliestExpiry = 0; // 0: nothing to count
    bool _hasNewQuest = false;
    bool _hasReward = false;
    std::shared_ptr<UITextField> _title;
    std::shared_ptr<UITextField> _countdown;
    std::shared_ptr<Image> _mark;
    std::shared_ptr<SkeletonAnimationWrapper> _effect;
    RepeatingTimer _timer;
};
