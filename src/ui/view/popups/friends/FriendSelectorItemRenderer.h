#pragma once

#include "view/components/UIElement.h"

class CheckBoxComponent;
class FriendsSelection;
class UITextField;

// A friend whom the player can choose by a tap anywhere on him.
class FriendSelectorItemRenderer : public UIElement {
public:
    static constexpr double HEIGHT = 150;

    explicit FriendSelectorItemRenderer(FriendsSelection& selection);

    void setData(int index); // in the selection

    void draw() override;

private:
    void selection_changedHandler();
    void checkBox_changeHandler();

    FriendsSelection& _selection;
    int _index = -1; // none yet
    std::shared_ptr<UIElement> _background;
    std::shared_ptr<DisplayObject> _avatar;
    std::shared_ptr<UITextField> _nameField;
    std::shared_ptr<CheckBoxComponent> _checkBox;
};
