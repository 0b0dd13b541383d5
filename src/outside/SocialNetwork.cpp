/*
 * Plays a social network with its login, its dialogs and its web interface, all on one kept file
 * that holds the player's id, a count of requests and the accounts. Logins, permissions and
 * requests go through ask() to a method that changes the file and then reports by signal or
 * callback. Web requests come in through Servers; answer() finds the person by the access token
 * and lets a tell method fill the reply. Both sides meet in accountOf(), so what a dialog changes
 * shows in the next web reply. Neither accountOf() nor addRequest() saves; that is left to their
 * callers.
 */
#include "outside/SocialNetwork.h"

#include "assets/Assets.h"
#include "display/SystemDialogs.h"
#include "outside/GameServer.h"
#include "outside/OuterWorld.h"
#include "outside/People.h"
#include "outside/testDialog.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"

#include <algorithm>
#include <ctime>
#include <nlohmann/json.hpp>

namespace {

const std::string GRAPH = "https://graph.test/v2.8/";
const std::string PICTURES = "https://graph.test/pictures/";

// ask() knows the player's choice by the button's text, so these must differ from one another and
// from the labels of the agreeing buttons.
constexpr auto FAIL_BUTTON = "Fail";
constexpr auto WITHOUT_FRIENDS_BUTTON = "Without friends";
constexpr auto OTHER_ACCOUNT_BUTTON = "Other account";

const CommonStrings& texts() { return Assets::strings().common; }

// Searches the text for the id of each known person, so any separator will do, but no id may be a
// part of another. The result has the order of people(), names nobody twice and leaves out unknown
// ids.
std::vector<const Person*> readPeople(const std::string& ids) {
    std::vector<const Person*> found;
    for (const Person& person : people()) {
        if (ids.find(person.id) != std::string::npos) {
            found.push_back(&person);
        }
    }
    return found;
}

Json profileOf(const Person& person) {
    return {
        {"id", person.id},
        {"first_name", person.firstName},
        {"last_name", LAST_NAME},
        {"name", person.firstName + " " + LAST_NAME},
        {"picture", {{"data", {{"url", PICTURES + person.picture}, {"is_silhouette", person.picture.empty()}}}}},
    };
}

// "2016-03-14T10:20:30+0000"
std::string timeText(double seconds) {
    const auto time = static_cast<std::time_t>(seconds);
    char text[32];
    // gmtime() gives UTC, as the fixed "+0000" says. The text takes 24 characters and its end
    // mark, so 32 are enough.
    std::strftime(text, sizeof(text), "%Y-%m-%dT%H:%M:%S+0000", std::gmtime(&time));
    return text;
}

bool isSuchRequest(JsonView request, const Person& sender, const std::string& data) {
    return request["from"]["id"].text() == sender.id && request["data"].text() == data;
}

// Replaces the whole reply. The HTTP status stays 200, since handlers that fill JSON have no
// access to it.
void refuse(Json& reply, const std::string& reason) { reply = {{"error", {{"message", reason}}}}; }

} // namespace

SocialNetwork::SocialNetwork(Servers& servers, GameServer& gameServer) : _servers(servers), _gameServer(gameServer) {
    answer("me", &SocialNetwork::tellProfile);
    answer("me/permissions", &SocialNetwork::tellPermissions);
    answer("me/friends", &SocialNetwork::tellFriends);
    answer("me/invitable_friends", &SocialNetwork::tellInvitableFriends);
    answer("me/apprequests", &SocialNetwork::tellRequests);
    // The addresses above have handlers of their own, which go first. What is left under GRAPH are
    // addresses that end in a request's id.
    servers.answerAll(GRAPH, Callback<const HttpRequest&, ServerAnswer&>::to<&SocialNetwork::deleteRequest>(this));
    servers.answerAll(PICTURES, Callback<const HttpRequest&, ServerAnswer&>::to<&SocialNetwork::showPicture>(this));
}

const Person* SocialNetwork::player() const { return findPerson(JsonView(_file.content())["player"].text()); }

// Needs no login. Unlike sendRequest() it keeps earlier requests of the same kind and calls no
// signal.
std::string SocialNetwork::deliver(
    const Person& from, const Person& to, const std::string& message, const std::string& data) {
    const std::string id = addRequest(from, to, message, data);
    _file.save();
    return id;
}

