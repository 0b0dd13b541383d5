/*
 * Runs three quest slots, one for each difficulty, from reading the stored rows to paying the
 * reward. Nothing happens until init has supplied the factory and checkAvailability finds the
 * player far enough; then the rows are read and the model becomes ready. From there checkTimes is
 * the hub: clock changes, the timer, map visits and progress lead to it, and it fills empty slots,
 * replaces expired quests and sets the timer for the next change. Progress comes from the tracking
 * events through addProgress. While a reward is being collected its slot is left alone.
 */
#include "model/quests/QuestsModel.h"

#include "actions/InstantAction.h"
#include "model/inventory/InventoryModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "model/track/TrackingModel.h"
#include "service/db/DBService.h"
#include "tracking/ActionsTracker.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"

#include <cmath>

namespace {

// Tells whether playing the level can yield what the type asks for. Only the choice of a level
// uses it; progress is counted from what a game reports.
bool hasWhatCounts(const LevelModel& level, QuestType type) {
    switch (type) {
    case QuestType::MATCH_GOLDEN_TILES:
        return level.goal().goalType == LevelGoalType::MATCH_GOAL_TILES;
    case QuestType::FREE_ANIMALS:
        return level.goal().goalType == LevelGoalType::UNCOVER_IMAGES;
    case QuestType::PLAY_TIME: // it is measured by the limit
        return level.constraint().constraintType != LevelConstraintType::NONE;
    default:
        return true;
    }
}

} // namespace

QuestsModel::QuestsModel(DBService& db, TrackingModel& tracking, InventoryModel& inventory, LevelsModel& levels)
    : _db(db), _inventory(inventory), _levels(levels) {
    tracking.endedGame.addFunction<&QuestsModel::tracking_endedGameHandler>(this);
    tracking.usedPowerupOrBooster.addFunction<&QuestsModel::tracking_usedItemHandler>(this);
    tracking.sendGifts.addFunction<&QuestsModel::tracking_sendGiftsHandler>(this);
    tracking.sendInvites.addFunction<&QuestsModel::tracking_sendInvitesHandler>(this);
}

void QuestsModel::init(int minLevel, JsonView questsConfig) {
    _minLevel = minLevel;
    _factory.emplace(questsConfig);
}

void QuestsModel::checkAvailability() {
    if (ready()) {
        checkTimes(); // the device may have slept
        return;
    }
    const bool isReached =
        _minLevel > 0 && _levels.ready() && _levels.maxPlayerLevel().id().levelGlobalIndex() + 1 >= _minLevel;
    // A second visit to the map while the read is under way must not start another one.
    if (isReached && _factory && _db.ready() && !_reading) {
        _reading = true;
        _db.quests.getQuests()->triggerOnComplete<&QuestsModel::quests_readHandler>(this);
    }
}

void QuestsModel::setSeen(QuestDifficulty difficulty) {
    auto& quest = _slots[index(difficulty)].quest;
    if (quest && quest->isNew) {
        quest->isNew = false;
        changedDelegate.call(*this);
    }
}

LevelModel& QuestsModel::levelFor(const Quest& quest, const LevelId& chosen) const {
    const auto counts = [&quest](const LevelModel& level) {
        return quest.countsIn(level.id()) && hasWhatCounts(level, quest.type);
    };
    LevelModel& chosenLevel = _levels.getLevel(chosen);
    if (counts(chosenLevel)) {
        return chosenLevel;
    }
    // From the newest level down, so the first match is the most recent one. If none fits, the
    // chosen level is returned, and the game there may bring the quest nothing.
    for (int i = _levels.maxPlayerLevel().id().levelGlobalIndex(); i >= 0; --i) {
        LevelModel& level = _levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(i));
        if (counts(level) && _levels.getArea(level).unlocked()) {
            return level;
        }
    }
    return chosenLevel;
}

