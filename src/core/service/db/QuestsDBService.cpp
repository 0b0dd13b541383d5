/*
 * Translates quests to rows and back. Progress, goal and reward are stored as JSON texts, the rest
 * as plain columns. updateQuest() and readQuest() must agree on names and shapes, for readQuest()
 * gives none for what it can't make sense of.
 */
#include "service/db/QuestsDBService.h"

#include <nlohmann/json.hpp>

namespace {

std::optional<std::uint32_t> readArea(JsonView value) {
    return value.truthy() ? std::optional(value.uint32()) : std::nullopt;
}

// None becomes a JSON null, so the goal has its "y" and "z" in any case.
Json writeArea(std::optional<std::uint32_t> area) { return area ? Json(*area) : Json(); }

} // namespace

QuestsDBService::QuestsDBService(AbstractDBService& db)
    : AbstractTableDBService(db, "quests",
          {{"difficulty", "INTEGER PRIMARY KEY"}, {"type", "TEXT"}, {"progress", "TEXT"}, {"unlockAt", "INTEGER"},
              {"expiresAt", "INTEGER"}, {"rewardType", "TEXT"}, {"goal", "TEXT"}, {"isGenerated", "INTEGER"}}) {}

SqlStatement QuestsDBService::updateQuest(const Quest& quest) const {
    // A list in both cases, as readQuest() demands: won levels 3 and 5 give [3,5], a count of 4
    // gives [4].
    const Json progress = quest.type == QuestType::WIN_LAYOUTS ? Json(quest.wonLevels) : Json::array({quest.count});
    const Json goal{{"x", quest.goal.parameterX}, {"y", writeArea(quest.goal.parameterY)},
        {"z", writeArea(quest.goal.parameterZ)}};
    return write({{"difficulty", static_cast<int>(quest.difficulty)}, {"type", std::string(toString(quest.type))},
        {"progress", writeJson(progress)}, {"unlockAt", quest.unlockAt}, {"expiresAt", quest.expiresAt},
        {"rewardType", writeJson(writeReward(quest.reward))}, {"goal", writeJson(goal)},
        {"isGenerated", quest.isGenerated}});
}

std::optional<Quest> QuestsDBService::readQuest(JsonView row) {
    const auto difficulty = row["difficulty"].wholeNumber();
    const auto type = enumByName<QuestType>(row["type"].text());
    const JsonTree goal = parseJson(row["goal"].text());
    const auto reward = readReward(parseJson(row["rewardType"].text()));
    const JsonTree progress = parseJson(row["progress"].text());
    const std::uint32_t amount = JsonView(goal)["x"].uint32();
    // The range has to be checked before the number is cast to the enum below.
    const bool known =
        difficulty && *difficulty >= 0 && *difficulty < static_cast<int>(enumNames<QuestDifficulty>.size());
    // Written as !(x > 0), the test also turns down a NaN, which x <= 0 would let pass.
    if (!known || !type || amount == 0 || !reward || !JsonView(progress).isList() || !(row["unlockAt"].real() > 0) ||
        !(row["expiresAt"].real() > 0)) {
        return {};
    }
    Quest quest{*type, static_cast<QuestDifficulty>(*difficulty), row["unlockAt"].real(), row["expiresAt"].real(),
        {amount, readArea(JsonView(goal)["y"]), readArea(JsonView(goal)["z"])}, *reward};
    quest.isGenerated = row["isGenerated"].truthy();
    // An empty list is valid and adds nothing. For a plain count the last element wins.
    for (const JsonView value : JsonView(progress).elements()) {
        if (quest.type == QuestType::WIN_LAYOUTS) {
            quest.wonLevels.push_back(value.int32());
        } else {
            quest.count = value.int32();
        }
    }
    return quest;
}
