#include "model/updates/CheckForUpdatesAction.h"

#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "service/LoadFileRemoteAction.h"
#include "util/JSONFileHelper.h"
#include "util/disposeObject.h"

void CheckForUpdatesAction::start() {
    AbstractAction::start();
    single<EventLoop>().timers().once(15s, Callback<>::to<&CheckForUpdatesAction::timeoutHandler>(this));
    load(_versionsFileUrl, 0, Callback<Sender>::to<&CheckForUpdatesAction::versions_loadedHandler>(this));
}

void CheckForUpdatesAction::onDispose() {
    disposeObject(_loading);
    AbstractAction::onDispose();
}

void CheckForUpdatesAction::load(const std::string& url, unsigned retryCount, const Callback<Sender>& handler) {
    _loading = create<LoadFileRemoteAction>(url, retryCount);
    _loading->triggerOnComplete(handler);
    _loading->perform();
}

void CheckForUpdatesAction::versions_loadedHandler(const LoadFileRemoteAction& action) {
    if (!action.success()) {
        setComplete(false, action.errorMessage());
        return;
    }
    const Version running(single<Device>().applicationVersion());
    const JsonTree file = JSONFileHelper::saveParse(action.fileContent());
    for (const ApplicationVersionInfo& info : readApplicationVersions(file, _baseUrl)) {
        if (info.version == running && !_current) {
            _current = info;
        }
        if (info.version > (_newest ? _newest->version : running)) {
            _newest = info;
        }
    }
    if (_current) {
        load(_current->assetsChangelist, 2,
            Callback<Sender>::to<&CheckForUpdatesAction::changelist_loadedHandler>(this));
    } else {
        setComplete();
    }
}

void CheckForUpdatesAction::changelist_loadedHandler(const LoadFileRemoteAction& action) {
    if (action.success()) {
        _changelist = readAssetsChangelist(JSONFileHelper::saveParse(action.fileContent()), _baseUrl);
    }
    setComplete(action.success(), action.errorMessage());
}

void CheckForUpdatesAction::timeoutHandler() {
    if (!complete()) {
        disposeObject(_loading);
        setComplete(false, "The update server takes too long.");
    }
}
