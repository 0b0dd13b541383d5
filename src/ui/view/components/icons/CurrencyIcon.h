#pragma once

#include "view/components/icons/AbstractGameIcon.h"

// A coin, with a price or a reward.
class CurrencyIcon : public AbstractGameIcon {
public:
    enum Type { MINI_TYPE, SMALL_TYPE, BIG_TYPE };

    explicit CurrencyIcon(std::uint32_t amount = 0, Type type = MINI_TYPE, const std::string& fallbackText = {},
        bool amountAtLeft = false);
};
