/*
 * Answers questions about the machine through SDL and the system, and passes clipboard texts and
 * links on to it. Screen size, density and language come from the start options where these are
 * set, else from the first display or the preferred locale.
 */
#include "runtime/Device.h"

#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/Text.h"

#include <SDL.h>
#include <fstream>
#include <memory>
#include <unistd.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {

SDL_DisplayMode displayMode() {
    // Stays zero when SDL can't tell the mode, so the screen then measures 0 by 0.
    SDL_DisplayMode mode{};
    SDL_GetDesktopDisplayMode(0, &mode);
    return mode;
}

} // namespace

int Device::screenWidth() const { return _options.width > 0 ? _options.width : displayMode().w; }

int Device::screenHeight() const { return _options.height > 0 ? _options.height : displayMode().h; }

double Device::dotsPerInch() const {
    float diagonal = 0;
    if (_options.dotsPerInch > 0) {
        return _options.dotsPerInch;
    }
    return SDL_GetDisplayDPI(0, &diagonal, nullptr, nullptr) == 0 && diagonal > 0 ? diagonal : 160;
}

std::string Device::language() const {
    if (!_options.language.empty()) {
        return _options.language;
    }
    // SDL returns the list as one block, so a single SDL_free() releases it all.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
    const std::string language = locales && locales->language ? locales->language : "";
    // The first locale is the preferred one. A code of three letters gives "en" as well.
    return language.size() == 2 ? language : "en";
}

std::string Device::operatingSystem() const { return SDL_GetPlatform(); }

std::string Device::applicationVersion() const { return APPLICATION_VERSION; }

double Device::memoryInUse() const {
    double all = 0;
    double resident = 0;
    // The first two numbers are the total and the resident size, in pages: 5000 resident pages of
    // 4096 bytes make 20480000. If the file can't be read, the result is 0.
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE));
}

void Device::returnFreeMemory() const {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

FileResult Device::openStorage() const {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("", "ember-pairs"), &SDL_free);
    // SDL allocates the path, and the pointer frees it after the storage folder has been set.
    return folder ? single<Files>().setStorageFolder(folder.get()) : FileResult{SDL_GetError()};
}

void Device::copyToClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

std::string Device::textOfClipboard() const {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? textOf(text.get()) : "";
}

void Device::openUrl(const std::string& url) {
    // It may come from a server, and ends as an argument of a program that opens files too.
    for (const char* scheme : {"https://", "http://", "market://", "itms-apps://"}) {
        // The comparison heeds case, and a URL can begin with no more than one of these, so it is
        // opened at most once.
        if (url.starts_with(scheme)) {
            SDL_OpenURL(url.c_str());
        }
    }
}
