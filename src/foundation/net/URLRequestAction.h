#pragma once

#include "actions/AbstractAction.h"
#include "runtime/IHttpClient.h"
#include "runtime/Timers.h"

// Loads one HTTP request. An attempt fails with an error, or when the connection is silent for too long; then the
// next one starts at once. The error message tells of all of them.
class URLRequestAction : public AbstractAction {
public:
    static constexpr unsigned RETRY_COUNT = 2; // after the first attempt
    static constexpr Timers::Delay TIMEOUT = 3s;

    // A timeout of 0 waits for ever. The callback may change the request after each failed attempt.
    explicit URLRequestAction(HttpRequest request, unsigned retryCount = RETRY_COUNT, Timers::Delay timeout = TIMEOUT,
        Callback<HttpRequest&> retryRequestCallback = {});

    Delegate<> progressDelegate;
    double bytesLoaded() const { return _bytesLoaded; }
    double bytesTotal() const { return _bytesTotal; } // 0 when unknown

    // The bytes of the reply.
    const std::string& data() const { return _data; }

protected:
    void init() override;
    void start() override;
    void onDispose() override;

private:
    void load();
    void transfer_progressHandler(double loaded, double total);
    void transfer_completeHandler(std::string data);
    void transfer_errorHandler(const std::string& error);
    void timeoutTimer_completeHandler();
    void attemptFailed(const std::string& reason);
    void close();

    HttpRequest _request;
    unsigned _retryCount;
    Timers::Delay _timeout;
    Callback<HttpRequest&> _retryRequestCallback;
    unsigned _attemptIndex = 0;
    std::string _attemptErrors;
    std::unique_ptr<HttpTransfer> _transfer;
    TimerId _timeoutTimer;
    double _bytesLoaded = 0;
    double _bytesTotal = 0;
    std::string _data;
};
