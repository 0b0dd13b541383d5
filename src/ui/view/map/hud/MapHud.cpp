/*
 * Moves the map's controls by two numbers, the edges offset and the bottom offset, each from 0 in
 * place to 1 outside. show() and hide() tween or set them, and both setters end in place(), which
 * turns the offsets into positions and alphas. _shown and _shownBottom tell what is in place or on
 * its way, so a second show() doesn't start a slide again. The waiting callback sits in _onDone
 * until endSlide() delivers it, at the end of a slide or at the start of the next show() or
 * hide().
 */
#include "view/map/hud/MapHud.h"

#include "assets/Assets.h"
#include "display/Quad.h"
#include "model/ApplicationModel.h"
#include "runtime/Numbers.h"
#include "service/ApplicationService.h"
#include "tween/Tween.h"
#include "view/ComponentsFactory.h"
#include "view/components/SettingsPanel.h"
#include "view/components/buttons/TreasureHuntButton.h"
#include "view/map/hud/MapHudBottomPanel.h"
#include "view/map/hud/MapHudTopPanel.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/treasureHunt/StartTreasureHuntPopup.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

// Darkens an edge of the screen, and fades towards the middle.
std::shared_ptr<Quad> createVignette(Corner left, Corner right) {
    constexpr std::uint32_t COLOR = 0x0027B6;
    // The size of 1 by 1 is only a start; draw() stretches it along the edge of the screen.
    const auto vignette = create<Quad>(1, 1, COLOR);
    for (const Corner corner : {Corner::TOP_LEFT, Corner::TOP_RIGHT, Corner::BOTTOM_LEFT, Corner::BOTTOM_RIGHT}) {
        vignette->setCorner(corner, COLOR, corner == left || corner == right ? 0.65 : 0);
    }
    // Otherwise it would take touches meant for the map beneath it.
    vignette->setTouchable(false);
    return vignette;
}

} // namespace

MapHud::MapHud(
    ApplicationModel& model, ComponentsFactory& factory, ITutorialsController& tutorials, Handlers handlers)
    : _model(model), _factory(factory), _tutorials(tutorials), _handlers(std::move(handlers)),
      _topVignette(createVignette(Corner::TOP_LEFT, Corner::TOP_RIGHT)),
      _bottomVignette(createVignette(Corner::BOTTOM_LEFT, Corner::BOTTOM_RIGHT)),
      _topPanel(
          create<MapHudTopPanel>(model.inventory, model.friends, model.levels, model.services.network, factory)),
      _bottomPanel(create<MapHudBottomPanel>(model.levels)), _settingsPanel(create<SettingsPanel>()),
      _treasureHuntButton(create<TreasureHuntButton>(model.treasureHunt)) {
    addChild(_topVignette);
    addChild(_bottomVignette);
    addChild(_topPanel);
    addChild(_bottomPanel);
    addChild(_settingsPanel);
    const auto quitButton = create<Button>(Assets::common().textures.gui.settings_button_quit.get());
    quitButton->triggeredSignal().addFunction(_handlers.quit);
    _settingsPanel->addButton(quitButton);

    _treasureHuntButton->setPreventMultiTap(true);
    _treasureHuntButton->triggeredSignal().addFunction<&MapHud::treasureHuntButton_triggeredHandler>(this);
    addChild(_treasureHuntButton);
    // The button may come later than the rest of the HUD, so place() has to cope with a null
    // _questsButton until then.
    model.quests.callWhenReady<&MapHud::addQuestsButton>(this);
}

void MapHud::show(bool animate, bool fullUI, const Callback<>& onDone) {
    constexpr double TIME = 0.35;
    // Whoever still waits for an earlier slide is told now, before the callback is overwritten.
    endSlide();
    _onDone = onDone;
    setVisible(true);
    if (fullUI && !_shownBottom) {
        _shownBottom = true;
        _bottomPanel->show(animate);
        if (animate) {
            // Starts 0.25 s after the call and ends at about 0.6 s, while onDone follows the edges
            // alone, which need 0.35 s.
            tween(*this, {{BOTTOM_OFFSET, 0}}, TIME, {.delay = 0.25, .curve = "easeOutQuint"});
        } else {
            // A tween still running would move the offset away from 0 again.
            removeTweens(*this, {BOTTOM_OFFSET});
            setBottomOffset(0);
        }
    }
    if (!_shown) {
        _shown = true;
        _topPanel->show(animate);
        if (animate) {
            tween(*this, {{EDGES_OFFSET, 0}}, TIME,
                {.curve = "easeOutQuint", .onDone = Callback<>::to<&MapHud::endSlide>(this)});
            return;
        }
        removeTweens(*this, {EDGES_OFFSET});
        setEdgesOffset(0);
    }
    // Reached when the edges were set at once or had been shown before; the callback then comes
    // before show() returns.
    endSlide();
}

