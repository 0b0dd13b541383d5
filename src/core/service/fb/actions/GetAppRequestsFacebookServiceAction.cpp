/*
 * Reads the list of received requests and keeps those meant for this game. An unsuitable entry is
 * skipped and doesn't fail the action; only a reply without a list does. Texts that an entry lacks
 * become empty.
 */
#include "service/fb/actions/GetAppRequestsFacebookServiceAction.h"

#include "runtime/Dates.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

namespace {

// "2016-03-14T10:20:30+0000"
std::optional<double> readCreatedTime(const std::string& text) {
    // In the sample above the time of day begins at 11, behind the "T", and the zone at 19.
    constexpr std::size_t TIME = 11;
    constexpr std::size_t ZONE = 19;
    // A text that ends before the zone gives no time.
    if (text.size() <= ZONE) {
        return {};
    }
    // The sample becomes "03/14/2016 10:20:30 GMT+0000".
    return parseDate(util::sprintf("%s/%s/%s %s GMT%s", text.substr(5, 2), text.substr(8, 2), text.substr(0, 4),
        text.substr(TIME, ZONE - TIME), text.substr(ZONE)));
}

} // namespace

// What the sending game wrote into a request is a text that holds JSON. Others are not for this game.
bool GetAppRequestsFacebookServiceAction::readReply(JsonView reply) {
    for (const JsonView entry : reply["data"].elements()) {
        // An entry without data gets a null tree, which then fails the isObject() check below like
        // any text that isn't a JSON object.
        const JsonTree data = entry["data"].truthy() ? parseJson(entry["data"].text()) : nullptr;
        if (entry["id"].truthy() && JsonView(data).isObject()) {
            _requests.push_back({
                .id = entry["id"].text(),
                .uid = entry["from"]["id"].textOr(""),
                .name = entry["from"]["name"].textOr(""),
                .requestData = {.message = entry["message"].textOr(""),
                    .type = JsonView(data)["type"].textOr(""),
                    .key = JsonView(data)["key"].textOr("")},
                .createdTime = readCreatedTime(entry["created_time"].text()),
            });
        }
    }
    Log::i(this, "Received requests:", _requests.size());
    return reply["data"].isList();
}
