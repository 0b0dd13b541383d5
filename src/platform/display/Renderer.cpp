/*
 * Gathers the quads of one picture in memory and sends them to OpenGL only if the picture differs
 * from the one drawn last. After begin come setState and addQuad in the order of painting; end
 * compares, draws and keeps the picture for the next comparison. Corners are transformed here and
 * not in the shader, so quads under different matrices can share a batch. The batches lie one
 * after the other in a single vertex buffer, and their counts alone tell where each one starts.
 */
#include "display/Renderer.h"

#include "display/Bitmap.h"
#include "display/ShaderProgram.h"
#include "display/Texture.h"
#include "display/TexturePage.h"

#include <GLES2/gl2.h>
#include <cmath>
#include <cstddef>
#include <string>

namespace {

// That is 16384 quads, whose last corner has the index 16383 * 4 + 3 = 65535.
constexpr std::size_t MOST_QUADS = 65536 / 4; // of one call: indices have 16 bits

// Rounds, for a value from 0 to 1: 0.5 gives 128, and 1 gives 255.5, cut to 255. The value must
// not be larger, as it would no longer fit.
std::uint8_t toByte(float value) { return static_cast<std::uint8_t>(value * 255 + 0.5F); }

// The colour is multiplied by its opacity here, as the blending in draw expects. 0xFF8000 at an
// opacity of 0.5 becomes 128, 64, 0 and 128.
std::array<std::uint8_t, 4> premultiplied(const Color& color, double alpha) {
    const float opacity = std::clamp(static_cast<float>(color.alpha * alpha), 0.0F, 1.0F);
    const auto part = [&](int shift) { return toByte((color.color >> shift & 0xFF) / 255.0F * opacity); };
    return {part(16), part(8), part(0), toByte(opacity)};
}

double length(double x, double y) { return std::sqrt(x * x + y * y); }

// Smoothing looks half a pixel around. So what is enlarged would take in its neighbours on the page, unless it is
// read from a little further inside: a strip of one pixel from its middle.
double inset(double pixels, double shownPixels) {
    // 10 pixels shown on 20 are read from 0.25 further inside. The larger they are shown, the
    // closer this comes to 0.5, the middle of the outermost pixel. What is not enlarged is read in
    // full.
    return shownPixels > pixels ? 0.5 - 0.5 * pixels / shownPixels : 0;
}

} // namespace

// Finds where the whole page would lie if the texture's part of it covered the area exactly, since
// the shader samples the page. The texture needs a width and a height, as both are divisors.
Renderer::Mask::Mask(const Texture& texture, const Rectangle& area) : page(&texture.page()) {
    const Rectangle& pixels = texture.pixels();
    const double width = area.width / pixels.width; // of a pixel
    const double height = area.height / pixels.height;
    place.width = page->width() * width;
    place.height = page->height() * height;
    place.x = area.x - pixels.x * width;
    // Rows of the page count downwards, but positions upwards. On a page 100 high, a texture 40
    // high from row 20 over an area from -1 to 1 has 0.05 per pixel: the page is 5 high and starts
    // at 1 + 1 - 5 = -3. Its top is at 2, and 20 rows below that is 1, the area's top.
    place.y = area.bottom() + pixels.y * height - place.height; // from below, as the area
}

Renderer::Renderer() {
    // One white pixel lets plain quads take the same way through the shader as pictures:
    // multiplying by white leaves their colours as they are.
    Bitmap white(1, 1);
    white.pixels.assign(4, 255);
    _white = std::make_unique<Texture>(white);

    std::vector<std::uint16_t> indices;
    for (std::size_t quad = 0; quad < MOST_QUADS; ++quad) {
        // Two triangles that share the corners 1 and 2. The second quad gets 4, 5, 6, 6, 5, 7.
        // This pattern is the same for every picture, so it is uploaded just once.
        for (const int corner : {0, 1, 2, 2, 1, 3}) {
            indices.push_back(static_cast<std::uint16_t>(quad * 4 + corner));
        }
    }
    glGenBuffers(1, &_vertexBuffer);
    glGenBuffers(1, &_indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof indices[0], indices.data(), GL_STATIC_DRAW);
}

Renderer::~Renderer() {
    glDeleteBuffers(1, &_vertexBuffer);
    glDeleteBuffers(1, &_indexBuffer);
}

