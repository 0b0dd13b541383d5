/*
 * Sends errors through BackendLogger and a whole ApplicationService to simulated servers, and
 * checks how many reports arrive, that they hold up no other request and that they give away no
 * secret. The fixture makes _logger the only logger and gathers the forms sent to qmlib.json in
 * _reports. The logger takes errors even before init() has given it a backend, and each test calls
 * init() once for each ApplicationService that it makes. Time is moved by hand with _loop.wait().
 */
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/updates/UpdatesModel.h"
#include "outside/OuterWorld.h"
#include "service/ApplicationService.h"
#include "service/backend/BackendLogger.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "service/fb/actions/GetPermissionsFacebookServiceAction.h"
#include "support/LoggedInPlayer.h"
#include "support/ManualLoop.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <gtest/gtest.h>

namespace {

class ReportsTest : public testing::Test, public Disposable {
protected:
    ReportsTest() {
        Log::loggers() = {_logger};
        _world.servers.answer("https://server.test/qmlib.json",
            {lifetime(), [this](const FormFields& fields, Json&) { _reports.push_back(fields); }});
    }
    // Ends what still runs before the members are destroyed, as a running action may still use
    // them.
    ~ReportsTest() override { single<EventLoop>().disposeRunning(); }

    std::string messages() const {
        std::string messages;
        for (const FormFields& report : _reports) {
            messages += report.find("message")->second + "\n";
        }
        return messages;
    }

    std::shared_ptr<BackendLogger> _logger = std::make_shared<BackendLogger>();
    ManualLoop _loop;
    OuterWorld& _world = single<OuterWorld>();
    LoggedInPlayer& _player = LoggedInPlayer::enter();
    const ApplicationStartupConfig _config{.backendServerUrl = "https://server.test/"};
    const FirstLaunch _firstLaunch{.date = 0, .version = "1", .deviceSeed = 0.5, .isNow = false};
    std::vector<FormFields> _reports;
};

TEST_F(ReportsTest, TellEachErrorOnceAndOneAfterAnother) {
    ErrorFactory::reportError("Test", "early");
    {
        ApplicationService services(_config, _firstLaunch);
        _logger->init(services.backend, "device");
        for (const char* error : {"first", "second", "first"}) {
            ErrorFactory::reportError("Test", error);
        }
        // Three different errors have been told so far: early, first and second. After 300 ms just
        // one has arrived, as the next waits its turn. The repeated first is dropped, so that
        // there are 3 reports in the end and not 4.
        _loop.wait(300ms);
        EXPECT_EQ(_reports.size(), 1u);
        _loop.wait(2s);
        EXPECT_EQ(_reports.size(), 3u) << messages();
        _world.network.change(false);
        ErrorFactory::reportError("Test", "offline");
        single<EventLoop>().disposeRunning();
    }
    // Neither this error nor the offline one can be sent before the next init(). The logger keeps
    // both, which brings the count from 3 to 5.
    ErrorFactory::reportError("Test", "between two runs");
    _world.network.change(true);
    ApplicationService services(_config, _firstLaunch);
    _logger->init(services.backend, "device");
    _loop.wait(2s);
    EXPECT_EQ(_reports.size(), 5u) << messages();
    EXPECT_NE(_reports[1].find("message")->second.find("UUID: device, UserLevel level_undefined"), std::string::npos);
}

TEST_F(ReportsTest, HoldUpNobodyWhileTheServerIsSilent) {
    ApplicationService services(_config, _firstLaunch);
    _logger->init(services.backend, "device");
    _world.servers.setTrouble(Trouble::SILENT, 1000, "https://server.test/");
    // The number makes ten different errors, as a repeated one would be sent only once.
    for (int i = 0; i < 10; ++i) {
        ErrorFactory::reportError("Test", i);
    }
    const auto reading = performAction<GetPermissionsFacebookServiceAction>(_player.accessToken());
    // Far too short for ten reports, one after another, to a silent server: the reading completes
    // only if it needn't wait for them.
    _loop.wait(35s);
    EXPECT_TRUE(reading->complete()) << "the social network works";
}

TEST_F(ReportsTest, HoldNoSecret) {
    ApplicationService services(_config, _firstLaunch);
    _logger->init(services.backend, "device");
    services.backend.registerUserMobile();
    _loop.wait(1s);
    services.backend.scores.synchronizeScores({{0, 100, 1}});
    services.backend.payments.checkGooglePlayPurchase({550, 4.99, "EUR"}, "the-purchase-data", "device");
    UpdatesModel updates(std::vector<UpdateServerConfig>{
        {"https://updates.test/", "https://updates.test/versions.json?access_token=a-secret-token"}});
    updates.checkForUpdates();
    _loop.wait(2s);
    // The texts of failed calls must keep the secrets too.
    for (const Trouble trouble : {Trouble::WRONG, Trouble::DOWN}) {
        _world.servers.setTrouble(trouble, 3, "https://server.test/androidPayment.json");
        services.backend.payments.checkGooglePlayPurchase({550, 4.99, "EUR"}, "the-purchase-data", "device");
        _loop.wait(2s);
    }
    ErrorFactory::reportError("Test", "an error");
    _loop.wait(2s);
    _logger->reportProblem("It hangs");
    const std::size_t length = _logger->getLog().size();
    _loop.wait(1s);
    EXPECT_LT(_logger->getLog().size(), length + 2000) << "a report doesn't log itself";

    // Of the two kinds of report only the problem report has a log field, so the last form has to
    // be that of reportProblem().
    std::string told = _logger->getLog() + messages() + _reports.back().find("log")->second;
    // Shows that there is a text to search, as the checks for secrets below would pass on an empty
    // one.
    EXPECT_NE(told.find("User Feedback: It hangs"), std::string::npos);
    for (const std::string& secret : {_player.accessToken(), std::string("a-secret-token"),
             std::string("the-purchase-data"), std::string(REQUEST_SIGNING_KEY)}) {
        EXPECT_EQ(told.find(secret), std::string::npos) << secret;
    }
}

} // namespace
