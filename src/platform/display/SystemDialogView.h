#pragma once

#include "display/Container.h"
#include "display/SystemDialog.h"
#include "runtime/Keyboard.h"

class Quad;
class RoundedBox;
class TextField;
class TextInput;

// One open system dialog: a white card on the darkened screen. It belongs on the screen's overlay, and fills it.
class SystemDialogView : public Container {
public:
    explicit SystemDialogView(const SystemDialog& dialog);

    // Once, when the player leaves it.
    Signal<const SystemDialogAnswer&> answeredSignal;

private:
    struct Row {
        std::shared_ptr<RoundedBox> mark;
        std::shared_ptr<TextField> name;
    };
    struct Button {
        std::string label;
        std::shared_ptr<RoundedBox> ring; // when the Enter key presses it
    };

    void addPart(double x, const SystemDialog::Part& part);
    void addTexts();
    void addInput();
    void addRows();
    void addButtons();
    void addCard();

    template <class Object>
    std::shared_ptr<Object> put(double x, double y, std::shared_ptr<Object> object);

    void screen_resizedHandler();
    void keyboard_pressedHandler(KeyEvent key);
    void keyboard_typedHandler(const std::string& text);
    void selectRow(int row);
    void focus(int button);
    void answer(const std::string& button);

    SystemDialog _dialog;
    SystemDialogAnswer _answer;
    std::shared_ptr<Quad> _veil;
    std::shared_ptr<Container> _card;
    double _y = 0; // where the next part of the card begins
    std::shared_ptr<TextInput> _input;
    std::vector<Row> _rows;
    std::vector<Button> _buttons;
    int _focused = -1; // the button that the Enter key presses; none while a text is typed
};
