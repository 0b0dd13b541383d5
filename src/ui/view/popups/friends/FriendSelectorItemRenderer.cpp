/*
 * Draws one friend as a row with avatar, name and check box, and keeps the box in step with a
 * selection shared with others. setData() ties the row to an index and may be called again for
 * another friend. A tap goes from the box to the selection, and a change of the selection comes
 * back to set the box.
 */
#include "view/popups/friends/FriendSelectorItemRenderer.h"

#include "assets/Assets.h"
#include "model/friends/FriendsSelection.h"
#include "view/components/buttons/CheckBoxComponent.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/friendAvatar.h"
#include "view/components/images/ImageScale3.h"

FriendSelectorItemRenderer::FriendSelectorItemRenderer(FriendsSelection& selection)
    : _selection(selection), _background(create<ImageScale3>(Assets::common().textures.gui.list_item_bg, 26, 17)),
      _nameField(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
          .sizeMultiplier = 0.66,
          .color = TextFactory::BROWN_DARK_COLOR,
          .wordWrap = true,
          .autoScale = true,
          .hAlign = HorizontalAlign::LEFT,
          .boundsAlign = true})),
      _checkBox(create<CheckBoxComponent>(false, this)) {
    addChild(_background);
    addChild(_nameField);
    addChild(_checkBox);
    _checkBox->changeDelegate.addFunction<&FriendSelectorItemRenderer::checkBox_changeHandler>(this);
    selection.changedDelegate.addFunction<&FriendSelectorItemRenderer::selection_changedHandler>(this);
}

void FriendSelectorItemRenderer::setData(int index) {
    constexpr double SIZE = 120;
    constexpr Point MIDDLE{78, 75};
    const FacebookUserProfile& profile = _selection.getFriend(index);
    // Has to be set before selection_changedHandler() is called below, which looks up the state of
    // the friend by it.
    _index = index;
    // A row that is filled again still holds the avatar of its former friend.
    if (_avatar) {
        _avatar->removeFromParent();
    }
    _avatar = friendAvatar(profile.userId);
    _avatar->setScale(SIZE / _avatar->width());
    // The middle is turned into a corner: 78 - 60 = 18 and 75 - 60 = 15.
    _avatar->setPosition(MIDDLE.x - SIZE / 2, MIDDLE.y - SIZE / 2);
    addChild(_avatar);
    _nameField->setText(profile.firstName);
    selection_changedHandler();
}

void FriendSelectorItemRenderer::draw() {
    constexpr double NAME_X = 152;
    _background->setPosition(0, 3);
    _background->setSize(width(), _background->height());
    // In a row 800 wide the name gets 800 - 152 - 116 = 532, which keeps it clear of the check
    // box, whose middle is 58 from the right edge.
    _nameField->setRect({NAME_X, 20, width() - NAME_X - 116, 104});
    _checkBox->setPosition(width() - 58 - _checkBox->width() / 2, 74 - _checkBox->height() / 2);
    UIElement::draw();
}

void FriendSelectorItemRenderer::selection_changedHandler() {
    // The handler is connected in the constructor, so the selection can change before the row has
    // got a friend.
    if (_index >= 0) {
        _checkBox->setChecked(_selection.isSelected(_index));
    }
}

void FriendSelectorItemRenderer::checkBox_changeHandler() { _selection.setSelected(_index, _checkBox->checked()); }
