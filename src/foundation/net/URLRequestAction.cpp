/*
 * Loads a request in up to _retryCount + 1 attempts. load() opens a transfer and starts a timer
 * beside it; a reply completes the action, while an error or the timer leads to attemptFailed(),
 * which loads again or gives up. Every attempt ends in close(), so that neither its transfer nor
 * its timer reaches into the next one.
 */
#include "net/URLRequestAction.h"

#include "net/requestText.h"
#include "runtime/EventLoop.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

URLRequestAction::URLRequestAction(
    HttpRequest request, unsigned retryCount, Timers::Delay timeout, Callback<HttpRequest&> retryRequestCallback)
    : _request(std::move(request)), _retryCount(retryCount), _timeout(timeout),
      _retryRequestCallback(std::move(retryRequestCallback)) {}

void URLRequestAction::init() {
    AbstractAction::init();
    Log::i(this, "Request: " + getRequestString(_request));
    Log::i(this, util::sprintf("Request params: retryCount: %d timeout: %d", _retryCount, _timeout.count()));
}

void URLRequestAction::start() {
    AbstractAction::start();
    load();
}

void URLRequestAction::onDispose() {
    close();
    AbstractAction::onDispose();
}

void URLRequestAction::load() {
    // The counts belong to one attempt, and a new one starts from nothing.
    _bytesLoaded = 0;
    _bytesTotal = 0;
    _transfer = single<IHttpClient>().load(
        _request, {
                      .status = {lifetime(), [this](int status) { Log::i(this, "HTTP status:", status); }},
                      .progress = Callback<double, double>::to<&URLRequestAction::transfer_progressHandler>(this),
                      .complete = Callback<std::string>::to<&URLRequestAction::transfer_completeHandler>(this),
                      .error = Callback<std::string>::to<&URLRequestAction::transfer_errorHandler>(this),
                  });
    if (_timeout > 0ms) {
        _timeoutTimer = single<EventLoop>().timers().once(
            _timeout, Callback<>::to<&URLRequestAction::timeoutTimer_completeHandler>(this));
    }
}

void URLRequestAction::transfer_progressHandler(double loaded, double total) {
    // The timeout measures silence, not the whole load: with 3 seconds, a load of 10 goes through
    // as long as progress is reported at shorter intervals.
    single<EventLoop>().timers().restart(_timeoutTimer);
    _bytesLoaded = loaded;
    _bytesTotal = total;
    Log::i(this, util::sprintf("Progress: %s/%s", loaded, total));
    progressDelegate.call();
}

void URLRequestAction::transfer_completeHandler(std::string data) {
    // Stops the timer, which could otherwise still report a failure after the reply. The data is
    // this method's own string and outlives the transfer.
    close();
    _data = std::move(data);
    // The size of the reply replaces the reported numbers, so both agree at the end even if no
    // total was known.
    _bytesLoaded = _bytesTotal = static_cast<double>(_data.size());
    Log::i(this, util::sprintf("Complete: %s/%s", _bytesLoaded, _bytesTotal));
    setComplete();
}

void URLRequestAction::transfer_errorHandler(const std::string& error) {
    attemptFailed("failed with error: " + error);
}

void URLRequestAction::timeoutTimer_completeHandler() {
    attemptFailed(util::sprintf("reached timeout %.2f sec.", _timeout.count() / 1000));
}

void URLRequestAction::attemptFailed(const std::string& reason) {
    // Comes first, so that one attempt can't fail twice, by an error and by the timeout.
    close();
    ++_attemptIndex;
    const auto error = util::sprintf("Attempt #%d to load %s %s", _attemptIndex, maskedUrl(_request.url), reason);
    Log::w(this, error);
    _attemptErrors += error + "\n";
    // Gets the stored request itself, so its changes go into the next load(). It is called after
    // the last attempt as well.
    _retryRequestCallback(_request);
    // The callback may have disposed this action; going on would open a transfer for it.
    if (disposed()) {
        return;
    }
    // The index already counts this failure: with 2 retries, the first and second failure load
    // again and the third ends the action.
    if (_attemptIndex <= _retryCount) {
        Log::i(this, util::sprintf("Failed, retry #%d", _attemptIndex));
        load();
    } else {
        const auto result = util::sprintf("Failed after %d retries.", _retryCount);
        Log::i(this, result);
        setComplete(false, _attemptErrors + result);
    }
}

void URLRequestAction::close() {
    // Destroys the transfer, if there is one; after a finished attempt the pointer is already
    // empty and this does nothing.
    _transfer.reset();
    single<EventLoop>().timers().cancel(_timeoutTimer);
}
