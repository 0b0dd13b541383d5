/*
 * Shows the game's parts, screens and animations in a window, one page at a time, or plays them
 * quickly and saves pictures. main calls run, which reads the options, opens the window, loads the
 * assets and then gives a Gallery either a page's name or one of three words for saving. The
 * Gallery owns the open page and replaces it as a whole, with a new storage folder for each.
 * Files, event loop, frame clock and screen are shared singles, so the order of setup matters. The
 * first uncaught error is shown and turns the exit code to 1.
 */
#include "ContactSheets.h"
#include "FatalErrorPopup.h"
#include "LastResortErrorPopup.h"
#include "Page.h"
#include "turnUntil.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "display/Bitmap.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "display/TouchEvent.h"
#include "runtime/Device.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "runtime/SoundMixer.h"
#include "runtime/StartOptions.h"
#include "runtime/UncaughtErrors.h"
#include "util/StageHelper.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/FontFactory.h"
#include "view/popups/PopupsLayer.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace {

// What the screens are made of.
std::vector<PageEntry> listParts() {
    return {
        {"sprites", createSpritesPage},
        {"texts", createTextsPage},
        {"touches", createTouchesPage},
        {"clip", createClipPage},
        {"colours", createColorsPage},
        {"figures", createFiguresPage},
        {"fonts", createFontsPage},
        {"holes", createHolesPage},
        {"buttons", createButtonsPage},
        {"panels", createPanelsPage},
        {"icons", createIconsPage},
        {"widgets", createWidgetsPage},
    };
}

// What players see: screens, popups and system dialogs.
std::vector<PageEntry> listScreens() {
    std::vector<PageEntry> pages;
    // The order of the lists is the order in which taps lead through the screens and in which the
    // sheets show them.
    for (const auto& list : {listStartPages(), listGamePages(), listPopupPages(), listStorePages(), listMapPages(),
             listSocialPages(), listFriendsPages(), listDialogPages()}) {
        std::ranges::copy(list, std::back_inserter(pages));
    }
    return pages;
}

// Makes a page for each skeleton file below the assets folder that has at least one part. The file
// is read only when its name fits.
std::vector<PageEntry> listAnimations() {
    std::vector<PageEntry> pages;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(single<Files>().location("assets"))) {
        const std::string path = entry.path();
        const auto ending = path.find("_skeleton.xml");
        // Some that the game asks for are empty.
        if (ending != path.npos && single<Files>().read(path).bytes.find("<part ") != path.npos) {
            const std::string files = path.substr(0, ending);
            // For "assets/x/bird_skeleton.xml" the files are "assets/x/bird" and the page is
            // called "bird". The lambda keeps its own copy of the path, as the page is made much
            // later.
            pages.push_back({files.substr(files.rfind('/') + 1), [files] { return createAnimationsPage(files); }});
        }
    }
    // A directory iterator promises no order, so sorting keeps the sequence of pages the same
    // everywhere.
    std::ranges::sort(pages, {}, &PageEntry::name);
    return pages;
}

std::vector<PageEntry> listPages() {
    std::vector<PageEntry> pages;
    for (const auto& list : {listParts(), listScreens(), listAnimations()}) {
        std::ranges::copy(list, std::back_inserter(pages));
    }
    return pages;
}

std::string namesOf(const std::vector<PageEntry>& pages) {
    std::string names = "The pages are:";
    for (const PageEntry& page : pages) {
        names += " " + page.name;
    }
    return names;
}

// The screens with the longest texts for their room.
constexpr std::string_view WORDY_SCREENS[] = {"menu", "level-start", "level-retry", "level-won", "level-no-moves",
    "level-no-time", "level-pause", "level-reshuffle", "level-wand", "level-stuck", "quests", "daily-chest",
    "hunt-start", "hunt-lost", "hunt-won", "popup-question", "popup-figure", "popup-quit", "popup-farewell",
    "popup-error", "store-deals", "store-coins", "too-few-coins", "buy-item", "buy-items", "refill-lives",
    "area-locked", "area-for-coins", "area-unlocked", "area-reached", "friends-ask", "friends-invite",
    "friends-invite-reward", "friends-invite-collect", "friends-area", "messages", "messages-not-connected",
    "connect", "connect-reward", "tutorial-tile", "tutorial-goals", "tutorial-free-tiles", "tutorial-hammer",
    "tutorial-wand", "tutorial-gift", "tutorial-moves", "tutorial-pictures"};

