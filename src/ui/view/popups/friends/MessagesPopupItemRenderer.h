#pragma once

#include "model/friends/MessagesGroup.h"
#include "view/components/UIElement.h"

class Image;
class StyleButton;
class UITextField;

// A row of the messages: who has sent what, and the button that answers all of it.
class MessagesPopupItemRenderer : public UIElement {
public:
    static constexpr double HEIGHT = 150;

    explicit MessagesPopupItemRenderer(RequestsModel& requests);

    void setData(const MessagesGroup& group);

    void draw() override;

private:
    std::vector<ReceivedRequest> receivedRequests() const;
    void button_triggeredHandler();

    RequestsModel& _requests;
    MessagesGroup _group;
    std::shared_ptr<UIElement> _background;
    std::shared_ptr<DisplayObject> _avatar;
    std::shared_ptr<Image> _icon; // none for what has no picture
    std::shared_ptr<UITextField> _messageField;
    std::shared_ptr<StyleButton> _button;
};
