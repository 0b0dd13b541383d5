#include "model/checkpoints/MobileCheckpointsModel.h"

#include "service/backend/GetCheckpointsAction.h"
#include "service/backend/IMobileBackendService.h"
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

MobileCheckpointsModel::MobileCheckpointsModel(DBService& db, IMobileBackendService* backend)
    : _db(db), _backend(backend) {
    db.callWhenReady<&MobileCheckpointsModel::db_readyHandler>(this);
    if (backend) {
        backend->callWhenReady<&MobileCheckpointsModel::backend_readyHandler>(this);
    }
}

void MobileCheckpointsModel::addCheckpoint(const std::string& name) {
    if (!ready() || hasCheckpoint(name)) {
        return;
    }
    Log::i(this, "Add checkpoint:", name);
    _checkpoints.insert(name);
    store({name});
    send({name});
}

void MobileCheckpointsModel::db_readyHandler() {
    _db.checkpoints.getCheckpoints()->triggerOnComplete<&MobileCheckpointsModel::checkpoints_readHandler>(this);
}

void MobileCheckpointsModel::checkpoints_readHandler(const ReadDBAction<std::string>& action) {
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

void MobileCheckpointsModel::backend_readyHandler() {
    _backend->getCheckpoints()->triggerOnComplete<&MobileCheckpointsModel::checkpoints_receivedHandler>(this);
}

void MobileCheckpointsModel::checkpoints_receivedHandler(const GetCheckpointsAction& action) {
    if (!action.success()) {
        return; // the device's own are enough
    }
    send(difference(_checkpoints, action.checkpoints()));
    if (ready()) {
        store(difference(action.checkpoints(), _checkpoints));
    }
    learn(action.checkpoints());
}

void MobileCheckpointsModel::learn(const Names& names) {
    _checkpoints.insert(names.begin(), names.end());
    if (!ready()) {
        setReady();
    }
}

void MobileCheckpointsModel::store(const Names& names) {
    if (names.empty() || !_db.ready()) {
        return;
    }
    std::vector<SqlStatement> rows;
    for (const std::string& name : names) {
        rows.push_back(_db.checkpoints.addCheckpoint(name));
    }
    _db.perform(std::move(rows));
}

void MobileCheckpointsModel::send(const Names& names) {
    if (!names.empty() && _backend && _backend->ready()) {
        _backend->addCheckpoints(names);
    }
}
