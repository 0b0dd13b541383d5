/*
 * Answers the game's requests from one kept file, which holds an account for each player with his
 * levels, checkpoints, wheel time and requests. The private answer() wraps the handlers that need
 * a login: it finds the player by his token, passes his account on and saves the file if it has
 * changed, so these handlers only edit the account and fill the reply. join() and the public
 * acceptRequest() run outside such a request and save by themselves. How far friends have climbed
 * is not stored but worked out from the time since the first request with a login.
 */
#include "outside/GameServer.h"

#include "outside/People.h"
#include "outside/Servers.h"
#include "runtime/Numbers.h"
#include "runtime/digests.h"
#include "util/JSONFileHelper.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

// In seconds, as Servers::time() counts.
constexpr double HOUR = 3600;
constexpr double TIME_BETWEEN_SPINS = 24 * HOUR;
constexpr double TIME_BETWEEN_REQUESTS = 18 * HOUR;
constexpr double TIME_FOR_A_LEVEL = 48 * HOUR;

// A missing field reads as empty text. Fields that can come several times, such as uids[], are
// walked with equal_range instead.
std::string field(const FormFields& fields, const std::string& name) {
    const auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

// Replaces the whole reply, so nothing written into it earlier remains.
void refuse(Json& reply, const std::string& error) { reply = {{"status", false}, {"error", error}}; }

// The data, when it is signed by the game.
JsonTree readSigned(const FormFields& fields) {
    const JsonTree data = parseJson(field(fields, "secData"));
    // The digest covers names and values in the order of the names, with the key behind them: b=2
    // and a=1 give a1b2 and then the key. The map sorts, so the order in which the members arrive
    // doesn't matter.
    std::map<std::string, std::string> sorted;
    for (const auto& [name, value] : JsonView(data).members()) {
        sorted[name] = value.text();
    }
    std::string text;
    for (const auto& [name, value] : sorted) {
        text += name + value;
    }
    // A signature that doesn't match gives a null tree, which the caller has to test for.
    return md5(text + REQUEST_SIGNING_KEY) == field(fields, "secHash") ? data : nullptr;
}

void addOnce(Json& list, const std::string& text) {
    // A missing list is null and counts as empty here; push_back then makes it an array.
    if (std::find(list.begin(), list.end(), Json(text)) == list.end()) {
        list.push_back(text);
    }
}

} // namespace

GameServer::GameServer(Servers& servers) : _servers(servers) {
    answer("ajax.json", "registerUserMobile", &GameServer::registerUser);
    answer("ajax.json", "getFriendsScores", &GameServer::getFriendsScores);
    answer("game.json", "getFriends", &GameServer::getFriends);
    answer("game.json", "invalidateUserFriendsCache", &GameServer::forgetFriends);
    answer("levelScores.json", "synchronize", &GameServer::synchronizeScores);
    answer("gameCheckPoints.json", "index", &GameServer::getCheckpoints);
    answer("gameCheckPoints.json", "new", &GameServer::addCheckpoints);
    answer("wheel.json", "freeSpinWithoutGrant", &GameServer::spinWheel);
    answer("requests.json", "all", &GameServer::getRequests);
    answer("requests.json", "create", &GameServer::createRequest);
    answer("requests.json", "cancel", &GameServer::cancelRequest);
    answer("requests.json", "acceptWithoutGrant", &GameServer::acceptRequest);
    answer("requests.json", "acceptAllWithoutGrant", &GameServer::acceptRequests);
    // Registered directly with the servers, without an action and without the login check, since a
    // report belongs to no account.
    servers.answer(std::string(Servers::GAME_SERVER) + "qmlib.json",
        Callback<const FormFields&, Json&>::to<&GameServer::takeReport>(this));
}

int GameServer::levelOf(const Person& person) {
    // The higher of two levels counts. An account with 3 scored levels stands at 4; a friend with
    // firstLevel 5 stands at 7 after 100 hours, as 100 / 48 is cut to 2. Who has neither an
    // account nor a firstLevel gets 0, which means that he doesn't play.
    const JsonView account = JsonView(_file.content())["accounts"][person.id];
    int level = account.present() ? static_cast<int>(account["levels"].members().size()) + 1 : 0;
    if (person.firstLevel > 0) {
        const double time = _servers.time() - JsonView(_file.content())["began"].real();
        level = std::max(level, person.firstLevel + static_cast<int>(std::max(0.0, time) / TIME_FOR_A_LEVEL));
    }
    return level;
}

void GameServer::join(const Person& person) {
    // emplace leaves levels that are already there alone, so joining twice loses nothing. The
    // empty object is enough for levelOf() to give 1.
    _file.content()["accounts"][person.id].emplace("levels", Json::object());
    _file.save();
}

void GameServer::acceptRequest(
    const Person& player, const Person& helper, const std::string& type, const std::string& key) {
    // The record lies in the account of the player who asked, with the helper as its receiver.
    // When there is none, it is made here and then counted as accepted.
    Json& request = sentRequest(_file.content()["accounts"][player.id], type, key, helper.id);
    request["acceptedCount"] = request["acceptedCount"].get<int>() + 1;
    request["lastAcceptedAt"] = toInt32(_servers.time());
    _file.save();
}

