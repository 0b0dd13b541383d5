/*
 * Turns the quest file into checked goals, first quests and times, and builds quests from them on
 * demand. The constructor does all the reading and drops entries that would break later steps, so
 * the making methods can rely on amounts above 0 and at least one amount for a goal. A first quest
 * is a copy with fresh times; a successor is drawn from the goals and fitted to the player's area.
 * The factory keeps no record of the quests it has made.
 */
#include "model/quests/QuestsFactory.h"

#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"

#include <algorithm>
#include <cmath>

QuestsFactory::QuestsFactory(JsonView file) {
    for (const JsonView entry : file["goals"].elements()) {
        readGoal(entry);
    }
    for (int i = 0; i < 3; ++i) {
        const auto difficulty = static_cast<QuestDifficulty>(i);
        const std::string_view name = toString(difficulty);
        // Seconds in the file, milliseconds here. They are kept even if the first quest below is
        // rejected, since successors of stored quests need them.
        _times[i] = {file["respawn"][name].uint32() * 1000.0, file["refresh"][name].uint32() * 1000.0};
        const JsonView first = file["firstQuest"][name];
        const auto type = enumByName<QuestType>(first["name"].text());
        const JsonView goal = first["params"];
        const bool hasAreas = goal["y"].uint32() > 0 && goal["y"].uint32() <= goal["z"].uint32();
        if (!type || goal["x"].uint32() == 0 || _times[i].refresh == 0 ||
            (traitsOf(*type).countsInAreas && !hasAreas)) {
            ErrorFactory::reportError("QuestsFactory", "No first quest for", name);
            continue;
        }
        Quest quest{*type, difficulty, 0, 0, {goal["x"].uint32()}, {}};
        if (goal["y"].truthy()) {
            quest.goal = {goal["x"].uint32(), goal["y"].uint32(), goal["z"].uint32()};
        }
        // The first quest's entry names no reward; it is that of the first goal with the same type
        // and difficulty. So the goals have to be read before this loop. Without such a goal the
        // reward stays a default one.
        const auto paid = std::ranges::find_if(
            _goals, [&](const Goal& each) { return each.type == *type && each.difficulty == difficulty; });
        if (paid != _goals.end()) {
            quest.reward = paid->reward;
        }
        _firstQuests.push_back(std::move(quest));
    }
}

void QuestsFactory::readGoal(JsonView entry) {
    const auto type = enumByName<QuestType>(entry["name"].text());
    if (!type) {
        ErrorFactory::reportError("QuestsFactory", "Unknown quest type", entry["name"].text());
        return;
    }
    // The difficulties are judged separately: a broken one is left out and the others of the same
    // type still count.
    for (const auto difficulty : {QuestDifficulty::EASY, QuestDifficulty::MEDIUM, QuestDifficulty::HARD}) {
        const std::string_view name = toString(difficulty);
        const JsonView condition = entry["conditions"][name];
        const auto reward = readReward(entry["rewards"][name]);
        Goal goal{*type, difficulty, readByArea(condition["areaToAmount"]), readByArea(condition["areaToFirstArea"]),
            reward.value_or(RewardVO())};
        const bool hasAmounts = std::ranges::all_of(goal.amounts, [](const auto& each) { return each.second > 0; });
        // Since a first area is at most its key, and a key applies only from that area on, a made
        // quest can't begin beyond the player's area. An entry 4: 3 means that from area 4 on the
        // range begins at area 3.
        const bool hasAreas = !goal.firstAreas.empty() && std::ranges::all_of(goal.firstAreas, [](const auto& each) {
            return each.second <= each.first; // the player is in the last one
        });
        if (!reward || goal.amounts.empty() || !hasAmounts || (traitsOf(*type).countsInAreas && !hasAreas)) {
            ErrorFactory::reportError("QuestsFactory", "Broken quest", *type, difficulty);
            continue;
        }
        _goals.push_back(std::move(goal));
    }
}

