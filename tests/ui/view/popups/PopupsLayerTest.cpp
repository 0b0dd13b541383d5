/*
 * Checks in what order popups open, make way and close on the layer, by listening to them rather
 * than looking at the screen. A test popup fades for a chosen time and reports to the layer when
 * it is done; the callbacks given to the layer then add letters to one string. Tests add popups,
 * let the player pass time and compare that string, which is emptied at each reading. The last
 * test plays random moves from a fixed seed and counts how often popups were disposed and closed.
 */
#include "view/popups/PopupsLayer.h"

#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "ui/Player.h"
#include "ui/loadAssets.h"
#include "view/popups/AbstractPopup.h"

#include <deque>
#include <gtest/gtest.h>

namespace {

// Fades in and out, each in so many seconds; without time it ends inside the call.
class FadingPopup : public AbstractPopup {
public:
    struct Options {
        double seconds = 0.25;
        bool dark = true;
        std::string id = {};
        int* disposals = nullptr;
    };

    explicit FadingPopup(const Options& options) : AbstractPopup(create<UIElement>()), _options(options) {
        _darkness = options.dark;
    }

    std::string popupUniqueId() const override { return _options.id; }

    // The base gets the callback before the fade starts, because without time the fade reaches
    // onShowComplete before this call returns.
    void open(Callback<> onShown) override {
        AbstractPopup::open(std::move(onShown));
        fade(1, {lifetime(), [this] { onShowComplete(); }});
    }
    void close(Callback<> onClosed) override {
        AbstractPopup::close(std::move(onClosed));
        fade(0, {lifetime(), [this] { onCloseComplete(); }});
    }

protected:
    // The counter belongs to the test and has to outlive the popup.
    void onDispose() override {
        if (_options.disposals) {
            ++*_options.disposals;
        }
        AbstractPopup::onDispose();
    }

private:
    void fade(double alpha, const Callback<>& onDone) {
        if (_options.seconds > 0) {
            tween(*this, {{ALPHA, alpha}}, _options.seconds, {.onDone = onDone});
        } else {
            // Reports inside open or close, so the layer is called back while it is still in the
            // middle of its own call.
            onDone();
        }
    }

    Options _options;
};

class PopupsLayerTest : public testing::Test {
protected:
    PopupsLayerTest() {
        loadAssets({&Assets::common()}); // the layer darkens the screen with a picture
        single<Screen>().stage().addChild(_layer);
    }

    // Its name is heard in small letters when it has opened, and in capitals when it was deleted.
    AbstractPopup& add(char name, bool forced = false, const FadingPopup::Options& options = {}) {
        const auto popup = create<FadingPopup>(options);
        _layer->add(popup,
            {.forced = forced, .onClosed = note(static_cast<char>(std::toupper(name))), .onShown = note(name)});
        // The local pointer ends here, so the reference is good only as long as the layer holds
        // the popup.
        return *popup;
    }
    Callback<> note(char sign) {
        return {_listener.lifetime(), [this, sign] { _heard += sign; }};
    }
    // Takes the string away as it reads it, so the next check sees only what came after this one.
    std::string heardAfter(Timers::Delay time) {
        _player.wait(time);
        return std::exchange(_heard, {});
    }

