/*
 * Keeps named texts in memory in front of the database. Once the database is ready all rows are
 * read into the stored map, and only then does the model become ready. A write goes to the
 * database at once but enters the stored map when it has succeeded, so a failed one leaves the old
 * value readable.
 */
#include "model/properties/PropertiesModel.h"

#include "util/ErrorFactory.h"

PropertiesModel::PropertiesModel(DBService& db) : _db(db) {
    db.callWhenReady<&PropertiesModel::db_readyHandler>(this);
}

std::optional<std::string> PropertiesModel::getProperty(const std::string& name) const {
    reportErrorIfNotReady("getProperty");
    // The order matters: a value still being written hides the stored one.
    for (const Values* values : {&_immediateValues, &_storedValues}) {
        if (const auto value = values->find(name); value != values->end()) {
            return value->second;
        }
    }
    return {};
}

std::shared_ptr<AbstractAction> PropertiesModel::setProperty(
    const std::string& name, const std::string& value, bool immediate) {
    const auto action = _db.perform({_db.properties.setProperty(name, value)});
    if (immediate) {
        _immediateValues[name] = value;
    }
    // Runs after a failure too: the immediate value goes either way, and reads fall back to what
    // is stored.
    action->triggerOnComplete(lifetime(), [this, name, value](const AbstractAction& storing) {
        if (storing.success()) {
            _storedValues[name] = value;
        }
        // A newer one that is still on its way stays.
        std::erase_if(_immediateValues, [&](const auto& shown) { return shown == Values::value_type(name, value); });
    });
    return action;
}

void PropertiesModel::db_readyHandler() {
    _db.properties.getProperties()->triggerOnComplete<&PropertiesModel::properties_readHandler>(this);
}

void PropertiesModel::properties_readHandler(const ReadDBAction<PropertyVO>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't load properties!", action.errorMessage());
    }
    for (const auto& [name, value] : action.records()) {
        _storedValues[name] = value;
    }
    setReady();
}
