#include "controller/UncaughtErrorsController.h"

#include "assets/UITextFonts.h"
#include "assets/UpdatedAssets.h"
#include "display/BitmapFonts.h"
#include "runtime/Error.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/components/buttons/StyleButton.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/MobileFatalErrorPopup.h"
#include "view/popups/PopupsLayer.h"

#include <gtest/gtest.h>

namespace {

class UncaughtErrorsControllerTest : public testing::Test {
protected:
    UncaughtErrorsControllerTest() {
        Stage& stage = single<Screen>().stage();
        stage.addChild(_layer);
        _layer->setSize(stage.width(), stage.height());
    }

    static void loadPopupsAssets() { loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common()}); }

    void fail(int id = 0) {
        single<EventLoop>().post({_listener.lifetime(), [id] { throw Error("broken", id); }});
        _player.wait(20ms);
    }

    RecordedLog _log;
    Player _player;
    Disposable _listener;
    int _restarts = 0;
    std::shared_ptr<PopupsLayer> _layer = PopupsLayer::getInstance();
    UncaughtErrorsController _controller{{}, {_listener.lifetime(), [this] { ++_restarts; }}};
};

TEST_F(UncaughtErrorsControllerTest, OffersOnceToStartAnewWhateverPopupWasOpeningOrComes) {
    loadPopupsAssets();
    const auto addPopup = [this] { _layer->add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true}); };
    addPopup();
    _player.wait(200ms);
    fail();
    addPopup();
    fail();
    _player.wait(3s);
    EXPECT_TRUE(findOnStage<AlertPopup>().empty());
    EXPECT_EQ(findOnStage<MobileFatalErrorPopup>().size(), 1u);
    EXPECT_TRUE(single<Screen>().overlay().children().empty());
    _player.tap(*findOnStage<StyleButton>().front());
    EXPECT_EQ(_restarts, 1);
}

TEST_F(UncaughtErrorsControllerTest, LetsThePopupWaitForAPlayerWhoLooksAway) {
    loadPopupsAssets();
    single<EventLoop>().setRendering(false);
    fail();
    _player.wait(1min);
    single<EventLoop>().setRendering(true);
    _player.wait(1s);
    EXPECT_TRUE(single<Screen>().overlay().children().empty());
    EXPECT_EQ(findOnStage<MobileFatalErrorPopup>().size(), 1u);
}

// So an update that stops the game costs no more than a longer start.
TEST_F(UncaughtErrorsControllerTest, StartsAnewWithoutAnUpdateThatMayBeBroken) {
    for (const bool isRefusal : {false, true}) { // when the account is used elsewhere, the files are good
        setSingle(std::make_unique<UpdatedAssets>());
        auto& updated = single<UpdatedAssets>();
        updated.switchTo("app-storage:/assets/a/", Version("1.1"), {}, "update");
        fail(isRefusal ? Error::ACCOUNT_REFUSED : 0);
        EXPECT_EQ(_restarts, 1);
        updated.choose();
        EXPECT_EQ(updated.assetsVersion().has_value(), isRefusal);
    }
}

TEST_F(UncaughtErrorsControllerTest, StartsAnewWhereAnUpdateHasBrokenWhatThePopupShows) {
    loadPopupsAssets();
    single<BitmapFonts>().remove(UITextFonts::getFontName(UITextFonts::BIG_FONT_BORDERED));
    single<UpdatedAssets>().switchTo("app-storage:/assets/a/", Version("1.1"), {}, "update");
    fail();
    _player.wait(3s);
    EXPECT_EQ(_restarts, 1);
    EXPECT_TRUE(single<Screen>().overlay().children().empty());
}

// Several files may be broken, and a run ends only after its turn.
TEST_F(UncaughtErrorsControllerTest, ShowsNoPictureInARunThatIsAboutToEnd) {
    single<UpdatedAssets>().switchTo("app-storage:/assets/a/", Version("1.1"), {}, "update");
    fail();
    fail();
    EXPECT_TRUE(single<Screen>().overlay().children().empty());
}

TEST_F(UncaughtErrorsControllerTest, ShowsAPictureWhileThereCanBeNoPopup) {
    fail();
    fail();
    EXPECT_EQ(single<Screen>().overlay().children().size(), 1u);
}

} // namespace
