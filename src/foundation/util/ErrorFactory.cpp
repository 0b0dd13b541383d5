/*
 * Joins the parts of a message into an Error, logs it and, for the throwing kind, throws it. The
 * helpers with fixed wording all end in raise() or report(), which share makeError(). The texts
 * for a refused account lie in a shared ErrorTexts and are empty until setErrorsTexts() has been
 * called.
 */
#include "util/ErrorFactory.h"

#include "runtime/Single.h"
#include "util/log/Log.h"
#include "util/log/stackTrace.h"

namespace {

struct ErrorTexts {
    std::string wrongToken;
    std::string invalidFBSession;
};

// The default id says that the error is logged already, which holds because both callers log it at
// once.
Error makeError(std::initializer_list<Printable> parts, int id = Error::ALREADY_LOGGED) {
    std::string message;
    for (const Printable& part : parts) {
        // The first part is known by its address and gets no blank before it: "Font", "Arial" and
        // "is not registered!" become "Font Arial is not registered!".
        message += (&part == parts.begin() ? "" : " ") + part.text();
    }
    return Error(message, id, stackTrace());
}

} // namespace

void ErrorFactory::raise(const Printable& thrower, std::initializer_list<Printable> parts, int id) {
    const Error error = makeError(parts, id);
    // Logged before the throw, so the line is there even when a caller catches the error.
    Log::f(error, thrower);
    throw error;
}

void ErrorFactory::report(const Printable& thrower, std::initializer_list<Printable> parts) {
    Log::e(makeError(parts), thrower);
}

void ErrorFactory::throwArgumentMissingError(
    const Printable& thrower, std::string_view argument, std::string_view operation) {
    throwError(thrower, "Argument", argument, "at", operation, "is missing!");
}

void ErrorFactory::throwWrongArgumentError(
    const Printable& thrower, std::string_view argument, std::string_view expectation) {
    throwError(thrower, "Argument", argument, "should be", expectation, "!");
}

void ErrorFactory::throwDisposedObjectCallError(const Printable& thrower) {
    throwError(thrower, "Object was disposed!");
}

void ErrorFactory::reportFontIsNotRegisteredError(const Printable& thrower, std::string_view font) {
    reportError(thrower, "Font", font, "is not registered!");
}

void ErrorFactory::setErrorsTexts(std::string wrongTokenText, std::string invalidFBSessionText) {
    single<ErrorTexts>() = {std::move(wrongTokenText), std::move(invalidFBSessionText)};
}

void ErrorFactory::throwWrongTokenError(const Printable& thrower) {
    // Gives its own id in place of the default, so that a catcher can tell a refused account from
    // other errors.
    raise(thrower, {single<ErrorTexts>().wrongToken}, Error::ACCOUNT_REFUSED);
}

void ErrorFactory::throwInvalidFBSessionError(const Printable& thrower) {
    raise(thrower, {single<ErrorTexts>().invalidFBSession}, Error::ACCOUNT_REFUSED);
}
