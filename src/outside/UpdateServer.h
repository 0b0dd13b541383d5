#pragma once

#include "outside/Servers.h"

// updates.test: hands out the files in app-storage:/outside/updates/. Without any there are no updates.
class UpdateServer : public Disposable {
public:
    explicit UpdateServer(Servers& servers);

private:
    void handOut(const HttpRequest& request, ServerAnswer& answer);
};
