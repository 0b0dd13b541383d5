#pragma once

#include "model/AbstractDelayedModel.h"

class PropertiesModel;

// Who plays on this device.
class PlayerModel : public AbstractDelayedModel {
public:
    explicit PlayerModel(PropertiesModel& properties);

    // Tells this installation from others to servers and shops. Empty until the properties are known.
    const std::string& uuid() const { return _uuid; }

private:
    void properties_readyHandler();

    PropertiesModel& _properties;
    std::string _uuid;
};
