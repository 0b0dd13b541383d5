#include "controller/Main.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "logger/GWLoggerWindow.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "util/log/GWLoggerProxy.h"
#include "util/log/Log.h"

#include <cstdio>
#include <cstdlib>

extern const char errorPicture[];
extern const char errorPictureEnd[];

namespace {

// game [level] [start options]
void run(int argc, char** argv) {
    const int levelNumber = argc > 1 ? std::atoi(argv[1]) : 0;
    const bool levelNamed = levelNumber > 0;
    const StartOptions options(argc - levelNamed, argv + levelNamed);
    single<Device>().setOptions(options);
    single<Files>().setInstallFolder(INSTALL_FOLDER);
    single<Files>().setStorageFolder(single<Device>().storageFolder());
    single<Screen>().open("Ember Pairs", options);
    single<SoundMixer>().open();
    single<Screen>().overlay().addChild(create<GWLoggerWindow>());
    Log::loggers().push_back(std::make_shared<GWLoggerProxy>(
        std::vector{LogLevel::DEBUG, LogLevel::WARN, LogLevel::ERROR, LogLevel::FATAL}));

    Main game({errorPicture, std::size_t(errorPictureEnd - errorPicture)}, levelNamed ? levelNumber : 0);
    game.start();
    single<Screen>().play(options);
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
