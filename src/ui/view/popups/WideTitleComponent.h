#pragma once

#include "view/popups/TitleComponent.h"

class Texture;

// The yellow ribbon on the upper edge of a popup.
class WideTitleComponent : public TitleComponent {
public:
    WideTitleComponent();

protected:
    WideTitleComponent(std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, std::uint32_t textColor);
};

// That of quests.
class WidePinkTitleComponent : public WideTitleComponent {
public:
    WidePinkTitleComponent();
};

// That of the treasure hunt.
class WideGreenTitleComponent : public WideTitleComponent {
public:
    WideGreenTitleComponent();
};
