/*
 * Puts boards of test tiles on the stage and lets tests play them through a simulated player. The
 * constructor loads the pictures; open() then builds a Game, shows its field and waits until it
 * can be played. After that, tests tap tiles by id and read the selection back from the model. The
 * helpers that reach into _game need it to be set first.
 */
#pragma once

#include "config/game/GameConfig.h"
#include "controller/game/GameFieldController.h"
#include "core/Board.h"
#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "model/game/GameModel.h"
#include "model/game/constraints/NoneConstraintModel.h"
#include "model/scores/GameScoreModel.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/loadAssets.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/FontFactory.h"
#include "view/game/GameField.h"

#include <gtest/gtest.h>

// A game on the screen, with its real pictures.
class GameOnScreen : public testing::Test {
protected:
    using Boards = std::vector<std::vector<TestTile>>;

    struct Game {
        explicit Game(const Boards& boards) : model(puzzle(boards), score, state, config) {
            single<Screen>().stage().addChild(field.view());
        }
        ~Game() { field.view()->removeFromParent(); }

        static std::shared_ptr<PuzzleModel> puzzle(const Boards& boards) {
            PuzzleModel::Layouts layouts;
            for (const auto& tiles : boards) {
                layouts.push_back(makeLayout(tiles));
            }
            return std::make_shared<PuzzleModel>(
                std::move(layouts), std::make_unique<NoneConstraintModel>(), PuzzleModel::MileStones());
        }

        // The order matters: model is built from score, state and config, and field from model and
        // score, so each must come after what it uses. They are destroyed in reverse.
        GameConfig config{.autoHintDelay = 0};
        GameScoreModel score{config.scoring};
        GameStateModel state;
        GameModel model;
        GameFieldController field{model, score};
    };

    GameOnScreen() {
        loadAssets({&Assets::game()});
        single<BitmapFonts>().add(FontFactory::BLUE_SMALL_FONT.texturePrefix, std::make_shared<BitmapFont>());
        single<Screen>().stage().addChild(EffectsLayer::getInstance());
    }

    // All tiles have come, and can be tapped.
    void open(const std::vector<TestTile>& tiles, const std::vector<TestTile>& nextBoard = {}) {
        // When a test opens a second time, the new game is built before the old one is destroyed,
        // so both views are on the stage for a moment.
        _game = std::make_unique<Game>(nextBoard.empty() ? Boards{tiles} : Boards{tiles, nextBoard});
        show();
        _player.wait(2s);
        _game->field.enableGamePlay();
    }
    void show() {
        _game->field.showCurrentLayout(true, {_listener.lifetime(), [this] { ++_timesShown; }});
    }

    LayoutModel& layout() { return _game->model.currentLayout(); }
    TileModel& tile(int id) { return *layout().getTileById(id); }
    void tap(int id, Point beside = {}) { _player.tap(*_game->field.view()->getTileView(tile(id)), beside); }

    // Gathers the tiles in the order of the layout, not in that of the taps.
    std::string selected() {
        Tiles selected;
        std::ranges::copy_if(layout().tiles(), std::back_inserter(selected), &TileModel::selected);
        return idsOf(selected);
    }

    RecordedLog _log;
    Player _player;
    Disposable _listener;
    int _timesShown = 0;
    std::unique_ptr<Game> _game;
};
