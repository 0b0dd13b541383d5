#pragma once

#include "view/components/buttons/Button.h"

// A box that a tap ticks, and unticks.
class CheckBoxComponent : public Button {
public:
    // The sensor is what is tapped in place of the box, such as the row that it stands in.
    explicit CheckBoxComponent(bool dark = false, DisplayObject* sensor = nullptr);

    // The player has changed it.
    Delegate<> changeDelegate;

    bool checked() const { return _checkedSign->visible(); }
    void setChecked(bool checked) { _checkedSign->setVisible(checked); }

protected:
    void tapHandler() override;

private:
    std::shared_ptr<DisplayObject> _checkedSign;
};
