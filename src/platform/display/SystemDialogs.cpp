/*
 * Shows dialogs one after another. The first entry of _waiting is the open one and _view is its
 * picture; an answer removes both and opens the next.
 */
#include "display/SystemDialogs.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "display/SystemDialogView.h"
#include "runtime/EventLoop.h"
#include "runtime/Keyboard.h"
#include "runtime/Single.h"

void SystemDialogs::show(const SystemDialog& dialog, Callback<const SystemDialogAnswer&> answered) {
    _waiting.push_back({dialog, std::move(answered)});
    if (_waiting.size() == 1) {
        open();
    }
}

void SystemDialogs::cancelAll() {
    while (!_waiting.empty()) {
        close({});
    }
}

void SystemDialogs::answer(const SystemDialogAnswer& answer) {
    // Comes before open(), so that its stopTyping() can't end the typing that the next dialog
    // starts. A dialog must be open, as close() reads the first entry.
    close(answer);
    if (!_waiting.empty()) {
        open();
    }
}

void SystemDialogs::open() {
    _view = create<SystemDialogView>(_waiting.front().dialog);
    _view->answeredSignal.addFunction<&SystemDialogs::answer>(this);
    single<Screen>().overlay().addChild(_view);
}

void SystemDialogs::close(const SystemDialogAnswer& answer) {
    // In cancelAll() just the first entry has a view; the others go straight to their callbacks.
    if (_view) {
        std::exchange(_view, nullptr)->removeFromParent();
        single<Keyboard>().stopTyping();
    }
    // Posted rather than called, so the callback runs after the queue has moved on.
    single<EventLoop>().post({lifetime(), [answered = _waiting.front().answered, answer] { answered(answer); }});
    _waiting.pop_front();
}
