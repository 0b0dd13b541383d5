#pragma once

#include "view/animations/PlayingAnimationsTracker.h"

// That of the play screen: single<GameAnimationsTracker>().
class GameAnimationsTracker : public PlayingAnimationsTracker {};
