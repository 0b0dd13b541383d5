#pragma once

#include <string>

struct ColorMatrix;
struct Rectangle;
class TexturePage;

// What the graphics processor does with the quads of the Renderer. With "#define COLOR_MATRIX\n" it changes their
// colours too, and with "#define MASK\n" their opacity.
class ShaderProgram {
public:
    // What each vertex brings along.
    enum Attribute { POSITION, POINT, COLOR };

    // Needs a current GL context.
    explicit ShaderProgram(const std::string& defines);
    ~ShaderProgram();
    ShaderProgram(const ShaderProgram&) = delete;
    ShaderProgram& operator=(const ShaderProgram&) = delete;

    void use() const;
    // While it is in use.
    void setColorMatrix(const ColorMatrix& matrix) const;
    void setMask(const TexturePage& page, const Rectangle& place) const;

private:
    unsigned _name;
    int _factors;
    int _constants;
    int _maskPlace;
};