std::optional<Quest> QuestsFactory::makeFirstQuest(QuestDifficulty difficulty) const {
    const auto first = std::ranges::find(_firstQuests, difficulty, &Quest::difficulty);
    if (first == _firstQuests.end()) {
        return {};
    }
    Quest quest = *first;
    // A quest is unlocked only when its time lies strictly before now, so the current time itself
    // would leave it closed for the moment.
    quest.unlockAt = Clock::time() - 1; // open at once
    quest.expiresAt = quest.unlockAt + times(difficulty).refresh;
    return quest;
}

std::optional<Quest> QuestsFactory::makeSuccessor(
    const Quest& old, int playerArea, const std::set<QuestType>& excluded) const {
    // The wishes are dropped step by step: first none of the excluded types, then just not the old
    // one, then any type. With few goals a repeated type is better than an empty place.
    const Goal* goal = chooseGoal(old.difficulty, playerArea, excluded);
    if (!goal) {
        goal = chooseGoal(old.difficulty, playerArea, {old.type});
    }
    if (!goal) {
        goal = chooseGoal(old.difficulty, playerArea, {});
    }
    const auto [respawn, refresh] = times(old.difficulty);
    if (!goal || refresh == 0) {
        ErrorFactory::reportError("QuestsFactory", "No quest follows", old);
        return {};
    }
    Quest quest{goal->type, old.difficulty, 0, 0, {static_cast<std::uint32_t>(valueFor(playerArea, goal->amounts))},
        goal->reward};
    if (!goal->firstAreas.empty()) {
        // Before the first key of the table the value is 0, but areas are counted from 1.
        quest.goal.parameterY = std::max(valueFor(playerArea, goal->firstAreas), 1);
        quest.goal.parameterZ = playerArea;
    }
    // One that has expired keeps its rhythm, however long nobody looked.
    const double now = Clock::time();
    // Whole cycles that nobody saw are skipped. With a respawn of 10, a refresh of 50 and an
    // expiry 75 ago, the remainder is 15: the quest opened 5 ago and closes in 45. A quest
    // collected before its expiry gives 0 and so waits the full respawn from now.
    const double elapsed = std::fmod(std::max(now - old.expiresAt, 0.0), respawn + refresh);
    quest.unlockAt = now - elapsed + respawn;
    quest.expiresAt = quest.unlockAt + refresh;
    return quest;
}

void QuestsFactory::limitWait(Quest& quest) const {
    const auto [respawn, refresh] = times(quest.difficulty);
    // The opening is cut first because the closing is measured from it. Times made by this class
    // for the current clock are within both limits and stay as they are.
    quest.unlockAt = std::min(quest.unlockAt, Clock::time() + respawn);
    quest.expiresAt = std::min(quest.expiresAt, std::max(quest.unlockAt, Clock::time()) + refresh);
}

// The first that fits, from a random one on.
const QuestsFactory::Goal* QuestsFactory::chooseGoal(
    QuestDifficulty difficulty, int area, const std::set<QuestType>& excluded) const {
    // The index is asked for only when there are goals, and the loop wraps around, so all of them
    // are tried once before giving up.
    const std::size_t start = _goals.empty() ? 0 : single<IRandom>().index(_goals.size());
    for (std::size_t i = 0; i < _goals.size(); ++i) {
        const Goal& goal = _goals[(start + i) % _goals.size()];
        // The map is sorted, so its first key is the lowest area in which the goal is offered.
        // Goals without amounts were refused on reading.
        if (goal.difficulty == difficulty && goal.amounts.begin()->first <= area && !excluded.contains(goal.type)) {
            return &goal;
        }
    }
    return nullptr;
}

QuestsFactory::ByArea QuestsFactory::readByArea(JsonView table) {
    ByArea values;
    for (const auto& [area, value] : table.members()) {
        values[toInt32(parseNumber(area))] = value.int32();
    }
    return values;
}

int QuestsFactory::valueFor(int area, const ByArea& table) {
    // The last entry at or below the area applies: with 1: 10 and 5: 20, area 4 gives 10, area 5
    // gives 20, and area 0 gives 0.
    const auto next = table.upper_bound(area);
    return next == table.begin() ? 0 : std::prev(next)->second;
}
