#pragma once

class GameScoreModel;

// The sounds of taps and pairs.
class GameSoundController {
public:
    explicit GameSoundController(const GameScoreModel& score) : _score(score) {}

    void playTileTappedSound() const;
    void playNotSolvableSound() const;
    // Rises with the chain.
    void playSolvedSound() const;

private:
    const GameScoreModel& _score;
};
