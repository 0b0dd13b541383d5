#pragma once

#include "runtime/Disposable.h"
#include "runtime/Signal.h"

#include <memory>
#include <string>

struct Bitmap;
struct Point;
class Stage;
enum class TouchPhase;
union SDL_Event;

// The window and what is shown in it: single<Screen>(). Until it is opened everything works but the drawing.
class Screen : public Disposable {
public:
    Screen();
    ~Screen() override;

    // Throws an Error when there is no way to draw.
    void open(const std::string& title, int width, int height);

    // In pixels.
    int width() const { return _width; }
    int height() const { return _height; }
    // As if the player had dragged the window's border.
    void resize(int width, int height);

    Stage& stage() { return *_stage; }

    // The sizes of window and stage are new. The first listener should be whoever tells portrait from landscape.
    Signal<> resizedSignal;
    // Shown again, and minimised.
    Signal<> activatedSignal;
    Signal<> deactivatedSignal;

    // Draws the stage, as every frame does.
    void draw();
    // What was drawn last.
    Bitmap picture() const;

    // A touch by hand, at a position on the stage. It takes the way of the real ones.
    void touch(TouchPhase phase, Point position);
    void tap(Point position);

private:
    int _width = 0;
    int _height = 0;
    std::shared_ptr<Stage> _stage;
};
