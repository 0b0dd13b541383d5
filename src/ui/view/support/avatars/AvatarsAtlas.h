#pragma once

#include <memory>
#include <vector>

struct Bitmap;
class Texture;

// Many square pictures of one size, side by side in a few large textures.
class AvatarsAtlas {
public:
    // In pixels.
    AvatarsAtlas(int cellSize, double scaleFactor) : _cellSize(cellSize), _scaleFactor(scaleFactor) {}

    int cellSize() const { return _cellSize; }

    std::shared_ptr<Texture> add(const Bitmap& picture);

    // Frees the memory of all pictures.
    void clear();

private:
    int _cellSize;
    double _scaleFactor;
    std::vector<std::shared_ptr<Texture>> _pages; // the last one may have room
    int _usedCells = 0; // of that one
};
