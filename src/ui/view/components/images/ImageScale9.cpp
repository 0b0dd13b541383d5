#include "view/components/images/ImageScale9.h"

#include "display/Texture.h"
#include "view/components/images/pieceOf.h"

#include <algorithm>

void AbstractImageScale9::setPieces(Pieces pieces) {
    _pieces = std::move(pieces);
    for (const auto& piece : _pieces) {
        addChild(piece);
    }
}

void AbstractImageScale9::draw() {
    UIElement::draw();
    const double left = _pieces.front()->width();
    const double top = _pieces.front()->height();
    const double right = width() - _pieces.back()->width();
    const double bottom = height() - _pieces.back()->height();
    const double xs[] = {0, left, right};
    const double ys[] = {0, top, bottom};
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
        Image& piece = *_pieces[i];
        piece.setX(xs[i % 3]);
        piece.setY(ys[i / 3]);
        if (i % 3 == 1) {
            piece.setWidth(std::max(0.0, right - left));
        }
        if (i / 3 == 1) {
            piece.setHeight(std::max(0.0, bottom - top));
        }
    }
}

ImageScale9::ImageScale9(std::shared_ptr<Texture> texture, const Rectangle& center) {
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

ImageScale9EdgeTexture::ImageScale9EdgeTexture(std::shared_ptr<Texture> texture, double strip) {
    const double width = texture->width() - 2 * strip;
    const double height = texture->height() - 2 * strip;
    const Rectangle corner{0, 0, width, height};
    const Rectangle topEdge{width, 0, strip, height};
    const Rectangle leftEdge{0, height, width, strip};
    const Rectangle middle{width, height, strip, strip};
    setTouchable(false);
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
