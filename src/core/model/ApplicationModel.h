#pragma once

#include "config/game/GameConfig.h"
#include "model/PlayerModel.h"
#include "model/checkpoints/CheckpointsModel.h"
#include "model/dailyreward/DailyRewardsModel.h"
#include "model/facebook/FBConnectRewardModel.h"
#include "model/facebook/FacebookModel.h"
#include "model/friends/FriendsLevelHighScoresModel.h"
#include "model/friends/FriendsModel.h"
#include "model/friends/FriendsRewardModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/levels/AreasLocksModel.h"
#include "model/levels/LevelsModel.h"
#include "model/localNotifications/LocalNotificationsModel.h"
#include "model/properties/PropertiesModel.h"
#include "model/quests/QuestsModel.h"
#include "model/scores/HighScoresModel.h"
#include "model/settings/SettingsModel.h"
#include "model/social/SocialActionsModel.h"
#include "model/store/StoreModel.h"
#include "model/track/TrackingModel.h"
#include "model/treasureHunt/TreasureHuntModel.h"
#include "util/RetryTimer.h"

class ApplicationService;
class BackendService;
class IDataProcessor;
class RegisterUserMobileBackendAction;

// All models of a run of the game. Each is made after those that it needs, and ends before them. It is ready when
// everything is that the first screen shows.
class ApplicationModel : public AbstractDelayedModel {
    DBService& _db;
    BackendService& _backend;

public:
    // Without a test group the data needs no processor.
    explicit ApplicationModel(ApplicationService& services, std::shared_ptr<IDataProcessor> dataProcessor = nullptr);

    // The server has told what it knows of the player, and whether he has connected during this run.
    Delegate<bool> dataSynchronizedDelegate;

    // Once, when the first bundles have been loaded: gives each model what it reads of the packaged files.
    void readPackagedData();

    ApplicationService& services;
    const std::shared_ptr<IDataProcessor> dataProcessor;
    GameConfig config; // known with the packaged files

    TrackingModel tracking;
    PropertiesModel properties{_db};
    FacebookModel facebook;
    PlayerModel player{properties};
    CheckpointsModel checkpoints{_db, &_backend};
    CurrencyModel currency{_db, checkpoints};
    InventoryModel inventory{_db, currency, tracking};
    FBConnectRewardModel fbConnectReward{_db, properties, currency};
    RequestsModel requests{_db, inventory, facebook, _backend};
    FriendsModel friends{facebook, _backend, requests};
    FriendsRewardModel inviteFriendsRewards;
    FriendsHighScoresModel friendsScores{_backend, friends};
    HighScoresModel scores{_db, &_backend};
    StoreModel store{services, inventory, checkpoints, player};
    SocialActionsModel socialActions{_db, currency};
    AreasLocksModel areasLocks{socialActions};
    LevelsModel levels{scores, areasLocks};
    QuestsModel quests{_db, tracking, inventory, levels};
    DailyRewardsModel dailyRewards{_db, properties, inventory, _backend};
    TreasureHuntModel treasureHunt{_db, inventory, levels};
    LocalNotificationsModel localNotifications{services, inventory.energy()};
    SettingsModel settings;

private:
    // The game can begin when all of them are ready.
    std::vector<AbstractDelayedModel*> requiredModels();
    void model_readyHandler();

    // Tells the server who plays, as soon as that is known.
    void registerPlayer();
    void facebook_connectedStateChangedHandler();
    void network_changedHandler();
    void registration_completeHandler(const RegisterUserMobileBackendAction& action);

    void requests_sentRequestsChangedHandler();
    void treasureHunt_changedHandler();

    std::shared_ptr<RegisterUserMobileBackendAction> _registration; // under way, or none
    RetryTimer _registrationRetry{Callback<>::to<&ApplicationModel::registerPlayer>(this)};
    bool _isRegistered = false;
    bool _packagedDataRead = false;
    bool _loginIsOld; // the player hasn't logged out since the start
};
