/*
 * Opens the SDL window with its OpenGL context, and connects the event loop with the stage, the
 * overlay and the Renderer. On each frame signal the stage and then the overlay are gathered by
 * the Renderer, and the window is swaped only if something was drawn. Window events come in
 * through the same loop and end in setSize, setActive or a forgotten picture. _renderer is empty
 * until open, and the methods that draw or resize use that to tell whether there is a window. The
 * window itself belongs to the process, so a later open takes it over.
 */
#include "display/Screen.h"

#include "display/Bitmap.h"
#include "display/FrameClock.h"
#include "display/Pointer.h"
#include "display/Renderer.h"
#include "display/Stage.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "runtime/StartOptions.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <algorithm>
#include <cstdio>
#include <filesystem>
#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {

// Stays to the end of the process, since taking it down unloads the graphics driver.
SDL_Window* window = nullptr;

// SDL has a driver to name only once its video has started; before that it returns null.
bool isUnseen() { return SDL_GetCurrentVideoDriver() == std::string("offscreen"); }

Error graphicsError() { return Error(std::string("Can't open a window to draw in: ") + SDL_GetError()); }

void openWindow(const std::string& title, int width, int height) {
    setenv("XDG_RUNTIME_DIR", "/tmp", 0); // without one a machine without a screen complains on the console
#ifdef __GLIBC__
    // Drawing without a graphics card takes and frees large buffers in every frame. They shall stay with us, else
    // the system clears each of them anew.
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    // Blocks below 32 MiB now come from the heap, which shrinks only when more than 64 MiB lie
    // free at its end.
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
#endif
    // A real display has precedence: the offscreen driver is tried when the normal start has
    // failed, and only its failure is an error.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
            throw graphicsError();
        }
    }
    // The driver is known from here on, and the variable has to be set before the context is
    // created. A value that the user has set stays.
    if (isUnseen()) {
        // Frames that nobody waits for pile up in Mesa's software driver, and its threads may then write into memory
        // that it has freed. Without them it draws on ours, small pictures even faster.
        setenv("LP_NUM_THREADS", "0", 0);
    }
    // These attributes count for windows that are created afterwards.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0); // without it X11 offers no context
    // With ALLOW_HIGHDPI the window may have more pixels than its size says, which is why the size
    // to draw in is asked from SDL_GL_GetDrawableSize everywhere.
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
        SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window || !SDL_GL_CreateContext(window)) {
        throw graphicsError();
    }
    SDL_EnableScreenSaver(); // a phone that is laid aside may go to sleep
    SDL_GL_SetSwapInterval(1);
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode);
    // Slightly less than the display takes for a picture: 16 ms at 60 Hz, where one lasts 16.7,
    // and 8 ms at 120 Hz. Slower displays count as 60 Hz.
    single<EventLoop>().setFrameTime(960'000us / std::max(60, mode.refresh_rate)); // which is 0 when unknown
}

} // namespace

Screen::Screen()
    : _stage(create<Stage>()), _overlay(create<Stage>()), _pointer(std::make_unique<Pointer>(*_stage, *_overlay)) {
    // Uses the default size, so the stages can be measured and filled before any window is open.
    fitStages();
    single<FrameClock>(); // moves everything before it is drawn
    auto& loop = single<EventLoop>();
    loop.systemEventSignal.addFunction<&Screen::loop_systemEventHandler>(this);
    loop.frameSignal.addFunction<&Screen::loop_frameHandler>(this);
}

// Stands here because Pointer and Renderer are merely declared in the header, and unique_ptr needs
// them complete to delete them.
Screen::~Screen() = default;

void Screen::open(const std::string& title, int width, int height) {
    if (window) {
        SDL_SetWindowSize(window, width, height);
        // Events left over from before must not reach the loop, for instance an old wish to quit.
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    } else {
        openWindow(title, width, height);
    }
    // Needs the context, so it comes after openWindow. A new one also knows no last picture, and
    // therefore draws the first frame in any case.
    _renderer = std::make_unique<Renderer>();
    // Replaces the wanted size by the one in pixels that there really is.
    SDL_GL_GetDrawableSize(window, &width, &height);
    setSize(width, height);
}

void Screen::open(const std::string& title, const StartOptions& options) {
    // The width decides for both: a height without a width is ignored.
    if (options.width > 0) {
        open(title, options.width, options.height);
    } else {
        open(title, 720, 1280); // like a phone
    }
}

