#pragma once

#include "display/Color.h"
#include "display/ColorMatrix.h"
#include "display/Matrix.h"

#include <memory>
#include <optional>
#include <vector>

class ShaderProgram;
class Texture;
class TexturePage;

// Draws quads with OpenGL ES 2, as many as possible in one call: a new call is needed when the texture, its
// sampling, the clip, the colour matrix or the mask changes. All positions go from -1 to 1 across the picture, upwards.
class Renderer {
public:
    // A picture whose opacity is multiplied in. It covers the clip.
    struct Mask {
        Mask(const Texture& texture, const Rectangle& area);

        const TexturePage* page;
        Rectangle place; // of the whole page

        bool operator==(const Mask&) const = default;
    };

    // What containers change for all that they hold.
    struct State {
        Rectangle clip{-1, -1, 2, 2};
        std::optional<ColorMatrix> colorMatrix;
        std::optional<Mask> mask;

        bool operator==(const State&) const = default;
    };

    // Needs a current GL context.
    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // Starts a picture of so many pixels.
    void begin(int width, int height, std::uint32_t color);
    // Draws it into the current framebuffer. False when it equals the last one: then nothing is drawn.
    bool end();
    // What was drawn last is no longer there.
    void forget() { _drawn.reset(); }

    // How large one unit is seen, before it was transformed.
    double pixelsPerUnit(const Matrix& transform) const;

    const State& state() const { return _state; }
    void setState(const State& state);

    // A plain quad is white with the colours multiplied in.
    void addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha);
    void addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha,
        const Texture& texture, bool smooth);

private:
    struct Vertex {
        float x, y;
        float u, v;
        std::array<std::uint8_t, 4> color;

        bool operator==(const Vertex&) const = default;
    };
    struct Batch {
        const TexturePage* page;
        bool smooth;
        State state;
        int quads;

        bool operator==(const Batch&) const = default;
    };
    struct Picture {
        int width = 0;
        int height = 0;
        std::uint32_t color = 0;
        std::uint64_t texturesVersion = 0;
        std::vector<std::array<Vertex, 4>> quads;
        std::vector<Batch> batches;

        bool operator==(const Picture&) const = default;
    };

    void draw();
    void readVerticesFrom(std::size_t firstQuad);
    void draw(const Batch& batch, std::size_t firstQuad);
    void scissor(const Rectangle& clip) const;

    std::unique_ptr<ShaderProgram> _programs[2][2]; // with a colour matrix or not, with a mask or not
    std::unique_ptr<Texture> _white;
    unsigned _vertexBuffer = 0;
    unsigned _indexBuffer = 0;

    State _state;
    bool _stateChanged = true;
    Picture _picture;
    std::optional<Picture> _drawn;
};
