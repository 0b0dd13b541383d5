/*
 * Keeps an edited text, its caret and what is shown of both in step. Typing, pasting and deleting
 * all end in replace, which renews the field, the counter and the caret places, and then sets the
 * caret. Taps and the keys that go by lines look for the nearest place, and placeCaret scrolls the
 * field to it. Positions count UTF-32 characters, but the length limit counts UTF-16 units.
 */
#include "display/TextInput.h"

#include "display/Quad.h"
#include "display/RoundedBox.h"
#include "display/SystemColors.h"
#include "display/TextField.h"
#include "display/TouchEvent.h"
#include "runtime/Device.h"
#include "runtime/Keyboard.h"
#include "runtime/Single.h"
#include "runtime/Text.h"

#include <algorithm>
#include <cmath>

using namespace SystemColors;

namespace {

std::shared_ptr<TextField> createField(double width, double size, std::uint32_t color) {
    const auto field = create<TextField>(width, 10);
    field->setSystemFont(size);
    field->setColor(color);
    field->setVerticalAlign(VerticalAlign::TOP);
    field->setAutoHeight(true);
    return field;
}

} // namespace

TextInput::TextInput(const SystemDialog::Input& input, double width)
    : _input(input), _window(create<Container>()), _field(createField(width - 88, 62, INK)),
      _length(createField(width - 40, 46, PALE)), _caret(create<Quad>(6, 1, BLUE)) {
    addChild(create<RoundedBox>(width, HEIGHT, RoundedBox::Style{28, WHITE, 6, BLUE}));
    _window->setPosition(44, 32);
    // The clip reaches 44 further right than the field, so a caret behind a full line isn't cut
    // off. Its height of 288 is the room that placeCaret scrolls in.
    _window->setClip(Rectangle{0, 0, width - 44, HEIGHT - 32 - 80});
    _field->setHorizontalAlign(HorizontalAlign::LEFT);
    _window->addChild(_field);
    _window->addChild(_caret);
    addChild(_window);
    _length->setHorizontalAlign(HorizontalAlign::RIGHT);
    _length->setY(HEIGHT - 78);
    addChild(_length);
    touchSignal().addFunction({lifetime(), [this](TouchEvent& event) {
                                   if (const Touch* const touch = event.tap(*this)) {
                                       tappedSignal.call();
                                       moveCaret(touch->position(*_field));
                                   }
                               }});
    // Comes last: it fills _carets, which press and placeCaret index without a check, and it needs
    // the window's clip.
    type(input.text);
}

bool TextInput::takesLines() const { return !_input.password && _input.keys == SystemDialog::Keys::TEXT; }

void TextInput::type(const std::string& text) {
    // With a limit of 10 and 9 units used, 1 is left: too little for an emoji, which takes two.
    const std::size_t room = _input.maxLength - utf16Units(_text).size();
    replace(_caretIndex, 0, decodeUtf8(cutText(text, room)));
}

void TextInput::press(KeyEvent key) {
    const Rectangle caret = _carets[_caretIndex];
    const double line = caret.y + caret.height / 2;
    const bool atEnd = _caretIndex + 1 == _carets.size();
    switch (key.code) {
    case Keyboard::BACKSPACE:
        if (_caretIndex > 0) {
            replace(_caretIndex - 1, 1, {});
        }
        break;
    case Keyboard::DELETE:
        if (!atEnd) {
            replace(_caretIndex, 1, {});
        }
        break;
    case Keyboard::LEFT:
        placeCaret(_caretIndex - (_caretIndex > 0));
        break;
    case Keyboard::RIGHT:
        placeCaret(_caretIndex + !atEnd);
        break;
    case Keyboard::UP:
        // The middle of the line above. On the first line the same caret stays the nearest.
        moveCaret({caret.x, line - caret.height});
        break;
    case Keyboard::DOWN:
        moveCaret({caret.x, line + caret.height});
        break;
    case Keyboard::HOME:
        moveCaret({0, line});
        break;
    case Keyboard::END:
        moveCaret({_field->width(), line});
        break;
    case 'V':
        if (key.ctrl) {
            paste();
        }
        break;
    default:
        break;
    }
}

void TextInput::showCaret(bool visible) { _caret->setVisible(visible); }

void TextInput::paste() {
    std::string text = single<Device>().textOfClipboard();
    // Compared unsigned, since the bytes of UTF-8 beyond ASCII would be negative as signed chars
    // and be dropped. Of "\r\n" at most the '\n' is left.
    std::erase_if(text, [this](unsigned char byte) { return byte < ' ' && !(byte == '\n' && takesLines()); });
    type(text);
}

void TextInput::replace(std::size_t begin, std::size_t count, const std::u32string& characters) {
    std::u32string typed = decodeUtf8(_text);
    typed.replace(begin, count, characters);
    _text = encodeUtf8(typed);
    // One bullet for each character, so that carets and characters keep the same indices.
    _field->setText(_input.password ? encodeUtf8(std::u32string(typed.size(), U'\u2022')) : _text);
    _length->setText(std::to_string(utf16Units(_text).size()) + " / " + std::to_string(_input.maxLength));
    _carets = _field->carets();
    placeCaret(begin + characters.size());
}

void TextInput::moveCaret(Point point) {
    const auto distance = [point](const Rectangle& caret) {
        // Pairs compare the height first: a caret on the nearest line wins over one that is closer
        // sideways.
        return std::pair(std::abs(caret.y + caret.height / 2 - point.y), std::abs(caret.x - point.x));
    };
    placeCaret(static_cast<std::size_t>(std::ranges::min_element(_carets, {}, distance) - _carets.begin()));
}

// The text moves no further than it must for the caret to be seen.
void TextInput::placeCaret(std::size_t index) {
    _caretIndex = index;
    const Rectangle& caret = _carets[index];
    const double room = _window->clip()->height;
    // Within the bounds of clamp the whole caret is in view, provided it is no higher than the
    // room. The minimum leaves no gap below the text after deleting. With lines of 70 the sixth
    // ends at 420, so 132 are hidden; back on the first line it is 0.
    const double hidden = std::min(
        std::clamp(-_field->y(), caret.bottom() - room, caret.y), std::max(0.0, _carets.back().bottom() - room));
    _field->setY(-hidden);
    _caret->setPosition(caret.x + 4, caret.y - hidden);
    _caret->setHeight(caret.height);
}
