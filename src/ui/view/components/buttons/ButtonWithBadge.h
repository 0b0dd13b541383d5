#pragma once

#include "view/components/buttons/Button.h"

// A button that tells how many things wait behind it.
class ButtonWithBadge : public Button {
public:
    // The badge's place is told from the button's middle.
    ButtonWithBadge(std::shared_ptr<Texture> texture, Point badgePosition, const Options& options);
    ButtonWithBadge(std::shared_ptr<Texture> texture, Point badgePosition)
        : ButtonWithBadge(std::move(texture), badgePosition, Options()) {}

    void setBadgeCount(std::uint32_t count);

private:
    std::shared_ptr<UIElement> _badge = create<UIElement>();
    std::shared_ptr<UITextField> _badgeField;
};
