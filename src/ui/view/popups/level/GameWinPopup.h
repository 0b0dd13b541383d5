#pragma once

#include "model/game/GameWinScoringModel.h"
#include "runtime/Timers.h"
#include "view/animations/DisplayObjectAnimation.h"
#include "view/popups/level/AbstractLevelPopup.h"

class AbstractAction;
class CheckpointsModel;
class Image;
class PopupScoreView;
class SkeletonAnimationWrapper;

// The stars and the points of a won game, and the ways on: once more, to the next level, or first tell the friends.
class GameWinPopup : public AbstractLevelPopup {
public:
    GameWinPopup(const Surroundings& surroundings, const LevelModel& level, const GameWinScoringModel& scoring,
        CheckpointsModel& checkpoints);

    void setReplayHandler(PopupHandler handler) { _replayHandler = std::move(handler); }
    void setPlayNextHandler(PopupHandler handler) { _playNextHandler = std::move(handler); }

    void close(Callback<> onClosed) override;

protected:
    void onShowComplete() override;

private:
    void addScore();
    void addButtons();
    void score_countedHandler();
    void playNextButton_triggeredHandler();

    // None when there is nothing to share, or nobody to share it with.
    std::shared_ptr<AbstractAction> createShareAction() const;
    void addShareButton();
    void shareButton_triggeredHandler();
    void share_completeHandler(const AbstractAction& share);

    GameWinScoringModel _scoring;
    CheckpointsModel& _checkpoints;
    std::shared_ptr<PopupScoreView> _scoreView;
    std::shared_ptr<Image> _highScoreBadge; // or none
    DisplayObjectAnimation _stamp{AnimationsLibrary::fadeInWithScaleDown};
    std::shared_ptr<JellyButton> _playNextButton;
    std::shared_ptr<StyleButton> _shareButton; // or none
    std::shared_ptr<SkeletonAnimationWrapper> _shareEffect;
    TimerId _shareButtonRemoval;
    PopupHandler _replayHandler;
    PopupHandler _playNextHandler;
};
