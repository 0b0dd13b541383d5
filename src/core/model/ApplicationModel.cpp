#include "model/ApplicationModel.h"

#include "assets/Assets.h"
#include "config/ApplicationConfig.h"
#include "service/ApplicationService.h"

ApplicationModel::ApplicationModel(
    ApplicationService& applicationServices, std::shared_ptr<IDataProcessor> testGroupProcessor)
    : _db(applicationServices.db), services(applicationServices), dataProcessor(std::move(testGroupProcessor)) {
    properties.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    checkpoints.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    currency.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    inventory.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    inventory.energy().callWhenReady<&ApplicationModel::model_readyHandler>(this);
    socialActions.callWhenReady<&ApplicationModel::model_readyHandler>(this);
}

void ApplicationModel::readPackagedData() {
    config = readApplicationConfig(dataProcessor);
    const CommonFilesMobileAssets& files = Assets::mobileCommon().files;
    inventory.setConfig(readInventoryConfig(files.inventoryConfig.get()));
    quests.init(JsonView(Assets::common().files.config)["quests"]["minLevel"].int32(), files.questsConfig.get());
    treasureHunt.init(files.treasureHunt.get());
}

void ApplicationModel::model_readyHandler() {
    if (!ready() && properties.ready() && checkpoints.ready() && currency.ready() && inventory.ready() &&
        inventory.energy().ready() && socialActions.ready()) {
        setReady();
    }
}
