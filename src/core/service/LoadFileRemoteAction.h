/*
 * Makes a plain request for one address and keeps the whole answer in memory as the file's
 * content.
 */
#pragma once

#include "service/AbstractRemoteAction.h"

// Loads a file from a server.
class LoadFileRemoteAction : public AbstractRemoteAction {
public:
    explicit LoadFileRemoteAction(std::string url, unsigned retryCount = 2, Timers::Delay timeout = 5s)
        : AbstractRemoteAction(nullptr, retryCount, timeout), _url(std::move(url)) {}

    // Empty until a request has succeeded, so look at success() first.
    const std::string& fileContent() const { return _fileContent; }

protected:
    HttpRequest getRequest() const override { return {_url}; }
    void readData(const std::string& data) override {
        // Stored before the action completes, since the listeners read it then.
        _fileContent = data;
        setComplete();
    }

private:
    std::string _url;
    std::string _fileContent;
};
