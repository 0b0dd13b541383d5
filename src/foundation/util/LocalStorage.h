#pragma once

#include "runtime/JsonView.h"

#include <string>

// Small things that the device remembers, each a named object.
class LocalStorage {
public:
    // Under this name the devices of all players have it.
    static constexpr auto STORE_NAME = "LotusReach";

    // The stored object itself: change it in place, then persist(). Where there is none, the default is stored first.
    static JsonTree getObject(const std::string& name, JsonTree defaultObject = nullptr);

    // False while what was saved can't be read: then nothing is saved either.
    static bool readable();

    // Saves all of them. Throws an Error when the device refuses.
    static void persist();
};
