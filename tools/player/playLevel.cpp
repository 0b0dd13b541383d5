/*
 * Plays one level without a screen, on a clock that moves only when the player waits. The game
 * reports through delegates: their handlers note the end, reshuffle, or add points and prizes,
 * while the loops in play() and playLayout() keep taking pairs until an end is noted. Each pair
 * costs time first, then is chosen by the style and solved, and may be followed by a mistake that
 * breaks the score chain. Pace, choices and mistakes draw from the same random source as the
 * game's world.
 */
#include "player/playLevel.h"

#include "config/game/GameConfig.h"
#include "model/game/GameModel.h"
#include "model/game/bonusPoints.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Numbers.h"
#include "util/puzzles/PuzzleParser.h"
#include "util/randomizers/shuffle.h"

namespace {

class Player : public Disposable {
public:
    Player(JsonView level, const GameConfig& config, const PlayerStyle& style, IRandom& random)
        : _config(config), _style(style),
          _pace(1 + style.paceSpread * (2 * random.next() - 1)), _world{random, _timers}, _score(config.scoring),
          _rewards(config.scoring, _score, _state, random),
          _game(PuzzleParser::parseLevel("level", level, config, _world), _score, _state, config, nullptr, _world) {
        _rewards.setScoreProgressRewardMileStones(_game.puzzle()->scoreProgressRewardMileStones());
        _rewards.progressRewardGrantedDelegate.addFunction<&Player::rewards_grantedHandler>(this);
        _game.layoutCompleteDelegate.addFunction<&Player::game_layoutCompleteHandler>(this);
        _game.levelNeedsReshuffleDelegate.addFunction<&Player::game_needsReshuffleHandler>(this);
        // These handlers only note the end; the loops see it once the call that raised it returns.
        // A later end would replace an earlier one.
        const auto endAs = [this](PlayedGame::End end) { return [this, end] { _end = end; }; };
        _game.levelCompleteDelegate.addFunction({lifetime(), endAs(PlayedGame::WON)});
        _game.levelConstraintFinishedDelegate.addFunction({lifetime(), endAs(PlayedGame::LIMIT_REACHED)});
        _game.levelSolvableOnlyByBoosterDelegate.addFunction({lifetime(), endAs(PlayedGame::ONLY_BY_BOOSTER)});
        _game.levelUnsolvableDelegate.addFunction({lifetime(), endAs(PlayedGame::UNSOLVABLE)});
    }

    PlayedGame play() {
        _state.setGameState(GameStateType::RUNNING);
        _game.startGame();
        while (!_end) {
            playLayout();
        }
        _played.end = *_end;
        _played.limitLeft = _game.constraint().value();
        _played.seconds = _time.monotonicTime() / 1000;
        // Only a win earns the closing bonus here. Bonuses for earlier layouts are already in the
        // score, added by game_layoutCompleteHandler.
        _played.points = _score.scorePoints() + (_end == PlayedGame::WON ? bonusPoints(_game, _config.bonus) : 0);
        return _played;
    }

private:
    void playLayout() {
        const std::size_t index = _game.currentLayoutIndex();
        _game.checkForGameEnd(); // it may be stuck from the start
        // Solving the last pair of a layout can move the index on; play() then enters again and
        // checks the new layout before a pair is chosen.
        while (!_end && _game.currentLayoutIndex() == index) {
            playPair();
        }
    }

    void playPair() {
        wait(_pace * _style.secondsPerPair);
        // The wait may have run a timer that used up the limit, and then no further pair may be
        // taken.
        if (_end) {
            return;
        }
        _game.solveTilePair(choosePair(_game.currentLayout().getSolvableTiles()));
        ++_played.pairs;
        // With 5 pairs per mistake, a draw below 0.2 breaks the chain, so about one pair in five
        // does.
        if (_world.random.next() * _style.pairsPerMistake < 1) {
            _score.breakChain();
        }
    }

    void wait(double seconds) {
        // The clock counts milliseconds. Advancing it alone triggers nothing here, so the due
        // timers are called right after.
        _time.advance(seconds * 1000);
        _timers.callDue();
    }

    // Takes the tiles by value because it sorts them. At least one matching pair must be free, as
    // front() of an empty vector is undefined; the checks for a stuck game come before this.
    TilePairVO choosePair(Tiles free) const {
        std::ranges::sort(free, {}, &TileModel::tilePattern);
        std::vector<TilePairVO> pairs;
        for (auto tile = free.begin(); tile != free.end(); ++tile) {
            // Sorting puts equal patterns side by side, so the inner loop can stop at the first
            // different one. Three equal tiles give three pairs, four give six.
            for (auto other = tile + 1; other != free.end() && (*other)->tilePattern() == (*tile)->tilePattern();
                 ++other) {
                pairs.push_back({*tile, *other});
            }
        }
        // Makes front() a random pair, and also settles ties in mostHelpful, which keeps the first
        // of equals.
        shuffle(pairs, _world.random);
        return _world.random.next() < _style.care ? mostHelpful(pairs) : pairs.front();
    }

