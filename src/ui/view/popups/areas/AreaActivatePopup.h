#pragma once

#include "view/popups/AbstractStylePopup.h"

class AreaModel;

// The player has reached another area. Both buttons close the popup.
class AreaActivatePopup : public AbstractStylePopup {
public:
    explicit AreaActivatePopup(const AreaModel& area);

protected:
    // The next news of an area.
    AreaActivatePopup(
        const AreaModel& area, const std::string& description, ButtonStyle style, const std::string& label);

    void internalOkButtonHandler() override { sendCloseSignal(); }
    void internalCloseButtonHandler() override { sendCloseSignal(); }

private:
    std::shared_ptr<UITextField> _description;
};