void GameServer::answer(const std::string& gateway, const std::string& action, Call call) {
    _servers.answer(std::string(Servers::GAME_SERVER) + gateway, action,
        {lifetime(), [this, call](const FormFields& fields, Json& reply) {
             const Person* player = findPersonByToken(field(fields, "access_token"));
             if (!player) {
                 refuse(reply, "Who are you?");
                 return;
             }
             Json& file = _file.content();
             if (!file.contains("began")) {
                 // The friends' climb is counted from this moment, so it is set once and then left
                 // alone.
                 file["began"] = _servers.time();
             }
             // Taken before the account is looked up: for a new player, the lookup adds an entry,
             // and this alone counts as a change, so the file is saved together with the start
             // time.
             const Json before = file;
             (this->*call)(*player, file["accounts"][player->id], fields, reply);
             if (file != before) {
                 _file.save();
             }
         }});
}

void GameServer::registerUser(const Person& player, Json& account, const FormFields& fields, Json& reply) {
    // Device types are bits that add up. When 1 is stored and 2 comes, 3 is kept, and because 1 &
    // 2 is 0 the type is reported as new. The old value must therefore be read before the new one
    // is stored.
    const int device = toInt32(parseNumber(field(fields, "deviceType")));
    const int devices = JsonView(account)["deviceTypes"].int32();
    account["deviceTypes"] = devices | device;
    if (!account.contains("nextWheelAvailableAt")) {
        // Due at once, so that a new player's first spin is not refused.
        account["nextWheelAvailableAt"] = toInt32(_servers.time());
    }
    getFriends(player, account, fields, reply);
    reply["levels"] = Json::array();
    for (const auto& [level, score] : JsonView(account)["levels"].members()) {
        reply["levels"].push_back(*score.json());
    }
    reply["openGraphObjects"] = Json::object();
    reply["nextWheelAvailableAt"] = account["nextWheelAvailableAt"];
    reply["deviceTypes"] = account["deviceTypes"];
    reply["isNewDeviceType"] = (devices & device) == 0;
    reply["timestamp"] = toInt32(_servers.time());
}

void GameServer::getFriends(const Person& player, Json&, const FormFields&, Json& reply) {
    reply["friends"] = Json::array();
    for (const Person& person : people()) {
        // Comparing addresses is enough, since the player was found in this same list by his
        // token.
        if (const int level = levelOf(person); &person != &player && level > 0) {
            const int lastLevel = static_cast<int>(starsPoints().size());
            // levelOf() goes on climbing with time, so the reply is cut at the last level there
            // is.
            reply["friends"].push_back({{"uid", person.id}, {"level", std::min(level, lastLevel)}});
        }
    }
}

void GameServer::getFriendsScores(const Person& player, Json&, const FormFields& fields, Json& reply) {
    const int level = toInt32(parseNumber(field(fields, "level")));
    // Levels count from 1 and the list from 0. For a level of 0 or one past the end, at() throws
    // std::out_of_range.
    const auto [one, three] = starsPoints().at(static_cast<std::size_t>(level) - 1);
    reply["friendsScores"] = Json::array();
    for (std::size_t i = 0; i < people().size(); ++i) {
        const Person& person = people()[i];
        // Standing at a level means not having finished it: a friend at 5 has scores for 1 to 4
        // only.
        if (&person == &player || levelOf(person) <= level) {
            continue;
        }
        // Twelve steps for thirteen friends: two are equal.
        const int step = static_cast<int>(i * 5 + static_cast<std::size_t>(level)) % 12;
        const JsonView own = JsonView(_file.content())["accounts"][person.id]["levels"][std::to_string(level)];
        // A score in the account goes before a made-up one. With 100 and 1000 points, person 3 at
        // level 2 has step (15 + 2) % 12 = 5 and gets 100 + 900 * 5 / 12 = 475. As the step is 11
        // at most, the result stays below three stars.
        const int score = own.present() ? own["score"].int32() : one + (three - one) * step / 12;
        reply["friendsScores"].push_back({{"uid", person.id}, {"score", score}});
    }
}

void GameServer::synchronizeScores(const Person& player, Json& account, const FormFields& fields, Json& reply) {
    const JsonTree data = readSigned(fields);
    // The uid is part of the signed data and must be that of the login, so that scores signed for
    // one player don't land in the account of another.
    if (!data || JsonView(data)["uid"].text() != player.id) {
        refuse(reply, "The signature is wrong");
        return;
    }
    // The levels are JSON written as text inside the signed JSON, hence the second parsing.
    const JsonTree levels = parseJson(JsonView(data)["levels"].text());
    for (const auto& [level, score] : JsonView(levels).members()) {
        // With 900 points and 40 percent kept, a report of 700 and 60 leaves 900 and 60.
        Json& best = account["levels"][level];
        for (const char* value : {"score", "percentComplete"}) { // points and stars each keep their best
            best[value] = std::max(JsonView(best)[value].int32(), score[value].int32());
        }
        best["level"] = score["level"].int32();
    }
}

