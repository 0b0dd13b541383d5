#include "LevelRunner.h"
#include "display/Screen.h"
#include "runtime/Device.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"

#include <cstdio>
#include <cstdlib>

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

    LevelRunner levels(levelNamed ? levelNumber : 1);
    levels.start();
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