void MapHud::hide(bool animate, const Callback<>& onDone) {
    endSlide();
    _onDone = onDone;
    _topPanel->hide(animate);
    _bottomPanel->hide(animate);
    _shownBottom = false;
    // Only a HUD that was shown slides out. A second hide() during the slide finds _shown false
    // and jumps to the end.
    if (std::exchange(_shown, false) && animate) {
        const auto end = [this] {
            // Hidden before the callback runs, since a callback that calls show() would otherwise
            // be undone by this line.
            setVisible(false);
            endSlide();
        };
        tween(*this, {{EDGES_OFFSET, 1}, {BOTTOM_OFFSET, 1}}, 0.2,
            {.delay = 0.05, .curve = "easeInQuint", .onDone = {lifetime(), end}});
        return;
    }
    removeTweens(*this);
    setEdgesOffset(1);
    setBottomOffset(1);
    setVisible(false);
    endSlide();
}

void MapHud::hideBottomPanel() {
    // Lets the next show() with the full UI bring the panel back.
    _shownBottom = false;
    _bottomPanel->hide(true);
    tween(*this, {{BOTTOM_OFFSET, 1}}, 0.2, {.curve = "easeInQuint"});
}

void MapHud::draw() {
    UIElement::draw();
    const bool landscape = width() > height();
    _topVignette->setWidth(width());
    _topVignette->setHeight(landscape ? 300 : 550);
    _bottomVignette->setWidth(width());
    _bottomVignette->setHeight(landscape ? 250 : 450);
    _bottomVignette->setY(height() - _bottomVignette->height());
    _bottomPanel->setButtonHeight(landscape ? 150 : 225);
    place();
}

void MapHud::setEdgesOffset(double offset) {
    _edgesOffset = offset;
    place();
}

void MapHud::setBottomOffset(double offset) {
    _bottomOffset = offset;
    place();
}

void MapHud::treasureHuntButton_triggeredHandler() {
    PopupsLayer::getInstance()->add(create<StartTreasureHuntPopup>(_model.treasureHunt, _handlers.playNewestLevel));
}

void MapHud::questsButton_triggeredHandler() {
    PopupsLayer::getInstance()->add(_factory.getQuestsPopup(_tutorials, _handlers.playForQuest));
}

void MapHud::addQuestsButton() {
    _questsButton = _factory.getQuestsButton();
    _questsButton->triggeredSignal().addFunction<&MapHud::questsButton_triggeredHandler>(this);
    addChild(_questsButton);
    single<TutorialInteractiveObjects>().addObject("mapHud_questsButton", *_questsButton);
    // The button comes after the others were laid out, so it gets its position and alpha here
    // instead of waiting for the next draw() or slide.
    place();
}

void MapHud::place() {
    constexpr double HIDE_DISTANCE = 200;
    // With an edges offset of 0.5 the top panel stands at y -150, the settings panel 100 units to
    // the left of its place and 100 below it, and the fading parts have alpha 0.5. The treasure
    // hunt and quests buttons fade without moving.
    _topPanel->setPosition(half(width()), -300 * _edgesOffset);
    _settingsPanel->setPosition(
        20 - HIDE_DISTANCE * _edgesOffset, height() - _settingsPanel->height() - 20 + HIDE_DISTANCE * _edgesOffset);
    _bottomPanel->setPosition(half(width()), height() + 600 * _bottomOffset);
    _treasureHuntButton->setPosition(0, 195);
    for (DisplayObject* fading : std::initializer_list<DisplayObject*>{
             _topVignette.get(), _bottomVignette.get(), _treasureHuntButton.get(), _questsButton.get()}) {
        if (fading) {
            fading->setAlpha(1 - _edgesOffset);
        }
    }
    if (_questsButton) {
        _questsButton->setPosition(width() - _questsButton->width() - 10, 220);
    }
}

// _onDone is emptied before the call, so a callback that calls show() or hide(), which both begin
// with endSlide(), isn't run twice. Often nobody waits, so an empty Callback has to be callable.
void MapHud::endSlide() { std::exchange(_onDone, {})(); }
