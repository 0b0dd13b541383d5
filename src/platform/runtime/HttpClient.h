#pragma once

#include "runtime/IHttpClient.h"

class EventLoop;

// The transfers run on a thread of their own and report through the event loop.
class HttpClient : public IHttpClient {
public:
    explicit HttpClient(EventLoop& loop);

    [[nodiscard]] std::unique_ptr<HttpTransfer> load(HttpRequest request, HttpListener listener) override;

private:
    class Transfer;
    class Worker;

    std::shared_ptr<Worker> _worker;
};
