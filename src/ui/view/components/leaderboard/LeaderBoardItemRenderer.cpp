/*
 * Shows one person of the leaderboard with avatar, name, score and rank, and lets the player send
 * a friend a life. The constructor makes the parts once and fixes the kind, card or row; setData()
 * then fills them, possibly many times for different people, and draw() sets them in their places.
 * _userId links showing and sending: the button sends to it, and a late answer is checked against
 * it.
 */
#include "view/components/leaderboard/LeaderBoardItemRenderer.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "display/Image.h"
#include "model/requests/RequestsModel.h"
#include "tracking/ActionsTracker.h"
#include "view/components/AvatarComponent.h"
#include "view/components/buttons/Button.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/images/ImageSimple.h"
#include "view/sound/SoundController.h"

namespace {

const RequestType LIFE = RequestType::gift(InventoryItemType::ENERGY);

std::shared_ptr<UITextField> createField(
    double sizeMultiplier, std::uint32_t color, HorizontalAlign align = HorizontalAlign::CENTER) {
    return create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT,
        .sizeMultiplier = sizeMultiplier,
        .color = color,
        .wordWrap = true,
        .autoScale = true,
        .hAlign = align,
        .boundsAlign = true,
    });
}

// By its middle.
void place(UIElement& element, Point middle, double scale) {
    // The element's size is taken as unscaled, so half the scaled size leads from the middle to
    // the corner: an avatar scaled to 300 wide with its middle at 188 begins at 38.
    element.setScale(scale);
    element.setPosition(middle.x - element.width() * scale / 2, middle.y - element.height() * scale / 2);
}

} // namespace

// _isCard must be set before the backgrounds, since createBackground() reads it; the order of the
// fields in the class sees to that.
LeaderBoardItemRenderer::LeaderBoardItemRenderer(RequestsModel& requests, bool isCard)
    : _requests(requests), _isCard(isCard), _background(createBackground(false)),
      _myBackground(createBackground(true)), _avatar(create<AvatarComponent>("", true)),
      _name(createField(isCard ? 0.8 : 0.72, TextFactory::BROWN_DARK_COLOR,
          isCard ? HorizontalAlign::CENTER : HorizontalAlign::LEFT)),
      _score(createField(isCard ? 0.95 : 0.78, TextFactory::GREEN_DARK_COLOR,
          isCard ? HorizontalAlign::CENTER : HorizontalAlign::LEFT)),
      _rankField(createField(0.66, TextFactory::WHITE_COLOR)),
      _sendLifeButton(create<Button>(Assets::common().textures.gui.send_life_mini_icon.get())) {
    // Set here so that a list can take a renderer's size before it has data or a place.
    setWidth(_background->width());
    setHeight(_background->height());
    const auto circle = create<Image>(Assets::common().textures.gui.leaderboard_level_bg);
    circle->setPosition(-circle->width() / 2, -circle->height() / 2);
    _rank->addChild(circle);
    _rankField->setRect({-33, -30, 66, 54});
    _rank->addChild(_rankField);
    _sendLifeButton->setPreventMultiTap(true);
    _sendLifeButton->triggeredSignal().addFunction<&LeaderBoardItemRenderer::sendLifeButton_triggeredHandler>(this);
    // Later children lie above earlier ones, so the backgrounds come first.
    for (const std::shared_ptr<DisplayObject>& child : std::initializer_list<std::shared_ptr<DisplayObject>>{
             _background, _myBackground, _avatar, _name, _score, _rank, _sendLifeButton}) {
        addChild(child);
    }
}

// Sets each part that depends on the person, as the renderer may have shown another before. The
// profile must not be null.
void LeaderBoardItemRenderer::setData(const LeaderBoardItemData& data) {
    _userId = data.profile->userId;
    _background->setVisible(!data.my);
    _myBackground->setVisible(data.my);
    _avatar->setUserId(_userId);
    _name->setText(data.profile->firstName);
    _score->setText(std::to_string(data.highScore));
    _rankField->setText(std::to_string(data.index + 1));
    _sendLifeButton->setVisible(!data.my && !_userId.empty());
    // Also turns on a button that was left off after a life went to somebody else.
    _sendLifeButton->setEnabled(_requests.canSendRequest(_userId, LIFE));
}

void LeaderBoardItemRenderer::draw() {
    _isCard ? placeOnCard() : placeInRow();
    UIElement::draw();
}

std::shared_ptr<UIElement> LeaderBoardItemRenderer::createBackground(bool my) const {
    const auto& gui = Assets::common().textures.gui;
    if (!_isCard) {
        return create<ImageScale3>(my ? gui.leaderboard_landscape_my_item_bg : gui.list_item_bg, 26, 17);
    }
    constexpr double SCALE = 2.3;
    auto card = create<ImageSimple>(my ? gui.leaderboard_portrait_my_item_bg : gui.leaderboard_portrait_item_bg);
    card->setSize(card->width() * SCALE, card->height() * SCALE);
    return card;
}

void LeaderBoardItemRenderer::placeOnCard() {
    constexpr double TEXT_X = 30;
    const double textWidth = _background->width() - 2 * TEXT_X;
    place(*_avatar, {188, 190}, 300 / _avatar->width());
    _name->setRect({TEXT_X, 356, textWidth, 76});
    _score->setRect({TEXT_X, 432, textWidth, 76});
    _rank->setScale(1.5);
    _rank->setPosition(52, 56);
    place(*_sendLifeButton, {320, 322}, 1.5);
}

void LeaderBoardItemRenderer::placeInRow() {
    constexpr double BAR_X = 70; // behind the face
    constexpr double TEXT_X = 248;
    constexpr double TEXT_TO_END = 150;
    for (const auto& background : {_background, _myBackground}) {
        // The bar's height stays; only its width follows the list.
        background->setRect({BAR_X, 0, width() - BAR_X, background->height()});
    }
    place(*_avatar, {118, 72}, 206 / _avatar->width());
    // In a row 800 wide the texts are 800 - 248 - 150 = 402 wide and end at 650, while the button
    // has its middle at 718.
    _name->setRect({TEXT_X, 13, width() - TEXT_X - TEXT_TO_END, 60});
    _score->setRect({TEXT_X, 71, width() - TEXT_X - TEXT_TO_END, 54});
    // The middle lies above the row's upper edge, so the circle sticks out of the row.
    _rank->setPosition(38, -12);
    place(*_sendLifeButton, {width() - 82, 76}, 1.3);
}

void LeaderBoardItemRenderer::sendLifeButton_triggeredHandler() {
    // Off before any answer, so that a second tap does not send again. It stays off after a
    // success, and sending_completeHandler() turns it on after a failure.
    _sendLifeButton->setEnabled(false);
    const auto sending = _requests.sendRequest(LIFE, {_userId});
    SoundController::playSound(Assets::common().sounds.giftSent_01);
    ActionsTracker::trackAction(SocialActionsSentTrackingAction(1, LIFE.key));
    // The id is copied, since setData() may change _userId before the answer comes.
    sending->triggerOnComplete(lifetime(),
        [this, userId = _userId](const AbstractAction& action) { sending_completeHandler(userId, action); });
}

// By then this may show another friend.
void LeaderBoardItemRenderer::sending_completeHandler(const std::string& userId, const AbstractAction& sending) {
    if (!sending.success() && userId == _userId) {
        _sendLifeButton->setEnabled(true);
    }
}
