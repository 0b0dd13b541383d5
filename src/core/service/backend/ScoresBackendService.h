#pragma once

#include "service/backend/BackendCalls.h"
#include "service/backend/LevelScoreVO.h"

struct FriendScoreVO {
    std::string uid;
    std::uint32_t score; // his best
};

class GetFriendsScoresBackendAction : public BackendAction {
public:
    GetFriendsScoresBackendAction(const BackendSettings& backend, int levelGlobalIndex)
        : BackendAction(
              backend, "ajax.json", {{"a", "getFriendsScores"}, {"level", std::to_string(levelGlobalIndex + 1)}}) {}

    const std::vector<FriendScoreVO>& friendsScores() const { return _friendsScores; }

protected:
    void readReply(JsonView reply) override;

private:
    std::vector<FriendScoreVO> _friendsScores;
};

// Uploads the player's best results, signed, so that the server can trust them.
class SynchronizeScoresBackendAction : public BackendAction {
public:
    SynchronizeScoresBackendAction(const BackendSettings& backend, std::vector<LevelScoreVO> scores);

    const std::vector<LevelScoreVO>& scores() const { return _scores; }

protected:
    HttpRequest getRequest() const override;

private:
    std::string _userFacebookId; // whose results they are, also if somebody else logs in meanwhile
    std::vector<LevelScoreVO> _scores;
};

// The best results in each level.
class ScoresBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<GetFriendsScoresBackendAction> getFriendsScores(int levelGlobalIndex) const;
    std::shared_ptr<SynchronizeScoresBackendAction> synchronizeScores(std::vector<LevelScoreVO> scores) const;
};