    // The pair that frees the most tiles, or that does the most for those that the goal asks for.
    TilePairVO mostHelpful(const std::vector<TilePairVO>& pairs) const {
        // Large enough for one wanted tile to outweigh many freed ones.
        constexpr int WANTED = 100;
        const LayoutModel& layout = _game.currentLayout();
        const Tiles wantedTiles = findWantedTiles();
        const auto wanted = [&](const TileModel* tile) {
            return std::ranges::find(wantedTiles, tile) != wantedTiles.end() ? WANTED : 0;
        };
        TilePairVO best;
        // Below any worth of 0, so a pair that frees nothing can still be chosen.
        int bestWorth = -1;
        for (const TilePairVO& pair : pairs) {
            const auto gone = [&](const TileModel* tile) {
                return tile->solved() || tile == pair.tile1 || tile == pair.tile2;
            };
            int worth = 0;
            for (const TileModel* tile : {pair.tile1, pair.tile2}) {
                worth += wanted(tile);
                for (const TileModel* blocked : layout.getTileConnections(*tile).tilesBlockedByThisTile) {
                    if (!blocked->solvable() && !gone(blocked)) {
                        // A wanted tile underneath adds its 100 even if something else still
                        // blocks it; leaveTileFree is asked as if the pair were already gone. A
                        // gold tile lying on another gold one thus brings at least 200.
                        worth += wanted(blocked) + layout.getTileConnections(*blocked).leaveTileFree(gone);
                    }
                }
            }
            if (worth > bestWorth) {
                best = pair;
                bestWorth = worth;
            }
        }
        return best;
    }

    // Gold tiles, and those that lie on a picture.
    Tiles findWantedTiles() const {
        // Null when the goal is of another kind; then only the tile's own goal() makes it wanted.
        const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&_game.currentLayout().goal());
        Tiles tiles = _game.currentLayout().getUnsolvedTiles();
        std::erase_if(tiles, [&](const TileModel* tile) {
            return !tile->goal() && !(goal && std::ranges::any_of(goal->getImages(),
                                                  [&](const auto& image) { return image->isUnder(*tile); }));
        });
        return tiles;
    }

    // A prize acts while its pair is being solved. Whether the game has ended is judged afterwards.
    void rewards_grantedHandler(InventoryItemType, const std::optional<InventoryItemConfig>& prize) {
        if (prize) {
            // The plain overloads of apply win over the generic one, so a prize type without its
            // own overload does nothing.
            std::visit([this](const auto& config) { apply(config); }, *prize);
        }
    }

    void apply(const TimeExtenderPowerUpConfig& prize) { _game.constraint().extend(prize.extraTime); }
    void apply(const MovesExtenderPowerUpConfig& prize) { _game.constraint().extend(prize.extraMoves); }
    void apply(const ConstraintFreezeBoosterConfig& prize) { _game.freezeConstraint(&prize); }
    void apply(const MagnetPowerUpConfig& prize) {
        count(_game.currentLayout().solveNonGoalPairs(toInt32(prize.pairsToSolveCount)));
    }
    void apply(const AutoSolveBoosterConfig& prize) {
        count(_game.currentLayout().solveUnblockedPairs(toInt32(prize.pairsToSolveCount)));
    }
    void apply(const auto&) {} // what helps eyes is of no use to code

    void count(const std::vector<TilePairVO>& takenPairs) {
        if (!takenPairs.empty()) {
            // However many pairs a prize takes, the limit hears of one removal, while the score
            // gets them all. They are not added to _played.pairs.
            _game.constraint().onTilesRemoved({takenPairs.front().tile1, takenPairs.front().tile2});
            _score.onTilePairsSolved(takenPairs);
        }
    }

    // The tiles of the layout before the current one that its goal did not ask for.
    void game_layoutCompleteHandler() {
        // Relies on the index having moved on already: after the first layout it is 1, and layout
        // 0 is read. At 0 the unsigned subtraction would wrap round.
        const LayoutModel& layout = *_game.puzzle()->layouts()[_game.currentLayoutIndex() - 1];
        _score.setScorePoints(_score.scorePoints() + bonusPoints(layout, _config.bonus));
    }

    void game_needsReshuffleHandler(bool lazy) {
        // Counted before the shuffle, so one that fails counts too.
        ++_played.reshuffles;
        _game.shuffle(lazy);
        _game.checkForGameEnd(); // a reshuffle can fail, though seldom
    }

    const GameConfig& _config;
    const PlayerStyle& _style;
    double _pace;
    // Members are built in this order, and later ones use earlier ones: the timers need the clock,
    // the world the timers, the rewards the score and state, and the game nearly all of them.
    ManualTime _time;
    Timers _timers{_time};
    GameWorld _world;
    GameScoreModel _score;
    GameStateModel _state;
    GameScoreRewardModel _rewards;
    GameModel _game;
    PlayedGame _played;
    std::optional<PlayedGame::End> _end;
};

} // namespace

PlayedGame playLevel(JsonView level, const GameConfig& config, const PlayerStyle& style, IRandom& random) {
    // The player lives only for this expression, so its references to config and style stay valid,
    // and the result is returned by value.
    return Player(level, config, style, random).play();
}
