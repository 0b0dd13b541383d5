/*
 * Lays out buttons for comparison by eye: a grid with a row for each style and a column for each
 * state, then two groups with special contents. All of it is built in the constructor, and y
 * carries the position from one row to the next. ButtonInState puts a button into its state
 * without input, so all states can be seen side by side.
 */
#include "Page.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "view/components/buttons/StyleButtonsGroup.h"

namespace {

// Shows a state without being touched.
class ButtonInState : public StyleButton {
public:
    ButtonInState(ButtonStyle style, DisplayState state) : StyleButton(style) {
        // Calls the button's own handler with the wanted state, in place of the touch that would
        // lead to it. The disabled look also needs the button to be switched off, which the next
        // line does for that state alone.
        stateChangeHandler(state);
        setEnabled(state != DisplayState::DISABLE);
    }
};

class ButtonsPage : public Page {
public:
    ButtonsPage() {
        constexpr ButtonStyle STYLES[] = {ButtonStyle::GREEN_BIG_BUTTON, ButtonStyle::BLUE_BIG_BUTTON,
            ButtonStyle::GREEN_SMALL_BUTTON, ButtonStyle::BLUE_SMALL_BUTTON, ButtonStyle::RED_SMALL_BUTTON,
            ButtonStyle::GREEN_MINI_BUTTON, ButtonStyle::BLUE_MICRO_BUTTON};
        constexpr std::pair<const char*, DisplayState> STATES[] = {{"Play", DisplayState::NORMAL},
            {"Pressed", DisplayState::DOWN}, {"Hovered", DisplayState::HOVER}, {"Disabled", DisplayState::DISABLE}};
        double y = 110;
        for (const ButtonStyle style : STYLES) {
            double height = 0;
            for (std::size_t i = 0; i < std::size(STATES); ++i) {
                // Columns start at 60, 420, 780 and 1140.
                const auto button = add(60 + 360 * i, y, create<ButtonInState>(style, STATES[i].second));
                button->setScale(0.75);
                button->setText(STATES[i].first);
                // Taken after scale and text are set, so it is the height as shown. Each button
                // overwrites the last one's value; they share a style, so one stands for the row.
                height = button->heightWithScale();
            }
            y += height + 12;
        }

        addLabel(60, y, "long labels; icons; a pulse; one that is a picture only");
        const auto& gui = Assets::common().textures.gui;
        const auto row = add(60, y + 50, create<StyleButtonsGroup>());
        row->setScale(0.75);
        row->addAt(ButtonStyle::GREEN_BIG_BUTTON, 0)->setText("Prossimo livello");
        row->addAt(ButtonStyle::BLUE_SMALL_BUTTON, 1)->setText("Accept\n& Send");
        const auto withIcon = row->addAt(ButtonStyle::GREEN_SMALL_BUTTON, 2);
        withIcon->setText("25");
        withIcon->setIcon(create<Image>(gui.currency_small_icon));
        const auto pulsing = row->addAt(ButtonStyle::RED_SMALL_BUTTON, 3);
        pulsing->setText("Tap me");
        pulsing->playAnimation();

        // Placed 170 below the group above, which leaves room for its two-line label.
        const auto pictures = add(60, y + 220, create<StyleButtonsGroup>());
        for (const auto& texture :
            {gui.popup_close_button.get(), gui.pause_button.get(), gui.settings_button.get()}) {
            pictures->addCustomButtonAt(create<Button>(texture), 0);
        }
        // Here the background picture comes from the texture and the icon lies on it, with no text
        // set.
        const auto withIconOnly = create<Button>(gui.panel_group_bg.get());
        withIconOnly->setIcon(create<Image>(gui.currency_small_icon));
        pictures->addCustomButtonAt(withIconOnly, 0);
    }
};

} // namespace

std::shared_ptr<Page> createButtonsPage() { return create<ButtonsPage>(); }
