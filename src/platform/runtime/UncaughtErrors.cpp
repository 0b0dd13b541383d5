/*
 * Turns the exception in flight into an Error and hands it to the handler, or prints it when there
 * is no handler or the handler throws.
 */
#include "runtime/UncaughtErrors.h"

#include "runtime/Error.h"
#include "runtime/Single.h"

#include <cstdio>

void UncaughtErrors::reportCurrent() {
    try {
        // Rethrows what is being handled to learn its type; outside a catch block this would end
        // the program.
        throw;
    } catch (const Error& error) {
        report(error);
    } catch (const std::exception& exception) {
        report(Error(exception.what()));
    } catch (...) {
        report(Error("Unknown error"));
    }
}

void UncaughtErrors::report(const Error& error) {
    if (_handler) {
        try {
            return _handler(error);
        } catch (...) { // the handler itself is broken: the console is left
        }
    }
    std::fprintf(stderr, "Uncaught error: %s\n%s", error.what(), error.stack().c_str());
}

void reportUncaughtError() { single<UncaughtErrors>().reportCurrent(); }
