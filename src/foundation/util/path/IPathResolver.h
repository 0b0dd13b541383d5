#pragma once

#include <string>

// Turns a relative path into a full one, or into a URL.
class IPathResolver {
public:
    virtual ~IPathResolver() = default;

    virtual std::string getPath(const std::string& relative) const = 0;
};