void Renderer::begin(int width, int height, std::uint32_t color) {
    _picture.width = width;
    _picture.height = height;
    _picture.color = color;
    _picture.quads.clear();
    _picture.batches.clear();
    // Goes through setState, so that the clip, colour matrix and mask of the last picture don't
    // leak into this one.
    setState({});
}

bool Renderer::end() {
    // Must be set before the comparison: the quads may be the same while the version of the
    // textures is not, and then the picture has to be drawn again.
    _picture.texturesVersion = TexturePage::version();
    // An empty _drawn equals no picture, so the first one and the one after forget are drawn in
    // any case.
    if (_drawn == _picture) {
        return false;
    }
    draw();
    if (!_drawn) {
        _drawn.emplace();
    }
    std::swap(*_drawn, _picture); // and so hands the memory to and fro
    return true;
}

double Renderer::pixelsPerUnit(const Matrix& transform) const {
    // c and d say where one unit downwards leads, so this also holds for what is rotated. The
    // halving is there because the picture measures 2 from edge to edge: with d = -2 / 1280 and
    // 1920 pixels it gives 3 / 2 = 1.5. The size comes from begin.
    return length(transform.c * _picture.width, transform.d * _picture.height) / 2;
}

void Renderer::setState(const State& state) {
    _state = state;
    // Nothing is compared yet. If a state is set and taken back with no quad between, addQuad
    // finds it equal to the last batch's and goes on with that batch.
    _stateChanged = true;
}

void Renderer::addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha) {
    addQuad(transform, box, corners, alpha, *_white, false);
}

void Renderer::addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha,
    const Texture& texture, bool smooth) {
    const TexturePage& page = texture.page();
    const Rectangle bounds = transform.apply(box);
    const Rectangle& clip = _state.clip;
    // Has to come before the batches are touched, else a batch without quads could arise.
    // _stateChanged also stays as it is, so the next quad that is seen still compares the state.
    // What merely touches the clip's edge is left out.
    if (page.released() || bounds.x >= clip.right() || bounds.right() <= clip.x || bounds.y >= clip.bottom() ||
        bounds.bottom() <= clip.y) {
        return;
    }

    auto& batches = _picture.batches;
    // The first test is true for the first quad of a picture, which keeps back() from being asked
    // of an empty list. It is true again after each 16384 quads, so no batch crosses that border,
    // on which draw relies.
    if (_picture.quads.size() % MOST_QUADS == 0 || batches.back().page != &page || batches.back().smooth != smooth ||
        (_stateChanged && batches.back().state != _state)) {
        batches.push_back({&page, smooth, _state, 0});
    }
    // From here the last batch has the current state, whether it is new or was found equal.
    _stateChanged = false;
    ++batches.back().quads;

    const Rectangle& pixels = texture.pixels();
    // Compares the texture's width with the pixels that the box's width takes up on the picture,
    // measured along its own direction.
    const double insetX =
        smooth
            ? inset(pixels.width, box.width * length(transform.a * _picture.width, transform.b * _picture.height) / 2)
            : 0;
    const double insetY = smooth ? inset(pixels.height, box.height * pixelsPerUnit(transform)) : 0;
    const double pageWidth = page.width();
    const double pageHeight = page.height();
    const auto left = static_cast<float>((pixels.x + insetX) / pageWidth);
    const auto right = static_cast<float>((pixels.right() - insetX) / pageWidth);
    const auto top = static_cast<float>((pixels.y + insetY) / pageHeight);
    const auto bottom = static_cast<float>((pixels.bottom() - insetY) / pageHeight);

    auto color = premultiplied(corners[0], alpha);
    const auto vertex = [&](Corner corner, double x, double y, float u, float v) {
        const int index = static_cast<int>(corner);
        // Equal neighbours reuse the colour worked out before. This needs the corners in the order
        // of their indices, which the braces below ensure: they are evaluated from left to right.
        if (index > 0 && corners[index] != corners[index - 1]) {
            color = premultiplied(corners[index], alpha);
        }
        const Point point = transform.apply(Point{x, y});
        return Vertex{static_cast<float>(point.x), static_cast<float>(point.y), u, v, color};
    };
    // The order fits the index buffer: 0, 1, 2 is the upper left triangle and 2, 1, 3 the lower
    // right one.
    _picture.quads.push_back(
        {vertex(Corner::TOP_LEFT, box.x, box.y, left, top), vertex(Corner::TOP_RIGHT, box.right(), box.y, right, top),
            vertex(Corner::BOTTOM_LEFT, box.x, box.bottom(), left, bottom),
            vertex(Corner::BOTTOM_RIGHT, box.right(), box.bottom(), right, bottom)});
}

