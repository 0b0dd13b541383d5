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
// sampling, the clip or the colour matrix changes. All positions go from -1 to 1 across the picture, upwards.
class Renderer {
public:
    // What containers change for all that they hold.
    struct State {
        Rectangle clip{-1, -1, 2, 2};
        std::optional<ColorMatrix> colorMatrix;

        bool operator==(const State&) const = default;
    };

    // Needs a current GL context.
    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // Starts a picture of so many pixels in the current framebuffer.
    void begin(int width, int height, std::uint32_t color);
    void end() { flush(); }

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
    };
    struct Batch {
        const TexturePage* page;
        bool smooth;
        State state;
        int quads;
    };

    void flush();
    void draw(const Batch& batch, int firstQuad);
    void scissor(const Rectangle& clip) const;

    std::unique_ptr<ShaderProgram> _program;
    std::unique_ptr<ShaderProgram> _colorMatrixProgram;
    std::unique_ptr<Texture> _white;
    unsigned _vertexBuffer = 0;
    unsigned _indexBuffer = 0;

    int _width = 0;
    int _height = 0;
    State _state;
    bool _stateChanged = true;
    std::vector<std::array<Vertex, 4>> _quads;
    std::vector<Batch> _batches;
};
