#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/quests/QuestsFactory.h"
#include "util/ClockTimer.h"

class AbstractAction;
class DBService;
class InventoryModel;
class LevelModel;
class LevelsModel;
struct GameStatistics;
struct TrackingModel;
template <class Record>
class ReadDBAction;

// The player's three quests. They open once he has come far enough, and from then on the model is ready. It works
// out each change in memory and stores the whole quest.
class QuestsModel : public AbstractDelayedModel {
public:
    QuestsModel(DBService& db, TrackingModel& tracking, InventoryModel& inventory, LevelsModel& levels);

    // Told once, when the packaged data has been loaded: from which level on there are quests (from 1, 0 for never),
    // and questsConfig.json.
    void init(int minLevel, JsonView questsConfig);
    // Whenever the map has been shown: only there quests open.
    void checkAvailability();

    // None where the data file has no quest to offer.
    const std::optional<Quest>& quest(QuestDifficulty difficulty) const { return _slots[index(difficulty)].quest; }
    void setSeen(QuestDifficulty difficulty);

    // Where the player goes on with a quest: in the level that he has chosen, or in the newest one that counts.
    LevelModel& levelFor(const Quest& quest, const LevelId& chosen) const;

    // Pays for a complete quest and puts the next one in its place, or fails and leaves it.
    std::shared_ptr<AbstractAction> collectReward(QuestDifficulty difficulty);

private:
    struct Slot {
        std::optional<Quest> quest;
        bool isCollecting = false; // nothing else may write the row
    };

    static std::size_t index(QuestDifficulty difficulty) { return static_cast<std::size_t>(difficulty); }

    void quests_readHandler(const ReadDBAction<std::optional<Quest>>& action);
    void checkTimes();
    bool checkSlot(Slot& slot);
    void startTimer();

    void tracking_endedGameHandler(const GameStatistics& game);
    void tracking_usedItemHandler(InventoryItemType item);
    void tracking_sendGiftsHandler(int count);
    void tracking_sendInvitesHandler(int count);
    void addProgress(QuestType type, int amount, const LevelId* level = nullptr);

    void store(const Quest& quest);
    std::optional<Quest> makeSuccessor(const Quest& old) const;
    int playerArea() const;

    DBService& _db;
    InventoryModel& _inventory;
    LevelsModel& _levels;
    int _minLevel = 0;
    std::optional<QuestsFactory> _factory;
    bool _reading = false;
    std::array<Slot, 3> _slots;
    ClockTimer _timer{Callback<>::to<&QuestsModel::checkTimes>(this)};
};
