/*
 * Keeps the points from construction until animate counts up to them.
 */
#pragma once

#include "runtime/Callback.h"
#include "view/components/UIElement.h"

class UITextField;
class UITextFieldValueAnimator;

// The points of a won game, which count up from 0.
class PopupScoreView : public UIElement {
public:
    explicit PopupScoreView(std::uint32_t points);
    // Defined in the source file, because the unique_ptr cannot delete the animator while its type
    // is only declared.
    ~PopupScoreView() override;

    void animate(Callback<> onDone = {});

    void draw() override;

private:
    std::uint32_t _points;
    std::shared_ptr<UITextField> _caption;
    std::shared_ptr<UITextField> _value;
    std::unique_ptr<UITextFieldValueAnimator> _animator;
};
