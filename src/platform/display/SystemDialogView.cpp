#include "display/SystemDialogView.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/RoundedBox.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/SystemColors.h"
#include "display/TextField.h"
#include "display/TextInput.h"
#include "display/Texture.h"
#include "display/TouchEvent.h"
#include "runtime/Single.h"
#include "runtime/Text.h"

#include <cmath>

using namespace SystemColors;

namespace {

constexpr double WIDTH = 1240;
constexpr double PADDING = 84;
constexpr double INNER = WIDTH - 2 * PADDING;
constexpr double RADIUS = 48;
constexpr double STRIP_HEIGHT = 96;
constexpr double MARGIN = 40; // between card and screen, at the least

constexpr RoundedBox::Style FIELD{.radius = 28, .color = 0xF4F6F8, .border = 4, .borderColor = 0xD5DBE2};

// Yellow with stripes, round at its upper corners.
std::shared_ptr<Image> createTestStrip() {
    constexpr double STRIPES = 96; // from one to the next
    const auto coverage = [](double distanceInside) { return std::clamp(distanceInside + 0.5, 0.0, 1.0); };
    Bitmap strip(static_cast<int>(WIDTH), static_cast<int>(STRIP_HEIGHT));
    for (int y = 0; y < strip.height; ++y) {
        for (int x = 0; x < strip.width; ++x) {
            const double side = std::max(0.0, RADIUS - std::min(x + 0.5, WIDTH - x - 0.5));
            const double opacity = coverage(RADIUS - std::hypot(side, std::max(0.0, RADIUS - y - 0.5)));
            const double stripe = coverage(std::abs(std::fmod(x + y, STRIPES) - STRIPES / 2) - STRIPES / 4);
            std::uint8_t* const pixel = &strip.pixels[(std::size_t(y) * strip.width + x) * 4];
            const double color[] = {255, 210 + 9 * stripe, 74 + 36 * stripe, 255};
            std::ranges::transform(
                color, pixel, [opacity](double part) { return static_cast<std::uint8_t>(part * opacity); });
        }
    }
    return create<Image>(std::make_shared<Texture>(strip));
}

} // namespace

SystemDialogView::SystemDialogView(const SystemDialog& dialog)
    : _dialog(dialog), _answer{.selectedRow = dialog.selectedRow}, _veil(create<Quad>(1, 1, 0x0E141B)),
      _card(create<Container>()) {
    _veil->setAlpha(0.62);
    addChild(_veil);
    addChild(_card);
    addTestStrip();
    addTexts();
    addGoods();
    addMessage();
    addPeople();
    addInput();
    addRows();
    addButtons();
    addBadEnds();
    addCard();

    single<Screen>().resizedSignal.addFunction<&SystemDialogView::screen_resizedHandler>(this);
    screen_resizedHandler();
    auto& keyboard = single<Keyboard>();
    keyboard.setOnlyListener(Callback<KeyEvent>::to<&SystemDialogView::keyboard_pressedHandler>(this));
    if (_dialog.input) {
        keyboard.typedSignal.addFunction<&SystemDialogView::keyboard_typedHandler>(this);
        keyboard.startTyping();
    }
    focus(_dialog.input ? -1 : static_cast<int>(_dialog.buttons.size()) - 1);
}

void SystemDialogView::addTestStrip() {
    if (_dialog.test) {
        put(0, 0, createTestStrip());
        const auto text = put(0, 0, create<TextField>(WIDTH, STRIP_HEIGHT, "T  E  S  T"));
        text->setSystemFont(56, true);
        text->setColor(0x3A2C00);
        _y = STRIP_HEIGHT;
    }
}

void SystemDialogView::addTexts() {
    _y += 66;
    _y += putText(PADDING, _y, INNER, _dialog.title, 80, INK, true)->height() + 22;
    if (!_dialog.text.empty()) {
        _y += putText(PADDING, _y, INNER, _dialog.text, 60, GREY)->height() + 44;
    }
}

