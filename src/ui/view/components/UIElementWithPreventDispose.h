#pragma once

#include "view/components/UIElement.h"

// Survives the disposal of its parent, until its owner allows it to end.
class UIElementWithPreventDispose : public UIElement {
public:
    void setPreventDispose(bool preventDispose) { _preventDispose = preventDispose; }

protected:
    bool refusesDisposal() const override { return _preventDispose; }

private:
    bool _preventDispose = true;
};
