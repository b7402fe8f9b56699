#pragma once

#include "engine/data/Json.h"
#include "game/battle/missions/IBattleRecords.h"
#include "game/battle/units/SpecificType.h"

/// Reckons what a battle has earned, on the device and in the server alike. All is handed over as
/// dictionaries: a BattleStatus, or a room's ClosingStatus, and the BattleResult. That is empty for a mode
/// that earns nothing.
class BattleResultCalcSimulator {
public:
    /// The result of a battle on this device. The resource of a captured base is also written into the
    /// status, for the server.
    static engine::Json CalcResult(engine::Json& battle);
    static engine::Json CalcResult(engine::Json& battle, IBattleRecords* records);
    /// The result of a battle on a server, from its closing battle status.
    static engine::Json HandlePhotonRequest(const engine::Json& closingStatus);
    static engine::Json CalcPhotonResult(const engine::Json& closingStatus, IBattleRecords* records);

    /// The medals that a battle brings or costs. The outcome is 1, 0 or -1; the other side's medals are an
    /// average.
    static int CalcRewardMedal(int outcome, float medal, float opponentMedal);
    /// The gold for shooting down a unit that the computer drives, before the mission's scale.
    static int KillGold(SpecificType unit, int grade);
    /// The gold for shooting down a player who has so many medals.
    static int PvpKillGold(GameMode mode, int medal);

private:
    static engine::Json CalcResult_MapMode(const engine::Json& battle);
    static engine::Json CalcResult_Pvp(const engine::Json& battle, const IBattleRecords& records);
    static engine::Json CalcResult_OfficerMission(const engine::Json& battle, const IBattleRecords& records);
    static engine::Json CalcResult_LimitedTimeActivity(const engine::Json& battle);
    static engine::Json CalcResult_DrGhost(const engine::Json& battle);
};
