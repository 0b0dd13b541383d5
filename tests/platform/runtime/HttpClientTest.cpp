/*
 * Sends requests to servers on this machine and checks what they receive and what the caller
 * hears. `load` starts a transfer whose callbacks write into `_log`, first the status and then one
 * result. The last callback drops `_transfer`, and `resultOf` runs the loop until that has
 * happened. A transfer lives as long as its handle: letting go of it closes it.
 */
#include "runtime/Disposable.h"
#include "runtime/EventLoop.h"
#include "runtime/IHttpClient.h"
#include "support/LoopbackServer.h"
#include "support/RunUntil.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

class HttpClientTest : public testing::Test {
protected:
    void load(HttpRequest request) {
        _log.clear();
        // Replaces the handle of an earlier transfer, which closes that one. The client must not
        // call back before it returns, since `end` would then reset a handle that is not yet
        // assigned.
        _transfer = _client.load(std::move(request),
            {
                .status = {_listener.lifetime(), [this](int status) { _log += std::to_string(status) + " "; }},
                .progress = {_listener.lifetime(), [this](double loaded, double) { _loaded.push_back(loaded); }},
                .complete = {_listener.lifetime(), [this](std::string reply) { end("complete: " + reply); }},
                .error = {_listener.lifetime(), [this](std::string error) { end("error: " + error); }},
            });
        EXPECT_EQ(_log, "") << "nothing arrives inside the call";
    }

    std::string resultOf(HttpRequest request) {
        load(std::move(request));
        // An empty handle is the sign that `end` was called.
        EXPECT_TRUE(runUntil([this] { return !_transfer; }));
        return _log;
    }

    void end(const std::string& result) {
        _log += result;
        // Destroys the transfer while its own callback is running, which the client has to endure.
        _transfer.reset(); // as callers do: inside the last call
    }

    EventLoop& _loop = single<EventLoop>();
    IHttpClient& _client = single<IHttpClient>();
    Disposable _listener;
    std::unique_ptr<HttpTransfer> _transfer;
    std::string _log;
    std::vector<double> _loaded;
};

TEST_F(HttpClientTest, SendsFieldsWhereTheMethodPutsThem) {
    using enum HttpRequest::Method;
    LoopbackServer server{{"hello"}};
    const FormFields fields = {{"uids[]", "1"}, {"uids[]", "2"}, {"text", "ü & +"}};
    // Fields are sorted by name, so "text" comes before "uids[]", and equal names keep their
    // order. The ü is two bytes in UTF-8, hence %C3%BC, and a space is %20, not a plus.
    const std::string form = "text=%C3%BC%20%26%20%2B&uids%5B%5D=1&uids%5B%5D=2";

    // GET puts the fields into the address, after "?" or, where a query is there already, after
    // "&". POST and DELETE send them as the body. The path goes out as written, with its "..".
    const struct {
        HttpRequest request;
        std::string method, target, body;
    } cases[] = {
        {{server.url("/a")}, "GET", "/a", ""},
        {{server.url("/a/../b?x=1"), GET, fields}, "GET", "/a/../b?x=1&" + form, ""},
        {{server.url("/"), GET, fields}, "GET", "/?" + form, ""},
        {{server.url("/"), POST, fields}, "POST", "/", form},
        {{server.url("/"), POST, {}, "{\"a\":1}", {{"Content-Type", "application/json"}}}, "POST", "/", "{\"a\":1}"},
        {{server.url("/"), POST}, "POST", "/", ""},
        {{server.url("/?id=1"), DELETE, fields}, "DELETE", "/?id=1", form},
    };
    for (const auto& [request, method, target, body] : cases) {
        EXPECT_EQ(resultOf(request), "200 complete: hello");
        const auto received = server.requests().back();
        EXPECT_EQ(received.method, method);
        EXPECT_EQ(received.target, target);
        EXPECT_EQ(received.body, body);
        // With this header the client would wait for the server's consent before sending a body.
        EXPECT_EQ(received.headers.count("expect"), 0u);
    }
    // Requests 3 and 4 are the POST with fields and the one with its own body, whose given type is
    // kept.
    EXPECT_EQ(server.requests()[3].headers["content-type"], "application/x-www-form-urlencoded");
    EXPECT_EQ(server.requests()[4].headers["content-type"], "application/json");
}

