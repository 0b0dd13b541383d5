/*
 * Builds the row of boosters, a button and a controller for each, and passes their applied signals
 * on as one. The end of a level and its replay go to all controllers, which enable or disable
 * their buttons. Independently, a timer highlights a random enabled button, first after ten
 * seconds and then every five.
 */
#include "view/game/boosters/GameHudBoostersPanel.h"

#include "display/FrameClock.h"
#include "model/inventory/IInventoryModel.h"
#include "runtime/Random.h"
#include "view/components/buttons/SelectableAnimatedInventoryItemButton.h"
#include "view/components/layouts/HorizontalLayout.h"
#include "view/game/boosters/ConstraintFreezeBoosterController.h"
#include "view/game/boosters/SameTypeSolverBoosterController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

#include <algorithm>

GameHudBoostersPanel::GameHudBoostersPanel(const GameViewModels& models, ComponentsFactory& factory) {
    using enum InventoryItemType;
    addBooster<BoosterController, InventoryItemButton>(models, factory, AUTO_SOLVE_BOOSTER);
    addBooster<ConstraintFreezeBoosterController, FreezeInventoryItemButton>(
        models, factory, CONSTRAINT_FREEZE_BOOSTER);
    addBooster<BoosterController, InventoryItemButton>(models, factory, RESHUFFLE_BOOSTER);
    addBooster<SameTypeSolverBoosterController, SameTypeInventoryItemButton>(
        models, factory, SAME_TYPE_SOLVER_BOOSTER);
    setLayout(
        std::make_unique<HorizontalLayout>(HorizontalLayout::Options{.gap = 40, .adjustContainerBothSizes = true}));
    draw();
    single<FrameClock>().timers().once(10s, Callback<>::to<&GameHudBoostersPanel::highlightBooster>(this));
}

// Defined here, where BoosterController is complete. The controllers are declared after the
// buttons and so are destroyed before them, as their references to the buttons need.
GameHudBoostersPanel::~GameHudBoostersPanel() = default;

void GameHudBoostersPanel::levelCompleteHandler() {
    for (const auto& controller : _controllers) {
        controller->setLevelComplete(true);
    }
}

void GameHudBoostersPanel::reset() {
    for (const auto& controller : _controllers) {
        controller->setLevelComplete(false);
    }
}

// The template can stay in this source file, as it is private and used only by the constructor
// above.
template <class Controller, class Button>
void GameHudBoostersPanel::addBooster(
    const GameViewModels& models, ComponentsFactory& factory, InventoryItemType type) {
    const bool selectable = type == InventoryItemType::SAME_TYPE_SOLVER_BOOSTER;
    const auto button = create<Button>(models.inventory.getInventoryItem(type), factory, selectable);
    button->setScale(1.3);
    addChild(button);
    // The type's name is part of the key, so renaming it or the prefix changes what the button is
    // found under.
    single<TutorialInteractiveObjects>().addObject("boostersPanelButton_" + std::string(toString(type)), *button);
    _buttons.push_back(button);

    _controllers.push_back(std::make_unique<Controller>(models, *button));
    // The controller's constructor doesn't set the enabled state. Called from here, the update
    // reaches the subclass's version.
    _controllers.back()->updateButton();
    _controllers.back()->boosterAppliedDelegate.addFunction(
        Callback<>(lifetime(), [this] { boosterAppliedDelegate.call(); }));
}

void GameHudBoostersPanel::highlightBooster() {
    std::vector<InventoryItemButton*> usable;
    for (const auto& button : _buttons) {
        if (button->enabled()) {
            usable.push_back(button.get());
        }
    }
    // After the end of a level no button may be usable, and there is nothing to choose from.
    if (!usable.empty()) {
        usable[single<IRandom>().index(usable.size())]->highlight();
    }
    // The timer fires once, so it is set again on each run, even when nothing was highlighted.
    // Inside the condition above, the highlights would stop for good.
    single<FrameClock>().timers().once(5s, Callback<>::to<&GameHudBoostersPanel::highlightBooster>(this));
}
