/*
 * Writes each step of a tween into a text field as a whole number. A tween starts from value(),
 * the number shown last, so a new count goes on from there.
 */
#include "view/components/text/UITextFieldValueAnimator.h"

#include "runtime/Numbers.h"
#include "tween/Tween.h"
#include "view/components/text/UITextField.h"

namespace {

constexpr auto VALUE = tweenProperty<&UITextFieldValueAnimator::value, &UITextFieldValueAnimator::setValue>;

} // namespace

UITextFieldValueAnimator::UITextFieldValueAnimator(std::shared_ptr<UITextField> field, std::int32_t value)
    : _field(std::move(field)) {
    setValue(value);
}

void UITextFieldValueAnimator::setValue(double value) {
    // The integer is kept, so that value() and the text agree.
    _value = toInt32(value);
    _field->setText(std::to_string(_value));
}

void UITextFieldValueAnimator::animateToValue(std::int32_t value, double seconds, Callback<> onDone) {
    tween(*this, {{VALUE, 1.0 * value}}, seconds, {.curve = "easeOutQuad", .onDone = std::move(onDone)});
}
