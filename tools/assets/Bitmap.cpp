/*
 * Keeps a picture as 32-bit pixels with alpha in the top byte and colours already multiplied by
 * it, the form cairo draws in. Cutting, pasting and shrinking work directly on these pixels. Only
 * saving turns them into the separate bytes with straight colours that GdkPixbuf takes, and writes
 * them as PNG or JPEG.
 */
#include "Bitmap.h"

#include "Files.h"

#include <algorithm>
#include <array>
#include <cairo.h>
#include <gdk-pixbuf/gdk-pixbuf.h>
#include <stdexcept>
#include <vector>

namespace {

// Straight colours, without alpha when every pixel is opaque: such a file is smaller and read faster.
std::string encode(const Bitmap& picture, const char* type, const char* option, const char* value) {
    bool opaque = true;
    for (int y = 0; y < picture.height() && opaque; ++y) {
        opaque = std::all_of(picture.row(y), picture.row(y) + picture.width(),
            [](std::uint32_t pixel) { return pixel >> 24 == 0xFF; });
    }
    const int channels = opaque ? 3 : 4;
    std::vector<guchar> bytes;
    bytes.reserve(static_cast<std::size_t>(picture.width()) * picture.height() * channels);
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            const std::uint32_t pixel = picture.row(y)[x];
            const unsigned alpha = pixel >> 24;
            // Red, green and blue, in the order GdkPixbuf expects its bytes.
            for (const int shift : {16, 8, 0}) {
                const unsigned color = pixel >> shift & 0xFF;
                // Divides the alpha out again, rounded: colour 64 at alpha 128 gives (16320 + 64)
                // / 128 = 128. Alpha 0 would divide by zero and has no colour to bring back, and
                // the limit keeps a colour above its alpha within a byte.
                bytes.push_back(alpha ? std::min(255u, (color * 255 + alpha / 2) / alpha) : 0);
            }
            if (!opaque) {
                bytes.push_back(alpha);
            }
        }
    }
    // The pixbuf only borrows the bytes, so they have to live longer; declared earlier, they are
    // destroyed later. The rows follow each other without padding.
    const std::unique_ptr<GdkPixbuf, void (*)(void*)> pixbuf(
        gdk_pixbuf_new_from_data(bytes.data(), GDK_COLORSPACE_RGB, !opaque, 8, picture.width(), picture.height(),
            picture.width() * channels, nullptr, nullptr),
        g_object_unref);
    gchar* buffer = nullptr;
    gsize size = 0;
    if (!gdk_pixbuf_save_to_buffer(pixbuf.get(), &buffer, &size, type, nullptr, option, value, nullptr)) {
        throw std::runtime_error(std::string("a picture can't be packed as ") + type);
    }
    // Frees the buffer after the returned string has copied it.
    const std::unique_ptr<gchar, void (*)(void*)> owner(buffer, g_free);
    return {buffer, size};
}

} // namespace

// The pixels start as 0, which is transparent; reduced counts on that when it joins its channels.
Bitmap::Bitmap(int width, int height)
    : _width(width), _height(height),
      _pixels(std::make_unique<std::uint32_t[]>(static_cast<std::size_t>(width) * height)) {}

// The surface draws straight into these pixels and doesn't own them, so the bitmap must outlive
// it.
std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> Bitmap::surface() {
    return {cairo_image_surface_create_for_data(
                reinterpret_cast<unsigned char*>(_pixels.get()), CAIRO_FORMAT_ARGB32, _width, _height, _width * 4),
        cairo_surface_destroy};
}

Box Bitmap::visibleBox() const {
    // Starts inside out, so that the first visible pixel sets all the sides. Right and bottom lie
    // one past the last pixel: a single pixel at 3, 5 gives a box of 1 by 1 there. If nothing is
    // visible, right stays at 0 and the box is empty.
    int left = _width, top = _height, right = 0, bottom = 0;
    for (int y = 0; y < _height; ++y) {
        for (int x = 0; x < _width; ++x) {
            if (row(y)[x] >> 24) {
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = y + 1;
            }
        }
    }
    return right > left ? Box{left, top, right - left, bottom - top} : Box{};
}

// The box must lie within the picture.
Bitmap Bitmap::cut(const Box& box) const {
    Bitmap result(box.width, box.height);
    for (int y = 0; y < box.height; ++y) {
        std::copy_n(row(box.y + y) + box.x, box.width, result.row(y));
    }
    return result;
}

// Averages squares of factor by factor pixels; columns and rows that don't fill a square are
// dropped, so 5 by 2 makes 2. As the colours are multiplied by alpha, transparent pixels don't
// tint the result.
Bitmap Bitmap::reduced(int factor) const {
    Bitmap result(_width / factor, _height / factor);
    const unsigned count = factor * factor;
    for (int y = 0; y < result._height; ++y) {
        for (int x = 0; x < result._width; ++x) {
            std::array<unsigned, 4> sums{};
            for (int fromY = y * factor; fromY < (y + 1) * factor; ++fromY) {
                for (int fromX = x * factor; fromX < (x + 1) * factor; ++fromX) {
                    for (int channel = 0; channel < 4; ++channel) {
                        sums[channel] += row(fromY)[fromX] >> (channel * 8) & 0xFF;
                    }
                }
            }
            for (int channel = 0; channel < 4; ++channel) {
                // Half the count is added to round: a sum of 10 over 4 pixels gives 12 / 4 = 3.
                result.row(y)[x] |= (sums[channel] + count / 2) / count << (channel * 8);
            }
        }
    }
    return result;
}

// Replaces the pixels, alpha included, without blending. The picture must fit within this one at
// that place.
void Bitmap::paste(const Bitmap& picture, int x, int y) {
    for (int fromY = 0; fromY < picture._height; ++fromY) {
        std::copy_n(picture.row(fromY), picture._width, row(y + fromY) + x);
    }
}

void Bitmap::save(const std::string& path) const {
    // The ending of the path decides: .jpg gives a JPEG, anything else a PNG.
    files::write(path, path.ends_with(".jpg") ? encode(*this, "jpeg", "quality", "92") : toPng(7));
}

std::string Bitmap::toPng(int effort) const {
    return encode(*this, "png", "compression", std::to_string(effort).c_str());
}
