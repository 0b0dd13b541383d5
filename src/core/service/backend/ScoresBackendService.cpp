/*
 * Fetches the scores of friends in a level and uploads the player's own results. The upload gets
 * its signed fields only in getRequest, so their timestamp is that of building the request, not of
 * creating the action.
 */
#include "service/backend/ScoresBackendService.h"

#include "service/backend/BackendSettings.h"
#include "service/backend/deviceType.h"
#include "service/backend/secureData.h"

#include <nlohmann/json.hpp>

void GetFriendsScoresBackendAction::readReply(JsonView reply) {
    for (const JsonView element : reply["friendsScores"].elements()) {
        _friendsScores.push_back({element["uid"].text(), element["score"].uint32()});
    }
}

SynchronizeScoresBackendAction::SynchronizeScoresBackendAction(
    const BackendSettings& backend, std::vector<LevelScoreVO> scores)
    : BackendAction(backend, "levelScores.json", {{"a", "synchronize"}}, Kind::WRITE),
      _userFacebookId(backend.userFacebookId()), _scores(std::move(scores)) {}

HttpRequest SynchronizeScoresBackendAction::getRequest() const {
    HttpRequest request = BackendAction::getRequest();
    // The levels go in as a text that is itself JSON, because the digest is made from the names
    // and texts of a flat object.
    const auto [data, hash] = secureData({{"uid", _userFacebookId}, {"levels", writeJson(writeLevelScores(_scores))},
        {"deviceType", static_cast<int>(deviceType())}});
    request.fields.emplace("secData", data);
    request.fields.emplace("secHash", hash);
    return request;
}

// The index counts from 0, but the action sends it plus 1: index 0 asks for level 1.
std::shared_ptr<GetFriendsScoresBackendAction> ScoresBackendService::getFriendsScores(int levelGlobalIndex) const {
    return call<GetFriendsScoresBackendAction>("getFriendsScores", levelGlobalIndex);
}

std::shared_ptr<SynchronizeScoresBackendAction> ScoresBackendService::synchronizeScores(
    std::vector<LevelScoreVO> scores) const {
    return call<SynchronizeScoresBackendAction>("synchronizeScores", std::move(scores));
}
