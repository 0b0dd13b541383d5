/*
 * Builds the sentence that describes a quest: the type picks a text by its key, then the goal's
 * numbers replace the placeholders. For types that count in areas, the area numbers are first
 * turned into level numbers.
 */
#include "assets/strings/PopupsStrings.h"

#include "model/levels/LevelId.h"
#include "model/quests/QuestGoal.h"
#include "model/quests/QuestType.h"
#include "util/ErrorFactory.h"
#include "util/TimeUtil.h"
#include "util/replaceFirst.h"

#include <algorithm>

namespace {

// 0 behind the last area.
int levelsBefore(std::uint32_t areaIndex) {
    return LevelId::getLevelId(static_cast<int>(areaIndex), 0).levelGlobalIndex();
}

} // namespace

std::string QuestsPopupStrings::getLocalizedDescription(QuestType questType, const QuestGoal& goal) const {
    const auto [typeName, countsInAreas, untilLastLevel] = traitsOf(questType);
    std::string text = descriptionOf(typeName, goal.parameterX);
    if (countsInAreas) {
        // Areas count from 1 here, and a 0 is raised to 1 so that the unsigned firstArea - 1 can't
        // wrap around.
        const std::uint32_t firstArea = std::max(goal.parameterY.value_or(1), 1u);
        const int lastLevel = untilLastLevel ? 0 : levelsBefore(goal.parameterZ.value_or(0));
        // With 20 levels in each area, areas 2 to 3 read as levels 21 to 60: levelsBefore(1) + 1
        // and levelsBefore(3).
        replaceFirst(text, "[Y]", std::to_string(levelsBefore(firstArea - 1) + 1));
        // A 0 means an open end or an area behind the last, and the number of all levels takes its
        // place.
        replaceFirst(text, "[Z]", std::to_string(lastLevel ? lastLevel : LevelId::totalLevelsCount()));
    }
    replaceFirst(text, "[X]",
        questType == QuestType::PLAY_TIME ? TimeUtil::secondsToStr(goal.parameterX)
                                          : std::to_string(goal.parameterX));
    // Other types name plain numbers.
    if (goal.parameterY) {
        replaceFirst(text, "[Y]", std::to_string(*goal.parameterY));
    }
    if (goal.parameterZ) {
        replaceFirst(text, "[Z]", std::to_string(*goal.parameterZ));
    }
    return text;
}

const LocalizedText& QuestsPopupStrings::descriptionOf(std::string_view questType, std::uint32_t amount) const {
    const std::string name = std::string(questType) + "TypeDescription";
    const LocalizedText* description = nullptr;
    // texts() keeps the order of declaration, so for an amount of 1 the later "Singular"
    // overwrites the first match.
    for (const auto& [key, text] : texts()) {
        if (key == name || (key == name + "Singular" && amount <= 1)) { // which stands behind the other
            description = text;
        }
    }
    if (!description) {
        ErrorFactory::throwWrongArgumentError(
            "QuestsPopupStrings", questType, "quest type not defined in localization files.");
    }
    return *description;
}
