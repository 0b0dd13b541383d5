#pragma once

#include "model/inventory/InventoryItemType.h"
#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

struct InventoryItemTransactionDBVO {
    std::optional<InventoryItemType> itemType; // none for an item that this version of the game doesn't know
    std::int64_t itemAmount;
};

// Items, as a log of signed changes: of each type the player has the sum. The reason is for people.
class InventoryDBService : public AbstractTableDBService {
public:
    explicit InventoryDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "inventoryItemsTransactions",
              {{"id", "INTEGER PRIMARY KEY"}, {"type", "TEXT NOT NULL"}, {"amount", "INTEGER"}, {"reason", "TEXT"},
                  {"timestamp", "INTEGER"}}) {}

    auto getInventoryItemsTransactions() const {
        return readAll<InventoryItemTransactionDBVO>([](JsonView row) {
            return InventoryItemTransactionDBVO{
                enumByName<InventoryItemType>(row["type"].text()), readAmount(row["amount"])};
        });
    }
    SqlStatement addInventoryItemTransaction(
        InventoryItemType type, std::int64_t amount, const std::string& reason) const {
        return write({{"type", std::string(toString(type))}, {"amount", amount}, {"reason", reason},
            {"timestamp", Clock::time()}});
    }
};
