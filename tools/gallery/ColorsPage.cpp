/*
 * Shows the same eight tiles once for each colour matrix, with a label above each row. The matrix
 * is set on the row's container rather than on the images, so the page also shows that it reaches
 * the children. Each row sits in one more container, which lets the last row combine two matrices.
 */
#include "Page.h"

#include "display/Image.h"
#include "display/TextureAtlas.h"

namespace {

class ColorsPage : public Page {
public:
    ColorsPage() {
        const std::pair<const char*, ColorMatrix> rows[] = {
            {"as they are", ColorMatrix()},
            {"pressed: darker", ColorMatrix().adjustBrightness(-0.1)},
            {"under the mouse: brighter and more colourful",
                ColorMatrix().adjustBrightness(0.1).adjustSaturation(0.1)},
            {"disabled: grey", ColorMatrix().adjustSaturation(-1).adjustBrightness(0.25)},
            {"tinted", ColorMatrix().tint(0x4080FF, 0.75)},
            {"half as bright, in a container that is half grey", ColorMatrix().adjustIntensity(0.5)},
        };
        double y = 110;
        for (const auto& [name, matrix] : rows) {
            addLabel(60, y, name);
            const auto row = create<Container>();
            row->setColorMatrix(matrix);
            for (int i = 0; i < 8; ++i) {
                const auto image = create<Image>(tiles().texture("tile" + std::to_string(i)));
                image->setX(i * 178);
                row->addChild(image);
            }
            const auto outer = add(90, y + 50, create<Container>());
            // The binding refers to the array's own element, so comparing addresses finds the
            // sixth row. Whoever adds or moves rows must adapt this index.
            if (&name == &rows[5].first) {
                outer->setColorMatrix(ColorMatrix().adjustSaturation(-0.5));
            }
            outer->addChild(row);
            y += 232;
        }
    }
};

} // namespace

std::shared_ptr<Page> createColorsPage() { return create<ColorsPage>(); }
