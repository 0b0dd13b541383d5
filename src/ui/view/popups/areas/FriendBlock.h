#pragma once

#include "view/components/UIElement.h"

class Image;
class StyleButton;

// A place for a friend who helps, with a button to ask for one while it is free.
class FriendBlock : public UIElement {
public:
    // Without a handler nobody can be asked.
    explicit FriendBlock(Callback<> askHandler);

    void setFriend(const std::string& userId); // empty for none

private:
    std::string _userId;
    std::shared_ptr<DisplayObject> _avatar;
    std::shared_ptr<StyleButton> _askButton; // may be none
    std::shared_ptr<Image> _filledSign;
};
