/*
 * Tracks the points towards a score chest and requests it once they suffice.
 */
#include "game/chests/ScoreChestProfile.h"

#include "game/player/net/Client.h"

void ScoreChestProfile::Fields(RecordFields& record) {
    record("score", _currentScore)("target", _targetScore)("id", chest.id)("received", _received);
}

void ScoreChestProfile::ReceiveScoreChest() {
    if (CanReceive()) Client::Request("ReceiveScoreChest");
}

void ScoreChestProfile::CountReceived() {
    // With 120 points and a target of 100, 20 remain. Call this before BeginChest, which replaces
    // the target.
    _currentScore -= _targetScore;
    ++_received;
}

void ScoreChestProfile::BeginChest(int chestId, int targetScore) {
    chest.id = chestId;
    _targetScore = targetScore;
}
