#pragma once

#include "view/components/UIElement.h"

class Image;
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

    void setTexture(std::shared_ptr<Texture> texture);

private:
    void addOverIcon(std::shared_ptr<UIElement> element, double partOfWidth, double partOfHeight);

    std::shared_ptr<Image> _icon;
};