void SystemDialogView::addGoods() {
    if (_dialog.goods.empty()) {
        return;
    }
    constexpr double HEIGHT = 176;
    constexpr double SIDE = 48;
    put(PADDING, _y, create<RoundedBox>(INNER, HEIGHT, FIELD));
    const auto price = putLine(PADDING + SIDE, HEIGHT, INNER - 2 * SIDE, _dialog.price, 66, INK);
    price->setSystemFont(66, true);
    price->setHorizontalAlign(HorizontalAlign::RIGHT);
    putLine(PADDING + SIDE, HEIGHT, INNER - 3 * SIDE - price->textBounds().width, _dialog.goods, 66, INK);
    _y += HEIGHT + 56;
}

void SystemDialogView::addMessage() {
    if (_dialog.message.empty()) {
        return;
    }
    const auto text = putText(PADDING + 44, _y + 30, INNER - 88, _dialog.message, 62, INK);
    const double height = text->height() + 60;
    _card->addChildBelow(put(PADDING, _y, create<RoundedBox>(INNER, height, FIELD)), *text);
    _y += height + 40;
}

void SystemDialogView::addPeople() {
    if (_dialog.people.empty()) {
        return;
    }
    constexpr double SIZE = 112;
    constexpr double NAME_X = PADDING + 148;
    constexpr std::uint32_t COLORS[] = {0x6B7C93, 0x7A6F9B, 0x5E8A86};
    for (std::size_t i = 0; i < _dialog.people.size(); ++i) {
        const std::string& name = _dialog.people[i];
        put(PADDING, _y, create<RoundedBox>(SIZE, SIZE, RoundedBox::Style{SIZE / 2, COLORS[i % std::size(COLORS)]}));
        const auto initial = putLine(PADDING, SIZE, SIZE, encodeUtf8(decodeUtf8(name).substr(0, 1)), 58, WHITE);
        initial->setSystemFont(58, true);
        initial->setHorizontalAlign(HorizontalAlign::CENTER);
        putLine(NAME_X, SIZE, PADDING + INNER - NAME_X, name, 62, INK);
        _y += SIZE + 24;
    }
    if (!_dialog.morePeople.empty()) {
        _y += putText(NAME_X, _y, INNER - 148, _dialog.morePeople, 60, GREY)->height() + 12;
    }
    _y += 32;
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
        const auto name = putLine(PADDING + 44, HEIGHT, INNER - 88, _dialog.rows[i], 62, INK);
        name->setTouchable(false);
        _rows.push_back({mark, name});
        _y += HEIGHT + 20;
    }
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
    const double width = (INNER - GAP * (count - 1)) / count;
    double x = PADDING;
    for (const std::string& label : _dialog.buttons) {
        const bool isMain = &label == &_dialog.buttons.back();
        const auto ring = put(x - RING, _y - RING,
            create<RoundedBox>(width + 2 * RING, HEIGHT + 2 * RING, RoundedBox::Style{52, WHITE, 8, BLUE}));
        const auto button = putButton(x, width, HEIGHT, label);
        button->addChild(create<RoundedBox>(
            width, HEIGHT, isMain ? RoundedBox::Style{36, BLUE} : RoundedBox::Style{36, WHITE, 4, 0xB4BDC7}));
        const auto text = create<TextField>(width - 48, HEIGHT, label);
        text->setX(24);
        text->setSystemFont(64, true);
        text->setShrinkToFit(true);
        text->setWordWrap(false);
        text->setColor(isMain ? WHITE : INK);
        button->addChild(text);
        _buttons.push_back({label, ring});
        x += width + GAP;
    }
    _y += HEIGHT;
}

void SystemDialogView::addBadEnds() {
    if (_dialog.badEnds.empty()) {
        return;
    }
    constexpr double HEIGHT = 132;
    constexpr double GAP = 24;
    put(PADDING, _y + 44, create<Quad>(INNER, 3, FIELD.borderColor));
    putText(PADDING, _y + 70, INNER, "--trouble dialogs", 46, PALE);
    _y += 144;
    const auto count = static_cast<double>(_dialog.badEnds.size());
    const double width = (INNER - GAP * (count - 1)) / count;
    double x = PADDING;
    for (const std::string& label : _dialog.badEnds) {
        const auto button = putButton(x, width, HEIGHT, label);
        button->addChild(create<RoundedBox>(width, HEIGHT, RoundedBox::Style{30, FIELD.color}));
        const auto text = create<TextField>(width - 32, HEIGHT, label);
        text->setX(16);
        text->setSystemFont(54);
        text->setShrinkToFit(true);
        text->setWordWrap(false);
        text->setColor(GREY);
        button->addChild(text);
        x += width + GAP;
    }
    _y += HEIGHT;
}