void Screen::setIcon(const Bitmap& icon) {
    // The surface borrows the bitmap's memory, and freeing it leaves the pixels alone. The bitmap
    // must outlive this call.
    const auto pixels = const_cast<std::uint8_t*>(icon.pixels.data()); // which are only read
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(
            pixels, icon.width, icon.height, 32, 4 * icon.width, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    SDL_SetWindowIcon(window, surface.get());
}

void Screen::play(const StartOptions& options) {
    // Without a window to close, the loop would have no end, so it gets ten seconds. With one, 0
    // stays 0, and no timer is set.
    const double seconds = options.seconds > 0 || !isUnseen() ? options.seconds : 10;
    const std::string screenshot = options.screenshot.empty() && isUnseen()
                                       ? std::filesystem::temp_directory_path() / "screenshot.png"
                                       : std::filesystem::path(options.screenshot);
    EventLoop& loop = single<EventLoop>();
    if (seconds > 0) {
        loop.timers().once(seconds * 1s, lifetime(), [&loop] { loop.end(); });
    }
    loop.run();
    // The loop has ended by now, so this draws the stage once more as it was left.
    if (!screenshot.empty()) {
        picture().savePng(screenshot);
        std::printf("The last picture is in %s\n", screenshot.c_str());
    }
}

void Screen::resize(int width, int height) {
    // SDL answers with an event that leads to setSize. Without a window the call is posted
    // instead, so in both cases resizedSignal comes later and not from within this method.
    if (_renderer) {
        SDL_SetWindowSize(window, width, height);
    } else {
        single<EventLoop>().post({lifetime(), [this, width, height] { setSize(width, height); }});
    }
}

bool Screen::draw() {
    if (!_renderer) {
        return false;
    }
    // Turns stage units, counted downwards from the upper left, into positions from -1 to 1,
    // counted upwards: (0, 0) goes to (-1, 1), and the lower right corner to (1, -1).
    const Matrix toPicture{2 / _stage->width(), 0, 0, -2 / _stage->height(), -1, 1};
    _renderer->begin(_width, _height, _stage->color());
    // The order is that of painting, so the overlay covers the stage. Its own scale turns its
    // pixels into stage units, and so both can use the same matrix.
    for (const auto& stage : {_stage.get(), _overlay.get()}) {
        if (stage->visible()) {
            stage->render(*_renderer, toPicture * stage->transform(), stage->alpha());
        }
    }
    return _renderer->end();
}

Bitmap Screen::picture() {
    Bitmap upsideDown(_width, _height);
    if (!_renderer) {
        return upsideDown;
    }
    // Draws into a texture of its own, since what a window's buffer holds after a swap is
    // undefined.
    unsigned framebuffer = 0;
    unsigned texture = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, _width, _height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    // Otherwise an unchanged stage would count as drawn already, and the new texture would stay
    // empty.
    _renderer->forget();
    draw();
    _renderer->forget(); // the window may show something else
    // Reads from the bound framebuffer, so it must come before the window's is bound again.
    glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteTextures(1, &texture);
    glDeleteFramebuffers(1, &framebuffer);

    Bitmap picture(_width, _height);
    const std::size_t row = std::size_t(_width) * 4;
    for (int y = 0; y < _height; ++y) {
        // OpenGL starts with the lowest row, a bitmap with the uppermost: of 1920 rows, row 0 is
        // taken from row 1919.
        std::copy_n(&upsideDown.pixels[row * (_height - 1 - y)], row, &picture.pixels[row * y]);
    }
    return picture;
}

void Screen::touch(TouchPhase phase, Point position) {
    _pointer->add(phase, position, single<EventLoop>().time().monotonicTime() / 1000);
}

void Screen::tap(Point position) {
    touch(TouchPhase::BEGAN, position);
    touch(TouchPhase::ENDED, position);
}

void Screen::loop_systemEventHandler(const SDL_Event& event) {
    if (event.type == SDL_QUIT) {
        single<EventLoop>().end();
    }
    if (event.type != SDL_WINDOWEVENT) {
        return;
    }
    switch (event.window.event) {
    // Comes after the player's dragging as well as after SDL_SetWindowSize. The event tells the
    // size in window units, so the pixels are asked for.
    case SDL_WINDOWEVENT_SIZE_CHANGED: {
        int width = 0;
        int height = 0;
        SDL_GL_GetDrawableSize(window, &width, &height);
        setSize(width, height);
        break;
    }
    // The system has lost what the window showed, so the next frame must be drawn even if nothing
    // has changed.
    case SDL_WINDOWEVENT_EXPOSED:
        if (_renderer) {
            _renderer->forget();
        }
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
        setActive(false);
        break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
        setActive(true);
        break;
    default:
        break;
    }
}

void Screen::loop_frameHandler() {
    // Without a new drawing a swap could bring up an older or undefined buffer, so the window
    // keeps what it shows.
    if (draw()) {
        SDL_GL_SwapWindow(window);
        glFlush(); // where nobody sees the window, the swap alone leaves frame after frame waiting in memory
    }
}

void Screen::setSize(int width, int height) {
    // A size of 0 would make fitStages divide by zero. An unchanged size is no news, so the signal
    // stays quiet.
    if (width <= 0 || height <= 0 || (width == _width && height == _height)) {
        return;
    }
    _width = width;
    _height = height;
    // Before the signal, so that its listeners already find the stages in their new size.
    fitStages();
    resizedSignal.call();
}

void Screen::fitStages() {
    // The shorter side measures SHORT_SIDE in stage units, whether the window is upright or not.
    // At 1080 x 1920 the height is then 1.78 times as much.
    const double unitsPerPixel = Stage::SHORT_SIDE / std::min(_width, _height);
    _stage->setSize(_width * unitsPerPixel, _height * unitsPerPixel);
    _overlay->setSize(_width, _height);
    _overlay->setScale(unitsPerPixel);
}

void Screen::setActive(bool active) {
    // Minimising and hiding may both be reported for one change; the second finds the state
    // already set and signals nothing.
    if (std::exchange(_active, active) == active) {
        return;
    }
    single<EventLoop>().setRendering(active);
    if (active) {
        activatedSignal.call();
    } else {
        // Touches under way are cancelled first, so listeners of the signal find none still held
        // down.
        _pointer->cancel();
        deactivatedSignal.call();
    }
}
