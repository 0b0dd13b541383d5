/*
 * Compiles the two shaders into one program and hands it the values that differ between batches.
 * The defines are put in front of both sources, so code for the colour matrix and the mask exists
 * just in the variants that ask for it. The setters write into the program in use, so use must
 * come first. Colours arrive and leave multiplied by their opacity.
 */
#include "display/ShaderProgram.h"

#include "display/ColorMatrix.h"
#include "display/Rectangle.h"
#include "display/TexturePage.h"
#include "runtime/Error.h"

#include <GLES2/gl2.h>

namespace {

// The Renderer has already transformed the positions, so they pass unchanged. The mask's point is
// derived from the position and needs no vertex data of its own.
constexpr const char* VERTEX_SHADER = R"(
attribute vec2 position;
attribute vec2 point;
attribute vec4 color;
varying vec2 samplePoint;
varying vec4 tint;
#ifdef MASK
uniform vec4 maskPlace;
varying vec2 maskPoint;
#endif

void main() {
#ifdef MASK
    maskPoint = (position - maskPlace.xy) / maskPlace.zw;
#endif
    gl_Position = vec4(position, 0.0, 1.0);
    samplePoint = point;
    tint = color;
}
)";

// A colour matrix is meant for plain colours, so the opacity is divided out before and multiplied
// in again after it. The 0.001 avoids a division by zero where nothing is seen. The mask comes
// last and scales all four parts, as premultiplied colours require.
constexpr const char* FRAGMENT_SHADER = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D page;
#ifdef COLOR_MATRIX
uniform mat4 factors;
uniform vec4 constants;
#endif
#ifdef MASK
uniform sampler2D mask;
varying vec2 maskPoint;
#endif
varying vec2 samplePoint;
varying vec4 tint;

void main() {
    vec4 color = texture2D(page, samplePoint) * tint;
#ifdef COLOR_MATRIX
    color.rgb /= max(color.a, 0.001);
    color = clamp(factors * color + constants, 0.0, 1.0);
    color.rgb *= color.a;
#endif
#ifdef MASK
    color *= texture2D(mask, maskPoint).a;
#endif
    gl_FragColor = color;
}
)";

unsigned compile(unsigned type, const std::string& source) {
    const unsigned shader = glCreateShader(type);
    const char* const text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char log[1000] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        // The driver's message is cut to what fits into the log, 999 characters at most.
        throw Error(std::string("The graphics driver refuses a shader: ") + log);
    }
    return shader;
}

} // namespace

ShaderProgram::ShaderProgram(const std::string& defines) : _name(glCreateProgram()) {
    const unsigned shaders[] = {
        compile(GL_VERTEX_SHADER, defines + VERTEX_SHADER), compile(GL_FRAGMENT_SHADER, defines + FRAGMENT_SHADER)};
    for (const unsigned shader : shaders) {
        glAttachShader(_name, shader);
        // A shader that is attached is merely marked, and lives on until the program is deleted.
        glDeleteShader(shader); // goes with the program
    }
    // Takes effect at linking, so it must come before it. Fixed places let the Renderer set its
    // attributes once and then change between programs.
    glBindAttribLocation(_name, POSITION, "position");
    glBindAttribLocation(_name, POINT, "point");
    glBindAttribLocation(_name, COLOR, "color");
    glLinkProgram(_name);
    int linked = 0;
    glGetProgramiv(_name, GL_LINK_STATUS, &linked);
    if (!linked) {
        throw Error("The graphics driver can't join the shaders");
    }
    // A variant without the uniform gets -1 here, and OpenGL ignores values that are set for -1.
    _factors = glGetUniformLocation(_name, "factors");
    _constants = glGetUniformLocation(_name, "constants");
    _maskPlace = glGetUniformLocation(_name, "maskPlace");
    // glUniform1i writes into the program in use. The uniform page keeps its initial value 0, the
    // first texture.
    use();
    glUniform1i(glGetUniformLocation(_name, "mask"), 1); // the second texture
}

ShaderProgram::~ShaderProgram() { glDeleteProgram(_name); }

void ShaderProgram::use() const { glUseProgram(_name); }

void ShaderProgram::setColorMatrix(const ColorMatrix& matrix) const {
    float factors[16]; // column after column
    float constants[4];
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) {
            // The matrix has four rows of five values, the last of each being the constant. OpenGL
            // ES 2 can't transpose, so it is done here: row 1, column 3 goes from 8 to 13, and the
            // constant of row 1 is value 9.
            factors[column * 4 + row] = matrix.values[row * 5 + column];
        }
        constants[row] = matrix.values[row * 5 + 4];
    }
    glUniformMatrix4fv(_factors, 1, GL_FALSE, factors);
    glUniform4fv(_constants, 1, constants);
}

// The negative height makes the shader count downwards: with the top at 2 and a height of 5,
// position 1 gives (1 - 2) / -5 = 0.2 of the page.
void ShaderProgram::setMask(const TexturePage& page, const Rectangle& place) const {
    // From its upper left corner, on a screen that is measured from below.
    glUniform4f(_maskPlace, static_cast<float>(place.x), static_cast<float>(place.bottom()),
        static_cast<float>(place.width), static_cast<float>(-place.height));
    glActiveTexture(GL_TEXTURE1);
    page.bind(true);
    // The Renderer binds the batch's page next, and that must go to the first texture again.
    glActiveTexture(GL_TEXTURE0);
}
