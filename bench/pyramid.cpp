/*
 * Writes a level as JSON text, tile by tile and face by face, and parses it.
 */
#include "pyramid.h"

#include "util/sprintf.h"

#include <string>
#include <utility>

JsonTree pyramid() {
    // Columns and rows: 70 + 42 + 20 + 10 + 2 = 144 tiles.
    constexpr std::pair<int, int> LAYERS[] = {{10, 7}, {7, 6}, {5, 4}, {5, 2}, {2, 1}};
    std::string positions;
    std::string faces;
    int id = 0;
    for (int layer = 0; layer < 5; ++layer) {
        const auto [columns, rows] = LAYERS[layer];
        for (int i = 0; i < columns * rows; ++i) {
            // Tiles are 4 apart, and each missing row or column shifts the layer by 2 to center
            // it: the 7 by 6 layer starts at y 2, x 6.
            const int y = 4 * (i / columns) + 2 * (7 - rows);
            const int x = 4 * (i % columns) + 2 * (10 - columns);
            positions += (id ? "," : "") + util::sprintf("[%d, %d, %d, %d]", layer, y, x, id);
            ++id;
        }
    }
    for (int face = 0; face < 36; ++face) {
        // Ten names to a letter: 0 is a1, 9 is a10, 10 is b1 and 35 is d6. Two pairs of each of
        // the 36 make 144 tiles.
        const std::string name = std::string(1, static_cast<char>('a' + face / 10)) + std::to_string(face % 10 + 1);
        faces += (face ? "," : "") + util::sprintf(R"({"type": "%s", "pairs": 2})", name);
    }
    return parseJson(util::sprintf(
        R"({"positions": [%s], "tiles": [%s], "objectives": [{}], "constraints": [{"type": "time", "value": 120}]})",
        positions, faces));
}
