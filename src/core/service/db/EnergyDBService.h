#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

struct EnergyTransactionVO {
    std::int64_t amount;
    double timestamp; // milliseconds
};

// Lives, as a log of what was taken and given. Those that come back by time are not in it.
class EnergyDBService : public AbstractTableDBService {
public:
    explicit EnergyDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "energyTransactions",
              {{"id", "INTEGER PRIMARY KEY"}, {"amount", "INTEGER"}, {"timestamp", "INTEGER"}}) {}

    // In the order of time, also where the device's clock was put back in between.
    auto getEnergyTransactions() const {
        return readAll<EnergyTransactionVO>(
            [](JsonView row) {
                return EnergyTransactionVO{readAmount(row["amount"]), row["timestamp"].real()};
            },
            "timestamp, id");
    }
    SqlStatement addEnergyTransaction(std::int64_t amount) const {
        return write({{"amount", amount}, {"timestamp", Clock::time()}});
    }
};
