#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Rectangle;
class Texture;

// Many pictures in one texture, found by their names.
class TextureAtlas {
public:
    explicit TextureAtlas(std::shared_ptr<Texture> page) : _page(std::move(page)) {}
    // With the pictures that an atlas file lists. It may tell another density than the page has. Throws an Error when
    // it is broken.
    TextureAtlas(std::shared_ptr<Texture> page, std::string_view xml);

    // A region in stage units.
    void add(const std::string& name, const Rectangle& region);

    // None when there is no such picture.
    std::shared_ptr<Texture> texture(std::string_view name) const;

    // Those that begin with the prefix, in the order of their names, capitals or not.
    std::vector<std::string> names(std::string_view prefix = {}) const;

private:
    std::shared_ptr<Texture> _page;
    std::map<std::string, std::shared_ptr<Texture>, std::less<>> _textures;
};
