#pragma once

#include "service/backend/BackendAction.h"
#include "service/backend/FriendVO.h"
#include "service/backend/LevelScoreVO.h"

// Tells the server who plays, and hears all that it knows of him. Before anybody reads it, the game's clock goes by
// the server's.
class RegisterUserMobileBackendAction : public BackendAction {
public:
    explicit RegisterUserMobileBackendAction(const BackendSettings& backend)
        : BackendAction(backend, "ajax.json", {{"a", "registerUserMobile"}}) {}

    const std::vector<FriendVO>& friends() const { return _friends; }
    const std::vector<LevelScoreVO>& playerHighScores() const { return _playerHighScores; }
    // By the items' type ids: what they are called on the social network.
    const std::map<std::string, std::string>& facebookObjectsIds() const { return _facebookObjectsIds; }
    std::optional<double> nextWheelAvailableAt() const { return _nextWheelAvailableAt; } // in seconds

protected:
    HttpRequest getRequest() const override;
    void readReply(JsonView reply) override;

private:
    std::vector<FriendVO> _friends;
    std::vector<LevelScoreVO> _playerHighScores;
    std::map<std::string, std::string> _facebookObjectsIds;
    std::optional<double> _nextWheelAvailableAt;
};
