/*
 * Converts level results between the server's form and the game's. Level numbers shift by one, and
 * a star count is the position of its mask in STARS_MASKS.
 */
#include "service/backend/LevelScoreVO.h"

#include <algorithm>
#include <array>
#include <map>
#include <nlohmann/json.hpp>

namespace {

// A bit for each star that was reached.
constexpr std::array<std::uint32_t, 4> STARS_MASKS = {0, 1, 3, 7};

std::uint32_t starsOf(std::uint32_t mask) {
    const auto found = std::ranges::find(STARS_MASKS, mask);
    // Mask 7 is at position 3 and means three stars; a mask that isn't in the table, such as 5,
    // gives none.
    return found == STARS_MASKS.end() ? 0 : static_cast<std::uint32_t>(found - STARS_MASKS.begin());
}

} // namespace

std::vector<LevelScoreVO> readLevelScores(JsonView reply) {
    // Keyed by level, so the list comes out sorted whatever the order of the reply.
    std::map<int, LevelScoreVO> scores;
    for (const JsonView element : reply["levels"].elements()) {
        if (const int level = element["level"].int32(); level >= 1) {
            scores[level] = {level - 1, element["score"].uint32(), starsOf(element["percentComplete"].uint32())};
        }
    }
    std::vector<LevelScoreVO> list;
    std::ranges::transform(scores, std::back_inserter(list), [](const auto& entry) { return entry.second; });
    return list;
}

Json writeLevelScores(const std::vector<LevelScoreVO>& scores) {
    Json levels = Json::object();
    for (const auto& [levelGlobalIndex, points, stars] : scores) {
        const int level = levelGlobalIndex + 1;
        // Index 4 with 2 stars is written under "5", with level 5 and mask 3. More than 3 stars
        // count as 3, which keeps at() from throwing.
        levels[std::to_string(level)] = {
            {"level", level}, {"score", points}, {"percentComplete", STARS_MASKS.at(std::min(stars, 3u))}};
    }
    return levels;
}
