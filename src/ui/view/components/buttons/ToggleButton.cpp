/*
 * Lays a stroke over the button whose visibility is the only record of the state: hidden means
 * selected, as at the start.
 */
#include "view/components/buttons/ToggleButton.h"

#include "display/Image.h"

ToggleButton::ToggleButton(std::shared_ptr<Texture> texture, std::shared_ptr<Texture> stroke, Point strokePosition)
    : Button(std::move(texture)), _stroke(create<Image>(std::move(stroke))) {
    _stroke->setPosition(strokePosition.x, strokePosition.y);
    container().addChild(_stroke);
    setSelected(true);
}
