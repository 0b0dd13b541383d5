/*
 * Loads a list of requests through one URLRequestAction at a time. Each completion stores its
 * data, tells the listeners and starts the next request or ends the whole; the number of stored
 * replies serves as the index of the current request.
 */
#include "net/MultipleURLRequestsAction.h"

#include "util/ErrorFactory.h"
#include "util/disposeObject.h"

MultipleURLRequestsAction::MultipleURLRequestsAction(
    std::vector<HttpRequest> requests, unsigned retryCount, Timers::Delay timeout, bool successIfAny)
    : _requests(std::move(requests)), _retryCount(retryCount), _timeout(timeout), _successIfAny(successIfAny) {
    if (_requests.empty()) {
        ErrorFactory::throwError(this, "No requests are provided!");
    }
}

void MultipleURLRequestsAction::start() {
    AbstractAction::start();
    loadNext();
}

void MultipleURLRequestsAction::onDispose() {
    disposeObject(_current);
    AbstractAction::onDispose();
}

void MultipleURLRequestsAction::loadNext() {
    _current = performAction<URLRequestAction>(_requests[requestsComplete()], _retryCount, _timeout);
    _current->triggerOnComplete<&MultipleURLRequestsAction::request_completeHandler>(this);
}

void MultipleURLRequestsAction::request_completeHandler() {
    const bool succeeded = _current->success();
    if (!succeeded) {
        ++_requestsFailed;
        _errors += (_errors.empty() ? "" : "\n") + _current->errorMessage();
    }
    const std::string error = succeeded ? "" : _errors;
    // Must be taken before push_back(), which moves requestsComplete() on to the next request.
    const HttpRequest& request = _requests[requestsComplete()];
    // A failed request adds an entry too. This keeps dataList() in step with requests(), and
    // loadNext() from loading the same one again.
    _dataList.push_back(_current->data());
    requestCompleteDelegate.call(request, succeeded, _dataList.back(), error);
    // A listener may have disposed this action, and then nothing more may be loaded.
    if (disposed()) {
        return;
    }
    if (requestsComplete() < _requests.size()) {
        loadNext();
    } else {
        setComplete(_requestsFailed == 0 || (_successIfAny && _requestsFailed < _requests.size()), error);
    }
}
