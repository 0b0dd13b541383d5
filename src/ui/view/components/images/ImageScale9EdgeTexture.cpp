/*
 * Makes a whole frame from one corner, two edge strips and a small middle by mirroring them, so
 * the texture needs to hold only the top left part.
 */
#include "view/components/images/ImageScale9EdgeTexture.h"

#include "display/Texture.h"
#include "view/components/images/pieceOf.h"

ImageScale9EdgeTexture::ImageScale9EdgeTexture(std::shared_ptr<Texture> texture, double strip) {
    // A texture 24 wide with strip 2 has a corner of 20 and a strip from 20 to 22.
    const double width = texture->width() - 2 * strip;
    const double height = texture->height() - 2 * strip;
    const Rectangle corner{0, 0, width, height};
    const Rectangle topEdge{width, 0, strip, height};
    const Rectangle leftEdge{0, height, width, strip};
    const Rectangle middle{width, height, strip, strip};
    setTouchable(false);
    // The order is that of the rows in Pieces. The right column mirrors the left one and the
    // bottom row the top one; the bottom right corner is mirrored both ways.
    setPieces({
        pieceOf(*texture, corner),
        pieceOf(*texture, topEdge),
        pieceOf(*texture, corner, Mirrored::HORIZONTALLY),
        pieceOf(*texture, leftEdge),
        pieceOf(*texture, middle),
        pieceOf(*texture, leftEdge, Mirrored::HORIZONTALLY),
        pieceOf(*texture, corner, Mirrored::VERTICALLY),
        pieceOf(*texture, topEdge, Mirrored::VERTICALLY),
        pieceOf(*texture, corner, Mirrored::BOTH),
    });
}