void SystemDialogView::addCard() {
    _y += PADDING;
    const auto card = create<RoundedBox>(WIDTH, _y, RoundedBox::Style{RADIUS, WHITE});
    const auto shadow =
        create<RoundedBox>(WIDTH, _y, RoundedBox::Style{.radius = RADIUS, .color = 0, .softness = 60});
    shadow->setAlpha(0.45);
    shadow->setY(24);
    _card->addChildAt(card, 0);
    _card->addChildAt(shadow, 0);
}

template <class Object>
std::shared_ptr<Object> SystemDialogView::put(double x, double y, std::shared_ptr<Object> object) {
    object->setPosition(x, y);
    _card->addChild(object);
    return object;
}

std::shared_ptr<TextField> SystemDialogView::putText(
    double x, double y, double width, const std::string& text, double size, std::uint32_t color, bool bold) {
    const auto field = put(x, y, create<TextField>(width, 10, text));
    field->setSystemFont(size, bold);
    field->setColor(color);
    field->setHorizontalAlign(HorizontalAlign::LEFT);
    field->setVerticalAlign(VerticalAlign::TOP);
    field->setAutoHeight(true);
    return field;
}

std::shared_ptr<TextField> SystemDialogView::putLine(
    double x, double height, double width, const std::string& text, double size, std::uint32_t color) {
    const auto field = put(x, _y, create<TextField>(width, height, text));
    field->setSystemFont(size);
    field->setColor(color);
    field->setHorizontalAlign(HorizontalAlign::LEFT);
    field->setShrinkToFit(true);
    field->setWordWrap(false);
    return field;
}

std::shared_ptr<Container> SystemDialogView::putButton(
    double x, double width, double height, const std::string& label) {
    const auto button = put(x, _y, create<Container>());
    button->setClip(Rectangle{0, 0, width, height});
    button->setHandCursor(true);
    button->touchSignal().addFunction({lifetime(), [this, button = button.get(), label](TouchEvent& event) {
                                           const Touch* const touch = event.touch(*button);
                                           const bool pressed = touch && touch->phase() != TouchPhase::HOVER &&
                                                                touch->phase() != TouchPhase::ENDED &&
                                                                touch->isOver(*button);
                                           button->setAlpha(pressed ? 0.7 : 1);
                                           if (event.tap(*button)) {
                                               answer(label);
                                           }
                                       }});
    return button;
}

// The card keeps its size on the stage, unless it is higher than the window.
void SystemDialogView::screen_resizedHandler() {
    const Screen& screen = single<Screen>();
    _veil->setWidth(screen.width());
    _veil->setHeight(screen.height());
    const double pixelsPerUnit = std::min(screen.width(), screen.height()) / Stage::SHORT_SIDE;
    const double scale = std::min(pixelsPerUnit, screen.height() / (_y + 2 * MARGIN));
    _card->setScale(scale);
    const bool aboveKeyboard = _input && Keyboard::isOnScreen();
    _card->setPosition(std::floor((screen.width() - WIDTH * scale) / 2),
        aboveKeyboard ? MARGIN * scale : std::floor((screen.height() - _y * scale) / 2));
}

void SystemDialogView::keyboard_pressedHandler(KeyEvent key) {
    const int buttons = static_cast<int>(_buttons.size());
    const bool typing = _input && _focused < 0;
    switch (key.code) {
    case Keyboard::ENTER:
        if (typing && _input->takesLines()) {
            _input->type("\n");
        } else {
            answer(_buttons[typing ? buttons - 1 : _focused].label);
        }
        break;
    case Keyboard::ESCAPE:
        answer(buttons > 1 ? _buttons.front().label : "");
        break;
    case Keyboard::TAB: // through the buttons, and back to the text where there is one
        focus(_focused + 1 < buttons ? _focused + 1 : _input ? -1 : 0);
        break;
    case Keyboard::LEFT:
    case Keyboard::RIGHT:
        if (!typing) {
            focus(std::clamp(_focused + (key.code == Keyboard::LEFT ? -1 : 1), 0, buttons - 1));
        }
        break;
    case Keyboard::UP:
    case Keyboard::DOWN:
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
