#pragma once

#include "runtime/JsonView.h"

#include <string>

// Reads and writes whole JSON files. A failure is a line in the log, and the caller goes on without.
class JSONFileHelper {
public:
    // None when the file is missing, which is no failure, or broken.
    static JsonTree parseFile(const std::string& path);
    static bool writeJSONFile(const Json& data, const std::string& path);

    static JsonTree saveParse(std::string_view text);
};
