#pragma once

#include "runtime/Error.h"
#include "util/Printable.h"

#include <initializer_list>

// The one way to raise an error. Whoever raises it stands first, the parts of the message follow and are joined by
// blanks. Every error is logged here, so nobody logs it again.
class ErrorFactory {
public:
    // For a state that must not exist. It ends in the handler of uncaught errors unless a caller catches it.
    template <class... Parts>
    [[noreturn]] static void throwError(const Printable& thrower, const Parts&... parts) {
        raise(thrower, {parts...});
    }

    // For what the caller survives, usually with a fallback: a line in the log at ERROR.
    template <class... Parts>
    static void reportError(const Printable& thrower, const Parts&... parts) {
        report(thrower, {parts...});
    }

    [[noreturn]] static void throwArgumentMissingError(
        const Printable& thrower, std::string_view argument, std::string_view operation);
    [[noreturn]] static void throwWrongArgumentError(
        const Printable& thrower, std::string_view argument, std::string_view expectation);
    [[noreturn]] static void throwDisposedObjectCallError(const Printable& thrower);
    static void reportFontIsNotRegisteredError(const Printable& thrower, std::string_view font);

    // What the player reads when the backend refuses his account.
    static void setErrorsTexts(std::string wrongTokenText, std::string invalidFBSessionText);
    [[noreturn]] static void throwWrongTokenError(const Printable& thrower);
    [[noreturn]] static void throwInvalidFBSessionError(const Printable& thrower);

private:
    [[noreturn]] static void raise(
        const Printable& thrower, std::initializer_list<Printable> parts, int id = Error::ALREADY_LOGGED);
    static void report(const Printable& thrower, std::initializer_list<Printable> parts);
};
