#pragma once

#include "view/components/layouts/ILayout.h"

// Every child becomes as large as the element.
class FitChildrenLayout : public ILayout {
public:
    void position(UIElement& element) override;
};
