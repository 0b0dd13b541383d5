#pragma once

#include "runtime/Files.h"
#include "runtime/JsonView.h"

#include <stdexcept>

// Packaged files, as the game finds them. A missing or broken one ends the test with its name.

inline std::string packagedBytes(const std::string& path) {
    FileContent content = Files().read(ASSETS_DIR "/" + path);
    return content ? content.bytes : throw std::runtime_error(path + ": " + content.error);
}

inline JsonTree packagedFile(const std::string& path) {
    std::string error;
    const JsonTree tree = parseJson(packagedBytes(path), &error);
    return tree ? tree : throw std::runtime_error(path + ": " + error);
}
