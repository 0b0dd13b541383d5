#pragma once

#include "model/quests/Quest.h"
#include "service/db/AbstractTableDBService.h"

// The player's quests, one of each difficulty.
class QuestsDBService : public AbstractTableDBService {
public:
    explicit QuestsDBService(AbstractDBService& db);

    // None in place of a row that is damaged or unknown to this version.
    auto getQuests() const { return readAll<std::optional<Quest>>(&readQuest, "difficulty"); }
    SqlStatement updateQuest(const Quest& quest) const;

private:
    static std::optional<Quest> readQuest(JsonView row);
};
