#pragma once

#include "model/game/goals/SolveAllTilesGoal.h"

// A tile as tests write it down. Its id is its place in the list, from 1.
struct TestTile {
    int x;
    int y;
    int layer = 0;
    std::string face = "a";
};

// A layout with the faces as they are told, to be cleared.
inline std::unique_ptr<LayoutModel> makeLayout(
    const std::vector<TestTile>& tiles, std::vector<PatternModel> patterns = {{"a", 100}}) {
    std::vector<LayoutModel::TileVO> places;
    for (const TestTile& tile : tiles) {
        places.push_back({static_cast<int>(places.size()) + 1, {tile.x, tile.y, tile.layer}});
    }
    auto layout = std::make_unique<LayoutModel>(places, std::move(patterns));
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        layout->tiles()[i]->setTilePattern(tiles[i].face);
    }
    layout->setGoal(std::make_unique<SolveAllTilesGoal>(*layout));
    return layout;
}

inline std::string idsOf(const Tiles& tiles) {
    std::string ids;
    for (const TileModel* tile : tiles) {
        ids += std::to_string(tile->id()) + " ";
    }
    return ids;
}
