#pragma once

#include "config/game/InventoryItemConfig.h"
#include "model/game/layout/TileModel.h"
#include "model/levels/LevelConstraintType.h"
#include "runtime/Disposable.h"

class AbstractConstraintModel;

using ConstraintDelegate = Delegate<const AbstractConstraintModel&>;

// What limits a level: seconds or moves, which a booster can freeze for some pairs, or nothing at all.
class AbstractConstraintModel : public Disposable {
public:
    AbstractConstraintModel(int initialValue, const ConstraintFreezeBoosterConfig& freezeConfig);

    ConstraintDelegate constraintChangeDelegate; // the value was written, or the time starts, stops, freezes, thaws
    ConstraintDelegate constraintExtendDelegate; // the value is about to grow
    ConstraintDelegate timeFinishedDelegate; // only a time limit ends by itself
    Delegate<> frozenStateChangedDelegate; // frozen, thawed, or one pair nearer to it

    virtual LevelConstraintType constraintType() const = 0;

    int initialValue() const { return _initialValue; }
    int value() const { return _value; } // seconds or moves left
    void setValue(int value);
    void extend(double amount);
    bool isConstraintFinished() const { return _value <= 0 && isLimited(); }

    bool frozen() const { return _frozen; }
    int frozenMoves() const { return _frozenMoves; } // since the freeze began
    int movesToFreeze() const { return _movesToFreeze; }
    // With the limit's own configuration unless one is given.
    void freeze(bool deep = true, const ConstraintFreezeBoosterConfig* config = nullptr);

    virtual void onTilePairSolved(); // by the player
    void onTilesRemoved(const Tiles& tiles); // by an item, which costs no move

    virtual void reset();

    // These do nothing unless time is what is limited.
    virtual void startTimer() {}
    virtual void stopTimer() {}
    virtual bool stopped() const { return false; }

protected:
    virtual void onFrozenChanged() {}

private:
    bool isLimited() const { return constraintType() != LevelConstraintType::NONE; }
    void setFrozen(bool frozen);
    void melt();

    int _initialValue;
    int _value;
    ConstraintFreezeBoosterConfig _freezeConfig;
    bool _frozen = false;
    int _frozenMoves = 0;
    int _movesToFreeze = 0;
};
