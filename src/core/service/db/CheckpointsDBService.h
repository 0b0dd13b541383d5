/*
 * Stores each checkpoint as one row under its name, with the time it was written.
 */
#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

// The names of what has happened once and for all.
class CheckpointsDBService : public AbstractTableDBService {
public:
    explicit CheckpointsDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "checkpoints", {{"name", "TEXT PRIMARY KEY"}, {"timestamp", "INTEGER"}}) {}

    auto getCheckpoints() const {
        return readAll<std::string>([](JsonView row) { return row["name"].text(); });
    }
    // Adding a name again leaves one row, with the new time, and moves it to the end of what
    // getCheckpoints() reads.
    SqlStatement addCheckpoint(const std::string& name) const {
        return write({{"name", name}, {"timestamp", Clock::time()}});
    }
};
