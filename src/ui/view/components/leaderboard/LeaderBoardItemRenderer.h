#pragma once

#include "service/fb/vo/FacebookUserProfile.h"
#include "view/components/UIElement.h"

class AbstractAction;
class AvatarComponent;
class Button;
class RequestsModel;
class UITextField;

struct LeaderBoardItemData {
    FacebookUserProfilePtr profile;
    std::uint32_t highScore = 0;
    bool my = false; // the player himself
    int index = 0;

    bool operator==(const LeaderBoardItemData&) const = default;
};

// Somebody's place in the leaderboard: a card, or a row that is as wide as its list. A friend has a button that sends
// him a life.
class LeaderBoardItemRenderer : public UIElement {
public:
    LeaderBoardItemRenderer(RequestsModel& requests, bool isCard);

    void setData(const LeaderBoardItemData& data);

    void draw() override;

private:
    std::shared_ptr<UIElement> createBackground(bool my) const;
    void placeOnCard();
    void placeInRow();

    void sendLifeButton_triggeredHandler();
    void sending_completeHandler(const std::string& userId, const AbstractAction& sending);

    RequestsModel& _requests;
    bool _isCard;
    std::string _userId;
    std::shared_ptr<UIElement> _background;
    std::shared_ptr<UIElement> _myBackground;
    std::shared_ptr<AvatarComponent> _avatar;
    std::shared_ptr<UITextField> _name;
    std::shared_ptr<UITextField> _score;
    std::shared_ptr<UIElement> _rank = create<UIElement>(); // about its middle
    std::shared_ptr<UITextField> _rankField;
    std::shared_ptr<Button> _sendLifeButton;
};
