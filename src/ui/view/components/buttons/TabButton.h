#pragma once

#include "view/components/buttons/Button.h"
#include "view/components/layouts/Margins.h"

// The tab of a panel whose upper edge hides the button's foot. The selected one can't be tapped.
class TabButton : public Button {
public:
    TabButton(std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, double width);

    bool selected() const { return _selected; }
    void setSelected(bool selected);

    // Where its neighbours hide so much of its sides, the label stands in the rest.
    void setHiddenSides(int left, int right);

private:
    Margins _labelMargins;
    bool _selected = true;
};