TEST_F(HttpClientTest, EndsOnceWhateverTheServerDoes) {
    LoopbackServer target{{"moved"}};
    // The length is given because the bytes contain zeros, at the first of which the text would
    // otherwise end.
    const std::string packedHello(
        "\x1F\x8B\x08\0\0\0\0\0\x02\x03\xCB\x48\xCD\xC9\xC9\x07\0\x86\xA6\x10\x36\x05\0\0\0", 25);
    const std::string large(300'000, 'x');
    // The status is told as soon as it is known, so a reply that breaks off later has "200" before
    // its error. Of a redirect that is followed only the final status is heard; one that leads to
    // a file is refused after its 302.
    const struct {
        LoopbackAnswer answer;
        std::string result;
    } cases[] = {
        {{.body = ""}, "200 complete: "},
        {{.body = large}, "200 complete: " + large},
        {{.body = large, .pause = 5}, "200 complete: " + large},
        {{.body = packedHello, .headers = {{"Content-Encoding", "gzip"}}}, "200 complete: hello"},
        {{.body = "error page", .status = 404}, "404 error: The server answered with status 404"},
        {{.body = "error page", .status = 500}, "500 error: The server answered with status 500"},
        {{.body = large, .cutAfter = 1000}, "200 error: Transferred a partial file"},
        {{.status = 302, .headers = {{"Location", target.url()}}}, "200 complete: moved"},
        {{.status = 302, .headers = {{"Location", "file:///etc/hostname"}}}, "302 error: Unsupported protocol"},
        {{.rubbish = "\x01\x02 rubbish\r\n\r\n"}, "error: Unsupported protocol"},
        {{.rubbish = "HTTP/1.1 200 OK\r\nContent-Length: -5\r\n\r\n"}, "200 error: Weird server reply"},
    };
    for (const auto& [answer, result] : cases) {
        // A new server for each answer, gone again before the next case.
        LoopbackServer server{answer};
        EXPECT_EQ(resultOf({server.url()}), result);
    }
    EXPECT_EQ(resultOf({"ftp://127.0.0.1/"}), "error: Unsupported protocol");
    EXPECT_EQ(resultOf({"no address"}), "error: URL using bad/illegal format or missing URL");
    LoopbackServer server{{large}};
    HttpRequest modest{server.url()};
    // The reply has 300,000 bytes, so it is given up although the status was good.
    modest.largestReply = 1000;
    EXPECT_EQ(resultOf(modest), "200 error: The reply is too long");
}

TEST_F(HttpClientTest, TellsProgressWhileDataFlows) {
    // Pauses while sending, so that the 1000 bytes arrive in more than one step.
    LoopbackServer server{{.body = std::string(1000, 'x'), .pause = 20}};
    resultOf({server.url()});
    ASSERT_GT(_loaded.size(), 1u);
    // The amounts are totals so far and never go back; the last is the whole length.
    EXPECT_TRUE(std::ranges::is_sorted(_loaded));
    EXPECT_EQ(_loaded.back(), 1000);
}

TEST_F(HttpClientTest, IsSilentOnceClosed) {
    LoopbackServer silent{{.silent = true}};
    LoopbackServer quick{{"hello"}};
    load({silent.url()});
    // Makes sure that the first transfer is really under way before it is closed.
    EXPECT_TRUE(runUntil([&] { return !silent.requests().empty(); }));
    load({quick.url()}); // closes the one before
    std::this_thread::sleep_for(50ms); // the reply is waiting in the loop
    // Closed before the turn that would deliver the reply, so even what has already arrived is
    // dropped.
    _transfer.reset();
    _loop.turn();
    EXPECT_EQ(_log, "");
    // The client itself is still usable after closed transfers.
    EXPECT_EQ(resultOf({quick.url()}), "200 complete: hello");
}

} // namespace
