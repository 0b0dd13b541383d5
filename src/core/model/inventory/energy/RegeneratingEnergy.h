#pragma once

#include "config/InventoryConfig.h"
#include "model/inventory/shownAmount.h"
#include "service/db/EnergyDBService.h"

// Lives at a moment that only moves forward. One after another comes back, until there are as many as there can be.
// Times are in milliseconds.
class RegeneratingEnergy {
public:
    RegeneratingEnergy() = default; // none, and none to come
    explicit RegeneratingEnergy(const EnergyConfig& config);

    // What is left now of full lives after all that was taken and given. The clock may have been put back since then:
    // what was given still counts, what was taken well after now has to wait. It may also bring back more lives taken
    // than there were: nobody has less than none.
    RegeneratingEnergy(const EnergyConfig& config, const std::vector<EnergyTransactionVO>& transactions, double now);

    std::uint32_t amount() const { return shownAmount(_amount); }
    std::uint32_t maxAmount() const { return shownAmount(_maxAmount); }
    std::uint32_t missingAmount() const { return shownAmount(_maxAmount - _amount); }
    double nextRefillIn(double now) const { return timeUntil(amount() + 1, now); } // 0 when full
    double nextFullRefillIn(double now) const { return timeUntil(_maxAmount, now); }

    void regenerate(double now);
    void add(std::int64_t amount, double now); // negative when lives are taken

private:
    double timeUntil(std::int64_t amount, double now) const;

    double _interval = 0;
    std::int64_t _maxAmount = 0;
    std::int64_t _amount = 0;
    std::optional<double> _refillStartedAt; // none when full
};
