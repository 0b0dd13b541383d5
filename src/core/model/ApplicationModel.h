#pragma once

#include "model/checkpoints/CheckpointsModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModelMock.h"
#include "model/properties/PropertiesModel.h"
#include "model/settings/SettingsModel.h"
#include "model/track/TrackingModel.h"

class ApplicationService;

// All models of a run of the game. Each is made after those that it needs, and ends before them. It is ready when
// everything is that the first screen shows.
class ApplicationModel : public AbstractDelayedModel {
    DBService& _db;

public:
    explicit ApplicationModel(ApplicationService& services);

    ApplicationService& services;
    TrackingModel tracking;
    PropertiesModel properties{_db};
    CheckpointsModel checkpoints{_db};
    CurrencyModelMock currency{_db, checkpoints};
    InventoryModel inventory{_db, currency, tracking};
    SettingsModel settings;

private:
    void model_readyHandler();
};
