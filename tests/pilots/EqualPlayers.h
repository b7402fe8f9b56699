#pragma once

#include <array>
#include <memory>

#include "tests/pilots/Channel.h"
#include "tests/pilots/FriendsServer.h"

/// Two players who are equal in everything but the speed of their devices. They fight duels over a server,
/// each with a game in a process of its own, and all have the same clock.
class EqualPlayers {
public:
    struct Success {
        int victories = 0;
        int missiles = 0;
        int missileHits = 0;
        double missileDamage = 0;  // in whole planes
        double cannonDamage = 0;
    };

    /// How many frames each one's device draws in a second.
    EqualPlayers(const std::array<int, 2>& framesPerSecond, uint32_t seed);
    ~EqualPlayers();

    std::pair<Success, Success> Fight(int duels);

private:
    struct Game {
        pid_t process = 0;
        std::unique_ptr<Channel> channel;
        double nextFrame = 0;  // when it ends, in seconds
        int duelsFought = 0;
        engine::Json told;
    };
    void StartGame(size_t who, int framesPerSecond, uint32_t seed);
    void PrepareRecords();
    void Hear(Game& game);
    Success SuccessOf(size_t who) const;

    const std::string _folder;
    std::array<Game, 2> _games;
    std::unique_ptr<FriendsServer> _server;
};
