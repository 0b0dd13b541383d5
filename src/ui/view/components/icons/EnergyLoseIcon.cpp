/*
 * Shows one fixed picture, with default options and so without a label.
 */
#include "view/components/icons/EnergyLoseIcon.h"

#include "assets/Assets.h"

EnergyLoseIcon::EnergyLoseIcon() : AbstractGameIcon(Assets::common().textures.gui.heart_lose_small_icon, {}) {}
