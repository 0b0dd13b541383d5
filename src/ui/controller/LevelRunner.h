#pragma once

#include "model/game/GameStateModel.h"
#include "runtime/Disposable.h"

class BundlesLoader;
class Container;
struct GameConfig;

// Plays one level after the other, each without its limit: no more than the board, until there is an application
// around it.
class LevelRunner : public Disposable {
public:
    // Levels are counted from 1.
    LevelRunner(int levelNumber, const GameConfig& config, Container& layer);
    ~LevelRunner() override;

    void start();

private:
    struct Game;

    void loader_completeHandler();
    void loadLevel();
    void startLevel();
    void screen_resizedHandler();

    void showLayout();
    void layout_shownHandler();
    void game_layoutCompleteHandler();
    void game_levelCompleteHandler();
    void game_needsReshuffleHandler(bool lazy);
    void field_reshuffleCompleteHandler();
    void game_stuckHandler();
    // Lets the last tiles fly off first, without further taps.
    void afterAnimations(Callback<> callback);
    // Then lets the others fade.
    void leaveBoard(Callback<> next);

    int _levelNumber;
    int _areaIndex = 0;
    const GameConfig& _config;
    Container& _layer;
    GameStateModel _state;
    std::unique_ptr<BundlesLoader> _loader;
    std::unique_ptr<BundlesLoader> _levelLoader;
    std::unique_ptr<Game> _game;
};
