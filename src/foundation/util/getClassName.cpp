/*
 * Turns the compiler's type names into short ones for reading, without scopes and with the
 * library's long string type as "string".
 */
#include "util/getClassName.h"

#include "util/replaceFirst.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <regex>

std::string demangle(const char* name) {
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(name, nullptr, nullptr, &status), std::free);
    // A name that can't be demangled yields null and is returned as it is.
    return readable ? readable.get() : name;
}

std::string getClassName(const std::type_info& type) {
    static const std::regex SCOPE_OR_BLANK(R"((\w+|\(anonymous namespace\))::| (?=>))");
    std::string name = demangle(type.name());
    // Must come before the scopes are cut, or the full name of the string type would no longer be
    // found.
    replaceFirst(name, demangle(typeid(std::string).name()), "string");
    return std::regex_replace(name, SCOPE_OR_BLANK, "");
}
