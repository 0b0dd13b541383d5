#pragma once

#include <memory>
#include <string>

class DisplayObject;

// The framed picture of a friend, by his user id, as wide as its scale tells.
std::shared_ptr<DisplayObject> friendAvatar(const std::string& userId, bool big = false);
