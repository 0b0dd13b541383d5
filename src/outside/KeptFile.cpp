/*
 * Reads one JSON file when made and writes it back whole; content that isn't an object becomes an
 * empty one.
 */
#include "outside/KeptFile.h"

#include "util/JSONFileHelper.h"

#include <nlohmann/json.hpp>

KeptFile::KeptFile(const std::string& name)
    : _path("app-storage:/outside/" + name + ".json"), _content(JSONFileHelper::parseFile(_path)) {
    if (!JsonView(_content).isObject()) {
        _content = std::make_shared<Json>(Json::object());
    }
}

bool KeptFile::save() { return JSONFileHelper::writeJSONFile(*_content, _path); }
