#pragma once

#include "util/path/IPathResolver.h"

// Puts the base before the path. The base brings its own slash.
class RelativePathResolver : public IPathResolver {
public:
    explicit RelativePathResolver(std::string basePath = {}) : _basePath(std::move(basePath)) {}

    std::string getPath(const std::string& relative) const override { return _basePath + relative; }

private:
    std::string _basePath;
};
