/*
 * Builds the frame that popups about friends share, and decides when their people may be shown.
 * showWhenRead() calls back at once if nothing stands in the way. Otherwise it puts up a panel
 * with a request for permission or a turning circle, looks at it in each frame, and starts over
 * when the obstacle is gone. The other methods fill panels with a picture, a note or a way to
 * invite friends.
 */
#include "view/popups/friends/AbstractFriendsPopup.h"

#include "assets/Assets.h"
#include "model/friends/FriendsModel.h"
#include "runtime/Numbers.h"
#include "view/ComponentsFactory.h"
#include "view/components/CharacterComponent.h"
#include "view/components/CirclePreloader.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/social/AbstractActionRequiredView.h"
#include "view/popups/PopupsLayer.h"

AbstractFriendsPopup::AbstractFriendsPopup(const std::string& title, const std::string& description)
    : AbstractStylePopup(AbstractStylePopupType::BIG) {
    setTitle(title);
    addBackgroundLine(true, 175, 1.15);
    _character = create<CharacterComponent>(CharacterComponent::HAPPY, true);
    _character->setScale(0.6);
    _character->setPosition(158, 474);
    _contentContainer->addChild(_character);
    _descriptionField = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.8,
        .color = TextFactory::BROWN_DARK_COLOR,
        .wordWrap = true,
        .autoScale = true,
        .hAlign = HorizontalAlign::LEFT,
        .boundsAlign = true});
    _descriptionField->setText(description);
    _descriptionField->setRect({350, 200, 690, 170});
    _contentContainer->addChild(_descriptionField);
}

// Both edges are heights within the content container, not a size: the defaults give a panel 1303
// - 470 = 833 high. The picture is its first child, so whatever is added later lies above it.
std::shared_ptr<UIElement> AbstractFriendsPopup::addPanel(double bottom, double top) {
    constexpr double WIDTH = 1036;
    auto panel = create<UIElement>();
    const auto picture =
        create<ImageScale9>(Assets::common().textures.gui.popup_scalable_panel, Rectangle{84, 84, 2, 2});
    picture->setSize(WIDTH, bottom - top);
    panel->addChild(picture);
    panel->setRect({(_contentContainer->width() - WIDTH) / 2, top, WIDTH, bottom - top});
    _contentContainer->addChild(panel);
    return panel;
}

void AbstractFriendsPopup::showWhenRead(const FriendsModel& friends, std::optional<RequestKind> kind,
    ComponentsFactory& factory, const Callback<>& showPeople) {
    const bool isReading = friends.isReading(kind);
    // The permission view is asked for only when nothing is being read. None means that nothing is
    // required, and people can be shown.
    const auto view = isReading ? nullptr : factory.getSocialPermissionRequiredComponent();
    if (!isReading && !view) {
        showPeople();
        return;
    }
    const auto panel = addPanel();
    if (view) {
        constexpr double MARGIN = 100;
        view->setDescriptionColor(TextFactory::BROWN_DARK_COLOR); // it lies on the light panel
        // On a panel of 1036 by 833 this leaves 836 by 633 for the view.
        view->setRect({MARGIN, MARGIN, panel->width() - 2 * MARGIN, panel->height() - 2 * MARGIN});
        panel->addChild(view);
    } else {
        const auto circle = create<CirclePreloader>(TextFactory::BROWN_COLOR);
        circle->setPosition(panel->width() / 2, panel->height() / 2);
        circle->play();
        panel->addChild(circle);
    }
    // Waits for whichever obstacle is on the panel: the permission if there is a view, else the
    // end of reading. Then everything is checked anew, because one can follow the other: once
    // permission is given, the friends may still have to be read. The callback is copied, since
    // the caller's may be gone by a later frame.
    const auto look = [this, &friends, kind, &factory, showPeople, &panel = *panel, view] {
        if (view ? !view->isRequired() : !friends.isReading(kind)) {
            panel.removeFromParent();
            showWhenRead(friends, kind, factory, showPeople);
        }
    };
    panel->frameSignal().addFunction({panel->lifetime(), look});
}

void AbstractFriendsPopup::addNote(UIElement& panel, const std::string& text, const Rectangle& place) {
    const auto field = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.85,
        .color = TextFactory::BROWN_COLOR,
        .wordWrap = true,
        .autoScale = true,
        .boundsAlign = true});
    field->setText(text);
    field->setRect(place);
    panel.addChild(field);
}

std::shared_ptr<UIElement> AbstractFriendsPopup::addInviteView(
    UIElement& panel, const std::string& text, ComponentsFactory& factory) {
    const auto view = create<UIElement>();
    view->setSize(panel.width(), panel.height());
    addNote(*view, text, {120, 240, view->width() - 240, 170});
    const auto button = create<StyleButton>(ButtonStyle::BLUE_BIG_BUTTON);
    button->setText(Assets::strings().common.buttons.inviteLabel);
    button->setScale(0.75);
    button->setPreventMultiTap(true);
    // Needs the scale set above: a button 800 wide takes up 600 here, and centring it by its full
    // width would put it too far left.
    button->setPosition(half(view->width() - button->widthWithScale()), 450);
    button->triggeredSignal().addFunction({lifetime(), [this, &factory] {
                                               // The next popup is made first, then this one is
                                               // told to close, and then the new one is added to
                                               // the layer. The factory is held by reference and
                                               // must live as long as the button can be tapped.
                                               const auto popup = factory.getInviteFriendsPopup();
                                               sendCloseSignal();
                                               PopupsLayer::getInstance()->add(popup, {.forced = true});
                                           }});
    view->addChild(button);
    panel.addChild(view);
    return view;
}
