#include "model/PlayerModel.h"

#include "model/properties/PropertiesModel.h"
#include "util/Uuid.h"
#include "util/log/Log.h"

namespace {

constexpr auto UUID_PROPERTY = "uuid";

} // namespace

PlayerModel::PlayerModel(PropertiesModel& properties) : _properties(properties) {
    properties.callWhenReady<&PlayerModel::properties_readyHandler>(this);
}

void PlayerModel::properties_readyHandler() {
    _uuid = _properties.getProperty(UUID_PROPERTY).value_or("");
    if (_uuid.empty()) {
        _uuid = Uuid().toString();
        _properties.setProperty(UUID_PROPERTY, _uuid);
    }
    Log::i(this, "UUID", _uuid);
    setReady();
}
