/*
 * Loads a server's list of versions, looks up the running one in it and then loads the changelist
 * that this entry names. An answer that leads no further ends in finish(), which completes the
 * action or drops the front server and starts over with the next. So the front of _servers is the
 * one being asked, and the list must not be empty at the start.
 */
#include "model/updates/CheckForUpdatesAction.h"

#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "service/LoadFileRemoteAction.h"
#include "util/JSONFileHelper.h"
#include "util/disposeObject.h"

void CheckForUpdatesAction::start() {
    AbstractAction::start();
    single<EventLoop>().timers().once(15s, Callback<>::to<&CheckForUpdatesAction::timeoutHandler>(this));
    askServer();
}

void CheckForUpdatesAction::onDispose() {
    disposeObject(_loading);
    AbstractAction::onDispose();
}

void CheckForUpdatesAction::askServer() {
    load(_servers.front().versionsFileUrl, 0,
        Callback<Sender>::to<&CheckForUpdatesAction::versions_loadedHandler>(this));
}

void CheckForUpdatesAction::load(const std::string& url, unsigned retryCount, const Callback<Sender>& handler) {
    _loading = create<LoadFileRemoteAction>(url, retryCount);
    _loading->triggerOnComplete(handler);
    _loading->perform();
}

void CheckForUpdatesAction::versions_loadedHandler(const LoadFileRemoteAction& action) {
    const Version running(single<Device>().applicationVersion());
    const JsonTree file = action.success() ? JSONFileHelper::saveParse(action.fileContent()) : nullptr;
    for (const ApplicationVersionInfo& info : readApplicationVersions(file, _servers.front().baseUrl)) {
        if (info.version == running && !_current) {
            _current = info;
        }
        // The running version is the first bar: with 1.2 running, 1.1 is passed over, 1.3 is taken
        // and a later 1.4 replaces it.
        if (info.version > (_newest ? _newest->version : running)) {
            _newest = info;
        }
    }
    if (_current) {
        const unsigned retryCount = _servers.size() > 1 ? 0 : 2; // the next one must have its time
        load(_current->assetsChangelist, retryCount,
            Callback<Sender>::to<&CheckForUpdatesAction::changelist_loadedHandler>(this));
    } else {
        finish(action, false);
    }
}

void CheckForUpdatesAction::changelist_loadedHandler(const LoadFileRemoteAction& action) {
    const JsonTree file = action.success() ? JSONFileHelper::saveParse(action.fileContent()) : nullptr;
    _changelist = readAssetsChangelist(file, _servers.front().baseUrl);
    // A list without entries is still an answer: it means that no file has changed. Only when the
    // list itself is absent is the next server asked.
    finish(action, JsonView(file)["files"].isList());
}

void CheckForUpdatesAction::finish(const LoadFileRemoteAction& action, bool isKnown) {
    if (isKnown || _servers.size() == 1) {
        const bool onlyNewestIsKnown = _newest && !_current; // maybe from a server that was asked before
        setComplete(action.success() || onlyNewestIsKnown, action.errorMessage());
        return;
    }
    _servers.erase(_servers.begin());
    // Without this the next server's entry for the running version would be ignored, as the first
    // one found is kept. _newest stays, and only a higher version replaces it.
    _current.reset();
    askServer();
}

void CheckForUpdatesAction::timeoutHandler() {
    if (!complete()) {
        disposeObject(_loading);
        setComplete(false, "The update server takes too long.");
    }
}
