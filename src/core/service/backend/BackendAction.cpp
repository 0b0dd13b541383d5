/*
 * Posts a form to a gateway of the backend and sorts out the reply. readData() goes through fixed
 * steps: maintenance, a lost login, an error of the server, the optional processor and at last
 * readReply(). Maintenance keeps the action open and sends the request again after a pause, while
 * a bad reply completes it with a message.
 */
#include "service/backend/BackendAction.h"

#include "bridges/ISocialNetwork.h"
#include "runtime/EventLoop.h"
#include "runtime/Numbers.h"
#include "service/backend/BackendSettings.h"
#include "util/DevClockHelper.h"
#include "util/ErrorFactory.h"
#include "util/IDataProcessor.h"
#include "util/JSONFileHelper.h"
#include "util/sprintf.h"

#include <nlohmann/json.hpp>

namespace {

constexpr int WRONG_QM_TOKEN_ERROR_CODE = 1004;
constexpr int MAINTENANCE_ERROR_CODE = 1005;
constexpr int INVALID_FB_SESSION_ERROR_CODE = 1007;

constexpr double MAINTENANCE_TIMEOUT = 3000;
constexpr auto MAINTENANCE_PAUSE = 300ms;

std::string textOf(JsonView value) { return value.present() ? value.text() : "undefined"; }

} // namespace

BackendAction::BackendAction(const BackendSettings& backend, std::string gateway, FormFields fields, Kind kind)
    : AbstractRemoteAction(kind == Kind::WRITE ? &backend.writes() : &backend.reads()), _backend(backend),
      _gateway(std::move(gateway)), _fields(std::move(fields)) {}

// Called again for each retry and for each repeat after maintenance, so the common fields are read
// anew each time.
HttpRequest BackendAction::getRequest() const {
    HttpRequest request{
        .url = _backend.serverUrl + _gateway, .method = HttpRequest::Method::POST, .fields = _backend.commonFields()};
    request.fields.insert(_fields.begin(), _fields.end());
    return request;
}

void BackendAction::readData(const std::string& data) {
    const JsonTree body = JSONFileHelper::saveParse(data);
    if (!JsonView(body).truthy()) {
        setComplete(false, "Response from server is empty!");
        return;
    }
    JsonView reply = JsonView(body)["response"];
    // A status that is there but falsy passes, because findProblem() reports it with the server's
    // own code and text.
    if (!reply.truthy() || !reply["status"].present()) {
        setComplete(false, "Bad response from server!");
        return;
    }
    // Has to come before findProblem(), which would turn a falsy status into a final error instead
    // of a repeat.
    if (reply["errorCode"].int32() == MAINTENANCE_ERROR_CODE) {
        repeatAfterMaintenance();
        return;
    }
    if (const std::string problem = findProblem(reply); !problem.empty()) {
        setComplete(false, problem);
        return;
    }
    // Declared outside the block because reply only looks into this tree, and readReply() still
    // needs it afterwards.
    JsonTree processed;
    if (_backend.responseProcessor) {
        processed = _backend.responseProcessor->process({body, &(*body)["response"]});
        reply = processed;
    }
    readReply(reply);
    setComplete();
}

std::string BackendAction::findProblem(JsonView reply) {
    // Looked at before the status, so these codes end the call whatever the status says. An empty
    // result means that there is no problem.
    throwIfLoggedOut(reply["errorCode"].int32());
    return reply["status"].truthy()
               ? ""
               : util::sprintf("Response from server contains error: [Code: %s;Description: %s]!",
                     textOf(reply["errorCode"]), textOf(reply["error"]));
}

std::string BackendAction::description() const {
    // The field "a" names the call, else "method" does; with neither of them the gateway is named.
    const auto name = _fields.find(_fields.contains("a") ? "a" : "method");
    return "action " + (name == _fields.end() ? _gateway : name->second);
}

void BackendAction::addTimeShift(HttpRequest& request) {
    request.headers["Cookie"] = "QmTestTimeOffset=" + numberText(DevClockHelper::devDiff() / 1000);
}

// Both end in the fatal error's popup. The call has to go first, or its ticket would hold up all others for good.
void BackendAction::throwIfLoggedOut(int errorCode) {
    if (errorCode == WRONG_QM_TOKEN_ERROR_CODE) {
        dispose();
        ErrorFactory::throwWrongTokenError(this);
    }
    if (errorCode == INVALID_FB_SESSION_ERROR_CODE) {
        dispose();
        single<ISocialNetwork>().logOut(); // else the next start would end in the same error
        ErrorFactory::throwInvalidFBSessionError(this);
    }
}

void BackendAction::repeatAfterMaintenance() {
    auto& timers = single<EventLoop>().timers();
    // Only the first maintenance reply sets this, so the limit spans all repeats. If that was at
    // 1000, a reply at 3900 leads to another attempt, but one at 4200 fails, as 3200 is above
    // 3000.
    _maintenanceSince = _maintenanceSince.value_or(timers.now());
    if (timers.now() - *_maintenanceSince > MAINTENANCE_TIMEOUT) {
        setComplete(false, "Server is on maintenance for too long!");
    } else {
        // Calls start() and doesn't complete the action, so the repeat runs on the ticket that it
        // already has.
        timers.once(MAINTENANCE_PAUSE, Callback<>::to<&BackendAction::start>(this));
    }
}
