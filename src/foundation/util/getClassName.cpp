#include "util/getClassName.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

std::string demangle(const char* name) {
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(name, nullptr, nullptr, &status), std::free);
    return readable ? readable.get() : name;
}

std::string getClassName(const std::type_info& type) {
    const std::string name = demangle(type.name());
    const auto scope = name.substr(0, name.find('<')).rfind("::");
    return scope == std::string::npos ? name : name.substr(scope + 2);
}
