/*
 * Builds a dialog's card from top to bottom, fits it to the screen and turns taps and keys into
 * one answer. While building, _y is where the next part goes, and each part moves it on by its
 * height; afterwards it stays as the height of the whole card, from which the scale and position
 * are worked out. _focused decides where keys go: a button's index, or -1 for the text input. The
 * chosen row is kept in _answer all along, and answer() adds the rest and sends it out.
 */
#include "display/SystemDialogView.h"

#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/SystemColors.h"
#include "display/SystemDialogParts.h"
#include "display/TextField.h"
#include "display/TextInput.h"
#include "display/TouchEvent.h"
#include "runtime/Single.h"

#include <cmath>

using namespace SystemColors;
using namespace SystemDialogParts;

namespace {

constexpr double MARGIN = 40; // between card and screen, at the least

} // namespace

SystemDialogView::SystemDialogView(const SystemDialog& dialog)
    : _dialog(dialog), _answer{.selectedRow = dialog.selectedRow}, _veil(create<Quad>(1, 1, 0x0E141B)),
      _card(create<Container>()) {
    _veil->setAlpha(0.62);
    addChild(_veil);
    addChild(_card);
    // The calls up to addCard() stand in the order in which the parts appear, since each begins
    // where the one before it left _y.
    addPart(0, _dialog.top);
    addTexts();
    addPart(PADDING, _dialog.details);
    addInput();
    addRows();
    addButtons();
    addPart(PADDING, _dialog.bottom);
    addCard();

    single<Screen>().resizedSignal.addFunction<&SystemDialogView::screen_resizedHandler>(this);
    // Needs the final _y, so it can't run before addCard().
    screen_resizedHandler();
    auto& keyboard = single<Keyboard>();
    keyboard.setOnlyListener(Callback<KeyEvent>::to<&SystemDialogView::keyboard_pressedHandler>(this));
    if (_dialog.input) {
        keyboard.typedSignal.addFunction<&SystemDialogView::keyboard_typedHandler>(this);
        keyboard.startTyping();
    }
    // Without an input, the last button has the focus from the start: index 1 of two. This comes
    // after addButtons(), which makes the rings that focus() shows and hides.
    focus(_dialog.input ? -1 : static_cast<int>(_dialog.buttons.size()) - 1);
}

void SystemDialogView::addPart(double x, const SystemDialog::Part& part) {
    if (part.content) {
        put(x, _y, part.content);
        _y += part.height;
    }
}

void SystemDialogView::addTexts() {
    _y += 66;
    // height() lays the title out, so a title that wraps to more lines pushes down all that
    // follows.
    _y += put(PADDING, _y, createText(INNER, _dialog.title, {80, INK, true}))->height() + 22;
    if (!_dialog.text.empty()) {
        _y += put(PADDING, _y, createText(INNER, _dialog.text, {60, GREY}))->height() + 44;
    }
}

void SystemDialogView::addInput() {
    if (_dialog.input) {
        _input = put(PADDING, _y, create<TextInput>(*_dialog.input, INNER));
        _input->tappedSignal.addFunction({lifetime(), [this] { focus(-1); }});
        _y += TextInput::HEIGHT + 56;
    }
}

void SystemDialogView::addRows() {
    constexpr double HEIGHT = 120;
    for (int i = 0; i < static_cast<int>(_dialog.rows.size()); ++i) {
        const auto row = put(PADDING, _y, create<Container>());
        row->addChild(create<RoundedBox>(INNER, HEIGHT, FIELD));
        const auto mark = create<RoundedBox>(INNER, HEIGHT, RoundedBox::Style{28, BLUE});
        row->addChild(mark);
        row->setHandCursor(true);
        row->touchSignal().addFunction({lifetime(), [this, row = row.get(), i](TouchEvent& event) {
                                            if (event.tap(*row)) {
                                                selectRow(i);
                                            }
                                        }});
        const auto name = put(PADDING + 44, _y, createLine(INNER - 88, HEIGHT, _dialog.rows[i], {62, INK}));
        // The name lies over the row as its sibling, not inside it, and would otherwise take the
        // taps meant for the row.
        name->setTouchable(false);
        _rows.push_back({mark, name});
        _y += HEIGHT + 20;
    }
    // With the 20 below the last row this leaves 56, as below an input. selectRow() must not run
    // without rows, since its upper limit would be -1, below the lower one.
    if (!_rows.empty()) {
        _y += 36;
        selectRow(_dialog.selectedRow);
    }
}

void SystemDialogView::addButtons() {
    constexpr double HEIGHT = 164;
    constexpr double GAP = 32;
    constexpr double RING = 18; // around the button
    const auto count = static_cast<double>(_dialog.buttons.size());
    // INNER is 1240 - 2 * 84 = 1072, so a single button is 1072 wide and each of two (1072 - 32) /
    // 2 = 520.
    const double width = (INNER - GAP * (count - 1)) / count;
    double x = PADDING;
    for (const std::string& label : _dialog.buttons) {
        // Compares addresses, not texts, so that of two buttons with the same label just the last
        // is the main one.
        const bool isMain = &label == &_dialog.buttons.back();
        // Goes in before its button, which then covers its middle and leaves a frame that reaches
        // 18 units out on each side.
        const auto ring = put(x - RING, _y - RING,
            create<RoundedBox>(width + 2 * RING, HEIGHT + 2 * RING, RoundedBox::Style{52, WHITE, 8, BLUE}));
        put(x, _y,
            createButton(width, HEIGHT,
                isMain ? RoundedBox::Style{36, BLUE} : RoundedBox::Style{36, WHITE, 4, 0xB4BDC7}, label,
                {64, isMain ? WHITE : INK, true}, 24, {lifetime(), [this, label] { answer(label); }}));
        _buttons.push_back({label, ring});
        x += width + GAP;
    }
    _y += HEIGHT;
}

