#include "model/ApplicationModel.h"

#include "service/ApplicationService.h"

ApplicationModel::ApplicationModel(ApplicationService& applicationServices)
    : _db(applicationServices.db), services(applicationServices) {
    properties.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    checkpoints.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    currency.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    inventory.callWhenReady<&ApplicationModel::model_readyHandler>(this);
    inventory.energy().callWhenReady<&ApplicationModel::model_readyHandler>(this);
    socialActions.callWhenReady<&ApplicationModel::model_readyHandler>(this);
}

void ApplicationModel::model_readyHandler() {
    if (!ready() && properties.ready() && checkpoints.ready() && currency.ready() && inventory.ready() &&
        inventory.energy().ready() && socialActions.ready()) {
        setReady();
    }
}
