#include "display/Screen.h"

#include "display/Bitmap.h"
#include "display/FrameClock.h"
#include "display/Stage.h"
#include "display/Touch.h"
#include "runtime/Single.h"

Screen::Screen() : _stage(create<Stage>()) { single<FrameClock>(); }

Screen::~Screen() = default;

void Screen::open(const std::string&, int width, int height) { resize(width, height); }

void Screen::resize(int width, int height) {
    if (width <= 0 || height <= 0) {
        return;
    }
    _width = width;
    _height = height;
    _stage->fitTo(width, height);
    resizedSignal.call();
}

void Screen::draw() {}

Bitmap Screen::picture() const { return {_width, _height}; }

void Screen::touch(TouchPhase, Point) {}

void Screen::tap(Point position) {
    touch(TouchPhase::BEGAN, position);
    touch(TouchPhase::ENDED, position);
}
