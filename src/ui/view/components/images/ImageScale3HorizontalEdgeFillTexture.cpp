/*
 * Cuts the end and the middle from two textures and leaves the layout to the base class. The bar
 * is as high as the taller texture.
 */
#include "view/components/images/ImageScale3HorizontalEdgeFillTexture.h"

#include "display/Texture.h"

#include <algorithm>

// With trim 2, an edge 12 wide shows its first 10, and a fill 8 wide shows the 4 from 2 to 6, as
// it is trimmed on both sides.
ImageScale3HorizontalEdgeFillTexture::ImageScale3HorizontalEdgeFillTexture(
    std::shared_ptr<Texture> edgeTexture, std::shared_ptr<Texture> fillTexture, double trim)
    : AbstractImageScale3TextureOptimized(*edgeTexture, {0, 0, edgeTexture->width() - trim, edgeTexture->height()},
          *fillTexture, {trim, 0, fillTexture->width() - 2 * trim, fillTexture->height()}) {
    setHeight(std::max(edgeTexture->height(), fillTexture->height()));
}
