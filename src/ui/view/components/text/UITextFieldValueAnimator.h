#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <cstdint>
#include <memory>

class UITextField;

// Lets the number in a text field count up or down.
class UITextFieldValueAnimator : public Disposable {
public:
    explicit UITextFieldValueAnimator(std::shared_ptr<UITextField> field, std::int32_t value = 0);

    double value() const { return _value; }
    void setValue(double value);

    void animateToValue(std::int32_t value, double seconds = 0.5, Callback<> onDone = {});

private:
    std::shared_ptr<UITextField> _field;
    std::int32_t _value = 0;
};
