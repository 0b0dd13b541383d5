#pragma once

#include "runtime/Disposable.h"
#include "runtime/IHttpClient.h"
#include "runtime/JsonView.h"
#include "runtime/Timers.h"
#include "util/enumNames.h"

#include <optional>
#include <vector>

// What a request can meet: an answer after five seconds, none at all, no server, a web page in place of the answer, a
// server that is being repaired, or one that does the work, but whose answer gets lost.
enum class Trouble { SLOW, SILENT, DOWN, WRONG, MAINTENANCE, LOST };
template <>
inline constexpr auto enumNames<Trouble> = std::to_array<std::string_view>(
    {"slow", "silent", "down", "wrong", "maintenance", "lost"});

struct ServerAnswer {
    std::string body = {};
    int status = 200;
};

// Answers inside the process, after a quarter of a second, for all hosts whose names end in ".test": the internet
// never gives such a name away. All other requests go out as ever.
class Servers : public IHttpClient, public Disposable {
public:
    // The game's own server. Its answers are packed as it does: a handler gets what stands inside, with the status of
    // a success.
    static constexpr std::string_view GAME_SERVER = "https://server.test/";

    Servers();
    ~Servers() override;

    // Each part says where it answers, and fills the reply:
    //     servers.answer("https://server.test/wheel.json", Callback<const FormFields&, Json&>::to<&Wheel::spin>(this));
    void answer(const std::string& url, const Callback<const FormFields&, Json&>& handler);
    // Only for requests whose field `a` or `method` names this action.
    void answer(const std::string& url, const std::string& action, const Callback<const FormFields&, Json&>& handler);
    // For what is no JSON, and for all addresses that begin so and have no handler of their own.
    void answerAll(const std::string& url, const Callback<const HttpRequest&, ServerAnswer&>& handler);

    // Meets the next requests to addresses that begin so, in place of the trouble that was set for them before.
    void setTrouble(Trouble trouble, int requests, const std::string& url = {});

    Timers::Delay answerTime = 250ms; // long enough for a player to see that he waits

    // In seconds since the epoch. A game whose clock was shifted takes this one along.
    double time() const;
    // In milliseconds: a device's clock may be wrong, but not the servers' one. Tests set both.
    double deviceIsAhead = 0;

    [[nodiscard]] std::unique_ptr<HttpTransfer> load(HttpRequest request, HttpListener listener) override;

private:
    class Transfer;
    struct ExpectedTrouble {
        Trouble trouble;
        int requests;
        std::string url;
    };

    std::optional<Trouble> takeTrouble(const std::string& url);
    ServerAnswer answerTo(const HttpRequest& request, std::optional<Trouble> trouble);
    void followClock(const HttpRequest& request);

    using Handler = Callback<const HttpRequest&, ServerAnswer&>;
    std::map<std::string, Handler> _handlers; // by address and action
    std::map<std::string, Handler, std::greater<>> _rests; // by the addresses' beginnings
    std::vector<ExpectedTrouble> _troubles;
    double _timeShift = 0;
    std::unique_ptr<IHttpClient> _internet;
};
