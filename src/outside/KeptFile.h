#pragma once

#include "runtime/JsonView.h"

#include <string>

// What a part of the outer world remembers when the game has ended. Each part has a file of its own:
//
//     KeptFile _file{"shop"};
//     _file.content()["purchases"].push_back(purchase);
//     _file.save(); // before the answer goes out
class KeptFile {
public:
    explicit KeptFile(const std::string& name);

    Json& content() { return *_content; }
    const Json& content() const { return *_content; }
    bool save(); // false when the disk doesn't take it

private:
    std::string _path;
    JsonTree _content; // an object
};