void GameServer::getCheckpoints(const Person&, Json& account, const FormFields&, Json& reply) {
    reply["checkpoints"] = account.value("checkpoints", Json::array());
}

void GameServer::addCheckpoints(const Person&, Json& account, const FormFields& fields, Json&) {
    Json& checkpoints = account["checkpoints"];
    // The checkpoints come as several fields of one name. Those already kept are passed over, so
    // sending them again changes nothing.
    const auto [first, last] = fields.equal_range("checkpoints");
    for (auto name = first; name != last; ++name) {
        addOnce(checkpoints, name->second);
    }
}

void GameServer::spinWheel(const Person&, Json& account, const FormFields&, Json& reply) {
    if (JsonView(account)["nextWheelAvailableAt"].real() > _servers.time()) {
        refuse(reply, "The wheel is not due yet");
        return;
    }
    // Counted from the spin and not from the time it was due: due at 10:00 but spun at 15:00, the
    // next one is due at 15:00 tomorrow.
    account["nextWheelAvailableAt"] = toInt32(_servers.time() + TIME_BETWEEN_SPINS);
    reply["nextWheelAvailableAt"] = account["nextWheelAvailableAt"];
}

void GameServer::getRequests(const Person&, Json& account, const FormFields&, Json& reply) {
    reply["requests"] = account.value("requests", Json::array());
}

void GameServer::createRequest(const Person&, Json& account, const FormFields& fields, Json& reply) {
    const JsonTree request = parseJson(field(fields, "data"));
    const JsonView sent = request;
    reply["requests"] = Json::array();
    const auto [first, last] = fields.equal_range("uids[]");
    for (auto uid = first; uid != last; ++uid) {
        Json& entry = sentRequest(account, sent["type"].text(), sent["key"].text(), uid->second);
        // Sending the same thing to the same person again finds the same entry, moves its time to
        // 18 hours from now and raises its count.
        entry["sendAgainAt"] = toInt32(_servers.time() + TIME_BETWEEN_REQUESTS);
        entry["sentCount"] = entry["sentCount"].get<int>() + 1;
        reply["requests"].push_back(entry);
    }
}

Json& GameServer::sentRequest(
    Json& account, const std::string& type, const std::string& key, const std::string& toUid) {
    // The reference that is returned points into this array and holds only until the next entry is
    // added, so callers must finish with one before they ask for another.
    Json& requests = account["requests"];
    for (Json& request : requests) {
        if (request["type"] == type && request["key"] == key && request["toUid"] == toUid) {
            return request;
        }
    }
    // The counts must start as numbers, because callers read them with get<int>() before they add
    // one.
    requests.push_back({{"type", type}, {"key", key}, {"toUid", toUid}, {"sendAgainAt", toInt32(_servers.time())},
        {"sentCount", 0}, {"acceptedCount", 0}, {"lastAcceptedAt", 0}});
    return requests.back();
}

void GameServer::cancelRequest(const Person&, Json& account, const FormFields& fields, Json& reply) {
    const JsonTree request = parseJson(field(fields, "data"));
    reply["requests"] = Json::array();
    const auto [first, last] = fields.equal_range("uids[]");
    for (auto uid = first; uid != last; ++uid) {
        Json& entry =
            sentRequest(account, JsonView(request)["type"].text(), JsonView(request)["key"].text(), uid->second);
        // Zero lies before any present time, so no waiting time is left; the counts stay as they
        // are.
        entry["sendAgainAt"] = 0;
        reply["requests"].push_back(entry);
    }
}

// Here the player accepts what was sent to him; the public overload records that a friend has
// accepted what the player sent.
void GameServer::acceptRequest(const Person&, Json& account, const FormFields& fields, Json& reply) {
    account["accepted"].push_back(field(fields, "data"));
    reply["granted"] = false; // the game itself gives what is accepted
}

// Accepting twice counts once.
void GameServer::acceptRequests(const Person&, Json& account, const FormFields& fields, Json& reply) {
    const JsonTree requests = parseJson(field(fields, "data"));
    Json& accepted = account["accepted"];
    for (const JsonView request : JsonView(requests).elements()) {
        addOnce(accepted, request["requestId"].text());
    }
    reply["errors"] = Json::array();
}

const std::vector<std::pair<int, int>>& GameServer::starsPoints() {
    if (_starsPoints.empty()) {
        // Read at first need and then kept. The areas are joined into one list: when the first has
        // 20 levels, the second begins at index 20, which is level 21.
        const JsonTree levels = JSONFileHelper::parseFile("assets/common/files/levels_definitions.json");
        for (const JsonView area : JsonView(levels)["areas"].elements()) {
            for (const JsonView level : area["levels"].elements()) {
                _starsPoints.emplace_back(
                    level["starsPoints"]["first"].int32(), level["starsPoints"]["third"].int32());
            }
        }
    }
    if (_starsPoints.empty()) { // a test without the packaged ones
        _starsPoints.assign(1000, {100, 1000});
    }
    return _starsPoints;
}
