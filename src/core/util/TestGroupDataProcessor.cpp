/*
 * Copies a tree and settles the variants of each name at every depth, so that readers see plain
 * names alone. For the group "b", {"price": 1, "price/b": 2, "price/c": 3} becomes {"price": 2}.
 */
#include "util/TestGroupDataProcessor.h"

#include <nlohmann/json.hpp>

JsonTree TestGroupDataProcessor::process(JsonTree data) {
    return data ? std::make_shared<Json>(process(*data)) : nullptr;
}

Json TestGroupDataProcessor::process(const Json& data) const {
    if (data.is_array()) {
        Json list = Json::array();
        for (const Json& element : data) {
            list.push_back(process(element));
        }
        return list;
    }
    if (!data.is_object()) {
        return data;
    }
    Json object = Json::object();
    for (const auto& [name, value] : data.items()) {
        const std::string plainName = name.substr(0, name.find('/'));
        // Variants of one name share a single choice, which is looked up in the data and so does
        // not depend on which variant comes first.
        if (object.contains(plainName)) {
            continue;
        }
        auto chosen = data.find(plainName + _suffix);
        if (chosen == data.end()) {
            chosen = data.find(plainName);
        }
        // With just "price/c" in the data, group "b" gets "price" as null rather than no key at
        // all.
        object[plainName] = chosen == data.end() ? Json() : process(*chosen);
    }
    return object;
}
