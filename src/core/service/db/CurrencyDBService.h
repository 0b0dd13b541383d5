/*
 * Appends each change of the coins as a row of its own and reads the amounts back in the order of
 * their ids. Nothing here adds them up.
 */
#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

// Coins, as a log of signed changes: the player has their sum.
class CurrencyDBService : public AbstractTableDBService {
public:
    explicit CurrencyDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "currencyTransactions",
              {{"id", "INTEGER PRIMARY KEY"}, {"amount", "INTEGER"}, {"timestamp", "INTEGER"}}) {}

    auto getCurrencyTransactions() const {
        return readAll<std::int64_t>([](JsonView row) { return readAmount(row["amount"]); });
    }
    // Without an id SQLite assigns a fresh one, so this never replaces a row.
    SqlStatement addCurrencyTransaction(std::int64_t amount) const {
        return write({{"amount", amount}, {"timestamp", Clock::time()}});
    }
};
