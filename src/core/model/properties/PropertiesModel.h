#pragma once

#include "service/db/DBService.h"

#include <map>

// Facts about this installation, as texts with names.
class PropertiesModel : public AbstractDelayedModel {
public:
    explicit PropertiesModel(DBService& db);

    std::optional<std::string> getProperty(const std::string& name) const;

    // The new value reads when it is stored, or at once if it is wanted so.
    std::shared_ptr<AbstractAction> setProperty(
        const std::string& name, const std::string& value, bool immediate = false);

private:
    void db_readyHandler();
    void properties_readHandler(const ReadDBAction<PropertyVO>& action);

    using Values = std::map<std::string, std::string>;

    DBService& _db;
    Values _storedValues;
    Values _immediateValues; // on their way to the database
};
