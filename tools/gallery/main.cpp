#include "FatalErrorPopup.h"
#include "LastResortErrorPopup.h"
#include "Page.h"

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
#include "runtime/EventLoop.h"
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
#include <filesystem>

namespace {

std::vector<PageEntry> listPages() {
    std::vector<PageEntry> pages = {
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
    std::ranges::copy(listStartPages(), std::back_inserter(pages));
    std::ranges::copy(listGamePages(), std::back_inserter(pages));
    std::ranges::copy(listPopupPages(), std::back_inserter(pages));
    std::ranges::copy(listStorePages(), std::back_inserter(pages));
    for (const auto& [name, dialog] : listDialogs()) {
        pages.push_back({name, [dialog = dialog] { return createDialogPage(dialog); }});
    }
    std::ranges::copy(listMapPages(), std::back_inserter(pages));
    std::ranges::copy(listSocialPages(), std::back_inserter(pages));
    std::ranges::copy(listFriendsPages(), std::back_inserter(pages));
    const auto animationsBegin = static_cast<std::ptrdiff_t>(pages.size());
    for (const auto& entry : std::filesystem::recursive_directory_iterator(single<Files>().location("assets"))) {
        const std::string path = entry.path();
        const auto ending = path.find("_skeleton.xml");
        // Some that the game asks for are empty.
        if (ending != path.npos && single<Files>().read(path).bytes.find("<part ") != path.npos) {
            const std::string files = path.substr(0, ending);
            pages.push_back({files.substr(files.rfind('/') + 1), [files] { return createAnimationsPage(files); }});
        }
    }
    std::sort(
        pages.begin() + animationsBegin, pages.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    return pages;
}

// Shows a developer what went wrong, in a popup if that is possible.
class ErrorHandler : public Disposable {
public:
    ErrorHandler() {
        single<UncaughtErrors>().setHandler(Callback<const Error&>::to<&ErrorHandler::uncaughtErrorHandler>(this));
    }

private:
    void uncaughtErrorHandler(const Error& error) {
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

    void show(const std::string& name) {
        const auto page = std::ranges::find(_pages, name, &PageEntry::name);
        if (page == _pages.end()) {
            throw Error("There is no page " + name);
        }
        show(page - _pages.begin());
    }

    void show(std::size_t index) {
        if (_page) {
            _page->removeFromParent();
        }
        EffectsLayer::getInstance()->reset();
        _index = index;
        _page = _pages[index].create();
        _title->setText(_pages[index].name + " \u203A");
        _screen.stage().addChildBelow(_page, *_title);
        arrange();
    }

    // Each as it is after so many seconds.
    void savePictures(const std::filesystem::path& folder, double seconds) {
        constexpr double FRAME = 0.02;
        std::filesystem::create_directories(folder);
        for (std::size_t i = 0; i < _pages.size(); ++i) {
            show(i);
            for (double time = 0; time < seconds; time += FRAME) {
                single<FrameClock>().advance(FRAME);
            }
            _screen.picture().savePng(folder / (_pages[i].name + ".png"));
            single<EventLoop>().turn(); // frees the page before
        }
    }

private:
    void title_touchHandler(TouchEvent& event) {
        if (event.touch(*_title, TouchPhase::ENDED)) {
            show((_index + 1) % _pages.size());
        }
    }

    void arrange() {
        const Stage& stage = _screen.stage();
        _page->arrange(stage.width(), stage.height());
        _title->setPosition((stage.width() - Page::SIZE) / 2, _page->titleY());
    }

    Screen& _screen = single<Screen>();
    std::vector<PageEntry> _pages = listPages();
    std::shared_ptr<TextField> _title = create<TextField>(Page::SIZE, 90);
    std::shared_ptr<Page> _page;
    std::size_t _index = 0;
};

void loadAssets(const std::string& language) {
    single<Files>().setInstallFolder(INSTALL_FOLDER);
    StageHelper::init({768});
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = StageHelper::scaleFactor()};
    if (!language.empty()) {
        Assets::strings().setLanguageKey(language);
    }
    BundlesLoader loader({&Assets::preloaded(), &Assets::strings(), &Assets::fonts(), &Assets::common(),
        &Assets::mobileCommon(), &Assets::game(), &Assets::map()});
    loader.load();
    while (!loader.isLoadingComplete()) {
        single<EventLoop>().turn();
    }
    auto& fonts = single<FontFactory>();
    fonts.registerSpecialFont(*Assets::common().textures.guiAtlas.get(), FontFactory::BLUE_SMALL_FONT);
    fonts.registerSpecialFont(*Assets::common().textures.guiAtlas.get(), FontFactory::RED_BIG_FONT);
    fonts.registerSpecialFont(*Assets::map().textures.hudAtlas.get(), FontFactory::MAP_LEVEL_BUTTONS_FONT);
    fonts.registerSpecialFont(*Assets::game().textures.tiles.game_tiles.get(), FontFactory::GAME_POINTS_FONT);
}

constexpr double SECONDS_BEFORE_PICTURES = 0.5; // some animations begin with nothing

// gallery [page] [start options], or "gallery all" to save a picture of each page: after --seconds, in the folder
// that --screenshot names.
void run(int argc, char** argv) {
    const bool pageNamed = argc > 1 && argv[1][0] != '-';
    const std::string page = pageNamed ? argv[1] : "sprites";
    const StartOptions options(argc - pageNamed, argv + pageNamed);
    auto& screen = single<Screen>();
    single<Device>().setOptions(options);
    screen.open("Gallery", options);
    single<SoundMixer>().open();
    loadAssets(options.language);
    const ErrorHandler errorHandler;
    Gallery gallery;
    if (page == "all") {
        gallery.savePictures(options.screenshot.empty() ? "gallery" : options.screenshot,
            options.seconds > 0 ? options.seconds : SECONDS_BEFORE_PICTURES);
    } else {
        gallery.show(page);
        screen.play(options);
    }
}

} // namespace

int main(int argc, char** argv) {
    try {
        run(argc, argv);
        disposeSingles();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
