#pragma once

#include "runtime/Files.h"
#include "runtime/JsonView.h"

#include <stdexcept>

// A packaged file, as the game finds it. A missing or broken one ends the test with its name.
inline JsonTree packagedFile(const std::string& path) {
    const FileContent content = Files().read(ASSETS_DIR "/" + path);
    std::string error = content.error;
    const JsonTree tree = content ? parseJson(content.bytes, &error) : nullptr;
    return tree ? tree : throw std::runtime_error(path + ": " + error);
}