// Shows a developer what went wrong, in a popup if that is possible.
class ErrorHandler : public Disposable {
public:
    // The handler is bound to this very object, which therefore has to stay in place while errors
    // can arrive.
    ErrorHandler() {
        single<UncaughtErrors>().setHandler(Callback<const Error&>::to<&ErrorHandler::uncaughtErrorHandler>(this));
    }

    bool shown() const { return _shown; }

private:
    void uncaughtErrorHandler(const Error& error) {
        // The flag is set before anything is shown, so an error that arises while the popup is
        // being built or drawn ends here too.
        if (std::exchange(_shown, true)) { // it may return with every frame
            return;
        }
        std::fprintf(stderr, "%s\n", error.what());
        try {
            PopupsLayer& layer = *PopupsLayer::getInstance();
            layer.reset();
            layer.add(create<FatalErrorPopup>(error), {.forced = true});
            single<Screen>().stage().addChild(PopupsLayer::getInstance());
        } catch (const std::exception&) {
            LastResortErrorPopup::show(error);
        }
    }

    bool _shown = false;
};

// Loads the bundles and returns only when they are complete. Loading goes on while the event loop
// turns, and the wait also keeps the local loader alive for as long as it is needed.
void load(const std::vector<ILoader*>& bundles) {
    BundlesLoader loader(bundles);
    loader.load();
    turnUntil([&] { return loader.isLoadingComplete(); });
}

void loadTexts(const std::string& language) {
    // The language sheets come here again and again, so the texts of the language before have to
    // go before the key changes.
    Assets::strings().unload();
    Assets::strings().setLanguageKey(language);
    load({&Assets::strings()});
}

// The system's time, which can be made to hurry.
class HurriedTime : public SystemTime {
public:
    // Both clocks get the same lead, so what is timed by one stays in step with what is timed by
    // the other.
    double wallTime() const override { return SystemTime::wallTime() + _ahead; }
    double monotonicTime() const override { return SystemTime::monotonicTime() + _ahead; }

    void skip(double milliseconds) { _ahead += milliseconds; }

private:
    // In milliseconds. It only grows here and is kept from page to page, so time does not jump
    // back when the next page opens.
    double _ahead = 0;
};

// Shows one page at a time. A tap on the name at the top leads to the next.
class Gallery : public Disposable {
public:
    Gallery() {
        _screen.stage().setColor(0x1B2733);
        _screen.stage().addChild(_title);
        _screen.stage().addChild(EffectsLayer::getInstance());
        _title->setSystemFont(64, true);
        _title->setColor(0xFFFFFF);
        _title->setHandCursor(true);
        _title->touchSignal().addFunction<&Gallery::title_touchHandler>(this);
        _screen.resizedSignal.addFunction<&Gallery::arrange>(this);
    }

    // Looks the name up before anything is closed, so an unknown name throws and leaves the open
    // page as it is. If two pages share a name, the first is shown.
    void show(const std::string& name) {
        const auto page = std::ranges::find(_pages, name, &PageEntry::name);
        if (page == _pages.end()) {
            throw Error("There is no page " + name + ". " + namesOf(_pages));
        }
        show(page - _pages.begin());
    }

    // Replaces the open page. The old one is closed before the storage folder changes and the new
    // one is created after that, so neither touches the other's player.
    void show(std::size_t index) {
        closePage();
        EffectsLayer::getInstance()->reset();
        auto& files = single<Files>();
        files.setStorageFolder(files.makeTemporaryFolder()); // each page has a new player
        _index = index;
        _page = _pages[index].create();
        _title->setText(_pages[index].name + " \u203A");
        // Below the title, so that the page cannot cover the name that leads to the next one.
        _screen.stage().addChildBelow(_page, *_title);
        arrange();
    }

