/*
 * Keeps a map of JSON trees in memory and saves it as one object in one file. The constructor
 * fills the map, get() shares its trees, and only flush() writes. So changes made in place reach
 * the file with the next flush().
 */
#include "runtime/KeyValueStore.h"

#include "runtime/Files.h"
#include "runtime/Single.h"

#include <nlohmann/json.hpp>

KeyValueStore& KeyValueStore::open(const std::string& name) {
    // The store is built only at the first call for a name. A map's entries don't move, so the
    // reference stays good when others are added.
    return single<std::map<std::string, KeyValueStore>>().try_emplace(name, name).first->second;
}

KeyValueStore::KeyValueStore(const std::string& name) : _path(std::string(Files::STORAGE) + name + ".json") {
    auto& files = single<Files>();
    const auto content = files.read(_path);
    if (content.missing) {
        return;
    }
    if (!content) {
        _openingError = content.error;
        // Keeps flush() from overwriting a file that may still hold good data.
        _inMemoryOnly = true;
        return;
    }
    const auto stored = parseJson(content.bytes, &_openingError);
    if (!JsonView(stored).isObject()) {
        files.move(_path, _path + ".damaged");
        // Valid JSON such as a list leaves no parser's error behind.
        if (_openingError.empty()) {
            _openingError = "The file holds no object";
        }
        return;
    }
    for (auto& [key, value] : stored->items()) {
        set(key, std::make_shared<Json>(std::move(value)));
    }
}

JsonTree KeyValueStore::get(const std::string& key) const {
    const auto value = _values.find(key);
    return value == _values.end() ? nullptr : value->second;
}

void KeyValueStore::set(const std::string& key, JsonTree value) { _values[key] = std::move(value); }

void KeyValueStore::remove(const std::string& key) { _values.erase(key); }

FileResult KeyValueStore::flush() {
    if (_inMemoryOnly) {
        return {};
    }
    Json stored = Json::object();
    for (const auto& [key, value] : _values) {
        stored[key] = *value;
    }
    return single<Files>().write(_path, writeJson(stored));
}
