#pragma once

#include "game/config/MissionFacts.h"

struct OfficerMissionLevelData;

/// How long a battle goes on, in seconds. Battles without a time limit have 0.
struct BattleLength {
    int time = 0;
    int overtime = 0;
};

/// What follows from the kind of battle alone. Games and servers go by it.
class GameModeHelper {
public:
    /// Against other players.
    static constexpr bool IsPVPMode(GameMode mode) {
        return mode == GameMode::PHOTON_VER_1V1 || IsTeamMode(mode);
    }
    /// Players who help each other against others. Only their rooms can belong to an event, an ActMode.
    static constexpr bool IsTeamMode(GameMode mode) {
        return mode == GameMode::PHOTON_VER_2V2 || mode == GameMode::PHOTON_VER_4V4;
    }
    /// The challenges of two players.
    static constexpr bool IsCLGMode(GameMode mode) {
        return mode == GameMode::CLG_SC || mode == GameMode::CLG_BB || mode == GameMode::CLG_SDW;
    }
    /// The events in which an enemy officer is fought.
    static constexpr bool IsOfficerMode(GameMode mode) {
        return mode == GameMode::ColSato || mode == GameMode::LtGenVictor;
    }
    /// The stage against an officer; none for other battles.
    static const OfficerMissionLevelData* GetOfficerStage(GameMode mode, int missionId);
    /// The missions of the base map.
    static bool IsMapMode(GameMode mode) { return MissionFacts::Find(mode); }
    /// How many players fight in a room on a server. Some stages of the officers' events are for one player.
    static int GetPlayerNumber(GameMode mode, int missionId = 0);
    static BattleLength GetBattleLength(GameMode mode, int missionId = 0);
    /// How many planes a side has to shoot down.
    static constexpr int GetPVPMaxScore(GameMode mode) {
        switch (mode) {
            case GameMode::PHOTON_VER_1V1:
                return 3;
            case GameMode::PHOTON_VER_2V2:
                return 6;
            case GameMode::PHOTON_VER_4V4:
                return 12;
            default:
                return 0;
        }
    }
};
