#pragma once

#include "runtime/JsonView.h"

// Data that nobody but the game could have sent: its text, and a digest that takes the signing key.
struct SecureData {
    std::string data;
    std::string hash;
};

// Of an object with texts and numbers. The time is added.
SecureData secureData(Json object);
