#pragma once

#include "view/components/UIElement.h"

// A panel of the map's HUD. While the HUD slides it in, its content swings after it.
class MapHudPanel : public UIElement {
public:
    virtual void show(bool animate);
    virtual void hide(bool animate);

protected:
    MapHudPanel() { addChild(_container); }

    std::shared_ptr<UIElement> _container = create<UIElement>();
};
