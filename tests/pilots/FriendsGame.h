#pragma once

#include "engine/maths/Random.h"
#include "tests/pilots/Channel.h"
#include "tests/pilots/FriendErrands.h"
#include "tests/pilots/LogErrors.h"
#include "tests/pilots/Newcomer.h"

/// The game of one of the friends, in a process of its own. The Evening has their server and their clock:
/// each game waits for its turn before each frame, and hears there what its player is to do.
class FriendsGame : public Newcomer {
public:
    /// Plays until the evening is over, or this process is killed.
    static void Run(int socket);

    FriendsGame(const Channel& evening, const engine::Json& start);

protected:
    void AwaitOthers() override;
    float Lateness() override;
    HttpServer::Answer Answer(const HttpServer::Request& request) override;

private:
    /// Thrown when he takes another device, wherever he is.
    struct PutDown {};

    void Play();
    engine::Json Do(const engine::Json& errand);
    void AwaitTurn();

    const Channel& _evening;
    engine::Random _random;
    engine::Json _errand, _done;
    bool _isCut = false, _isPutDown = false;
    LogErrors _errors;
};
