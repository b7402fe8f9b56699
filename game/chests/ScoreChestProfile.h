#pragma once

struct ScoreChest {
    int id = -1;
};

/// The chest that is filled by points. There is none yet.
class ScoreChestProfile {
public:
    const ScoreChest& Chest() const { return _chest; }
    void ReceiveScoreChest() {}

private:
    ScoreChest _chest;
};
