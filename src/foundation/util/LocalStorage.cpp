/*
 * Hands out named JSON objects from one shared key-value store and saves them together. An error
 * on opening is only reported, while a failed flush in persist() throws.
 */
#include "util/LocalStorage.h"

#include "runtime/KeyValueStore.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"

#include <nlohmann/json.hpp>

namespace {

struct SharedStore {
    // The member below is initialized before this body runs, so the opening error can be read
    // here.
    SharedStore() {
        if (!store.openingError().empty()) {
            ErrorFactory::reportError("LocalStorage", "Can't get shared object!", store.openingError());
        }
    }
    KeyValueStore& store = KeyValueStore::open(LocalStorage::STORE_NAME);
};

} // namespace

JsonTree LocalStorage::getObject(const std::string& name, JsonTree defaultObject) {
    KeyValueStore& store = single<SharedStore>().store;
    JsonTree object = store.get(name);
    // A stored JSON null counts as absent, so a default given at a later call still takes its
    // place.
    if (!object || object->is_null()) {
        object = defaultObject ? std::move(defaultObject) : std::make_shared<Json>();
        store.set(name, object);
    }
    return object;
}

bool LocalStorage::readable() { return single<SharedStore>().store.readable(); }

void LocalStorage::persist() {
    if (const auto result = single<SharedStore>().store.flush(); !result) {
        ErrorFactory::throwError("LocalStorage", "Can't save!", result.error);
    }
}
