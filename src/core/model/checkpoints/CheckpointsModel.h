#pragma once

#include "service/db/DBService.h"

#include <set>

class GetCheckpointsAction;
class BackendService;

// What has happened once and for all: a tutorial was passed, a player has paid. The database and the backend each
// learn what only the other knows.
class CheckpointsModel : public AbstractDelayedModel {
public:
    // Without a backend they stay on this device.
    explicit CheckpointsModel(DBService& db, BackendService* backend = nullptr);

    bool hasCheckpoint(const std::string& name) const { return _checkpoints.contains(name); }
    void addCheckpoint(const std::string& name);

private:
    using Names = std::set<std::string>;

    void db_readyHandler();
    void checkpoints_readHandler(const ReadDBAction<std::string>& action);
    void backend_readyHandler();
    void checkpoints_receivedHandler(const GetCheckpointsAction& action);

    void learn(const Names& names);
    void store(const Names& names);
    void send(const Names& names);

    DBService& _db;
    BackendService* _backend;
    Names _checkpoints;
};
