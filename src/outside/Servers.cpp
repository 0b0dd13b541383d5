/*
 * Answers requests to test hosts inside the process and passes the others to a real client. For a
 * test host load() makes a Transfer, which takes its trouble at once, waits on the event loop's
 * timers and then calls answerTo(). That looks at the trouble first, then for a handler of address
 * and action, one of the address alone, and at last one for the longest fitting beginning.
 * Handlers are looked up when the wait is over, so one that is registered in the meantime still
 * counts.
 */
#include "outside/Servers.h"

#include "runtime/EventLoop.h"
#include "runtime/HttpClient.h"
#include "runtime/Numbers.h"

#include <nlohmann/json.hpp>

namespace {

bool isTestHost(const std::string& url) {
    const auto host = url.find("://") + 3;
    return url.substr(host, url.find_first_of(":/?", host) - host).ends_with(".test");
}

std::string actionOf(const HttpRequest& request) {
    for (const char* name : {"a", "method"}) {
        if (const auto field = request.fields.find(name); field != request.fields.end()) {
            return field->second;
        }
    }
    return {};
}

} // namespace

// A request that is answered inside the process.
class Servers::Transfer : public HttpTransfer {
public:
    // _trouble is read from _request, not from the parameter, which has been moved away by then;
    // this needs _request declared before _trouble. A silent transfer sets no timer, so its
    // listener hears nothing.
    Transfer(Servers& servers, HttpRequest request, HttpListener listener)
        : _servers(servers), _request(std::move(request)), _listener(std::move(listener)),
          _trouble(servers.takeTrouble(_request.url)) {
        if (_trouble != Trouble::SILENT) {
            wait(servers.answerTime);
        }
    }

private:
    void wait(Timers::Delay time) {
        single<EventLoop>().timers().once(time, _lifetime, [this] { proceed(); });
    }

    void proceed() {
        constexpr int SLOW_SECONDS = 5;
        // The first four calls wait another second and report 1 to 4 seconds, the fifth answers.
        // With an answerTime of 250 ms this makes 4.25 seconds.
        if (_trouble == Trouble::SLOW && ++_secondsWaited < SLOW_SECONDS) {
            // The timer is set before the listener is called, and nothing of this object is used
            // afterwards, as the listener may drop the transfer.
            wait(1s);
            _listener.progress(_secondsWaited, 0);
            return;
        }
        ServerAnswer answer = _servers.answerTo(_request, _trouble);
        finish(_trouble == Trouble::LOST ? ServerAnswer{.status = 0} : std::move(answer));
    }

    void finish(ServerAnswer answer) {
        if (answer.status == 0) {
            _listener.error("Couldn't connect to server");
            return;
        }
        // status() may destroy this transfer, and _listener with it; the watch on the stack tells
        // whether to go on.
        const Lifetime::Watch alive = _lifetime.watch();
        _listener.status(answer.status);
        if (alive.expired()) {
            return;
        }
        if (answer.status >= 400) {
            _listener.error("The server answered with status " + std::to_string(answer.status));
        } else {
            _listener.complete(std::move(answer.body));
        }
    }

    Servers& _servers;
    HttpRequest _request;
    HttpListener _listener;
    std::optional<Trouble> _trouble;
    int _secondsWaited = 0;
    Lifetime _lifetime;
};

Servers::Servers() = default;

Servers::~Servers() = default;

void Servers::answer(const std::string& url, const Callback<const FormFields&, Json&>& handler) {
    answer(url, "", handler);
}

void Servers::answer(
    const std::string& url, const std::string& action, const Callback<const FormFields&, Json&>& handler) {
    const bool packed = url.starts_with(GAME_SERVER);
    _handlers[url + " " + action] = {lifetime(), [=](const HttpRequest& request, ServerAnswer& result) {
                                         Json reply = Json::object();
                                         if (packed) {
                                             // Set before the handler runs, so that a handler can
                                             // overwrite it to report a failure.
                                             reply["status"] = true;
                                         }
                                         handler(request.fields, reply);
                                         result.body = writeJson(packed ? Json{{"response", reply}} : reply);
                                     }};
}

void Servers::answerAll(const std::string& url, const Callback<const HttpRequest&, ServerAnswer&>& handler) {
    _rests[url] = handler;
}

void Servers::setTrouble(Trouble trouble, int requests, const std::string& url) {
    std::erase_if(_troubles, [&](const ExpectedTrouble& expected) { return expected.url == url; });
    _troubles.push_back({trouble, requests, url});
}

double Servers::time() const { return (single<EventLoop>().time().wallTime() - deviceIsAhead + _timeShift) / 1000; }

std::unique_ptr<HttpTransfer> Servers::load(HttpRequest request, HttpListener listener) {
    if (isTestHost(request.url)) {
        return std::make_unique<Transfer>(*this, std::move(request), std::move(listener));
    }
    if (!_internet) {
        _internet = std::make_unique<HttpClient>(single<EventLoop>());
    }
    return _internet->load(std::move(request), std::move(listener));
}

std::optional<Trouble> Servers::takeTrouble(const std::string& url) {
    for (ExpectedTrouble& expected : _troubles) {
        if (expected.requests > 0 && url.starts_with(expected.url)) {
            --expected.requests;
            return expected.trouble;
        }
    }
    return {};
}

ServerAnswer Servers::answerTo(const HttpRequest& request, std::optional<Trouble> trouble) {
    if (trouble == Trouble::DOWN) {
        return {.status = 0};
    }
    if (trouble == Trouble::WRONG) {
        return {"<html><body>Welcome to the hotel's network!</body></html>"};
    }
    if (trouble == Trouble::MAINTENANCE) {
        const bool isGameServer = request.url.starts_with(GAME_SERVER);
        return isGameServer ? ServerAnswer{R"({"response":{"status":false,"errorCode":1005}})"}
                            : ServerAnswer{.status = 503};
    }
    // Handlers may ask for time(), so the clock is set before they run.
    followClock(request);
    const std::string path = request.url.substr(0, request.url.find('?'));
    // For wheel.json with a=spin this tries the address with "spin", then the address with no
    // action.
    for (const std::string& name : {path + " " + actionOf(request), path + " "}) {
        if (const auto found = _handlers.find(name); found != _handlers.end()) {
            ServerAnswer answer;
            found->second(request, answer);
            return answer;
        }
    }
    ServerAnswer answer;
    // In descending order a text comes before its own beginnings, so the first hit is the most
    // specific.
    for (const auto& [url, handler] : _rests) { // the longest first
        if (path.starts_with(url)) {
            handler(request, answer);
            return answer;
        }
    }
    return {.status = 404};
}

void Servers::followClock(const HttpRequest& request) {
    constexpr std::string_view NAME = "QmTestTimeOffset=";
    const auto cookie = request.headers.find("Cookie");
    if (cookie != request.headers.end() && cookie->second.starts_with(NAME)) {
        // "QmTestTimeOffset=3600" puts time() 3600 seconds ahead. A request without the cookie
        // leaves the last shift in force.
        _timeShift = parseNumber(cookie->second.substr(NAME.size())) * 1000;
    }
}
