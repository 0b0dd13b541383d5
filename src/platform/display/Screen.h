#pragma once

#include "display/Touch.h"
#include "runtime/Disposable.h"
#include "runtime/Signal.h"

#include <string>

struct Bitmap;
class Pointer;
class Renderer;
class Stage;
struct StartOptions;
union SDL_Event;

// The window and what is shown in it: single<Screen>(). Before it is opened everything works but the drawing.
class Screen : public Disposable {
public:
    Screen();
    ~Screen() override;

    // A machine without a display draws all the same, unseen. Throws an Error when there is no way to draw.
    void open(const std::string& title, int width, int height);
    void open(const std::string& title, const StartOptions& options);
    void setIcon(const Bitmap& icon);
    // Runs the loop until the player closes the window, or as long as the options say, and saves the last picture
    // if they name a file. Where nobody can see anything it takes ten seconds and always saves a picture.
    void play(const StartOptions& options);

    // In pixels.
    int width() const { return _width; }
    int height() const { return _height; }
    // As if the player had dragged the window's border: the next turn tells of it.
    void resize(int width, int height);

    Stage& stage() { return *_stage; }
    // Lies above the stage and measures pixels: for what must be seen even if the game has failed.
    Stage& overlay() { return *_overlay; }

    // Window and stage have new sizes.
    Signal<> resizedSignal;
    // Minimised, and shown again.
    Signal<> deactivatedSignal;
    Signal<> activatedSignal;

    // What every frame does before it is shown. False when it looks like the last one, which then goes on being shown.
    bool draw();
    // The stage as it is now.
    Bitmap picture();

    // What a player could do, at positions on the stage; the next turn delivers it.
    void touch(TouchPhase phase, Point position);
    void tap(Point position);

private:
    void loop_systemEventHandler(const SDL_Event& event);
    void loop_frameHandler();
    void setSize(int width, int height);
    void fitStages();
    void setActive(bool active);

    int _width = 1080;
    int _height = 1920;
    bool _active = true;
    std::shared_ptr<Stage> _stage;
    std::shared_ptr<Stage> _overlay;
    std::unique_ptr<Pointer> _pointer;
    std::unique_ptr<Renderer> _renderer;
};
