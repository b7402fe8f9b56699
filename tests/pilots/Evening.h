#pragma once

#include "engine/maths/Random.h"
#include "tests/pilots/Friend.h"

/// An evening of two to four friends on one server. They found a team, talk, help each other and fight, while
/// games are killed, stand still or lose their connection. At the end all devices and the server must say the
/// same. The same seed repeats the same evening.
class Evening {
public:
    explicit Evening(uint32_t seed);

    /// Lets them play for so many minutes, and tells what has gone wrong.
    engine::Text Spend(double minutes);

private:
    struct Deed {
        size_t who;
        const char* errand;
        engine::Json::List values = {};
    };
    using Deeds = std::vector<Deed>;

    void Gather();
    // What they do together; one comes after the other, at random.
    void Talk();
    void HelpEachOther();
    void SearchAtOnce();
    void FightEachOther();

    void CheckBattle(const Deeds& deeds, size_t expected);
    void Compare();
    void CompareWithServer(const Friend& each) const;

    /// Lets friends do something at the same time, until all have done it.
    void Do(const Deeds& deeds);
    void AwaitAll();
    void Play();
    void Disturb();
    void Note(const Friend& who, const engine::Text& deed);

    const std::string _folder;
    const uint32_t _seed;
    engine::Random _random;
    FriendsServer _server;
    std::vector<Friend> _friends;
    double _minute = 0;
    double _nextMishap = 0;
    int _mishaps = 0;
    std::vector<engine::Text> _deeds;
};
