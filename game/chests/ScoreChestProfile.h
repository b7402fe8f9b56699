#pragma once

#include "game/common/RecordFields.h"

struct ScoreChest {
    int id = -1;
};

/// The chest that the player fills with the points of tasks and gifts.
class ScoreChestProfile {
public:
    static constexpr const char* ProfileKey = "ScoreChest";

    /// {"score": 40, "target": 100, "id": 63, "received": 2}
    void Fields(RecordFields& record);

    int CurrentScore() const { return _currentScore; }
    int TargetScore() const { return _targetScore; }
    /// There is none without an id.
    const ScoreChest& Chest() const { return chest; }
    bool CanReceive() const { return chest.id > 0 && _currentScore >= _targetScore; }
    void ReceiveScoreChest();

    void AddScore(int points) { _currentScore += points; }
    /// How many he has had.
    int Received() const { return _received; }
    /// The full one is his. The next one begins with the points that are left.
    void CountReceived();
    void BeginChest(int chestId, int targetScore);

private:
    ScoreChest chest;
    int _currentScore = 0;
    int _targetScore = 0;
    int _received = 0;
};
