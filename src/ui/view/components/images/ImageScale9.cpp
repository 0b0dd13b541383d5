/*
 * Cuts a texture into nine pieces around a given centre and leaves the stretching to the base
 * class.
 */
#include "view/components/images/ImageScale9.h"

#include "display/Texture.h"
#include "view/components/images/pieceOf.h"

ImageScale9::ImageScale9(std::shared_ptr<Texture> texture, const Rectangle& center) {
    // The four cuts on each axis bound three spans. A texture 30 wide with a centre from 10 to 15
    // has columns of 10, 5 and 15, so opposite borders may differ.
    const double xs[] = {0, center.x, center.right(), texture->width()};
    const double ys[] = {0, center.y, center.bottom(), texture->height()};
    Pieces pieces;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const std::size_t column = i % 3;
        const std::size_t row = i / 3;
        pieces[i] = pieceOf(*texture, {xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]});
    }
    setPieces(std::move(pieces));
}
