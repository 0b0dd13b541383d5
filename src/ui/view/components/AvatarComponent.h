#pragma once

#include "view/components/UIElement.h"

class Image;

// The framed face of somebody from the social network. It appears by itself when it is loaded.
class AvatarComponent : public UIElement {
public:
    // By his id there; an empty one is nobody's. Big pictures are for where they are seen large.
    explicit AvatarComponent(std::string userId = {}, bool big = false);

    const std::string& userId() const { return _userId; }
    void setUserId(const std::string& userId);

private:
    void update();

    std::string _userId;
    bool _big;
    std::shared_ptr<Image> _picture;
};