    // Does nothing without a page, so show can call it the first time too. The requests are
    // stopped while the page still exists, and only then is it released.
    void closePage() {
        if (_page) {
            _page->removeFromParent();
            single<EventLoop>().disposeRunning(); // requests refer to the page's player
            _page.reset();
            single<EventLoop>().turn(); // what it still held goes too, before the next page opens something
        }
    }

    // Each page as it is after so many seconds.
    void savePictures(const std::filesystem::path& folder, double seconds) {
        std::filesystem::create_directories(folder);
        for (const PageEntry& page : _pages) {
            play(page.name, seconds);
            picture().savePng(folder / (page.name + ".png"));
        }
    }

    // All screens side by side.
    void saveSheets(const std::filesystem::path& folder, double seconds) {
        ContactSheets sheets(folder);
        // Leaves out the parts and animations, but the names are looked up among all pages, which
        // include these screens.
        for (const PageEntry& page : listScreens()) {
            addTo(sheets, page.name, seconds);
        }
        sheets.save();
    }

    // The wordiest screens, a row for each and a column for each language.
    void saveLanguages(const std::filesystem::path& folder, double seconds) {
        // As many columns as languages, so that each pass of the inner loop fills exactly one row.
        ContactSheets sheets(folder, std::size(LANGUAGES));
        for (const std::string_view name : WORDY_SCREENS) {
            for (const char* language : LANGUAGES) {
                // Has to come before the page is created, which then builds itself with the texts
                // of this language.
                loadTexts(language);
                addTo(sheets, std::string(name), seconds);
            }
        }
        sheets.save();
    }

private:
    // Takes two pictures: the page without its name, then the name alone at the top with the page
    // hidden. Neither change is undone here, because the next show creates a new page and arrange
    // puts the title back in its place.
    void addTo(ContactSheets& sheets, const std::string& name, double seconds) {
        play(name, seconds);
        const Bitmap page = picture();
        _page->setVisible(false);
        _title->setY(0);
        sheets.add(page, _screen.picture());
    }

    // Goes on faster than a player sees it, and all clocks with it.
    void play(const std::string& name, double seconds) {
        constexpr double FRAME = 0.02;
        auto& loop = single<EventLoop>();
        // Set before the page is created, so that whatever it starts is timed by the hurried clock
        // from the beginning.
        loop.setTimeSource(_time);
        loop.setRendering(false);
        show(name);
        for (double time = 0; time < seconds; time += FRAME) {
            // The same step in two units: 20 milliseconds for the clocks and 0.02 seconds for the
            // frame clock. Two seconds take about 100 turns, without waiting for real time to
            // pass.
            _time->skip(FRAME * 1000);
            single<FrameClock>().advance(FRAME);
            loop.turn();
        }
        // Nothing was drawn during the turns, which saves time; drawing is on again before a
        // picture is taken.
        loop.setRendering(true);
    }

    // Without the page's name.
    Bitmap picture() {
        _title->setVisible(false);
        Bitmap picture = _screen.picture();
        // Visible again before the return, since addTo takes a second picture with nothing but the
        // name.
        _title->setVisible(true);
        return picture;
    }

    void title_touchHandler(TouchEvent& event) {
        if (event.touch(*_title, TouchPhase::ENDED)) {
            // After the last page comes the first: with 50 pages, index 49 leads to 50 % 50 = 0.
            // The title belongs to the gallery and not to the page, so it survives the change that
            // it sets off.
            show((_index + 1) % _pages.size());
        }
    }

    // Runs for each new page and each new window size. The title is as wide as a page, so half of
    // the difference centres it; on a stage narrower than that, x is negative.
    void arrange() {
        const Stage& stage = _screen.stage();
        _page->arrange(stage.width(), stage.height());
        _title->setPosition((stage.width() - Page::SIZE) / 2, _page->titleY());
    }

