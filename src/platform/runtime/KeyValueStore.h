#pragma once

#include "runtime/FileResult.h"
#include "runtime/JsonView.h"

#include <map>
#include <string>

// Named values that survive the end of the game. Each value is a tree of its own, handed out to be changed in
// place; flush() saves them all.
class KeyValueStore {
public:
    // All who open one name share one store.
    static KeyValueStore& open(const std::string& name);

    // Reads the file of that name. A damaged one is put aside, and the store starts empty. One that can't be
    // read stays as it is, and the store lives in memory only.
    explicit KeyValueStore(const std::string& name);

    // Why the store has started without what was saved; else empty.
    const std::string& openingError() const { return _openingError; }

    bool readable() const { return !_inMemoryOnly; }

    JsonTree get(const std::string& key) const; // none when absent
    void set(const std::string& key, JsonTree value);
    void remove(const std::string& key);

    FileResult flush();

private:
    std::string _path;
    std::string _openingError;
    bool _inMemoryOnly = false;
    std::map<std::string, JsonTree> _values;
};