void Renderer::draw() {
    glViewport(0, 0, _picture.width, _picture.height);
    // Clearing obeys the scissor too, and the last batch has left its clip there.
    glDisable(GL_SCISSOR_TEST);
    const auto part = [this](int shift) { return static_cast<float>(_picture.color >> shift & 0xFF) / 255; };
    glClearColor(part(16), part(8), part(0), 1);
    glClear(GL_COLOR_BUFFER_BIT);

    glEnable(GL_BLEND);
    // The colours are already multiplied by their opacity, so only what lies below is weakened.
    // GL_SRC_ALPHA as the first factor would darken soft edges.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_SCISSOR_TEST);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
    const auto& quads = _picture.quads;
    glBufferData(GL_ARRAY_BUFFER, quads.size() * sizeof quads[0], quads.data(), GL_STREAM_DRAW);
    std::size_t firstQuad = 0;
    for (const Batch& batch : _picture.batches) {
        // Indices reach just 65536 corners, so the attributes move on after each 16384 quads. Quad
        // 16384 is then quad 0 again for the index buffer.
        if (firstQuad % MOST_QUADS == 0) {
            readVerticesFrom(firstQuad);
        }
        draw(batch, firstQuad % MOST_QUADS);
        firstQuad += batch.quads;
    }
}

void Renderer::readVerticesFrom(std::size_t firstQuad) {
    const auto attribute = [firstQuad](ShaderProgram::Attribute index, int size, unsigned type, std::size_t offset) {
        // Bytes from the start of the bound vertex buffer, which therefore must be _vertexBuffer.
        // A corner takes 20 bytes, so quad 16384 starts at 16384 * 4 * 20 = 1310720.
        offset += firstQuad * 4 * sizeof(Vertex);
        glEnableVertexAttribArray(index);
        // Colour bytes are scaled to the range from 0 to 1, while floats are taken as they are.
        glVertexAttribPointer(index, size, type, type != GL_FLOAT, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    attribute(ShaderProgram::POSITION, 2, GL_FLOAT, offsetof(Vertex, x));
    attribute(ShaderProgram::POINT, 2, GL_FLOAT, offsetof(Vertex, u));
    attribute(ShaderProgram::COLOR, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
}

// firstQuad counts from where the attributes were last set, not from the start of the picture.
void Renderer::draw(const Batch& batch, std::size_t firstQuad) {
    const auto& [clip, colorMatrix, mask] = batch.state;
    auto& program = _programs[colorMatrix.has_value()][mask.has_value()];
    // Each of the four variants is compiled when a batch first needs it, and then kept.
    if (!program) {
        program = std::make_unique<ShaderProgram>(
            std::string(colorMatrix ? "#define COLOR_MATRIX\n" : "") + (mask ? "#define MASK\n" : ""));
    }
    program->use();
    if (colorMatrix) {
        program->setColorMatrix(*colorMatrix);
    }
    if (mask) {
        program->setMask(*mask->page, mask->place);
    }
    scissor(clip);
    batch.page->bind(batch.smooth);
    // The offset is in bytes: quad 3 starts at 3 * 6 * 2 = 36.
    glDrawElements(GL_TRIANGLES, batch.quads * 6, GL_UNSIGNED_SHORT,
        reinterpret_cast<void*>(firstQuad * 6 * sizeof(std::uint16_t)));
}

void Renderer::scissor(const Rectangle& clip) const {
    const auto toPixel = [](double position, int size) {
        return static_cast<int>(std::lround((position + 1) / 2 * size));
    };
    // The edges are rounded and not the size, so clips that share an edge share it in pixels too,
    // without gap or overlap. On 1080 pixels, -1 gives 0, 0 gives 540 and 1 gives 1080.
    const int left = toPixel(clip.x, _picture.width);
    const int bottom = toPixel(clip.y, _picture.height);
    glScissor(
        left, bottom, toPixel(clip.right(), _picture.width) - left, toPixel(clip.bottom(), _picture.height) - bottom);
}
