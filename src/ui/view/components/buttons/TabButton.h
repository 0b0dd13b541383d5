#pragma once

#include "view/components/buttons/Button.h"

// The tab of a panel whose upper edge hides the button's foot. The selected one can't be tapped.
class TabButton : public Button {
public:
    TabButton(std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, double width);

    bool selected() const { return _selected; }
    void setSelected(bool selected);

private:
    bool _selected = true;
};