    RecordedLog _log;
    Player _player;
    Disposable _listener;
    std::shared_ptr<PopupsLayer> _layer = PopupsLayer::getInstance();
    std::string _heard;
};

// A fade lasts 0.25 s: 100 ms are too short for the closing to be heard, a second is enough for it
// and for the next opening.
TEST_F(PopupsLayerTest, ShowsOnePopupAfterTheOther) {
    AbstractPopup& first = add('a');
    add('b');
    EXPECT_EQ(heardAfter(1s), "a");
    EXPECT_TRUE(_layer->deletePopup(first));
    EXPECT_EQ(heardAfter(100ms), "") << "while it closes";
    EXPECT_EQ(heardAfter(1s), "Ab");
    _layer->deleteActivePopup();
    EXPECT_EQ(heardAfter(1s), "B");
}

// An "a" is heard twice, once for each opening, but no "A" in between: making way doesn't count as
// closing. Put back, it still comes before "w", which had been waiting behind it.
TEST_F(PopupsLayerTest, PutsTheOpenPopupBackForAForcedOne) {
    add('a');
    heardAfter(1s);
    add('w');
    add('f', true);
    add('g', true); // the last one comes first
    EXPECT_EQ(heardAfter(1s), "g");
    _layer->deleteActivePopup();
    EXPECT_EQ(heardAfter(1s), "Gf");
    _layer->deleteActivePopup();
    EXPECT_EQ(heardAfter(1s), "Fa");
}

TEST_F(PopupsLayerTest, DeletesAPopupThatStillMakesWayOnlyAtTheEndOfItsClosing) {
    int disposals = 0;
    AbstractPopup& pushedBack = add('a', false, {.disposals = &disposals});
    heardAfter(1s);
    add('f', true);
    // No time has passed since the forced popup came, so the first one is still fading out; its
    // end is heard and counted only when that fade is over.
    EXPECT_TRUE(_layer->deletePopup(pushedBack));
    EXPECT_EQ(disposals, 0);
    EXPECT_EQ(heardAfter(1s), "Af");
    EXPECT_EQ(disposals, 1);
}

// The first popup opens at once and no longer waits, so "c" replaces only "b". "B" is heard before
// "a" because "b" is dropped while "a" still fades in.
TEST_F(PopupsLayerTest, KeepsOnlyTheLastOfSinglePopupsWaiting) {
    const FadingPopup::Options single{.id = "news"};
    add('a', false, single);
    add('b', false, single);
    add('c', false, single);
    EXPECT_EQ(heardAfter(1s), "Ba");
    _layer->deleteActivePopup();
    EXPECT_EQ(heardAfter(1s), "Ac");
}

TEST_F(PopupsLayerTest, DropsWhatWaitsAndTellsIt) {
    add('a');
    add('b');
    // Leaves the string alone, so the "a" of this second is read together with the "f" of the
    // next.
    _player.wait(1s);
    add('f', true); // the first makes way
    EXPECT_EQ(heardAfter(1s), "af");
    // Both the popup that was put back and the one that never opened are told of their end; the
    // open one stays.
    _layer->deleteWaitingPopups();
    EXPECT_EQ(heardAfter(1s), "AB");
    _layer->deleteActivePopup();
    EXPECT_EQ(heardAfter(1s), "F");
}

TEST_F(PopupsLayerTest, GivesAHiddenPopupBack) {
    add('a');
    heardAfter(1s);
    const auto popup = _layer->hideActivePopup();
    EXPECT_FALSE(_layer->holds(popup));
    // Hiding isn't closing: no "A" comes even after the fade had time to end.
    EXPECT_EQ(heardAfter(1s), "");
    EXPECT_FALSE(popup->disposed());
    _layer->add(popup, {.onShown = note('r')});
    EXPECT_EQ(heardAfter(1s), "r");
}

// Whatever is done at whatever moment, the next popup opens, and each one ends once.
TEST_F(PopupsLayerTest, NeverGetsStuck) {
    // The fixed seed repeats the same games in each run, so a failure can be found again by its
    // game number and moves.
    SeededRandom random(1);
    for (int game = 0; game < 300; ++game) {
        SCOPED_TRACE(game);
        // A deque keeps its elements in place when it grows at the end; the popups and callbacks
        // hold on to these counters.
        std::deque<int> disposals; // of each popup
        std::deque<int> closings;
        std::vector<std::weak_ptr<AbstractPopup>> popups;
        std::vector<std::shared_ptr<AbstractPopup>> hidden;
        // Gives null for a popup that is already gone. The list must not be empty, which the first
        // move of a game sees to by being 0.
        const auto anyPopup = [&] { return popups[random.index(popups.size())].lock(); };
        std::string moves;
        for (int i = 0; i < 12; ++i) {
            // 0 and 1 add a forced popup, 2 and 3 an ordinary one, 4 and 5 delete a random one, 6
            // hides; the others delete the active popup, except that 8 and 9 sometimes reset the
            // layer or drop what waits.
            const std::size_t move = popups.empty() ? 0 : random.index(10);
            moves += std::to_string(move);
            if (move < 4) {
                // Fades of 0, 0.1 or 0.2 s mix popups that end inside the call with those that
                // take time.
                const auto popup = create<FadingPopup>(FadingPopup::Options{.seconds = 0.1 * random.index(3),
                    .dark = random.next() < 0.7,
                    .id = random.next() < 0.2 ? "single" : "",
                    .disposals = &disposals.emplace_back(0)});
                int& closed = closings.emplace_back(0);
                popups.push_back(popup);
                _layer->add(popup, {.forced = move < 2, .onClosed = {_listener.lifetime(), [&closed] { ++closed; }}});
            } else if (move < 6) {
                if (const auto popup = anyPopup()) {
                    _layer->deletePopup(*popup);
                }
            } else if (move == 6) {
                if (auto popup = _layer->hideActivePopup(); popup && random.next() < 0.5) {
                    // Goes back without callbacks; the other hidden popups are kept until the end
                    // of the game.
                    _layer->add(std::move(popup));
                } else if (popup) {
                    hidden.push_back(std::move(popup));
                }
            } else if (move == 8 && random.next() < 0.3) {
                _layer->reset();
            } else if (move == 9 && random.next() < 0.3) {
                _layer->deleteWaitingPopups();
            } else {
                _layer->deleteActivePopup();
            }
            // Waits 0 to 240 ms, so the next move may fall before, into or after a fade of up to
            // 200 ms.
            _player.wait(Timers::Delay(60.0 * random.index(5)));
        }
        SCOPED_TRACE(moves);
        // A forced popup has to open whatever state the moves left behind; if the layer still
        // waited for some fade, no "z" would come.
        add('z', true);
        ASSERT_EQ(heardAfter(2s), "z");
        _layer->reset();
        // The layer doesn't hold these any more, so they are disposed here to make their counts
        // come to one as well.
        for (const auto& popup : hidden) {
            popup->dispose();
        }
        EXPECT_TRUE(std::ranges::all_of(disposals, [](int count) { return count == 1; }));
        // At most one, since a popup that was hidden need not report a closing.
        EXPECT_TRUE(std::ranges::all_of(closings, [](int count) { return count <= 1; }));
        // Empties the string of what "z" may have left, before the next game compares it.
        heardAfter(1s);
    }
}

} // namespace
