#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/inventory/shownAmount.h"
#include "service/db/DBService.h"

class CheckpointsModel;

// The player's coins. What he spends is gone at once, and comes back when it can't be stored; what he is given
// appears once it is stored.
class CurrencyModel : public AbstractDelayedModel {
public:
    static constexpr std::uint32_t INITIAL_FREE_CURRENCY_AMOUNT = 100;

    CurrencyModel(DBService& db, CheckpointsModel& checkpoints);

    std::uint32_t amount() const { return shownAmount(_amount); }
    bool isPayer() const { return _isPayer; } // whether he has ever bought coins

    // Takes coins, or gives them. The rows are what the player gets for them: both are stored, or neither.
    std::shared_ptr<AbstractAction> update(
        std::uint32_t amount, bool deduct = true, std::vector<SqlStatement> rows = {});

    // Makes him a payer, who has bought so many coins for money.
    void notePurchase(std::uint32_t amount);

private:
    void db_readyHandler();
    void transactions_readHandler(const ReadDBAction<std::int64_t>& action);
    void giveInitialAmount();
    void checkpoints_readyHandler();
    void setAmount(std::int64_t amount);
    void setPayer();

    DBService& _db;
    CheckpointsModel& _checkpoints;
    std::int64_t _amount = 0;
    bool _owesInitialAmount = false; // it couldn't be stored yet
    bool _isPayer = false;
};
