#pragma once

#include <string>
#include <typeinfo>

// The readable form of a name that the compiler has made.
std::string demangle(const char* name);

// The name of an object's exact class, without any scope.
std::string getClassName(const std::type_info& type);

template <class T>
std::string getClassName(const T& object) {
    return getClassName(typeid(object));
}
