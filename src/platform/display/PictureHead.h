#pragma once

#include <optional>
#include <string_view>

enum class PictureFormat { PNG, JPG };

struct PictureHead {
    PictureFormat format;
    int width;
    int height;
};

// What a file tells before it is decoded. None when it is no picture, or a JPG that was cut.
std::optional<PictureHead> readPictureHead(std::string_view file);
