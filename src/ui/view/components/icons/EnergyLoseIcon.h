#pragma once

#include "view/components/icons/AbstractGameIcon.h"

// The life that quitting costs.
class EnergyLoseIcon : public AbstractGameIcon {
public:
    EnergyLoseIcon();
};
