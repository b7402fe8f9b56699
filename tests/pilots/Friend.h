#pragma once

#include <memory>
#include <optional>

#include "engine/data/Json.h"
#include "engine/maths/Random.h"
#include "tests/game/player/Program.h"
#include "tests/pilots/Channel.h"
#include "tests/pilots/FriendsServer.h"

/// One of the friends at one of his devices, as the Evening sees him: it starts and kills his game, and tells
/// him what to do.
class Friend {
public:
    /// The start tells his game what all games of the evening know.
    Friend(engine::Text name, engine::Text device, engine::Json start, FriendsServer& server, uint32_t seed);

    const engine::Text& Name() const { return _name; }
    const engine::Text& Device() const { return _device; }

    void Ask(const engine::Text& errand, const engine::Json::List& values = {});
    bool IsBusy() const { return _isBusy; }
    /// What he has told of his last errand; nothing when he could not end it.
    const engine::Json& Told() const { return _told; }

    /// The time on his device.
    double Minute() const { return _minute; }
    void SetMinute(double minute) { _minute = minute; }
    /// Lets his game run until its next frame, and starts it when there is none. It is an error when he gets
    /// stuck.
    void Play();

    // What can befall him, for so many minutes. His errand is forgotten with the game.
    void KillGame(double minutes);
    void CutConnection(double minutes) { _cutUntil = _minute + minutes; }
    void StandStill(double minutes) { _minute += minutes, _stoodStill += minutes; }
    /// He gives up his errand. The game goes on, and at most flies to the end of its battle.
    void PutDown() { _isPutDown = true; }

private:
    void StartGame();
    void Hear(const engine::Json& news);
    std::string LastNotes() const;

    const engine::Text _name, _device;
    const engine::Json _start;
    const std::string _folder;
    FriendsServer& _server;
    engine::Random _random;
    std::unique_ptr<Program> _game;
    std::unique_ptr<Channel> _channel;
    engine::Json _errand, _told;
    bool _isBusy = true;  // until he has logged in
    bool _isPutDown = false;
    double _minute = 0, _cutUntil = 0, _stoodStill = 0;
};
