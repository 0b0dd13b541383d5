#pragma once

#include <string>

struct ColorMatrix;

// What the graphics processor does with the quads of the Renderer. With "#define COLOR_MATRIX\n" it changes their
// colours too.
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
    void setColorMatrix(const ColorMatrix& matrix) const; // while it is in use

private:
    unsigned _name;
    int _factors;
    int _constants;
};
