/*
 * Sends real requests to a server within the test, which answers them from a prepared list of
 * replies. Time is real here too, so a test waits with finish() or runUntil() instead of moving a
 * clock. Covered are repeated attempts, timeouts, progress, disposal and several requests in turn,
 * and at the end the text form of a request, which must not give away tokens.
 */
#include "net/MultipleURLRequestsAction.h"
#include "net/requestText.h"
#include "support/LoopbackServer.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

class URLRequestActionTest : public testing::Test, public Disposable {
protected:
    // How the log and the error message name attempts at this server.
    static std::string attempt(int number, const LoopbackServer& server, const std::string& result) {
        return "Attempt #" + std::to_string(number) + " to load " + server.url() + " " + result;
    }

    RecordedLog _log;
};

TEST_F(URLRequestActionTest, TriesAgainWhenAnAttemptFails) {
    // One reply for each of the three attempts that 2 retries allow: an error status, a body cut
    // short, and a good one.
    LoopbackServer server{{.body = "error page", .status = 503}, {.body = "half", .cutAfter = 2}, {.body = "hello"}};
    std::string changes;
    const auto action = performAction<URLRequestAction>(HttpRequest{server.url()}, 2, 3s,
        Callback<HttpRequest&>(
            lifetime(), [&](HttpRequest& request) { request.headers["attempt"] = changes += "x"; }));
    finish(action);
    EXPECT_TRUE(action->success());
    EXPECT_EQ(action->data(), "hello");
    // Success leaves no trace of the failed attempts in the action; they are found in the log
    // alone.
    EXPECT_EQ(action->errorMessage(), "");
    EXPECT_EQ(action->bytesTotal(), 5);
    EXPECT_EQ(server.requests().back().headers["attempt"], "xx");
    EXPECT_EQ(_log.count(attempt(1, server, "failed with error: The server answered with status 503")), 1u);
    EXPECT_EQ(_log.count(attempt(2, server, "failed with error: ")), 1u);
}

TEST_F(URLRequestActionTest, GivesUpOnASilentServer) {
    LoopbackServer server{{.silent = true}};
    const auto action = performAction<URLRequestAction>(HttpRequest{server.url()}, 1, 50ms);
    finish(action);
    EXPECT_FALSE(action->success());
    // One retry makes two attempts, and the message gathers a line for each before the closing
    // one.
    EXPECT_EQ(action->errorMessage(), attempt(1, server, "reached timeout 0.05 sec.\n") +
                                          attempt(2, server, "reached timeout 0.05 sec.\n") +
                                          "Failed after 1 retries.");
}

TEST_F(URLRequestActionTest, WaitsForASlowServerThatKeepsSending) {
    LoopbackServer server{{.body = std::string(1000, 'x'), .pause = 120}};
    // With no retries a single timeout would fail the action, so its success shows that the limit
    // didn't strike while data kept coming.
    const auto action = performAction<URLRequestAction>(HttpRequest{server.url()}, 0, 1s);
    int reports = 0;
    action->progressDelegate.addFunction({lifetime(), [&] { ++reports; }});
    finish(action);
    EXPECT_TRUE(action->success()) << action->errorMessage();
    EXPECT_GT(reports, 1);
}

TEST_F(URLRequestActionTest, EndsSilentlyWhenDisposedInFlight) {
    LoopbackServer server{{.body = "hello", .pause = 5}};
    const auto action = performAction<URLRequestAction>(HttpRequest{server.url()});
    action->triggerOnComplete(lifetime(), [] { FAIL(); });
    // Waits until the request has reached the server; disposed any earlier, the action might not
    // be in flight yet.
    EXPECT_TRUE(runUntil([&] { return !server.requests().empty(); }));
    action->dispose();
    // Gives the reply time to arrive, and the turn below gives the loop its chance to deliver it
    // to the disposed action.
    std::this_thread::sleep_for(100ms);
    single<EventLoop>().turn();
    EXPECT_FALSE(action->complete());
}

TEST_F(URLRequestActionTest, LoadsSeveralInTurn) {
    for (const bool successIfAny : {true, false}) {
        LoopbackServer server{{.body = "A"}, {.body = "none", .status = 404}, {.body = "C"}};
        // Created without being performed, so that the delegate has its listener before the first
        // request ends.
        const auto action = create<MultipleURLRequestsAction>(
            std::vector<HttpRequest>{{server.url("/a")}, {server.url("/b")}, {server.url("/c")}}, 0, 3s,
            successIfAny);
        std::string results;
        action->requestCompleteDelegate.addFunction({lifetime(),
            [&](const HttpRequest& request, bool success, const std::string& data, const std::string& error) {
                // The std::string is needed: a char plus a string literal would be pointer
                // arithmetic. A failed request gives "b-! ", as the body of the 404 isn't passed
                // on.
                results +=
                    request.url.back() + std::string(success ? "+" : "-") + data + (error.empty() ? " " : "! ");
            }});
        action->perform();
        finish(action);
        EXPECT_EQ(results, "a+A b-! c+C ");
        // The failed request keeps an empty place, so that the data stays in step with the
        // requests.
        EXPECT_EQ(action->dataList(), (std::vector<std::string>{"A", "", "C"}));
        EXPECT_EQ(action->success(), successIfAny);
    }
    EXPECT_THROW(create<MultipleURLRequestsAction>(std::vector<HttpRequest>()), Error);
}

TEST(RequestText, KeepsToItselfWhatIsNobodysBusiness) {
    EXPECT_EQ(getRequestString({"http://x/y"}), "[HttpRequest(url:\"http://x/y\")]");
    // In the address the token's value turns into ***, while among the fields the two private ones
    // are listed by name without a value.
    EXPECT_EQ(getRequestString({.url = "http://x/y?a=1&access_token=geheim&b=2",
                  .fields = {{"a", "payment"}, {"access_token", "geheim"}, {"androidResponse", "geheim"}}}),
        "[HttpRequest(url:\"http://x/"
        "y?a=1&access_token=***&b=2\";data:\"a='payment';access_token;androidResponse\")]");
    EXPECT_EQ(maskedUrl("http://x/?access_token=geheim"), "http://x/?access_token=***");
}

} // namespace
