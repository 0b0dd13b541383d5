#pragma once

#include "display/Container.h"

class Error;
class Quad;

// A box with the stack, for when not even a popup can be shown. It belongs on the screen's overlay, and stays.
class LastResortErrorPopup : public Container {
public:
    static void show(const Error& error);

    explicit LastResortErrorPopup(const Error& error);

private:
    void screen_resizedHandler();

    std::shared_ptr<Quad> _background;
    std::shared_ptr<Container> _box;
};
