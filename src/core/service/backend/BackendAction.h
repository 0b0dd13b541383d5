#pragma once

#include "runtime/JsonView.h"
#include "service/AbstractRemoteAction.h"

#include <optional>

class BackendSettings;

// A call to the game's server. Each one says where it goes, what it sends beside player and device, and what it reads:
//
//     class GetCheckpointsAction : public BackendAction {
//     public:
//         explicit GetCheckpointsAction(const BackendSettings& backend)
//             : BackendAction(backend, "gameCheckPoints.json", {{"a", "index"}}) {}
//         const std::set<std::string>& checkpoints() const { return _checkpoints; }
//
//     protected:
//         void readReply(JsonView reply) override;
//     …
//
// While the server is in maintenance the call is repeated, for three seconds at most.
class BackendAction : public AbstractRemoteAction {
public:
    // WRITE for what changes something: such calls reach the server one after another.
    enum class Kind { READ, WRITE };

    BackendAction(const BackendSettings& backend, std::string gateway, FormFields fields, Kind kind = Kind::READ);

protected:
    HttpRequest getRequest() const override;

    // The server's answer, once it has been found valid.
    virtual void readReply(JsonView /*reply*/) {}

    // Why the answer can't be used, or nothing. Throws an Error when the server has closed the player's account.
    virtual std::string findProblem(JsonView reply);

    void readData(const std::string& data) override;
    std::string description() const override;

    // For calls that depend on the time: developers may have shifted the game's.
    static void addTimeShift(HttpRequest& request);

    const BackendSettings& _backend;

private:
    void throwIfLoggedOut(int errorCode);
    void repeatAfterMaintenance();

    std::string _gateway;
    FormFields _fields;
    std::optional<double> _maintenanceSince;
};
