#include "util/getClassName.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

std::string getClassName(const std::type_info& type) {
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    const std::string name = readable ? readable.get() : type.name();
    const auto scope = name.substr(0, name.find('<')).rfind("::");
    return scope == std::string::npos ? name : name.substr(scope + 2);
}
