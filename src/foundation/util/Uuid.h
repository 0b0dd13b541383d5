#pragma once

#include <string>

// A new identifier for this device: 32 hexadecimal digits.
class Uuid {
public:
    Uuid();

    const std::string& toString() const { return _text; }

private:
    std::string _text;
};
