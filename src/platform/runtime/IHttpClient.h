#pragma once

#include "runtime/Callback.h"
#include "runtime/Single.h"

#include <cstddef>
#include <map>
#include <memory>
#include <string>

// A name may come several times: so lists travel, as one field for each element.
using FormFields = std::multimap<std::string, std::string>;

struct HttpRequest {
    enum class Method { GET, POST, DELETE };

    std::string url;
    Method method = Method::GET;
    FormFields fields = {}; // travel in the address of a GET, else as the body
    std::string body = {}; // a raw one, instead of fields
    std::map<std::string, std::string> headers = {};
    std::size_t largestReply = 64 << 20; // in bytes; more is an error
};

// Whoever wants to hear of a request. It ends with either `complete` or `error`, once.
struct HttpListener {
    Callback<int> status = {};
    Callback<double, double> progress = {}; // bytes loaded and in total, 0 when unknown; comes whenever data flows
    Callback<std::string> complete = {}; // the reply's bytes
    Callback<std::string> error = {}; // a status of 400 and above is one too
};

// A request under way. Letting go of it ends it, and nothing more arrives from it.
class HttpTransfer {
public:
    HttpTransfer() = default;
    virtual ~HttpTransfer() = default;
    HttpTransfer(const HttpTransfer&) = delete;
    HttpTransfer& operator=(const HttpTransfer&) = delete;
};

// The game's way to any server: single<IHttpClient>(). Any number of requests run side by side. There is no time
// limit and no second try: that is for the caller.
class IHttpClient {
public:
    virtual ~IHttpClient() = default;

    [[nodiscard]] virtual std::unique_ptr<HttpTransfer> load(HttpRequest request, HttpListener listener) = 0;
};

template <>
IHttpClient* singles::make();
