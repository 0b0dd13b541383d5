#pragma once

#include <memory>

class AbstractTutorialStepView;
class GameModel;
struct TutorialStepData;

// The view for a step of that type. Only steps on the board need the running game.
std::shared_ptr<AbstractTutorialStepView> createTutorialStepView(const TutorialStepData& data, GameModel* game);