std::shared_ptr<AbstractAction> QuestsModel::collectReward(QuestDifficulty difficulty) {
    Slot& slot = _slots[index(difficulty)];
    if (!slot.quest || !slot.quest->isComplete() || slot.isCollecting) {
        return create<InstantAction>(false, "There is nothing to collect!");
    }
    // The successor is made before anything is paid, because its row goes along with the reward in
    // the same call. Without one the complete quest stays collectable.
    const auto successor = makeSuccessor(*slot.quest);
    if (!successor) {
        return create<InstantAction>(false, "No quest follows!");
    }
    slot.isCollecting = true;
    const auto action =
        _inventory.grant(slot.quest->reward.grant(), "questReward", {_db.quests.updateQuest(*successor)});
    // The slot can be held by reference because the slots are a fixed array in this model. The
    // quest in it stays the old one until storing has succeeded.
    action->triggerOnComplete(lifetime(), [this, &slot, successor](const AbstractAction& storing) {
        slot.isCollecting = false;
        if (storing.success()) {
            // A complete quest can still be collected after its expiry; the reward is paid, but
            // not tracked.
            if (!slot.quest->isExpired()) {
                const auto& [item, amount] = slot.quest->reward;
                ActionsTracker::trackAction(
                    QuestRewardCollectedTrackingAction(slot.quest->type, amount, item ? "inventoryItem" : "cash"));
            }
            slot.quest = successor;
        }
        // The flag has to be cleared before this, or the slot would be passed over. The check
        // marks a successor that is already open as new and sets the timer for it.
        checkTimes();
        changedDelegate.call(*this);
    });
    return action;
}

void QuestsModel::quests_readHandler(const ReadDBAction<std::optional<Quest>>& action) {
    _reading = false;
    if (!action.success()) {
        ErrorFactory::reportError(this, "Can't read the quests!", action.errorMessage());
        return; // the next visit to the map tries again
    }
    for (const auto& quest : action.records()) {
        if (quest) {
            _slots[index(quest->difficulty)].quest = quest;
        }
    }
    // Slots without a row get their first quests here, before those who wait for the model are
    // told that it is ready.
    checkTimes();
    Clock::changeDelegate().addFunction<&QuestsModel::checkTimes>(this);
    setReady();
}

void QuestsModel::checkTimes() {
    bool changed = false;
    for (Slot& slot : _slots) {
        // The operator doesn't stop at the first change, so the remaining slots are checked as
        // well.
        changed |= !slot.isCollecting && checkSlot(slot);
    }
    startTimer();
    if (changed) {
        changedDelegate.call(*this);
    }
}

// Brings one slot up to date with the clock and reports whether anything changed. It works on the
// quest in place and compares it with a copy at the end, so an unchanged quest causes no write.
bool QuestsModel::checkSlot(Slot& slot) {
    auto& quest = slot.quest;
    const auto before = quest;
    if (!quest) {
        // The slot's position in the array is its difficulty.
        quest = _factory->makeFirstQuest(static_cast<QuestDifficulty>(&slot - _slots.data()));
    } else if (quest->isExpired() && !quest->isComplete()) {
        quest = makeSuccessor(*quest);
    }
    // Nothing is stored for an empty slot. It counts as a change only if there was a quest before.
    if (!quest) {
        return before.has_value();
    }
    _factory->limitWait(*quest);
    // The generated mark is used up at the first check after the opening, so a quest becomes new
    // once and stays seen after setSeen.
    if (quest->isGenerated && quest->isUnlocked()) {
        quest->isGenerated = false;
        quest->isNew = true;
    }
    if (quest == before) {
        return false;
    }
    store(*quest);
    return true;
}

void QuestsModel::startTimer() {
    double next = INFINITY;
    for (const auto& [quest, isCollecting] : _slots) {
        // A complete quest past its expiry waits for the player, not for a time, so it is left
        // out. With one open quest that closes at 5000 and a closed one that opens at 3000, the
        // timer is set to 3000.
        if (quest && !quest->isExpired()) {
            next = std::min(next, quest->isUnlocked() ? quest->expiresAt : quest->unlockAt);
        }
    }
    _timer.start(next);
}

