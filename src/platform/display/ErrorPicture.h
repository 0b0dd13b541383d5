#pragma once

#include "display/Container.h"

#include <string_view>

class Image;
class Quad;

// The last thing that the player can be shown, when the game can show nothing else: a picture as wide as the
// window, on black. It belongs on the screen's overlay.
class ErrorPicture : public Container {
public:
    // A PNG or JPG file. With a broken one all is black.
    explicit ErrorPicture(std::string_view file);

private:
    void screen_resizedHandler();

    std::shared_ptr<Quad> _background;
    std::shared_ptr<Image> _picture;
};
