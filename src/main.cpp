#include "LevelRunner.h"
#include "display/ErrorPicture.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "logger/GWLoggerWindow.h"
#include "runtime/Device.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "runtime/UncaughtErrors.h"
#include "util/log/GWLoggerProxy.h"
#include "util/log/Log.h"

#include <cstdio>
#include <cstdlib>

extern const char errorPicture[];
extern const char errorPictureEnd[];

namespace {

// Until there is a game around the boards that can start again.
class ErrorHandler : public Disposable {
public:
    ErrorHandler() {
        single<UncaughtErrors>().setHandler(Callback<const Error&>::to<&ErrorHandler::uncaughtErrorHandler>(this));
    }

private:
    void uncaughtErrorHandler(const Error& error) {
        if (error.id() != Error::ALREADY_LOGGED) {
            Log::f(error, "main");
        }
        if (!_picture) { // an error may return with every frame
            _picture = create<ErrorPicture>(std::string_view(errorPicture, errorPictureEnd - errorPicture));
            single<Screen>().stage().setTouchable(false);
            single<Screen>().overlay().addChild(_picture);
        }
    }

    std::shared_ptr<ErrorPicture> _picture;
};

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
    const ErrorHandler errorHandler;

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
