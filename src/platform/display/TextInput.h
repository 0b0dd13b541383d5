#pragma once

#include "display/Container.h"
#include "display/SystemDialog.h"

class Quad;
class TextField;
struct KeyEvent;

// A box to type in. Whoever shows it passes on what is typed.
class TextInput : public Container {
public:
    static constexpr double HEIGHT = 400;

    TextInput(const SystemDialog::Input& input, double width);

    Signal<> tappedSignal;

    const std::string& text() const { return _text; }
    bool takesLines() const; // and not a word

    void type(const std::string& text);
    // Moves the caret, deletes and pastes.
    void press(KeyEvent key);
    void showCaret(bool visible);

private:
    void paste();
    void replace(std::size_t begin, std::size_t count, const std::u32string& characters);
    // To the nearest place in the text.
    void moveCaret(Point point);
    void placeCaret(std::size_t index);

    const SystemDialog::Input _input;
    std::string _text;
    std::shared_ptr<Container> _window; // what is seen of the text
    std::shared_ptr<TextField> _field;
    std::shared_ptr<TextField> _length;
    std::vector<Rectangle> _carets; // where it can stand
    std::size_t _caretIndex = 0;
    std::shared_ptr<Quad> _caret;
};
