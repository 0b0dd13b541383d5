#include "model/game/constraints/AbstractConstraintModel.h"

#include "runtime/Numbers.h"

AbstractConstraintModel::AbstractConstraintModel(int initialValue, const ConstraintFreezeBoosterConfig& freezeConfig)
    : _initialValue(initialValue), _value(initialValue), _freezeConfig(freezeConfig) {}

void AbstractConstraintModel::setValue(int value) {
    _value = value;
    constraintChangeDelegate.call(*this);
}

void AbstractConstraintModel::extend(double amount) {
    constraintExtendDelegate.call(*this);
    setValue(toInt32(_value + amount));
}

void AbstractConstraintModel::freeze(bool deep, const ConstraintFreezeBoosterConfig* config) {
    const ConstraintFreezeBoosterConfig& used = config ? *config : _freezeConfig;
    _frozenMoves = 0;
    _movesToFreeze = deep ? used.deepFreezeMoves : used.weakFreezeMoves;
    setFrozen(isLimited());
}

void AbstractConstraintModel::onTilePairSolved() { melt(); }

void AbstractConstraintModel::onTilesRemoved(const Tiles& tiles) {
    if (!tiles.empty()) {
        melt();
    }
}

void AbstractConstraintModel::reset() {
    setValue(_initialValue); // before it thaws: what was left would raise the alarm
    setFrozen(false);
    _frozenMoves = 0;
    _movesToFreeze = 0;
}

void AbstractConstraintModel::setFrozen(bool frozen) {
    if (_frozen != frozen) {
        _frozen = frozen;
        frozenStateChangedDelegate.call();
        onFrozenChanged();
    }
}

void AbstractConstraintModel::melt() {
    if (_frozen) {
        ++_frozenMoves;
        setFrozen(_frozenMoves < _movesToFreeze);
        frozenStateChangedDelegate.call();
    }
}
