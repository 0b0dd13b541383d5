/*
 * Gathers all tables in one object on top of the connection handling of AbstractDBService. Each
 * member gets the service itself and registers with it through addTable() in its constructor. That
 * works because the base class is constructed before the members.
 */
#pragma once

#include "service/db/CheckpointsDBService.h"
#include "service/db/CurrencyDBService.h"
#include "service/db/EnergyDBService.h"
#include "service/db/InventoryDBService.h"
#include "service/db/PropertiesDBService.h"
#include "service/db/PurchasesDBService.h"
#include "service/db/QuestsDBService.h"
#include "service/db/RequestsDBService.h"
#include "service/db/ScoresDBService.h"
#include "service/db/SocialActionsDBService.h"
#include "service/db/TreasureHuntDBService.h"

// The player's database. Its tables tell what to write, and perform() writes it, several rows together where they
// belong together:
//
//     db.perform({db.currency.addCurrencyTransaction(-57), db.scores.updateScore(score)});
class DBService : public AbstractDBService {
public:
    using AbstractDBService::AbstractDBService;

    // A new table needs only a member here with this initializer. Members are destroyed before the
    // base class, so its destructor can't use the tables any more.
    const PropertiesDBService properties{*this};
    const ScoresDBService scores{*this};
    const CurrencyDBService currency{*this};
    const EnergyDBService energy{*this};
    const InventoryDBService inventory{*this};
    const SocialActionsDBService socialActions{*this};
    const CheckpointsDBService checkpoints{*this};
    const PurchasesDBService purchases{*this};
    const QuestsDBService quests{*this};
    const TreasureHuntDBService treasureHunt{*this};
    const AcceptedRequestsDBService acceptedRequests{*this};
    const SentRequestsDBService sentRequests{*this};
};
