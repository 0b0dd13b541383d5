#pragma once

#include "display/Container.h"

#include <string>

class Quad;

// A label with a border that can be pressed.
class GWLoggerButton : public Container {
public:
    explicit GWLoggerButton(const std::string& label, std::uint32_t background = 0xFFFFFF, std::uint32_t color = 0);

    double width() const override;

private:
    void touchHandler(TouchEvent& event);

    std::shared_ptr<Quad> _border;
};
