#pragma once

#include "game/battle/missions/BattleStatus.h"

/// A player who has fought in a room.
struct ClosingPlayer {
    int Id = 0;  // the one in his record
    int ActorNr = 0;
    bool IsVirtual = false;
    ::Camp Camp = ::Camp::Null;
    int Medals = 0;
    ::ActMode ActMode = ::ActMode::None;
    int MissionID = 0;
    engine::Text Plane;
    StringIntDictionary Weapons;  // the shots of each weapon
    int CritHits = 0;
    int FightTime = 0;  // in seconds
    int Losses = 0;
    int Reputation = 0;  // by how much it changes
    bool HasLeft = false;
    int AwayTime = 0;  // in seconds

    void Fields(RecordFields& player);
};

/// How the two sides of a room have fought.
struct ClosingScore {
    int Blue = 0;
    int Red = 0;
    std::optional<int> Win;  // against an officer: 1, 0 or -1

    void Fields(RecordFields& score);
};

/// The closing battle status: what a room tells its players of a battle when it is over.
struct ClosingStatus {
    ::GameMode GameMode = ::GameMode::Null;
    int Seed = 0;
    bool IsFriendly = false;
    ClosingScore Score;
    std::vector<BattleEvent> Events;
    std::vector<ClosingPlayer> Players;

    /// Whether it counts as friendly only because somebody has left at once. The devices need not know.
    bool IsCalledOff = false;

    void Fields(RecordFields& status);
};
