#include "model/ApplicationModel.h"

#include "assets/Assets.h"
#include "config/ApplicationConfig.h"
#include "model/levels/LevelId.h"
#include "service/ApplicationService.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "util/ErrorFactory.h"
#include "util/disposeObject.h"

#include <algorithm>

ApplicationModel::ApplicationModel(
    ApplicationService& applicationServices, std::shared_ptr<IDataProcessor> testGroupProcessor)
    : _db(applicationServices.db), _backend(applicationServices.backend), services(applicationServices),
      dataProcessor(std::move(testGroupProcessor)), facebook(services.facebook, services.network),
      _loginIsOld(facebook.connected()) {
    for (AbstractDelayedModel* model : requiredModels()) {
        model->callWhenReady<&ApplicationModel::model_readyHandler>(this);
    }
    facebook.connectedStateChangedDelegate.addFunction<&ApplicationModel::facebook_connectedStateChangedHandler>(
        this);
    facebook.callWhenReady<&ApplicationModel::registerPlayer>(this);
    services.network.changedDelegate.addFunction<&ApplicationModel::network_changedHandler>(this);
    requests.sentRequestsChangedDelegate.addFunction<&ApplicationModel::requests_sentRequestsChangedHandler>(this);
    treasureHunt.changedDelegate.addFunction<&ApplicationModel::treasureHunt_changedHandler>(this);
    treasureHunt.callWhenReady<&ApplicationModel::treasureHunt_changedHandler>(this);
}

void ApplicationModel::readPackagedData() {
    config = readApplicationConfig(dataProcessor);
    const CommonFilesMobileAssets& files = Assets::mobileCommon().files;
    inventory.setConfig(readInventoryConfig(files.inventoryConfig.get()));
    store.setProducts(readStoreProducts(files.googlePlayProducts.get(), files.googlePlayDeals.get()));
    quests.init(JsonView(Assets::common().files.config)["quests"]["minLevel"].int32(), files.questsConfig.get());
    dailyRewards.init(files.wheelOfFortuneData.get());
    treasureHunt.init(files.treasureHunt.get());
    levels.setDefinitions(readLevelDefinitions(Assets::common().files.levelsDefinitions, dataProcessor), config);
    fbConnectReward.setFbConnectCoinRewardAmount(static_cast<std::uint32_t>(config.fbConnectCoinRewardAmount));
    _packagedDataRead = true;
    registerPlayer();
}

std::vector<AbstractDelayedModel*> ApplicationModel::requiredModels() {
    return {
        &checkpoints,
        &currency,
        &facebook,
        &inventory,
        &inventory.energy(),
        &levels,
        &player,
        &properties,
        &socialActions,
    };
}

void ApplicationModel::model_readyHandler() {
    if (!ready() && std::ranges::all_of(requiredModels(), &AbstractDelayedModel::ready)) {
        setReady();
    }
}

// The answer needs the levels and the reward of the packaged data.
void ApplicationModel::registerPlayer() {
    const auto& player = facebook.playerProfile();
    if (_isRegistered || _registration || !_packagedDataRead || !facebook.ready() || !facebook.connected() ||
        !player || !services.network.isNetworkReachable()) {
        return;
    }
    _backend.settings.setUserFacebookId(player->userId);
    _registration = _backend.registerUserMobile();
    _registration->triggerOnComplete<&ApplicationModel::registration_completeHandler>(this);
}

void ApplicationModel::facebook_connectedStateChangedHandler() {
    disposeObject(_registration);
    _registrationRetry.reset();
    _isRegistered = false;
    if (!facebook.connected()) {
        _backend.settings.setUserFacebookId("");
        _loginIsOld = false;
    }
    registerPlayer();
}

void ApplicationModel::network_changedHandler() {
    _registrationRetry.reset();
    if (services.network.isNetworkReachable()) {
        registerPlayer();
    } else {
        disposeObject(_registration);
    }
}

void ApplicationModel::registration_completeHandler(const RegisterUserMobileBackendAction& action) {
    _registration.reset();
    if (!action.success()) {
        ErrorFactory::reportError(this, "Can't receive backend friends!", action.errorMessage());
        _registrationRetry.start();
        return;
    }
    _isRegistered = true;
    requests.setFacebookObjectsIds(action.facebookObjectsIds());
    friends.setBackendFriends(action.friends());
    scores.setBackendScores(action.playerHighScores());
    if (const auto time = action.nextWheelAvailableAt()) {
        dailyRewards.setNextWheelAvailableAt(*time * 1000);
    }
    fbConnectReward.grantReward();
    dataSynchronizedDelegate.call(!_loginIsOld);
}

// Friends may have helped to open an area.
void ApplicationModel::requests_sentRequestsChangedHandler() {
    std::map<int, std::vector<std::string>> friendsWhoHelped;
    for (int i = 0; i < levels.areasCount(); ++i) {
        const int firstLevel = levels.getArea(i)->firstLevel().id().levelGlobalIndex();
        friendsWhoHelped[i] = requests.friendsWhoAccepted(RequestType::areaHelp(firstLevel));
    }
    areasLocks.setFriendsWhoHelped(std::move(friendsWhoHelped));
}

void ApplicationModel::treasureHunt_changedHandler() {
    std::optional<double> nextHunt;
    if (treasureHunt.status() == TreasureHuntStatus::WAITING_NEXT_HUNT && treasureHunt.hasNextHunt()) {
        nextHunt = treasureHunt.phaseEnd();
    }
    localNotifications.setNextTreasureHunt(nextHunt);
}
