#pragma once

class GameModel;
class LayoutModel;
struct BonusConfig;

// What the tiles bring that a completed layout didn't ask for.
double bonusPoints(const LayoutModel& layout, const BonusConfig& config);

// What a won game brings at its end, for the tiles as well as for the time or moves that are left.
double bonusPoints(const GameModel& game, const BonusConfig& config);