void QuestsModel::tracking_endedGameHandler(const GameStatistics& game) {
    if (game.won) {
        // The level is passed for the types that count in certain areas. For this one it is
        // required, since addProgress notes its number.
        addProgress(QuestType::WIN_LAYOUTS, 1, game.level);
    }
    addProgress(QuestType::PLAY_TIME, game.playedTime);
    addProgress(QuestType::GATHER_POINTS, game.gatheredPoints, game.level);
    addProgress(QuestType::MATCH_TILES_IN_AREA, game.matchedTiles, game.level);
    addProgress(QuestType::MATCH_GOLDEN_TILES, game.matchedGoldenTiles);
    addProgress(QuestType::FREE_ANIMALS, game.freeAnimals);
}

void QuestsModel::tracking_usedItemHandler(InventoryItemType item) {
    const auto category = getCategory(item);
    const bool isMagnet = item == InventoryItemType::MAGNET_POWER_UP; // a prize of the score bar, which nobody owns
    if (category == InventoryItemCategory::BOOSTER || (category == InventoryItemCategory::POWER_UP && !isMagnet)) {
        addProgress(QuestType::USE_POWER_UP, 1);
    }
    if (item == InventoryItemType::RESHUFFLE_BOOSTER) {
        addProgress(QuestType::RESHUFFLE, 1);
    }
}

void QuestsModel::tracking_sendGiftsHandler(int count) { addProgress(QuestType::SEND_GIFTS, count); }

void QuestsModel::tracking_sendInvitesHandler(int count) { addProgress(QuestType::SEND_INVITES, count); }

void QuestsModel::addProgress(QuestType type, int amount, const LevelId* level) {
    if (!ready() || amount <= 0) {
        return;
    }
    // The game may have outlasted a quest. This way the progress goes to what is open now and not
    // to one that has expired.
    checkTimes();
    for (auto& [quest, isCollecting] : _slots) {
        // Complete quests take no more, which also keeps a slot that is being collected unwritten.
        // Without a level the areas don't matter.
        const bool counts = quest && quest->type == type && quest->isUnlocked() && !quest->isComplete() &&
                            (!level || quest->countsIn(*level));
        if (!counts) {
            continue;
        }
        if (type == QuestType::WIN_LAYOUTS) {
            quest->wonLevels.push_back(level->levelGlobalIndex() + 1);
        } else {
            // The sum may pass the goal: 8 of 10 and 5 more make 13.
            quest->count += amount;
        }
        store(*quest);
        // Reached once per quest, since a complete one is skipped from then on.
        if (quest->isComplete()) {
            ActionsTracker::trackAction(QuestReadyToCollectTrackingAction(type));
        }
        changedDelegate.call(*this);
    }
}

void QuestsModel::store(const Quest& quest) { _db.keep({_db.quests.updateQuest(quest)}); }

std::optional<Quest> QuestsModel::makeSuccessor(const Quest& old) const {
    std::set<QuestType> excluded;
    // The quest to be replaced is still in its slot, so its own type is excluded too.
    for (const auto& [quest, isCollecting] : _slots) {
        if (quest) {
            excluded.insert(quest->type);
        }
    }
    return _factory->makeSuccessor(old, playerArea(), excluded);
}

// That of the last level he has passed.
int QuestsModel::playerArea() const {
    // The index of the newest level equals the number of levels passed, so the last passed one is
    // just before it. A player who has only reached the first level of area 3 still counts as in
    // area 2. At the very start the first level stands in.
    const int passedLevels = _levels.maxPlayerLevel().id().levelGlobalIndex();
    return LevelId::getLevelIdByLevelGlobalIndex(std::max(passedLevels - 1, 0))->areaIndex() + 1;
}
