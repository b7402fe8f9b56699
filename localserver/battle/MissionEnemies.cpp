/*
 * Builds a table of the enemies that a mission can send, by kind and grade, and holds the events
 * of the battle against it. The constructor fills the table through AddAll, which chooses by game
 * mode how the mission's data is read. Count then tallies the events and throws when they exceed
 * the table or fall short of what a victory needs. Some amounts depend on the battle's time,
 * losses, terrain or passed waves, so Count needs the same battle as the constructor.
 */
#include "localserver/battle/MissionEnemies.h"

#include <algorithm>
#include <limits>

#include "engine/core/Error.h"
#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/Map_AirRaidUnitCoordMgr.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"

using namespace engine;

namespace {

/// These are replaced for as long as the battle goes on.
constexpr int Endless = std::numeric_limits<int>::max();

// Gives the event code under which the end of a target is entered in the table. A type without a
// case of its own counts as a plane.
BattleEventsCode EndOf(SpecificType unit) {
    switch (unit) {
        case SpecificType::RadarUnit:
            return UnitDestroy_RadarUnit;
        case SpecificType::AAGun:
            return UnitDestroy_AAGun;
        case SpecificType::AAMissile:
            return UnitDestroy_AAMissile;
        default:
            return UnitDestroy_AIPlane;
    }
}

}  // namespace

MissionEnemies::MissionEnemies(const BattleStatus& battle) {
    // AddAll dereferences the entries of the map tables without a test, so an unknown level has to
    // stop here. AddOfficer and AddGhosts test their own numbers.
    if (GameModeHelper::IsMapMode(battle.GameMode) && !FindMapLevel(battle.GameMode, battle.MissionID))
        throw Error(Format("no {0} has the level {1}", battle.GameMode, battle.MissionID));
    AddAll(battle);
}

void MissionEnemies::AddAll(const BattleStatus& battle) {
    const int level = battle.MissionID;
    switch (battle.GameMode) {
        case GameMode::Map_Defence:
        case GameMode::Map_Blitz: {
            const auto& mission = static_cast<const SwarmData&>(*FindMapLevel(battle.GameMode, level));
            return Add({UnitDestroy_AIPlane, mission.aiLev}, mission.tgtAiAmt);
        }
        case GameMode::Map_Spy: {
            const Map_SpyData& mission = *Map_SpyDataMgr::Inst()->GetSpyData(level);
            return Add({UnitDestroy_AIPlane, mission.aiPlaneLev},
                       static_cast<int>(mission.aiPlaneList.size()));
        }
        case GameMode::Map_Sweep: {
            const Map_SweepData& mission = *Map_SweepDataMgr::Inst()->GetSweepData(level);
            Add({UnitDestroy_BalloonBomb, mission.tgtLev}, mission.killTgtAmt);
            // Planes may fall in any number, but a victory needs none of them: the balloons
            // decide.
            return Add({UnitDestroy_AIPlane, mission.aiPlaneLev}, {0, Endless});
        }
        case GameMode::Map_Pilotless: {
            const Map_PilotlessData& mission = *Map_PilotlessDataMgr::Inst()->GetPilotlessData(level);
            // Both amounts are minimums for the victory, and more may fall than that.
            Add({UnitDestroy_Pilotless, mission.pilotlessPlaneLev}, {mission.targetPilotlessAmt, Endless});
            return Add({UnitDestroy_AIPlane, mission.aiPlaneLev}, {mission.targetPlaneAmt, Endless});
        }
        case GameMode::Map_Survival:
            return AddWaves(Map_SurvivalDataMgr::Inst()->GetSurvivalData(level)->waveList);
        case GameMode::Map_Boss: {
            const Map_BossData& mission = *Map_BossDataMgr::Inst()->GetBossData(level);
            // The boss is entered as a plane whose grade is his bossID.
            Add({UnitDestroy_AIPlane, mission.bossID}, 1);
            return AddWaves(mission.waveList);
        }
        case GameMode::Map_Duel:
            return AddRival(battle);
        case GameMode::Map_AirRaid:
            return AddTargets(battle);
        case GameMode::DrGhost:
            return AddGhosts(battle);
        default:
            // Modes without a case end here, and AddOfficer throws if they have no such stage.
            return AddOfficer(battle);
    }
}

