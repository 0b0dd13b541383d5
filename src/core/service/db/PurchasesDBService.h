#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

// What the player has bought for money and has been given. A row is written together with the goods, and whoever
// finds it gives nothing again.
class PurchasesDBService : public AbstractTableDBService {
public:
    explicit PurchasesDBService(AbstractDBService& db)
        : AbstractTableDBService(
              db, "purchases", {{"id", "TEXT PRIMARY KEY"}, {"product", "TEXT"}, {"timestamp", "INTEGER"}}) {}

    // Their ids.
    auto getPurchases() const {
        return readAll<std::string>([](JsonView row) { return row["id"].text(); });
    }
    // Fails, with all that is stored along with it, when the purchase is there already.
    SqlStatement addPurchase(const std::string& id, const std::string& productId) const {
        return {"INSERT INTO purchases (id, product, timestamp) VALUES (:id, :product, :timestamp)",
            {{":id", id}, {":product", productId}, {":timestamp", Clock::time()}}};
    }
};
