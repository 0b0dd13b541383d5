#include "view/game/hud/GameHud.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/UIColorRectElement.h"
#include "view/components/buttons/Button.h"
#include "view/components/images/ImageScale3HorizontalEdgeTexture.h"
#include "view/game/GameViewModels.h"
#include "view/game/boosters/GameHudBoostersPanel.h"
#include "view/game/hud/GameHudAlarm.h"
#include "view/game/hud/GameHudConstraintFreezer.h"
#include "view/game/hud/GameHudGoalPanel.h"
#include "view/game/hud/GameHudPhaseBannerPanel.h"
#include "view/game/hud/GameHudPhasedLayoutPanel.h"
#include "view/game/hud/GameHudProgressBarPanel.h"
#include "view/game/hud/GameHudTimerPanel.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

constexpr double HUD_FADE_TIME = 0.5;

} // namespace

GameHud::GameHud(const GameViewModels& models, ComponentsFactory& factory)
    : _footer(create<ImageScale3HorizontalEdgeTexture>(Assets::game().textures.hud.game_hud_footer)),
      _layoutsPanel(create<GameHudPhasedLayoutPanel>(models.game)),
      _progressBarPanel(create<GameHudProgressBarPanel>(models.level, models.game.scoreModel(), models.rewards)),
      _goalPanel(create<GameHudGoalPanel>(models.game)),
      _alarm(create<GameHudAlarm>(models.config.view.alarmCharacterTime)),
      _constraintPanel(create<GameHudTimerPanel>(
          models.game.constraint(), models.game.puzzle()->goal(), models.config.view, *_alarm)),
      _boostersPanel(create<GameHudBoostersPanel>(models, factory)),
      _freezer(create<GameHudConstraintFreezer>(models.game.constraint())),
      _bannerPanel(create<GameHudPhaseBannerPanel>(models.game)), _pauseSensor(create<UIColorRectElement>(0, 0)),
      _pauseButton(
          create<Button>(Assets::common().textures.gui.pause_button, Button::Options{.sensor = _pauseSensor.get()})) {
    _footer->setScaleY(-1);
    _footer->setTouchable(false);
    _pauseButton->setScale(0.75);
    _pauseButton->triggeredSignal().addFunction(Callback<>(lifetime(), [this] { pauseGameDelegate.call(); }));
    const std::initializer_list<std::shared_ptr<UIElement>> panels = {_footer, _layoutsPanel, _progressBarPanel,
        _goalPanel, _constraintPanel, _boostersPanel, _freezer, _bannerPanel, _pauseButton, _pauseSensor, _alarm};
    for (const auto& panel : panels) {
        addChild(panel);
    }
    const bool withBoosters = models.maxPlayerLevel.levelGlobalIndex() >= models.config.view.showBoostersLevel - 1;
    _footer->setVisible(withBoosters);
    _boostersPanel->setVisible(withBoosters);
    _boostersPanel->boosterAppliedDelegate.addFunction(
        Callback<>(lifetime(), [this] { onBoosterAppliedDelegate.call(); }));
    single<TutorialInteractiveObjects>().addObject("gameHud", *this);
    lock();
}

GameHud::~GameHud() = default;

void GameHud::show(bool animated, const Callback<>& onDone) {
    setVisible(true);
    if (animated) {
        tween(*this, {{ALPHA, 1}}, HUD_FADE_TIME, {.onDone = onDone});
    } else {
        removeTweens(*this, {ALPHA});
        setAlpha(1);
        onDone();
    }
}

void GameHud::hide(bool animated, const Callback<>& onDone) {
    const Callback<> vanish(lifetime(), [this, onDone] {
        setVisible(false);
        onDone();
    });
    if (animated) {
        tween(*this, {{ALPHA, 0}}, HUD_FADE_TIME, {.curve = "easeInQuad", .onDone = vanish});
    } else {
        removeTweens(*this, {ALPHA});
        setAlpha(0);
        vanish();
    }
}

void GameHud::reset() {
    _progressBarPanel->reset();
    _boostersPanel->reset();
    _constraintPanel->reset();
}

void GameHud::levelCompleteHandler() {
    _boostersPanel->levelCompleteHandler();
    _progressBarPanel->levelCompleteHandler();
}

void GameHud::draw() {
    constexpr double PAUSE_OFFSET = -6;
    constexpr double PAUSE_SENSOR_SIZE = 300;
    UIElement::draw();
    const bool portrait = width() <= height();
    _footer->setPosition(0, height());
    _footer->setSize(width(), _footer->height());
    _progressBarPanel->setSize(width(), _progressBarPanel->height());
    _goalPanel->setX(width() - _goalPanel->width());
    const double bannerX = half(width() - _bannerPanel->width());
    if (portrait) {
        _layoutsPanel->setPosition(half(width() - _layoutsPanel->width()), 150);
        _bannerPanel->setPosition(bannerX, 290); // below a prize's name
    } else { // the board reaches up to the score bar
        _layoutsPanel->setPosition(width() - _layoutsPanel->width() - 24, 356);
        _bannerPanel->setPosition(bannerX, -8);
    }
    _boostersPanel->setPosition(half(width() - _boostersPanel->width()), height() - _boostersPanel->height() - 31);
    _pauseButton->setPosition(PAUSE_OFFSET, PAUSE_OFFSET);
    _pauseSensor->setRect({PAUSE_OFFSET, PAUSE_OFFSET, PAUSE_SENSOR_SIZE, PAUSE_SENSOR_SIZE});
    _alarm->setSize(width(), height());
}
