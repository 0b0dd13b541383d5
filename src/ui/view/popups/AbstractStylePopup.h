#pragma once

#include "assets/UITextFonts.h"
#include "view/components/buttons/StyleButton.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/PopupShowElementsAnimator.h"

class PopupButtonsGroup;
class WideTitleComponent;

// The sizes of framed popups. Their content measures 1136 x 1308, 1078 x 956 and 1359 x 1295, and its frame begins
// 60 below the content's upper edge.
enum class AbstractStylePopupType { BIG, SMALL, NEW_BIG };

// A popup with a wooden frame and a ribbon with its title. It drops in from above, and its parts follow.
class AbstractStylePopup : public AbstractPopup {
public:
    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;

    // What the buttons do. Without a handler they close the popup.
    void setOkHandler(PopupHandler handler);
    void setCloseHandler(PopupHandler handler) { _closeHandler = std::move(handler); }

    bool isBig() const { return _type != AbstractStylePopupType::SMALL; }

protected:
    explicit AbstractStylePopup(AbstractStylePopupType type, bool withCloseButton = true);

    // In place of the yellow ribbon.
    void setRibbon(std::shared_ptr<WideTitleComponent> ribbon);
    // In capitals.
    void setTitle(const std::string& text);
    // It pulses once the popup is shown.
    std::shared_ptr<StyleButton> addOkButton(
        ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon = {});
    struct DescriptionOptions {
        double height = 100;
        double sizeMultiplier = 0.75;
        std::uint32_t color = 0x6E4319;
        UITextFont font = UITextFonts::BIG_FONT;
    };
    // A text above the buttons.
    std::shared_ptr<UITextField> addDescriptionField(const DescriptionOptions& options);

    void onShowComplete() override;
    void place() override;

    virtual void internalOkButtonHandler() { callHandler(_okHandler); }
    virtual void internalCloseButtonHandler() { callHandler(_closeHandler); }

    void onDispose() override;

    std::shared_ptr<WideTitleComponent> _title;
    std::shared_ptr<PopupButtonsGroup> _buttons;
    PopupShowElementsAnimator _elementsAnimator;
    bool _animateOkButton = true;
    PopupHandler _okHandler;
    PopupHandler _closeHandler;

private:
    AbstractStylePopupType _type;
    std::shared_ptr<StyleButton> _okButton;
};
