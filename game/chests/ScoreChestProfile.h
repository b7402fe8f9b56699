#pragma once

#include "game/common/RecordFields.h"

struct ScoreChest {
    int id = -1;
};

/// The chest that the player fills with the points of tasks and gifts.
class ScoreChestProfile {
public:
    static constexpr const char* ProfileKey = "ScoreChest";

    /// A record such as {"score": 40, "target": 100, "id": 63, "received": 2}
    void Fields(RecordFields& record);

    int CurrentScore() const { return _currentScore; }
    int TargetScore() const { return _targetScore; }
    /// An id of 0 means that there is no chest.
    const ScoreChest& Chest() const { return chest; }
    bool CanReceive() const { return chest.id > 0 && _currentScore >= _targetScore; }
    void ReceiveScoreChest();

    void AddScore(int points) { _currentScore += points; }
    /// How many chests the player has received.
    int Received() const { return _received; }
    /// Takes the points of a full chest away. Those that are left count for the next one.
    void CountReceived();
    void BeginChest(int chestId, int targetScore);

private:
    ScoreChest chest;
    int _currentScore = 0;
    int _targetScore = 0;
    int _received = 0;
};
