#pragma once

#include <string>

// How a file operation ended.
struct FileResult {
    std::string error = {}; // none when it went well
    bool missing = false; // the error is that nothing stands at the path

    explicit operator bool() const { return error.empty(); }
};

struct FileContent : FileResult {
    std::string bytes = {};
};
