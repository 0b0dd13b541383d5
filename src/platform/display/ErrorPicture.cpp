/*
 * Lays a decoded picture over a black background and arranges both anew whenever the screen is
 * resized.
 */
#include "display/ErrorPicture.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/Texture.h"
#include "runtime/Single.h"

#include <cmath>

// A file that cannot be decoded gives a bitmap of 1 by 1, so the layout still has a width to
// divide by.
ErrorPicture::ErrorPicture(std::string_view file)
    : _background(create<Quad>(1, 1, 0)),
      _picture(create<Image>(std::make_shared<Texture>(Bitmap::decode(file).value_or(Bitmap(1, 1))))) {
    addChild(_background);
    addChild(_picture);
    single<Screen>().resizedSignal.addFunction<&ErrorPicture::screen_resizedHandler>(this);
    screen_resizedHandler();
}

void ErrorPicture::screen_resizedHandler() {
    const Stage& overlay = single<Screen>().overlay();
    _background->setWidth(overlay.width());
    _background->setHeight(overlay.height());
    // At scale 1 width() is the picture's own: 400 on an overlay of 800 gives a scale of 2.
    _picture->setScale(1);
    _picture->setScale(overlay.width() / _picture->width());
    _picture->setY(std::floor((overlay.height() - _picture->height()) / 2));
}
