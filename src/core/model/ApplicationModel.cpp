#include "model/ApplicationModel.h"

#include "assets/Assets.h"
#include "config/ApplicationConfig.h"
#include "service/ApplicationService.h"
#include "util/Clock.h"
#include "util/IDataProcessor.h"

#include <algorithm>

ApplicationModel::ApplicationModel(
    ApplicationService& applicationServices, std::shared_ptr<IDataProcessor> testGroupProcessor)
    : _db(applicationServices.db), _backend(applicationServices.backend), services(applicationServices),
      dataProcessor(std::move(testGroupProcessor)) {
    for (AbstractDelayedModel* model : requiredModels()) {
        model->callWhenReady<&ApplicationModel::model_readyHandler>(this);
    }
    treasureHunt.changedDelegate.addFunction<&ApplicationModel::treasureHunt_changedHandler>(this);
    treasureHunt.callWhenReady<&ApplicationModel::treasureHunt_changedHandler>(this);
}

void ApplicationModel::readPackagedData() {
    config = readApplicationConfig(dataProcessor);
    const CommonFilesMobileAssets& files = Assets::mobileCommon().files;
    inventory.setConfig(readInventoryConfig(files.inventoryConfig.get()));
    quests.init(JsonView(Assets::common().files.config)["quests"]["minLevel"].int32(), files.questsConfig.get());
    dailyRewards.init(files.wheelOfFortuneData.get());
    treasureHunt.init(files.treasureHunt.get());
    JsonTree levelsDefinitions = Assets::common().files.levelsDefinitions;
    if (dataProcessor) {
        levelsDefinitions = dataProcessor->process(levelsDefinitions);
    }
    levels.setDefinitions(readLevelDefinitions(levelsDefinitions), config);
}

std::vector<AbstractDelayedModel*> ApplicationModel::requiredModels() {
    return {
        &checkpoints,
        &currency,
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

void ApplicationModel::treasureHunt_changedHandler() {
    std::optional<double> nextHunt;
    if (treasureHunt.status() == TreasureHuntStatus::WAITING_NEXT_HUNT) {
        nextHunt = Clock::time() + treasureHunt.remainingSecondsToPhaseEnd() * 1000.0;
    }
    localNotifications.setNextTreasureHunt(nextHunt);
}
