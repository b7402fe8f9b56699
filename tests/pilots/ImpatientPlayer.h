#pragma once

#include "tests/pilots/RandomPlayer.h"

/// The most impatient player there is. He taps at random, and doesn't wait for anything. The server's answers
/// come late or get lost, he is called away, the game is told to reload, the servers are killed, and another
/// player logs in on his device. After each burst of taps he lets the game rest.
class ImpatientPlayer : public RandomPlayer {
public:
    explicit ImpatientPlayer(uint32_t seed);
    void Play(double minutes) override;

protected:
    float DrawLateness() override { return random.Range(0.0f, 3.0f); }
    HttpServer::Answer Answer(const HttpServer::Request& request) override;

private:
    void LendDevice();
    void TapAround();
    void BeInterrupted();
    void TryBattle();
    void TryTeam();

    engine::Text _other = "tablet";  // the player who has lent the device, or will
};
