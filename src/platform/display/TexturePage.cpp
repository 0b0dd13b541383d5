/*
 * Holds one OpenGL texture and counts each change to it. The constructor makes the texture if
 * there is a current context; without one _name stays 0, and writes touch nothing but the counter.
 * Comparing version() shows whether anything has changed on some page.
 */
#include "display/TexturePage.h"

#include "display/Bitmap.h"

#include <GLES2/gl2.h>
#include <SDL_video.h>

namespace {

void setFilter(bool smooth) {
    const int filter = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

} // namespace

TexturePage::TexturePage(const Bitmap& bitmap) : TexturePage(bitmap.width, bitmap.height) {
    writeRows(bitmap, 0, bitmap.height);
}

TexturePage::TexturePage(int width, int height) : _width(width), _height(height) {
    ++changes;
    if (!SDL_GL_GetCurrentContext()) {
        return;
    }
    glGenTextures(1, &_name);
    glBindTexture(GL_TEXTURE_2D, _name);
    // OpenGL ES 2 draws sizes that aren't powers of two only with clamped edges and a filter
    // without mipmaps.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    setFilter(_smooth);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, _width, _height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
}

void TexturePage::writeRows(const Bitmap& bitmap, int first, int count) {
    ++changes;
    if (_name) {
        glBindTexture(GL_TEXTURE_2D, _name);
        // Four bytes a pixel: at a width of 256, row 3 begins at byte 3072.
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, _width, count, GL_RGBA, GL_UNSIGNED_BYTE,
            &bitmap.pixels[std::size_t(first) * _width * 4]);
    }
}

void TexturePage::write(int x, int y, const Bitmap& bitmap) {
    ++changes;
    if (_name) {
        glBindTexture(GL_TEXTURE_2D, _name);
        glTexSubImage2D(
            GL_TEXTURE_2D, 0, x, y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    }
}

void TexturePage::release() {
    if (_name) {
        ++changes;
        glDeleteTextures(1, &_name);
        // Makes a second release, as by the destructor, do nothing.
        _name = 0;
    }
}

void TexturePage::bind(bool smooth) const {
    glBindTexture(GL_TEXTURE_2D, _name);
    // The filter belongs to the bound texture, so it is set after binding, and only when it
    // changes.
    if (smooth != _smooth) {
        setFilter(_smooth = smooth);
    }
}