    Screen& _screen = single<Screen>();
    std::shared_ptr<HurriedTime> _time = std::make_shared<HurriedTime>();
    // Searches the assets folder while the gallery is being made, so the install folder has to be
    // set by then.
    std::vector<PageEntry> _pages = listPages();
    std::shared_ptr<TextField> _title = create<TextField>(Page::SIZE, 90);
    // Null before the first show and after closePage.
    std::shared_ptr<Page> _page;
    std::size_t _index = 0;
};

// Settles the sizes first, since the bundles are loaded with them, and registers the fonts last,
// because they are taken from atlases that have to be loaded by then.
void loadAssets(const std::string& language) {
    StageHelper::init({768});
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = StageHelper::scaleFactor()};
    loadTexts(language.empty() ? "en" : language);
    load({&Assets::preloaded(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(), &Assets::game(),
        &Assets::map()});
    auto& fonts = single<FontFactory>();
    fonts.registerSpecialFont(*Assets::common().textures.guiAtlas.get(), FontFactory::BLUE_SMALL_FONT);
    fonts.registerSpecialFont(*Assets::common().textures.guiAtlas.get(), FontFactory::RED_BIG_FONT);
    fonts.registerSpecialFont(*Assets::map().textures.hudAtlas.get(), FontFactory::MAP_LEVEL_BUTTONS_FONT);
    fonts.registerSpecialFont(*Assets::game().textures.tiles.game_tiles.get(), FontFactory::GAME_POINTS_FONT);
}

constexpr auto USAGE =
    "gallery [PAGE] [OPTIONS]\n"
    "One of these in place of the page saves pictures in the folder that --screenshot names, each\n"
    "as it is after --seconds:\n"
    "  all                  of each page\n"
    "  sheets               of all screens, small and side by side\n"
    "  languages            of the wordiest screens in each language\n";

// False when an error was shown.
bool run(int argc, char** argv) {
    const bool pageNamed = argc > 1 && argv[1][0] != '-';
    const std::string page = pageNamed ? argv[1] : "sprites";
    // The bool counts as 0 or 1. With "gallery menu --seconds 3" the options get three words, and
    // "menu" stands where the program's name would be.
    const StartOptions options(argc - pageNamed, argv + pageNamed);
    single<Files>().setInstallFolder(INSTALL_FOLDER);
    // Help needs the install folder, for the names of the animations, but no window, so it comes
    // between the two.
    if (options.help) {
        std::printf("%s%s%s\n", USAGE, StartOptions::USAGE, namesOf(listPages()).c_str());
        return true;
    }
    auto& screen = single<Screen>();
    single<Device>().setOptions(options);
    screen.open("Gallery", options);
    single<SoundMixer>().open();
    loadAssets(options.language);
    // Declared before the gallery and so destroyed after it. Until here errors travel to main as
    // exceptions.
    const ErrorHandler errorHandler;
    Gallery gallery;
    const std::string folder = options.screenshot.empty() ? "gallery" : options.screenshot;
    // Zero or less counts as not given and becomes two seconds.
    const double seconds = options.seconds > 0 ? options.seconds : 2;
    if (page == "all") {
        gallery.savePictures(folder, seconds);
    } else if (page == "sheets") {
        gallery.saveSheets(folder, seconds);
    } else if (page == "languages") {
        gallery.saveLanguages(folder, seconds);
    } else {
        gallery.show(page);
        screen.play(options);
    }
    // Closes the last page before the result is read, so that an error shown while it goes still
    // counts.
    gallery.closePage();
    return !errorHandler.shown();
}

} // namespace

int main(int argc, char** argv) {
    // The 0 leaves a value alone that the user has set. It has to come before the screen starts
    // SDL.
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 0); // Ctrl-C ends it
    try {
        const bool whole = run(argc, argv);
        // Only after run has returned, as the gallery in it holds references to the singles until
        // it is destroyed.
        disposeSingles();
        return whole ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