// Reads through a view, since accountOf() would add missing lists to the file. Deleted requests do
// not count.
bool SocialNetwork::hasRequest(const Person& receiver, const Person& sender, const std::string& data) const {
    const auto requests = JsonView(_file.content())["accounts"][receiver.id]["requests"].elements();
    return std::ranges::any_of(requests, [&](JsonView request) { return isSuchRequest(request, sender, data); });
}

std::string SocialNetwork::accessToken() const { return loggedIn() ? accessTokenOf(*player()) : ""; }

void SocialNetwork::logIn(const std::string&) {
    // Sets the flag and tests its old value in one step. endLogin() clears it, however the dialog
    // ends.
    if (std::exchange(_isAskingForLogin, true)) {
        return; // all who wait hear the same answer
    }
    const SystemDialog dialog{
        .title = texts().testWorld.accountTitle,
        .text = texts().testWorld.accountText,
        .buttons = {texts().buttons.cancelLabel, texts().buttons.connectLabel},
    };
    ask(dialog, {.badEnds = {FAIL_BUTTON, WITHOUT_FRIENDS_BUTTON, OTHER_ACCOUNT_BUTTON}},
        [this](DialogEnd end) { endLogin(end); });
}

void SocialNetwork::logOut() {
    if (loggedIn()) {
        _file.content().erase("player");
        _file.save();
        // Posted, not called, so that listeners run after logOut() has returned to its caller.
        single<EventLoop>().post({lifetime(), [this] { loggedOutSignal.call(); }});
    }
}

void SocialNetwork::requestPermissions(const std::string&) {
    if (std::exchange(_isAskingForPermission, true)) {
        return;
    }
    const SystemDialog dialog{
        .title = texts().testWorld.accountTitle,
        .text = texts().testWorld.permissionText,
        .buttons = {texts().testWorld.notNowLabel, texts().buttons.allowLabel},
    };
    ask(dialog, {.badEnds = {FAIL_BUTTON}}, [this](DialogEnd end) { endPermissionRequest(end); });
}

void SocialNetwork::showRequestDialog(const SocialRequest& request, Callback<const SocialAnswer&> answer) {
    constexpr std::size_t MOST_NAMES = 3;
    const bool isInvitation = !request.filters.empty();
    const auto receivers = readPeople(request.recipients);
    const SystemDialog dialog{
        .title = isInvitation ? texts().testWorld.invitationTitle : texts().testWorld.requestTitle,
        .text = texts().testWorld.messageText,
        .buttons = {texts().buttons.cancelLabel, texts().buttons.sendLabel},
    };
    TestDialogDetails details{.message = request.message, .badEnds = {FAIL_BUTTON}};
    for (std::size_t i = 0; i < std::min(receivers.size(), MOST_NAMES); ++i) {
        details.people.push_back(receivers[i]->firstName + " " + LAST_NAME);
    }
    // With five receivers three are named and two are counted. The test also keeps the unsigned
    // difference from wrapping when there are fewer than three.
    if (receivers.size() > MOST_NAMES) {
        details.morePeople =
            texts().testWorld.getMorePeople(static_cast<std::uint32_t>(receivers.size() - MOST_NAMES));
    }
    ask(dialog, details, [this, request, receivers, answer](DialogEnd end) {
        // The player may have logged out while the dialog was open, and sendRequest() needs him. A
        // failure is answered like a cancellation, but with cancelled left false.
        if (end == AGREE && loggedIn()) {
            answer(sendRequest(request, receivers));
        } else {
            answer({.cancelled = end == CANCEL, .message = "Nothing was sent"});
        }
    });
}

void SocialNetwork::showInviteDialog(const std::string&, const std::string&, Callback<const SocialAnswer&> answer) {
    const SystemDialog dialog{
        .title = texts().testWorld.invitationTitle,
        .text = texts().testWorld.messageText,
        .buttons = {texts().buttons.cancelLabel, texts().buttons.sendLabel},
    };
    ask(dialog, {.badEnds = {FAIL_BUTTON}}, [answer](DialogEnd end) {
        answer({.success = end == AGREE,
            .cancelled = end == CANCEL,
            .message = end == AGREE ? "" : "Nobody was invited"});
    });
}

void SocialNetwork::post(
    const std::string&, const FormFields&, const std::string&, Callback<const SocialAnswer&> answer) {
    answerSoon([this, answer] {
        // No dialog is shown, so without a set end the post succeeds for a player who is logged
        // in. The end is read when the timer fires, while ask() takes it at the call.
        const bool success = loggedIn() && dialogEnd.value_or(AGREE) == AGREE;
        answer({.success = success, .message = success ? "" : "Nothing was shared"});
    });
}

