#pragma once

#include "view/components/UIElement.h"

class CharacterComponent;
struct TutorialCharacterData;

// The rabbit, and what it says in its bubble.
class TutorialCharacterComponent : public UIElement {
public:
    // It may rise from below the screen before it speaks.
    TutorialCharacterComponent(const TutorialCharacterData& data, const std::string& text, bool rises);

    void play();
    void stop();

private:
    void speak();

    bool _rises;
    std::shared_ptr<CharacterComponent> _character;
    std::shared_ptr<UIElement> _bubble = create<UIElement>();
};
