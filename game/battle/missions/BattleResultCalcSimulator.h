#pragma once

#include "engine/data/Json.h"
#include "game/battle/missions/IBattleRecords.h"

/// Reckons what a battle has earned, on the device and in the server alike. What the battle status tells is
/// BattleEventsCollector's.
///
/// The result: amounts by the names of their CostType, "vicGold" and "vipGold" of them, "exp", and of the
/// battle
/// "#Win" (1, 0 or -1), "#Medal", "#Box" (-1: no slot is free), "#Wave", "#Rep", "#LevelUp", "#KillPlaneCnt",
/// "#TeammateScore", "#OpponentScore"; "@RawParam" is the status. It is empty for a mode that earns nothing.
class BattleResultCalcSimulator {
public:
    /// The result of a battle on this device. The resource of a captured base is also written into the
    /// status, for the server.
    static engine::Json CalcResult(engine::Json& status);
    static engine::Json CalcResult(engine::Json& status, IBattleRecords* records);
    /// The result of a battle on a server, from its closing battle status.
    static engine::Json HandlePhotonRequest(const engine::Json& closingStatus);
    static engine::Json CalcPhotonResult(const engine::Json& closingStatus, IBattleRecords* records);

    /// The medals that a battle brings or costs. The outcome is 1, 0 or -1; the other side's medals are an
    /// average.
    static int CalcRewardMedal(int outcome, float medal, float opponentMedal);
    /// The gold for shooting down a player who has so many medals.
    static int PvpKillGold(GameMode mode, int medal);

private:
    static engine::Json CalcResult_MapMode(const engine::Json& status);
    static engine::Json CalcResult_Pvp(const engine::Json& status, const IBattleRecords& records);
    static engine::Json CalcResult_OfficerMission(const engine::Json& status, const IBattleRecords& records);
    static engine::Json CalcResult_LimitedTimeActivity(const engine::Json& status);
    static engine::Json CalcResult_DrGhost(const engine::Json& status);
};