// Expects the agreeing button to be the last one. A set dialogEnd skips the dialog but still
// answers after a delay, so callers get their answer after they have returned in either case.
template <class Function>
void SocialNetwork::ask(const SystemDialog& dialog, TestDialogDetails details, Function answered) {
    if (dialogEnd) {
        answerSoon([answered, end = *dialogEnd] { answered(end); });
        return;
    }
    if (!single<OuterWorld>().dialogsOfferBadEnds()) {
        details.badEnds.clear();
    }
    single<SystemDialogs>().show(testDialog(dialog, details),
        {lifetime(), [answered, agree = dialog.buttons.back()](const SystemDialogAnswer& left) {
             const std::string& button = left.button;
             answered(button == agree                    ? AGREE
                      : button == FAIL_BUTTON            ? FAIL
                      : button == WITHOUT_FRIENDS_BUTTON ? WITHOUT_FRIENDS
                      : button == OTHER_ACCOUNT_BUTTON   ? OTHER_ACCOUNT
                                                         : CANCEL);
         }});
}

template <class Function>
void SocialNetwork::answerSoon(Function function) {
    single<EventLoop>().timers().once(_servers.answerTime, lifetime(), std::move(function));
}

void SocialNetwork::endLogin(DialogEnd end) {
    // Cleared before the signals, so that a listener can call logIn() again at once.
    _isAskingForLogin = false;
    if (end == CANCEL) {
        loginCancelledSignal.call("The player has cancelled the login");
        return;
    }
    if (end == FAIL) {
        loginFailedSignal.call("The login has failed");
        return;
    }
    // Needs at least two people: the second is the other account, the first serves both the plain
    // login and the one without friends. Each login sets the permission anew, so a plain one gives
    // back what an earlier one withheld.
    const Person& person = people()[end == OTHER_ACCOUNT ? 1 : 0];
    accountOf(person)["allowsFriends"] = end != WITHOUT_FRIENDS;
    _file.content()["player"] = person.id;
    _file.save();
    loggedInSignal.call();
}

void SocialNetwork::endPermissionRequest(DialogEnd end) {
    _isAskingForPermission = false;
    const Person* person = player();
    // The player may have logged out while the dialog was open. A refusal is no failure: it goes
    // on to the updated signal and changes nothing, so a permission granted before stays.
    if (end == FAIL || !person) {
        permissionsFailedSignal.call("1 The network has failed");
        return;
    }
    if (end == AGREE) {
        accountOf(*person)["allowsFriends"] = true;
        _file.save();
    }
    // Compared with true, because a permission that was never set reads as null.
    permissionsUpdatedSignal.call(
        accountOf(*person)["allowsFriends"] == true ? "public_profile,user_friends" : "public_profile");
}

// His friends never read theirs, so the last one of a kind takes the place of those before.
SocialAnswer SocialNetwork::sendRequest(const SocialRequest& request, const std::vector<const Person*>& receivers) {
    SocialAnswer answer{.success = true};
    for (const Person* receiver : receivers) {
        Json& requests = accountOf(*receiver)["requests"];
        // If the same sender sends the same data twice, one request is left, with the new id,
        // message and time.
        requests.erase(std::remove_if(requests.begin(), requests.end(),
                           [&](const Json& each) { return isSuchRequest(JsonView(each), *player(), request.data); }),
            requests.end());
        // Each receiver gets a number of his own, and the answer keeps the last one. Without
        // receivers the answer is still a success.
        answer.requestId = addRequest(*player(), *receiver, request.message, request.data);
        answer.recipients.push_back(receiver->id);
    }
    _file.save();
    requestSentSignal.call(receivers, request.data);
    return answer;
}

std::string SocialNetwork::addRequest(
    const Person& from, const Person& to, const std::string& message, const std::string& data) {
    Json& count = _file.content()["requestsCount"];
    // The count only grows, so the number of a deleted request is not used again.
    count = JsonView(count).int32() + 1;
    const std::string id = std::to_string(count.get<int>());
    // Number 12 for the receiver 345 is stored as "12_345", which is what deleteRequest() looks
    // for, while the caller gets "12". The time is the servers' one, so it follows a shifted
    // clock.
    accountOf(to)["requests"].push_back(
        {{"id", id + "_" + to.id}, {"from", {{"id", from.id}, {"name", from.firstName}}}, {"message", message},
            {"data", data}, {"created_time", timeText(_servers.time())}});
    return id;
}

