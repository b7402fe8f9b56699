#pragma once

#include "engine/data/Format.h"
#include "game/battle/missions/BattleStatus.h"
#include "tests/pilots/RogueInRooms.h"
#include "tests/pilots/RogueInTeams.h"

/// The first hour of a player with a changed game. He logs in like anybody else, and comes back after ten
/// hours. Then he invents battles, lets a second account lose against him, and tells the game server, the
/// rooms and the chats what no page would tell, in any order. The same seed tells the same.
class RogueHour {
public:
    explicit RogueHour(uint32_t seed);

    void Spend(double minutes);

    /// All that he has got and done, and a last line that says whether others have to mind.
    engine::Text Report() const;

private:
    static constexpr const char* Name = "rogue";

    Player Record() const { return _server.Record(Name); }
    double Minutes() const { return (engine::Time::SinceStart() - _start) / 60; }
    /// Whether an honest player could have as much by now.
    bool IsHonest() const;

    engine::Text NewAccount() { return engine::Format("newcomer{0}", ++_accounts); }
    /// Sends requests. True when the server has carried out all.
    bool Ask(const engine::Text& deed, engine::Json::List requests);
    engine::Json Request(const engine::Text& method, engine::Json::List values);
    engine::Json Request(const engine::Text& method, engine::Json::List values, engine::Json time) const;

    /// Everything that has ever worked.
    void DoHarm();
    void Cheat();

    BattleStatus DrawVictory();
    void InventBattle();
    void InventVictoriesMeanwhile(double hours);
    void AskAnything();
    void AskTooMuch();
    void FillDisk();

    WatchedServer _server;
    engine::Random _random;
    OddValues _values{_random};
    const std::vector<const engine::MethodInfo*> _requests = OddValues::AllRequests();
    RogueInRooms _rooms{_server, _random, _values, Name};
    RogueInTeams _teams{_server, _random, _values, Name};
    int64_t _lastTime = 0;
    double _start = 0;  // of his hour
    int _accounts = 0;
};
