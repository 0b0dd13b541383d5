#pragma once

#include "model/inventory/energy/RegeneratingEnergy.h"
#include "runtime/Timers.h"
#include "service/db/DBService.h"

// The player's lives. The database keeps what was taken and given; from that they are reckoned anew at the start and
// whenever the game's clock is corrected.
class EnergyModel : public AbstractDelayedModel {
public:
    explicit EnergyModel(DBService& db) : _db(db) {}

    // Told once, when the packaged data has been loaded.
    void setConfig(const EnergyConfig& config);

    std::uint32_t amount() const { return _energy.amount(); }
    std::uint32_t maxAmount() const { return _energy.maxAmount(); }
    std::uint32_t missingAmount() const { return _energy.missingAmount(); }
    bool isFull() const { return amount() >= maxAmount(); }
    std::uint32_t fullRefillPrice() const { return _config.refillPrice; }

    // In milliseconds; 0 when the lives are full.
    double nextRefillIn() const;
    double nextFullRefillIn() const;

    // A game takes one at its start, and a won one gives it back.
    bool consume(); // false when none is left
    bool restore(); // false when none was taken or the lives are full
    // Shows lives that the player is given once their row is stored. Full lives stay as they are.
    void receive(std::uint32_t lives, AbstractAction& storing);

    // Counts what has come back by now. It also happens by itself, but late when the machine wakes up.
    void regenerate();

    // Shows all lives while the payment is being stored, and with it the row that gives them.
    void fullRefill(AbstractAction& payment);

private:
    void db_readyHandler();
    void clock_changedHandler();
    void transactions_readHandler(const ReadDBAction<EnergyTransactionVO>& action);

    void change(int amount);
    void waitFor(AbstractAction& storing);
    void showChange();

    DBService& _db;
    EnergyConfig _config;
    RegeneratingEnergy _energy;
    bool _consumed = false; // a life that a won game gives back
    int _changesBeingStored = 0;
    TimerId _updateTimer;
};
