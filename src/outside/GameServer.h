#pragma once

#include "outside/KeptFile.h"
#include "runtime/Disposable.h"
#include "runtime/IHttpClient.h"

class Servers;
struct Person;

// server.test: knows the players, how far they are and what they have sent each other. Whoever comes without a login
// is refused.
class GameServer : public Disposable {
public:
    explicit GameServer(Servers& servers);

    // Counted from 1. Friends climb a level every second day.
    int levelOf(const Person& person);
    // Somebody begins to play.
    void join(const Person& person);
    // A friend has done what the player has asked him for.
    void acceptRequest(const Person& player, const Person& helper, const std::string& type, const std::string& key);

private:
    // Whatever needs a login, with the player's own part of the file.
    using Call = void (GameServer::*)(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void answer(const std::string& gateway, const std::string& action, Call call);

    void registerUser(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void getFriends(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void forgetFriends(const Person&, Json&, const FormFields&, Json&) {}
    void getFriendsScores(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void synchronizeScores(const Person& player, Json& account, const FormFields& fields, Json& reply);

    void getCheckpoints(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void addCheckpoints(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void spinWheel(const Person& player, Json& account, const FormFields& fields, Json& reply);

    void getRequests(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void createRequest(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void cancelRequest(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void acceptRequest(const Person& player, Json& account, const FormFields& fields, Json& reply);
    void acceptRequests(const Person& player, Json& account, const FormFields& fields, Json& reply);

    // The player's own record of it, which is made when it is missing.
    Json& sentRequest(Json& account, const std::string& type, const std::string& key, const std::string& toUid);

    void takeReport(const FormFields&, Json&) {}

    // The points for one star and for three, of each level.
    const std::vector<std::pair<int, int>>& starsPoints();

    Servers& _servers;
    KeptFile _file{"server"};
    std::vector<std::pair<int, int>> _starsPoints;
};
