/*
 * Builds pictures that are cut into pieces, gives them sizes and compares where the pieces lie
 * with the place they should fill. The textures come from bitmaps of which just the size is given,
 * since the checks are about geometry. Most checks go through piecesOf, which leaves out hidden
 * children, so its indexes match the child indexes as long as nothing before them is hidden.
 * Mirroring can't be seen in bounds and is checked by mapping points instead.
 */
#include "display/Bitmap.h"
#include "display/Texture.h"
#include "support/printGeometry.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/images/ImageScale3HorizontalEdgeFillTexture.h"
#include "view/components/images/ImageScale3HorizontalEdgeTexture.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/images/ImageScale9EdgeTexture.h"
#include "view/components/images/ScaleToFillImage.h"

#include <gtest/gtest.h>

namespace {

std::shared_ptr<Texture> textureOf(int width, int height) { return std::make_shared<Texture>(Bitmap(width, height)); }

// Where the visible pieces lie.
std::vector<Rectangle> piecesOf(const UIElement& image) {
    std::vector<Rectangle> pieces;
    for (const auto& child : image.children()) {
        if (child->visible()) {
            // The bounds are in the image's own coordinates, so an image needs no stage or parent
            // here.
            pieces.push_back(child->boundsIn(image));
        }
    }
    return pieces;
}

TEST(SlicedImages, CoverTheirSizeWithoutGapsOrOverlaps) {
    const auto frame = textureOf(40, 40);
    const ImageScale3::Options vertical{.direction = ImageScale3::Direction::VERTICAL};
    const struct {
        const char* name;
        std::shared_ptr<UIElement> image;
        bool wide;
        bool high;
        // The image is given its full height of 40, but its pieces reach down just to 40 minus
        // this.
        double notShown = 0; // at the bottom
    } cases[] = {
        {"nine parts", create<ImageScale9>(frame, Rectangle{11, 7, 3, 5}), true, true},
        {"one corner", create<ImageScale9EdgeTexture>(frame), true, true},
        {"row", create<ImageScale3>(frame, 13, 4), true, false},
        {"column", create<ImageScale3>(frame, 13, 4, vertical), false, true},
        {"one end", create<ImageScale3HorizontalEdgeTexture>(frame), true, false, 4},
        {"end and fill", create<ImageScale3HorizontalEdgeFillTexture>(frame, textureOf(9, 40)), true, false},
    };
    for (const auto& [name, image, wide, high, notShown] : cases) {
        for (const double size : {133, 301, 88}) {
            SCOPED_TRACE(std::string(name) + " at " + std::to_string(size));
            // A picture that stretches in one direction keeps the texture's 40 in the other.
            const Rectangle box{0, 0, wide ? size : 40, high ? size : 40 - notShown};
            image->setSize(box.width, box.height + notShown);
            Rectangle covered;
            double area = 0;
            for (const Rectangle& piece : piecesOf(*image)) {
                covered = covered.united(piece);
                area += piece.width * piece.height;
            }
            EXPECT_EQ(covered, box);
            // The union alone would miss a hole or a double cover inside the box. A gap makes the
            // sum of the areas smaller than the box, an overlap makes it larger.
            EXPECT_NEAR(area, box.width * box.height, 1e-6);
        }
    }
}

TEST(SlicedImages, KeepTheirCorners) {
    // The grid leaves 170 - 71 - 28 = 71 on the right and at the bottom too, so all corners are 71
    // square. At 400 x 300 the middle gets 400 - 142 = 258 by 300 - 142 = 158. Pieces are counted
    // line by line, with 4 in the middle and 8 at the bottom right.
    const auto image = create<ImageScale9>(textureOf(170, 170), Rectangle{71, 71, 28, 28});
    image->setSize(400, 300);
    EXPECT_EQ(piecesOf(*image)[0], Rectangle(0, 0, 71, 71));
    EXPECT_EQ(piecesOf(*image)[1], Rectangle(71, 0, 258, 71));
    EXPECT_EQ(piecesOf(*image)[4], Rectangle(71, 71, 258, 158));
    // Less than two corners need: the middle stops at zero instead of turning negative, and the
    // corners keep their size and reach beyond the 10 units.
    image->setSize(10, 10);
    EXPECT_EQ(piecesOf(*image)[4], Rectangle(71, 71, 0, 0));
    EXPECT_EQ(piecesOf(*image)[8], Rectangle(71, 71, 71, 71));

    const auto mirrored = create<ImageScale9EdgeTexture>(textureOf(40, 40));
    mirrored->setSize(100, 80);
    const auto& bottomRight = mirrored->children()[8];
    EXPECT_EQ(bottomRight->localToGlobal({0, 0}), Point(100, 80)) << "the outer corner of the picture";
    // The piece is turned over on both axes: 36 units into the texture lead back from the outer
    // corner, to 100 - 36 and 80 - 36.
    EXPECT_EQ(bottomRight->localToGlobal({36, 36}), Point(64, 44));
}

TEST(SlicedImages, HideWhenTheyAreTooShort) {
    // The texture's own width of 40 is the limit. One unit less hides all pieces and leaves the
    // width at 39, neverHide raises the width to 40 instead, and without useMinSize the bar
    // shrinks to 30 with its pieces in sight.
    const struct {
        ImageScale3::Options options;
        double width;
        std::size_t visiblePieces;
        double shownWidth;
    } cases[] = {
        {{}, 40, 3, 40},
        {{}, 39, 0, 39},
        {{.neverHide = true}, 39, 3, 40},
        {{.useMinSize = false}, 30, 3, 30},
    };
    for (const auto& [options, width, visiblePieces, shownWidth] : cases) {
        const auto bar = create<ImageScale3>(textureOf(40, 20), 10, 10, options);
        bar->setSize(width, 20);
        EXPECT_EQ(piecesOf(*bar).size(), visiblePieces);
        EXPECT_EQ(bar->width(), shownWidth);
    }
}

TEST(SlicedImages, CoverAWindowInTheirOwnProportions) {
    // The larger of the two scales wins and the surplus is split between both sides. A width of
    // 400 needs scale 2, so the height becomes 200 and 50 are cut off above and below. For 189 the
    // offset is (189 - 200) / 2 = -5.5, which ends up as -6.
    const std::pair<double, Rectangle> windows[] = {
        {100, {-50, 0, 200, 100}}, {400, {0, -50, 400, 200}}, {189, {-6, 0, 200, 100}}};
    const auto picture = create<ScaleToFillImage>(textureOf(200, 100));
    for (const auto& [width, place] : windows) {
        picture->setSize(width, 100);
        EXPECT_EQ(piecesOf(*picture)[0], place) << width;
    }
    create<ScaleToFillImage>(nullptr)->setSize(100, 100); // shows nothing
}

} // namespace
