#pragma once

#include "model/requests/RequestType.h"
#include "view/popups/AbstractStylePopup.h"

class FriendsModel;

// A popup about friends: the rabbit beside a text, and below them a panel with people. When the player has to connect
// or to allow something first, the panel says so.
class AbstractFriendsPopup : public AbstractStylePopup {
protected:
    AbstractFriendsPopup(const std::string& title, const std::string& description);

    static constexpr double PANEL_TOP = 470;
    static constexpr double PANEL_BOTTOM = 1303; // without a button below it
    std::shared_ptr<UIElement> addPanel(double bottom = PANEL_BOTTOM, double top = PANEL_TOP);

    // Lets people be shown once the player has connected and allows it. While those for such a request are still being
    // read, or without a kind those who have sent one, a circle turns.
    void showWhenRead(const FriendsModel& friends, std::optional<RequestKind> kind, ComponentsFactory& factory,
        const Callback<>& showPeople);

    static void addNote(UIElement& panel, const std::string& text, const Rectangle& place);
    // In place of people who aren't there: the text, and a button that leads to inviting some.
    std::shared_ptr<UIElement> addInviteView(UIElement& panel, const std::string& text, ComponentsFactory& factory);

    std::shared_ptr<UITextField> _descriptionField;
};
