#include "assets/strings/PopupsStrings.h"

#include "model/levels/LevelId.h"
#include "model/quests/QuestGoal.h"
#include "util/ErrorFactory.h"
#include "util/TimeUtil.h"
#include "util/replaceFirst.h"

#include <algorithm>

std::string QuestsPopupStrings::getLocalizedDescription(std::string_view questType, const QuestGoal& goal) const {
    std::string text = descriptionOf(questType, goal.parameterX);
    const bool untilLastLevel = questType == "gatherPoints";
    if (questType == "winLayouts" || questType == "matchTilesInArea" || untilLastLevel) {
        const int firstArea = static_cast<int>(goal.parameterY.value_or(1));
        const int lastArea = static_cast<int>(goal.parameterZ.value_or(0));
        const int levelsBefore = LevelId::getLevelId(std::max(firstArea - 1, 0), 0).levelGlobalIndex();
        const int lastLevel = untilLastLevel ? 0 : LevelId::getLevelId(lastArea, 0).levelGlobalIndex();
        replaceFirst(text, "[Y]", std::to_string(levelsBefore + 1));
        replaceFirst(text, "[Z]", std::to_string(lastLevel ? lastLevel : LevelId::totalLevelsCount()));
    }
    replaceFirst(text, "[X]",
        questType == "playTime" ? TimeUtil::secondsToStr(goal.parameterX) : std::to_string(goal.parameterX));
    return text;
}

const LocalizedText& QuestsPopupStrings::descriptionOf(std::string_view questType, std::uint32_t amount) const {
    const std::pair<std::string_view, const LocalizedText&> descriptions[] = {
        {"winLayouts", amount > 1 ? winLayoutsTypeDescription : winLayoutsTypeDescriptionSingular},
        {"reshuffle", reshuffleTypeDescription},
        {"playTime", playTimeTypeDescription},
        {"matchTilesInArea", matchTilesInAreaTypeDescription},
        {"usePowerUp", amount > 1 ? usePowerUpTypeDescription : usePowerUpTypeDescriptionSingular},
        {"matchGoldenTiles", matchGoldenTilesTypeDescription},
        {"freeAnimals", freeAnimalsTypeDescription},
        {"gatherPoints", gatherPointsTypeDescription},
        {"sendGifts", sendGiftsTypeDescription},
        {"sendInvites", sendInvitesTypeDescription},
        {"unlockAt", unlockedQuestDescription},
    };
    const auto found = std::ranges::find(descriptions, questType, [](const auto& each) { return each.first; });
    if (found == std::end(descriptions)) {
        ErrorFactory::throwWrongArgumentError(
            "QuestsPopupStrings", questType, "quest type not defined in localization files.");
    }
    return found->second;
}
