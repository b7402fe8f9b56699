#pragma once

#include "engine/maths/Random.h"
#include "tests/pilots/Friend.h"

/// An evening of some friends on one server. They found a team, talk, and fight each other; at the end all
/// devices and the server must say the same. The same seed repeats the same evening.
class Evening {
public:
    explicit Evening(uint32_t seed);

    /// Lets them play, and tells what has gone wrong.
    engine::Text Spend();

private:
    struct Deed {
        size_t who;
        const char* errand;
        engine::Json::List values = {};
    };

    void Gather();
    void FoundTeam();
    void Fight(const char* way, size_t count);
    void Compare();

    /// Lets friends do something at the same time, until all have done it.
    void Do(const std::vector<Deed>& deeds);
    void Await();
    void Play();
    double Minute() const { return _minute; }

    const std::string _folder;
    const uint32_t _seed;
    engine::Random _random;
    FriendsServer _server;
    std::vector<Friend> _friends;
    double _minute = 0;
    std::vector<engine::Text> _deeds;
};
