/*
 * Stamps an object with the time and digests it: each name is followed directly by its value, in
 * the order of the names, and the signing key comes last. For {b: 2, a: "x"} the digested text
 * begins with "axb2timestamp".
 */
#include "service/backend/secureData.h"

#include "runtime/Numbers.h"
#include "runtime/digests.h"
#include "util/Clock.h"

#include <map>
#include <nlohmann/json.hpp>

SecureData secureData(Json object) {
    object["timestamp"] = toInt32(Clock::time() / 1000);
    std::map<std::string, std::string> sorted;
    for (const auto& [name, value] : JsonView(object).members()) {
        sorted[name] = value.text();
    }
    std::string text;
    for (const auto& [name, value] : sorted) {
        text += name + value;
    }
    return {writeJson(object), md5(text + REQUEST_SIGNING_KEY)};
}
