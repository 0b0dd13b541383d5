/*
 * Cuts both the end and the stretched strip from one texture, then leaves the layout to the base
 * class.
 */
#include "view/components/images/ImageScale3HorizontalEdgeTexture.h"

#include "display/Texture.h"

// A texture 20 wide with strip 2 gives an end from 0 to 16 and a strip from 16 to 18.
ImageScale3HorizontalEdgeTexture::ImageScale3HorizontalEdgeTexture(std::shared_ptr<Texture> texture, double strip)
    : AbstractImageScale3TextureOptimized(*texture,
          {0, 0, texture->width() - 2 * strip, texture->height() - 2 * strip}, *texture,
          {texture->width() - 2 * strip, 0, strip, texture->height() - 2 * strip}) {
    setHeight(texture->height());
}
