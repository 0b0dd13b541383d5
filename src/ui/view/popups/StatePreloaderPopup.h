#pragma once

#include "view/popups/AbstractPopup.h"

class ImageSimple;

// Covers the screen while the pictures of the next one are loaded. Its closing callback shows that screen.
class StatePreloaderPopup : public AbstractPopup {
public:
    StatePreloaderPopup();

    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;
    void draw() override;

private:
    std::shared_ptr<ImageSimple> _bg;
    std::shared_ptr<CharacterComponent> _animation;
};