// Makes the account and both lists if they are missing, so callers can append and iterate without
// a test. The reference points into the file's content: changes through it need a save.
Json& SocialNetwork::accountOf(const Person& person) {
    Json& account = _file.content()["accounts"][person.id];
    for (const char* list : {"requests", "deleted"}) {
        if (!account.contains(list)) {
            account[list] = Json::array();
        }
    }
    return account;
}

void SocialNetwork::answer(const std::string& path, Answer tell) {
    _servers.answer(GRAPH + path, {lifetime(), [this, tell](const FormFields& fields, Json& reply) {
                                       const auto token = fields.find("access_token");
                                       const Person* person =
                                           token == fields.end() ? nullptr : findPersonByToken(token->second);
                                       if (person) {
                                           (this->*tell)(*person, reply);
                                       } else {
                                           refuse(reply, "Who are you?");
                                       }
                                   }});
}

void SocialNetwork::tellProfile(const Person& player, Json& reply) { reply = profileOf(player); }

void SocialNetwork::tellPermissions(const Person& player, Json& reply) {
    const bool allowsFriends = accountOf(player)["allowsFriends"] == true;
    reply["data"] = {{{"permission", "public_profile"}, {"status", "granted"}},
        {{"permission", "user_friends"}, {"status", allowsFriends ? "granted" : "declined"}}};
}

// Without the permission there are none.
void SocialNetwork::tellPeople(const Person& player, bool playing, Json& reply) {
    // Set first, so that a player without friends gets an empty list and not a missing one.
    reply["data"] = Json::array();
    for (const Person& person : people()) {
        const bool isWanted = (_gameServer.levelOf(person) > 0) == playing;
        // Compares addresses, so the player has to be an element of people() and not a copy.
        if (&person != &player && isWanted && accountOf(player)["allowsFriends"] == true) {
            reply["data"].push_back(profileOf(person));
        }
    }
}

void SocialNetwork::tellRequests(const Person& player, Json& reply) {
    const Json& account = accountOf(player);
    reply["data"] = account["requests"];
    // Acts as if deletions had not arrived yet: the next oldLists replies also hold the deleted
    // requests. Each reply uses up one.
    if (oldLists > 0) {
        --oldLists;
        reply["data"].insert(reply["data"].end(), account["deleted"].begin(), account["deleted"].end());
    }
}

void SocialNetwork::deleteRequest(const HttpRequest& request, ServerAnswer& answer) {
    constexpr std::size_t MOST_DELETED = 50; // that old lists still hold
    const std::string id = request.url.substr(GRAPH.size(), request.url.find('?') - GRAPH.size());
    const auto token = request.fields.find("access_token");
    const Person* person = token == request.fields.end() ? nullptr : findPersonByToken(token->second);
    if (request.method != HttpRequest::Method::DELETE || !person) {
        answer.status = 400;
        return;
    }
    Json& account = accountOf(*person);
    Json& requests = account["requests"];
    const auto found =
        std::find_if(requests.begin(), requests.end(), [&id](const Json& each) { return each["id"] == id; });
    if (found == requests.end()) {
        answer.status = 400;
        return;
    }
    Json& deleted = account["deleted"];
    // Moved over before the erase below, which would destroy it. The two lists are separate, so
    // appending here leaves the iterator found valid.
    deleted.push_back(std::move(*found));
    // Drops the oldest from the front: of 51 entries one goes, while for three the end of the
    // range equals its beginning and nothing does.
    deleted.erase(
        deleted.begin(), deleted.end() - static_cast<std::ptrdiff_t>(std::min(deleted.size(), MOST_DELETED)));
    requests.erase(found);
    _file.save();
    answer.body = R"({"success":true})";
}

void SocialNetwork::showPicture(const HttpRequest& request, ServerAnswer& answer) {
    // The whole rest of the address is the name, with no query cut off. It has to be the picture
    // of a known person before a file is read; any other name gets 404.
    const std::string name = request.url.substr(PICTURES.size());
    const bool exists = std::ranges::count(people(), name, &Person::picture) > 0;
    answer =
        exists ? ServerAnswer{single<Files>().read("assets/friends/" + name).bytes} : ServerAnswer{.status = 404};
}
