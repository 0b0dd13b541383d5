#pragma once

#include "model/game/layout/PatternModel.h"
#include "model/game/layout/TileConnectionsManager.h"
#include "model/game/layout/TilePairVO.h"

#include <deque>
#include <memory>
#include <utility>

class AbstractGoal;
struct Rectangle;

// One board of a level: its tiles, which of them are free, and the searches through which the game takes them.
// Lists of tiles keep the order of the puzzle file, which no deal and no reshuffle changes.
class LayoutModel {
public:
    struct TileVO {
        int id;
        TilePositionVO position;
    };
    using PositionPair = std::pair<TilePositionVO, TilePositionVO>;

    LayoutModel(const std::vector<TileVO>& tiles, std::vector<PatternModel> patterns);
    ~LayoutModel();

    TilePairDelegate tilePairSolvedDelegate; // taken off the board, or put back

    const Tiles& tiles() const { return _tiles; }
    const std::vector<PatternModel>& patterns() const { return _patterns; }
    const TileConnections& getTileConnections(const TileModel& tile) const {
        return _connections.getTileConnections(tile);
    }

    AbstractGoal& goal() const { return *_goal; }
    int complexity() const { return _complexity; } // of the deal: from 0 to 20, the higher the harder
    void setGoal(std::unique_ptr<AbstractGoal> goal, int complexity = 10);

    // Places whose two tiles get one common face in a first deal.
    const std::vector<PositionPair>& semiFixedPairs() const { return _semiFixedPairs; }
    void setSemiFixedPairs(std::vector<PositionPair> pairs) { _semiFixedPairs = std::move(pairs); }

    void changeSolvedStateOfPair(bool solved, const TilePairVO& pair);
    // Puts all tiles back.
    void reset();
    // Finds out anew what is free, after tiles were moved.
    void updateConnections();

    TileModel* getTileById(int id) const;
    TileModel* getTileByPosition(const TilePositionVO& position) const;
    Tiles getSolvedTiles() const;
    Tiles getUnsolvedTiles() const;
    Tiles getTilesByPattern(const std::string& tilePattern) const; // on the board

    // The free ones on the board. A face of "" finds none.
    Tiles getSolvableTiles() const;
    Tiles getSolvableTilesByPattern(const std::string& tilePattern) const;
    std::vector<TilePairVO> getSolvablePairs() const;

    // Takes up to so many matching pairs, free or not, but no gold tiles.
    std::vector<TilePairVO> solveNonGoalPairs(int count);
    // Takes up to so many free pairs, also those that become free on the way.
    std::vector<TilePairVO> solveUnblockedPairs(int count);

    // In grid units, with the shift of the layers.
    Rectangle getBoardBoundsRectangle(bool onlyUnsolved = true) const;

    std::string toString() const; // the tiles on the board, for the log

    // Of each face the first tile with the second, the third with the fourth and so on.
    static std::vector<TilePairVO> matchingPairs(const Tiles& tiles);

private:
    std::deque<TileModel> _ownedTiles;
    Tiles _tiles;
    std::vector<PatternModel> _patterns;
    TileConnectionsManager _connections;
    std::vector<PositionPair> _semiFixedPairs;
    std::unique_ptr<AbstractGoal> _goal;
    int _complexity = 10;
};
