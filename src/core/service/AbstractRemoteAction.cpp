/*
 * Hands the transfer to a URLRequestAction and passes a successful answer to readData() of the
 * subclass, which has to complete the action. Only a failed transfer completes it here.
 */
#include "service/AbstractRemoteAction.h"

#include "net/URLRequestAction.h"
#include "net/requestText.h"
#include "util/disposeObject.h"

std::string AbstractRemoteAction::description() const { return "remote action @ " + maskedUrl(getRequest().url); }

void AbstractRemoteAction::start() {
    AbstractAction::start();
    // Each start() makes a new request with the full number of retries, also when readData() calls
    // it again.
    _request = create<URLRequestAction>(getRequest(), _retryCount, _timeout,
        Callback<HttpRequest&>::to<&AbstractRemoteAction::request_retryHandler>(this));
    _request->triggerOnComplete<&AbstractRemoteAction::request_completeHandler>(this);
    _request->perform();
}

void AbstractRemoteAction::onDispose() {
    disposeObject(_request);
    AbstractAction::onDispose();
}

void AbstractRemoteAction::request_completeHandler(const URLRequestAction& request) {
    if (request.success()) {
        readData(request.data());
    } else {
        setComplete(false, "Can't perform " + description() + ": " + request.errorMessage());
    }
}
