#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>

class GameFieldController;
class ImageSimple;
class UIElement;
struct BonusConfig;

// A level's goal was reached: the player is cheered, and then all that is left turns into points, first the tiles and
// after them the time or the moves.
class BonusGameController : public Disposable {
public:
    // All of them outlive the controller. It dims the layer while the banner is shown.
    BonusGameController(GameFieldController& field, const BonusConfig& config, UIElement& screensLayer);

    void start(Callback<> onDone);
    // Shows nothing more and pays all that is left, if the phase runs.
    void finish();

protected:
    void onDispose() override;

private:
    void dimScreen();
    void showBanner();
    void banner_closedHandler();
    void complete();
    void leavePhase();

    GameFieldController& _field;
    const BonusConfig& _config;
    UIElement& _screensLayer;
    std::shared_ptr<ImageSimple> _lockImage;
    std::unique_ptr<Lifetime> _phase;
    Callback<> _onDone;
    double _finalScore = 0;
};
