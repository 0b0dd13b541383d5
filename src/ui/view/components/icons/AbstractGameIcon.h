#pragma once

#include "view/components/UIElement.h"

class Texture;

// A picture with an amount over its lower right part, or with a word such as "Free" where there is no amount.
class AbstractGameIcon : public UIElement {
protected:
    struct Options {
        bool big = false;
        std::uint32_t amount = 0;
        std::string amountPrefix = {};
        std::string fallbackText = {};
        bool amountAtLeft = false;
    };

    AbstractGameIcon(std::shared_ptr<Texture> texture, const Options& options);

private:
    void addOverIcon(std::shared_ptr<UIElement> element, double partOfWidth, double partOfHeight);
};
