#pragma once

#include "view/components/leaderboard/LeaderBoardItemRenderer.h"

class AbstractActionRequiredView;
class ApplicationModel;
class CirclePreloader;
class FriendsLevelHighScoresModel;
class LevelModel;
class ListView;

// How the player and his friends did in a level, the best first: cards side by side when it is wide, rows when it is
// tall. While there are no friends it says what is missing.
class LeaderBoardComponent : public UIElement {
public:
    LeaderBoardComponent(ApplicationModel& model, const LevelModel& level);

    // The panel has come to rest: now the list may glide to the player.
    void showHandler();

    void draw() override;

private:
    enum class Content { NONE, PLAYER, WAITING, CONNECT, ALLOW, LIST };

    void scores_updatedHandler();
    void scores_outdatedHandler();
    void facebook_changedHandler();
    void network_changedHandler();

    // Shows what there is to show now, unless it is shown already.
    void update();
    Content findContent() const;
    std::vector<LeaderBoardItemData> findRows(Content content) const;
    void build();
    void place();
    void centerPlayer(bool animated);

    ApplicationModel& _model;
    const LevelModel& _level;
    FriendsLevelHighScoresModel& _scores;
    const FacebookUserProfilePtr _unknownPlayer;
    bool _isShown = false;
    bool _isWide = false;

    Content _content = Content::NONE;
    std::vector<LeaderBoardItemData> _rows;
    // Of these there is what the content needs.
    std::shared_ptr<ListView> _list;
    std::shared_ptr<LeaderBoardItemRenderer> _player;
    std::shared_ptr<CirclePreloader> _spinner;
    std::shared_ptr<AbstractActionRequiredView> _actionView;
};
