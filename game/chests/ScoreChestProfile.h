#pragma once

#include "engine/core/Text.h"

struct ScoreChest {
    int id = -1;
};

/// The chest that the player fills with the points of tasks and gifts.
class ScoreChestProfile {
public:
    /// Reads a record such as {"score": 40, "target": 100, "id": 63}
    void LoadProfile(const engine::Text& json);

    int CurrentScore() const { return _currentScore; }
    int TargetScore() const { return _targetScore; }
    /// An id of 0 means that there is no chest.
    const ScoreChest& Chest() const { return chest; }
    bool CanReceive() const { return chest.id > 0 && _currentScore >= _targetScore; }
    void ReceiveScoreChest();

private:
    ScoreChest chest;
    int _currentScore = 0;
    int _targetScore = 0;
};
