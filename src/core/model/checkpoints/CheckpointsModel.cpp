#include "model/checkpoints/CheckpointsModel.h"

#include "service/backend/BackendService.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <algorithm>

namespace {

std::set<std::string> difference(const std::set<std::string>& names, const std::set<std::string>& known) {
    std::set<std::string> result;
    std::ranges::set_difference(names, known, std::inserter(result, result.end()));
    return result;
}

} // namespace

CheckpointsModel::CheckpointsModel(DBService& db, BackendService* backend) : _db(db), _backend(backend) {
    db.callWhenReady<&CheckpointsModel::db_readyHandler>(this);
    if (backend) {
        backend->callWhenReady<&CheckpointsModel::backend_readyHandler>(this);
    }
}

void CheckpointsModel::addCheckpoint(const std::string& name) {
    if (!ready() || hasCheckpoint(name)) {
        return;
    }
    Log::i(this, "Add checkpoint:", name);
    _checkpoints.insert(name);
    store({name});
    send({name});
}

void CheckpointsModel::db_readyHandler() {
    _db.checkpoints.getCheckpoints()->triggerOnComplete<&CheckpointsModel::checkpoints_readHandler>(this);
}

void CheckpointsModel::checkpoints_readHandler(const ReadDBAction<std::string>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Failed to receive checkpoints!", action.errorMessage());
    }
    const Names stored(action.records().begin(), action.records().end());
    store(difference(_checkpoints, stored));
    if (ready()) {
        send(difference(stored, _checkpoints));
    }
    learn(stored);
}

void CheckpointsModel::backend_readyHandler() {
    _backend->checkpoints.getCheckpoints()->triggerOnComplete<&CheckpointsModel::checkpoints_receivedHandler>(this);
}

void CheckpointsModel::checkpoints_receivedHandler(const GetCheckpointsAction& action) {
    if (!action.success()) {
        return; // the device's own are enough
    }
    send(difference(_checkpoints, action.checkpoints()));
    if (ready()) {
        store(difference(action.checkpoints(), _checkpoints));
    }
    learn(action.checkpoints());
}

void CheckpointsModel::learn(const Names& names) {
    _checkpoints.insert(names.begin(), names.end());
    if (!ready()) {
        setReady();
    }
}

void CheckpointsModel::store(const Names& names) {
    if (names.empty() || !_db.ready()) {
        return;
    }
    std::vector<SqlStatement> rows;
    for (const std::string& name : names) {
        rows.push_back(_db.checkpoints.addCheckpoint(name));
    }
    _db.keep(std::move(rows));
}

void CheckpointsModel::send(const Names& names) {
    if (!names.empty() && _backend && _backend->ready()) {
        _backend->checkpoints.addCheckpoints(names);
    }
}
