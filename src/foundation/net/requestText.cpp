/*
 * Turns requests and addresses into text. For the log, getRequestString() lists the fields and has
 * maskedUrl() hide the secret values in the query; encodeForUrl() prepares text for use within an
 * address.
 */
#include "net/requestText.h"

#include "runtime/IHttpClient.h"
#include "runtime/Text.h"
#include "util/sprintf.h"

#include <algorithm>
#include <cctype>

namespace {

constexpr std::string_view MASK = "***";

// Looks for a part of the name in any case, so "accessToken" matches too. The name is a copy and
// can be lowered in place.
bool isSecret(std::string name) {
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    return name.find("token") != std::string::npos || name.find("secret") != std::string::npos;
}

} // namespace

std::string getRequestString(const HttpRequest& request) {
    std::string fields;
    for (const auto& [name, value] : request.fields) {
        // The first field also opens the quote: a=login, then id=5, become ;data:"a='login';id" in
        // the result.
        fields += fields.empty() ? ";data:\"" : ";";
        fields += name == "a" || name == "method" ? util::sprintf("%s='%s'", name, value) : name;
    }
    return util::sprintf("[HttpRequest(url:\"%s\"%s)]", maskedUrl(request.url), fields.empty() ? "" : fields + "\"");
}

std::string maskedUrl(const std::string& url) {
    std::string masked = url;
    for (auto start = masked.find('?'); start != std::string::npos; start = masked.find('&', start + 1)) {
        // For the last parameter find() gives npos, the largest value, and the minimum turns it
        // into the end of the text.
        const auto end = std::min(masked.find('&', start + 1), masked.size());
        const auto value = std::min(masked.find('=', start), end);
        // A parameter without "=" has no value to hide. "?id=5&token=abc" becomes
        // "?id=5&token=***".
        if (value < end && isSecret(masked.substr(start, value - start))) {
            masked.replace(value + 1, end - value - 1, MASK);
        }
    }
    return masked;
}

std::string encodeForUrl(const std::string& text) {
    std::string encoded;
    for (const char c : text) {
        // The cast matters for bytes above 127, which may be negative as char and are not allowed
        // in isalnum().
        const bool plain =
            std::isalnum(static_cast<unsigned char>(c)) || std::string_view("-_.~").find(c) != std::string_view::npos;
        encoded += plain ? std::string(1, c) : "%" + hexadecimal({&c, 1});
    }
    return encoded;
}
