#pragma once

#include "display/ColorMatrix.h"
#include "view/components/UIElement.h"
#include "view/components/buttons/SpriteInteractionHelper.h"
#include "view/components/text/UITextFieldSettings.h"

#include <map>

class Texture;
class UITextField;
struct Sound;

// How the states of a button change its colours.
struct ButtonStatesFilterConfigVO {
    ColorMatrix downStateFilter = ColorMatrix().adjustBrightness(-0.1);
    ColorMatrix hoverStateFilter = ColorMatrix().adjustBrightness(0.1).adjustSaturation(0.1);
    std::optional<ColorMatrix> disableStateFilter = ColorMatrix().adjustSaturation(-1);

    // What can't be used now turns grey-lilac.
    static ButtonStatesFilterConfigVO withTintWhenDisabled() {
        return {.disableStateFilter = ColorMatrix().adjustSaturation(-1).tint(0xC7C0DC, 0.8)};
    }
};

// Something to tap: triggeredSignal() tells of it. A press squeezes it, and it springs back.
class Button : public UIElement {
public:
    struct Options {
        std::optional<UITextFieldSettings> label = {};
        ButtonStatesFilterConfigVO filters = {};
        Point pivot = {0.5, 0.5}; // where it is squeezed to, as parts of its size
        DisplayObject* sensor = nullptr; // what is touched in its place, and lives longer
    };

    Button(std::shared_ptr<DisplayObject> content, const Options& options);
    explicit Button(std::shared_ptr<DisplayObject> content) : Button(std::move(content), Options()) {}
    Button(std::shared_ptr<Texture> texture, const Options& options);
    explicit Button(std::shared_ptr<Texture> texture) : Button(std::move(texture), Options()) {}

    bool enabled() const { return _interactionHelper->enabled(); }
    void setEnabled(bool enabled) { _interactionHelper->setEnabled(enabled); }
    void setPreventMultiTap(bool prevent) { _interactionHelper->setPreventMultiTap(prevent); }

    void setText(const std::string& text);
    UITextField* label() const { return _textField.get(); } // may be absent

    // Stands left of the label, or in the middle without one; none removes it. The correction moves it.
    void setIcon(std::shared_ptr<DisplayObject> icon, Point correction = {});

    // What is shown in a state, in place of the squeeze and the colours.
    void setStateObject(DisplayState state, std::shared_ptr<DisplayObject> object);

    void setTapSound(std::shared_ptr<const Sound> tapSound) { _tapSound = std::move(tapSound); }

    // With the part of the icon that sticks out.
    double width() const override;

protected:
    virtual void stateChangeHandler(DisplayState state);
    virtual void tapHandler();
    void playTapSound() const;

    DisplayState state() const { return _interactionHelper->currentState(); }
    // Puts it somewhere else than its settings do.
    void placeLabel(const Margins& margins);
    // All that is seen, about the pivot.
    UIElement& container() const { return *_container; }

    void onDispose() override;

private:
    void addLabel(const UITextFieldSettings& settings);

    Point _pivot;
    ButtonStatesFilterConfigVO _filters;
    std::shared_ptr<UIElement> _container;
    std::shared_ptr<DisplayObject> _normalStateObject;
    std::map<DisplayState, std::shared_ptr<DisplayObject>> _stateObjects;
    std::shared_ptr<UITextField> _textField;
    double _labelX = 0; // without an icon
    double _labelWidth = 0;
    std::shared_ptr<DisplayObject> _icon;
    double _iconOffset = 0;
    std::shared_ptr<const Sound> _tapSound;
    std::unique_ptr<SpriteInteractionHelper> _interactionHelper;
};
