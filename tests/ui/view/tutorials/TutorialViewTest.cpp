/*
 * Taps a button three times through a tutorial that lies over it: in the open step, while the
 * tutorial fades, and after it has gone. The presses that reach the button show when the tutorial
 * lets a tap through.
 */
#include "view/tutorials/TutorialView.h"
#include "model/tutorials/TutorialsModel.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/loadAssets.h"
#include "view/components/buttons/Button.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

TEST(TutorialView, LetsOneTapThroughAndKeepsTheNextUntilItIsGone) {
    RecordedLog log;
    Player player;
    loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common()});
    Stage& stage = single<Screen>().stage();
    const auto button = create<Button>(Assets::common().textures.gui.replay_button.get());
    int presses = 0;
    button->triggeredSignal().addFunction({button->lifetime(), [&presses] { ++presses; }});
    // The step finds the button by this name, so it must match objectToInteract.
    single<TutorialInteractiveObjects>().addObject("button", *button);
    stage.addChild(button);

    const TutorialPlacementData overButton{.type = TutorialPlacementData::RELATIVE_TO_OBJECT};
    const TutorialStepData step{
        .type = TutorialStepType::HOLE, .objectToInteract = "button", .holePlacement = overButton};
    const TutorialModel tutorial{.steps = {step}};
    const auto view = create<TutorialView>(tutorial, nullptr);
    // Added after the button, so it lies above it and gets the taps first.
    stage.addChild(view);
    view->setSize(stage.width(), stage.height());
    view->showFirstStep();

    player.wait(500ms);
    player.tap(*button);
    player.wait(40ms); // it fades
    player.tap(*button);
    // The first tap went through the hole and ended the only step; the second was held back by the
    // fading view.
    EXPECT_EQ(presses, 1);
    player.wait(500ms);
    player.tap(*button);
    EXPECT_EQ(presses, 2);
}

} // namespace