int MissionEnemies::Count(const BattleStatus& battle) const {
    std::map<Kind, int> told;
    // Passed waves and the mission's result are events too, but no enemies.
    for (const BattleEvent& event : battle.Events)
        if (event.Code != PassWave && event.Code != MissionResult) ++told[{event.Code, event.Value}];
    int sum = 0;
    for (const auto& [kind, amount] : told) {
        // A kind that is not in the table has a most of 0, so even one of it is refused.
        if (amount > FindOr(_all, kind, Amount{}).most)
            throw Error(Format("{0} enemies {1} of grade {2} are more than have come", amount,
                               static_cast<int>(kind.end), kind.grade));
        sum += amount;
    }
    // Doctor Ghost's battle is held to its needed amounts even when it is lost, since AddGhosts
    // demands only the waves that were passed.
    const bool hasBeatenAll = battle.GameMode == GameMode::DrGhost || battle.IsWon();
    // This goes through the table and not through the tally, so that a needed kind without a
    // single event is found as well.
    const auto isMissing = [&](const auto& each) { return FindOr(told, each.first, 0) < each.second.needed; };
    if (hasBeatenAll && std::ranges::any_of(_all, isMissing))
        throw Error("a victory over enemies who are still there");
    return sum;
}

void MissionEnemies::Add(Kind kind, Amount amount) {
    Amount& all = _all[kind];
    // Entries of one kind add up: waves with 3 and 4 planes of the same grade need 7. An Endless
    // amount must stay the only one of its kind, or the sum overflows.
    all = {all.needed + amount.needed, all.most + amount.most};
}

void MissionEnemies::AddWave(const AiWave& wave, bool isNeeded) {
    for (const AiWaveUnit& unit : wave.unitList)
        Add({UnitDestroy_AIPlane, unit.level}, {isNeeded ? unit.amount : 0, unit.amount});
}

void MissionEnemies::AddWaves(const std::vector<AiWave>& waves) {
    for (const AiWave& wave : waves) AddWave(wave);
}

/// When the time is over, a lead is enough.
void MissionEnemies::AddRival(const BattleStatus& battle) {
    const Map_DuelData& mission = *Map_DuelDataMgr::Inst()->GetDuelData(battle.MissionID);
    const int planes = mission.revivalTimes + 1;
    // With 2 revivals the rival has 3 planes. After 1 loss a lead takes 2 of them, which is enough
    // once the time is over; before that all 3 have to go. After 5 losses it stays at 3, as he has
    // no more.
    const int lead = std::min(std::max(battle.Losses, 0) + 1, planes);
    Add({UnitDestroy_AIPlane, mission.aiLev}, {battle.FightTime >= mission.time ? lead : planes, planes});
}

void MissionEnemies::AddTargets(const BattleStatus& battle) {
    const Map_AirRaidData& mission = *Map_AirRaidDataMgr::Inst()->GetAirRaidData(battle.MissionID);
    Add({UnitDestroy_AIPlane, mission.aiPlaneLev}, {0, mission.aiPlaneMaxAmt});
    // At most as many targets can fall as the pack has places on this terrain. A type that the
    // mission does not list is not needed.
    for (const auto* pack : Map_AirRaidUnitCoordMgr::Inst()->GetEtcUnitPackList(battle.MissionID))
        Add({EndOf(pack->unitType), pack->unitLev},
            {FindOr(mission.tagetAmt, pack->unitType, 0),
             static_cast<int>(pack->GetCoordIdxList(battle.Terrain).size())});
}

/// All have to go whose wave is passed. The next one may have come.
void MissionEnemies::AddGhosts(const BattleStatus& battle) {
    const DrGhostMissionCfgData& mission = CfgDataCollection::GetDrGhostMissionCfgData();
    int passed = 0;
    // The last such event counts. Without one, no wave is passed and nothing is needed.
    for (const BattleEvent& event : battle.Events)
        if (event.Code == PassWave) passed = event.Value;
    // This comes before the loop, where passed + 1 could otherwise overflow.
    if (passed < 0 || passed > mission.MaxWave()) throw Error(Format("there is no wave {0}", passed));
    // With 3 waves passed, waves 1 to 3 are needed and the enemies of wave 4 are only possible.
    // After the last wave there is no next one to look up.
    for (int number = 1; number <= std::min(passed + 1, mission.MaxWave()); ++number) {
        const DrGhostMissionWave& wave = *mission.GetWaveData(number);
        AddWave(wave.wave, number <= passed);
        // The comparison serves as the needed amount, 1 or 0.
        if (wave.bossID > 0) Add({UnitDestroy_AIPlane, wave.bossID}, {number <= passed, 1});
    }
}

void MissionEnemies::AddOfficer(const BattleStatus& battle) {
    const OfficerMissionLevelData* stage = GameModeHelper::GetOfficerStage(battle.GameMode, battle.MissionID);
    if (!stage) throw Error(Format("nobody fights {0} of level {1}", battle.GameMode, battle.MissionID));
    Add({UnitDestroy_AIPlane, stage->bossID}, 1);
    AddWaves(stage->waveList);
    // He is no enemy, but his end is told as well.
    if (stage->IsForTwo()) Add({UnitDestroy_AIPlane, OfficerMissionLevelData::PartnerGrade}, {0, 1});
}
