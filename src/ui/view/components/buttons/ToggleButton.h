#pragma once

#include "view/components/buttons/Button.h"

// A switch that is struck out while it is off. A tap changes nothing by itself: its owner sets what came of it.
class ToggleButton : public Button {
public:
    // The place of the stroke is told from the button's middle.
    ToggleButton(std::shared_ptr<Texture> texture, std::shared_ptr<Texture> stroke, Point strokePosition);

    bool selected() const { return !_stroke->visible(); }
    void setSelected(bool selected) { _stroke->setVisible(!selected); }

private:
    std::shared_ptr<DisplayObject> _stroke;
};
