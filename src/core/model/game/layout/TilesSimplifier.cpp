/*
 * Lowers the number of different faces on a layout by dropping a share of them. It first picks the
 * faces to drop, by comparing how many pairs each choice would remove with the wanted rate, and
 * then gives the tiles of those faces new ones out of the faces that stay.
 */
#include "model/game/layout/TilesSimplifier.h"

#include "model/game/layout/LayoutModel.h"
#include "runtime/Random.h"

#include <cmath>

void TilesSimplifier::simplifyLayout(LayoutModel& layout, double rate, IRandom& random) {
    const Faces excluded = getPatternsToExclude(layout.patterns(), rate);
    Faces kept = layout.patterns();
    std::erase_if(kept, [&](const PatternModel& face) {
        return std::ranges::find(excluded, face.type, &PatternModel::type) != excluded.end();
    });
    Tiles tiles;
    for (const PatternModel& face : excluded) {
        std::ranges::copy(layout.getTilesByPattern(face.type), std::back_inserter(tiles));
    }
    // Both tiles of a step get the same face, so matches stay possible. When the list has an odd
    // length, its last tile keeps its old face.
    for (std::size_t i = 0; i + 1 < tiles.size(); i += 2) {
        const std::string& face = kept[random.index(kept.size())].type;
        tiles[i]->setTilePattern(face);
        tiles[i + 1]->setTilePattern(face);
    }
}

// Faces with equally many pairs are worth the same, so it is enough to try how many of them go.
TilesSimplifier::Faces TilesSimplifier::getPatternsToExclude(Faces faces, double rate) {
    if (rate <= 0 || rate >= 1 || faces.size() < 2) {
        return {};
    }
    // The grouping below compares a face with the last group only, so equal counts must lie side
    // by side.
    std::ranges::stable_sort(faces, {}, &PatternModel::count);
    std::vector<Faces> groups;
    int allPairs = 0;
    for (const PatternModel& face : faces) {
        if (groups.empty() || groups.back().front().count != face.count) {
            groups.emplace_back();
        }
        groups.back().push_back(face);
        allPairs += face.count;
    }

    std::vector<std::size_t> going(groups.size()); // of each group, counted up like the digits of a number
    std::vector<std::size_t> best;
    double bestDistance = 1;
    // With groups of 2 and 1 faces this tries (1,0), (2,0), (0,1), (1,1) and (2,1); then both
    // digits run over and the loop ends.
    for (std::size_t digit = 0; digit < groups.size();) {
        if (going[digit] == groups[digit].size()) {
            going[digit++] = 0;
            continue;
        }
        ++going[digit];
        digit = 0;
        int pairs = 0;
        for (std::size_t i = 0; i < groups.size(); ++i) {
            pairs += static_cast<int>(going[i]) * groups[i].front().count;
        }
        const double distance = std::abs(1.0 * pairs / allPairs - rate);
        // A choice that removes all pairs is refused, so simplifyLayout has a face to hand out.
        // For counts 1, 1, 2 and rate 0.5, dropping both single faces gives 2 of 4 pairs, distance
        // 0; dropping the third is equally near but comes later and doesn't replace it.
        if (pairs < allPairs && distance < bestDistance) {
            best = going;
            bestDistance = distance;
        }
    }

    Faces excluded;
    for (std::size_t i = 0; i < best.size(); ++i) {
        excluded.insert(excluded.end(), groups[i].begin(), groups[i].begin() + static_cast<std::ptrdiff_t>(best[i]));
    }
    return excluded;
}
