#pragma once

#include <functional>
#include <map>

#include "engine/maths/Random.h"
#include "tests/pilots/Friend.h"

/// An evening of two to eight friends on one server. They found a team, talk, help each other and fight,
/// while games and the server are killed, stand still or lose their connection, and friends take another
/// device. At the end all devices and the server must say the same. The same seed repeats the same evening.
class Evening {
public:
    explicit Evening(uint32_t seed);

    /// Lets them play for so many minutes, and tells what has gone wrong, or what they have done together.
    engine::Text Spend(double minutes);

private:
    struct Deed {
        size_t who;
        const char* errand;
        engine::Json::List values = {};
    };
    using Deeds = std::vector<Deed>;

    /// What the friends have at its beginning.
    void PrepareRecords();
    /// Keeps them where nobody deletes them, and tells where.
    std::string KeepFiles() const;
    void Gather();
    // What they do together; one comes after the other, at random.
    void Talk();
    void HelpEachOther();
    void GiveToTeam();
    void SearchAtOnce();
    void FightEachOther();
    void VisitEvent();

    /// Asks one after the other whether he wants a rematch.
    std::function<bool()> AskForWishes();
    /// Lets them fight. Unless something has disturbed them, they may have to be in one battle.
    void Fight(const Deeds& deeds, bool mustMeet);
    void CheckResults(const Deeds& deeds);
    void CheckMeeting(const Deeds& deeds) const;
    void Compare();
    void CompareWithServer(const Friend& each) const;

    /// Lets friends do something at the same time, until all have done it.
    void Do(const Deeds& deeds);
    void AwaitAll();
    void Play();
    void Disturb();
    void TakeOtherDevice(size_t who);
    engine::Text ListEnds() const;
    void Note(const Friend& who, const engine::Text& deed);

    const std::string _folder;
    const uint32_t _seed;
    engine::Random _random;
    const float _calm;  // minutes between two mishaps, at most
    FriendsServer _server;
    const engine::Json _start;  // what all games know
    std::vector<std::unique_ptr<Friend>> _friends;
    std::unique_ptr<Friend> _left;       // the device that somebody has put down
    std::map<engine::Text, int> _moves;  // how often each has changed devices
    std::map<engine::Text, int> _ends;
    double _minute = 0;
    double _nextMishap = 0;
    double _disturbedUntil = 0;  // by the last one
    std::vector<engine::Text> _deeds;
};