void SystemDialogView::addCard() {
    _y += PADDING;
    const auto card = create<RoundedBox>(CARD_WIDTH, _y, RoundedBox::Style{RADIUS, WHITE});
    const auto shadow =
        create<RoundedBox>(CARD_WIDTH, _y, RoundedBox::Style{.radius = RADIUS, .color = 0, .softness = 60});
    shadow->setAlpha(0.45);
    shadow->setY(24);
    // Both go in at index 0, the shadow second, so that from back to front there are shadow, card
    // and then the contents added earlier.
    _card->addChildAt(card, 0);
    _card->addChildAt(shadow, 0);
}

template <class Object>
std::shared_ptr<Object> SystemDialogView::put(double x, double y, std::shared_ptr<Object> object) {
    object->setPosition(x, y);
    _card->addChild(object);
    return object;
}

// The card keeps its size on the stage, unless it is higher than the window.
void SystemDialogView::screen_resizedHandler() {
    const Screen& screen = single<Screen>();
    _veil->setWidth(screen.width());
    _veil->setHeight(screen.height());
    // The view is measured in pixels, the card in stage units. On a screen of 1920 x 1080 a unit
    // is 1080 / 1536 = 0.703 pixels. A card 1500 high would need 1580 with its margins, and 1080 /
    // 1580 = 0.684 is less, so it shrinks to that. The width needs no such check: 1240 of at least
    // 1536 units leaves 148 on either side.
    const double pixelsPerUnit = std::min(screen.width(), screen.height()) / Stage::SHORT_SIDE;
    const double scale = std::min(pixelsPerUnit, screen.height() / (_y + 2 * MARGIN));
    _card->setScale(scale);
    const bool aboveKeyboard = _input && Keyboard::isOnScreen();
    // Rounded down to whole pixels. With a keyboard on the screen, a card with an input moves to
    // the top instead of the middle.
    _card->setPosition(std::floor((screen.width() - CARD_WIDTH * scale) / 2),
        aboveKeyboard ? MARGIN * scale : std::floor((screen.height() - _y * scale) / 2));
}

void SystemDialogView::keyboard_pressedHandler(KeyEvent key) {
    const int buttons = static_cast<int>(_buttons.size());
    // Taken before the switch, as Tab may change _focused: the key still goes to the input if that
    // had the focus when it was pressed.
    const bool typing = _input && _focused < 0;
    switch (key.code) {
    case Keyboard::ENTER:
        if (typing && _input->takesLines()) {
            _input->type("\n");
        } else {
            // While a text is typed no button has the focus, so Enter stands for the last one.
            answer(_buttons[typing ? buttons - 1 : _focused].label);
        }
        break;
    case Keyboard::ESCAPE:
        // Of two buttons, Escape means the first. With a single one the label stays empty, which
        // is how a cancelled dialog answers.
        answer(buttons > 1 ? _buttons.front().label : "");
        break;
    case Keyboard::TAB: // through the buttons, and back to the text where there is one
        // With an input and two buttons this goes -1, 0, 1, -1; without an input 0, 1, 0.
        focus(_focused + 1 < buttons ? _focused + 1 : _input ? -1 : 0);
        break;
    case Keyboard::LEFT:
    case Keyboard::RIGHT:
        if (!typing) {
            // Stops at the first and last button, where Tab goes round.
            focus(std::clamp(_focused + (key.code == Keyboard::LEFT ? -1 : 1), 0, buttons - 1));
        }
        break;
    case Keyboard::UP:
    case Keyboard::DOWN:
        // Works while a text is typed too. selectRow() keeps the number in range, so the first and
        // last row hold.
        if (!_rows.empty()) {
            selectRow(_answer.selectedRow + (key.code == Keyboard::UP ? -1 : 1));
        }
        break;
    default:
        break;
    }
    if (typing) {
        _input->press(key);
    }
}

void SystemDialogView::keyboard_typedHandler(const std::string& text) {
    // Typing brings the focus back from a button. _input exists here, since the constructor
    // connects this handler just for dialogs that have one.
    focus(-1);
    _input->type(text);
}

void SystemDialogView::selectRow(int row) {
    _answer.selectedRow = std::clamp(row, 0, static_cast<int>(_rows.size()) - 1);
    for (std::size_t i = 0; i < _rows.size(); ++i) {
        const bool selected = static_cast<int>(i) == _answer.selectedRow;
        _rows[i].mark->setVisible(selected);
        _rows[i].name->setColor(selected ? WHITE : INK);
    }
}

void SystemDialogView::focus(int button) {
    _focused = button;
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        // No index equals -1, so focusing the input hides every ring.
        _buttons[i].ring->setVisible(static_cast<int>(i) == button && !Keyboard::isOnScreen());
    }
    if (_input) {
        _input->showCaret(button < 0);
    }
}

void SystemDialogView::answer(const std::string& button) {
    _answer.button = button;
    if (_input) {
        _answer.text = _input->text();
    }
    answeredSignal.call(_answer);
}
