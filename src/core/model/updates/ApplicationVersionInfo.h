#pragma once

#include "runtime/JsonView.h"
#include "util/Version.h"

// A version of the game that the update server knows.
struct ApplicationVersionInfo {
    Version version;
    bool deprecated; // it must not be used any more
    Version assetsVersion; // of the newest files for it
    std::string assetsChangelist; // its address
};

// In the order of the file. Addresses there count from the base. What is incomplete is left out.
std::vector<ApplicationVersionInfo> readApplicationVersions(JsonView file, const std::string& baseUrl);
