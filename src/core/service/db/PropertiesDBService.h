/*
 * Keeps one text for each name and reads all of them back as records.
 */
#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

// The row's timestamp is not part of it; it is only written.
struct PropertyVO {
    std::string name;
    std::string value;
};

// Named texts about this installation.
class PropertiesDBService : public AbstractTableDBService {
public:
    explicit PropertiesDBService(AbstractDBService& db)
        : AbstractTableDBService(
              db, "properties", {{"name", "TEXT PRIMARY KEY"}, {"value", "TEXT"}, {"timestamp", "INTEGER"}}) {}

    auto getProperties() const {
        return readAll<PropertyVO>([](JsonView row) { return PropertyVO{row["name"].text(), row["value"].text()}; });
    }
    // Replaces the whole row of that name, its time included, so an earlier value is lost.
    SqlStatement setProperty(const std::string& name, const std::string& value) const {
        return write({{"name", name}, {"value", value}, {"timestamp", Clock::time()}});
    }
};
