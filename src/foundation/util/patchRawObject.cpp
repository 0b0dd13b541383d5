/*
 * Merges recursively and in place, leaving alone the keys that the source doesn't have.
 */
#include "util/patchRawObject.h"

#include <nlohmann/json.hpp>

void patchRawObject(const Json& source, Json& destination) {
    for (const auto& [key, value] : source.items()) {
        // A missing key is created as null, which is no object, so the value is then copied whole.
        Json& patched = destination[key];
        if (value.is_object() && patched.is_object()) {
            patchRawObject(value, patched);
        } else {
            patched = value;
        }
    }
}
