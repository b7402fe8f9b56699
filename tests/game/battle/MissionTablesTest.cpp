/*
 * Checks the tables that define missions and timed events, and tests the code that reads them. A
 * function for each table walks its rows, looks each one up through its manager or config object,
 * and collects mistakes as text that names file and row, so one run reports all it finds instead
 * of stopping at the first. The first test loads the game's own tables and expects these lists to
 * be empty; the other table tests build small JSON bundles in memory and check the reports, the
 * parsed values and the log. Loaded bundles are shared state: a test has to load its tables before
 * it asks a manager for them, and a table that was already read needs a reload afterwards.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/system/Files.h"
#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/CfgDataHelper.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/Map_AirRaidUnitCoordMgr.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

/// The highest level of missions on the map.
constexpr int HighestLevel = 60;

// Collects the mistakes of one table and remembers the last value of each column. Since that
// memory belongs to the object, a table needs its own MissionCheck; sharing one would compare the
// first row of a table with the last row of another.
struct MissionCheck : TableCheck {
    // Holds the value from the latest row that was present, so a missing level leaves it alone:
    // level 3 is compared with level 1 when level 2 is missing.
    std::map<std::string, int> last{};  // keys are columns

    /// Requires that a column never falls from row to row, and grows by no more than allowed.
    void RequireRise(const Text& row, const std::string& column, int value, int leastStep, int largestStep) {
        // Zero and negative values are mistakes in the first row too, which the step check below
        // lets pass. Callers rely on this as the lower bound of their columns.
        Require(value > 0, row, column + " is 0");
        // try_emplace leaves an existing entry untouched, so before still holds the previous row's
        // value. In the first row it inserts the value itself and the step is 0, which isFirst
        // excuses even where leastStep is 1.
        const auto [before, isFirst] = last.try_emplace(column, value);
        const int step = value - before->second;
        Require(isFirst || (leastStep <= step && step <= largestStep), row,
                Format("{0} {1} follows {2}", column, value, before->second));
        // The value is stored even after a mistake, so one jump is reported once. After 1, 6, 7
        // with steps of at most 2, the 6 is named and the 7 passes.
        before->second = value;
    }
    void RequirePlane(const Text& row, const Text& plane) {
        // A plane in a mission table has to be known to PlaneEtcInfoMgr, so this check reads a
        // second table as well.
        Require(PlaneEtcInfoMgr::Inst()->IsValidPlane(plane), row, plane + " is no plane");
    }
    /// Checks the waves, and returns how many planes they have.
    int CheckWaves(const Text& row, const std::vector<AiWave>& waves) {
        int planes = 0;
        for (const AiWave& wave : waves)
            for (const AiWaveUnit& unit : wave.unitList) {
                // Levels outside 1 to 40 are reported, but the unit still counts below, so the
                // time check that follows works with the amounts as the table has them.
                Require(unit.level >= 1 && unit.level <= 40, row,
                        Format("no pilot has grade {0}", unit.level));
                Require(unit.amount >= 1, row, "a wave has nobody");
                planes += unit.amount;
            }
        return planes;
    }
    /// Requires so many seconds for each enemy.
    void CheckTime(const Text& row, int seconds, int enemies, int secondsForEach) {
        // Both conditions are tested separately, and a row can break both: 90 seconds for 9
        // enemies at 12 seconds each is below 120 and also below 108. The upper limit of 300 caps
        // the enemies too, at 25 for 12 seconds each.
        Require(seconds >= 120 && seconds <= 300, row, Format("lasts {0} seconds", seconds));
        Require(seconds >= enemies * secondsForEach, row,
                Format("{0} seconds are too few for {1} enemies", seconds, enemies));
    }
};

// Adds up the gold and skips other kinds of reward, so "gold:5,T1:1" gives 5. A reward without
// gold gives 0, which RequireRise then reports.
int GoldIn(const std::vector<Cost>& reward) {
    int gold = 0;
    for (const Cost& cost : reward)
        if (cost.costType == CostType::gold) gold += cost.costValue;
    return gold;
}

/// The values that make a mission harder.
struct Hardness {
    int enemies = 0;  // to be destroyed
    // The least time for one enemy. CheckTime multiplies it by the enemies, so a kind of mission
    // with harder targets has a larger value here.
    int secondsForEach = 0;
    // The names serve as keys in MissionCheck::last and as text in the mistakes. They have to
    // differ within a table, and from "rScale" and "gold", or two columns would be compared with
    // each other.
    std::vector<std::pair<const char*, int>> numbers;  // grades and amounts, which have to grow slowly
};

// Walks the levels of one kind of mission and makes the checks that all kinds share; find fetches
// a row, and check adds the special ones and returns the numbers to compare. Callers have to name
// Data explicitly: it can't be deduced from a lambda, and once it is given, a lambda without
// captures converts to the function pointer.
template <class Data>
Mistakes MistakesInMissions(const char* file, const Data* (*find)(int level),
                            Hardness (*check)(MissionCheck& table, const Text& row, const Data& mission)) {
    MissionCheck table{{file}};
    for (int level = 1; level <= HighestLevel; ++level) {
        const Text row = Format("level {0}", level);
        const Data* mission = find(level);
        table.Require(mission, row, "is missing");
        // The missing row has been reported above; going on would dereference null. The loop
        // continues so that later levels are still checked.
        if (!mission) continue;
        const Hardness hardness = check(table, row, *mission);
        table.CheckTime(row, mission->time, hardness.enemies, hardness.secondsForEach);
        // Limits of 0 and 0 allow no step, so the reward scale has to stay the same on all levels.
        table.RequireRise(row, "rScale", static_cast<int>(mission->rewardScale), 0, 0);
        const int gold = GoldIn(mission->reward);
        // Gold has to grow on each level, by at most a fifth of the new amount, rounded down: from
        // 100, 125 passes with a step of 25, and 126 fails with 26. Below 5 gold the limit is 0,
        // so such an amount passes in the first row alone.
        table.RequireRise(row, "gold", gold, 1, gold / 5);
        // These numbers may stay the same, but they can't fall or grow by more than 2 from one
        // level to the next.
        for (const auto& [column, number] : hardness.numbers) table.RequireRise(row, column, number, 0, 2);
    }
    return table.mistakes;
}

Mistakes MistakesInDefence() {
    return MistakesInMissions<Map_DefenceData>(
        "map_defence.json", [](int level) { return Map_DefenceDataMgr::Inst()->GetDefenceData(level); },
        [](MissionCheck& table, const Text& row, const Map_DefenceData& mission) {
            // maxAiAmt doesn't count towards the time, since tgtAiAmt alone gives the enemies: 20
            // of them need 240 seconds.
            return Hardness{.enemies = mission.tgtAiAmt,
                            .secondsForEach = 12,
                            .numbers = {{"aiLev", mission.aiLev},
                                        {"maxAiAmt", mission.maxAiAmt},
                                        {"tgtAiAmt", mission.tgtAiAmt}}};
        });
}

Mistakes MistakesInDuel() {
    return MistakesInMissions<Map_DuelData>(
        "map_duel.json", [](int level) { return Map_DuelDataMgr::Inst()->GetDuelData(level); },
        [](MissionCheck& table, const Text& row, const Map_DuelData& mission) {
            table.RequirePlane(row, mission.aiID);
            // The opponent has to be beaten once more for each revival, so 2 revivals make 3
            // enemies and need 180 seconds. With at most 300 seconds, 4 revivals are the limit.
            return Hardness{.enemies = 1 + mission.revivalTimes,
                            .secondsForEach = 60,
                            .numbers = {{"aiLev", mission.aiLev}, {"rvl", mission.revivalTimes}}};
        });
}

Mistakes MistakesInSurvival() {
    return MistakesInMissions<Map_SurvivalData>(
        "map_survival.json", [](int level) { return Map_SurvivalDataMgr::Inst()->GetSurvivalData(level); },
        [](MissionCheck& table, const Text& row, const Map_SurvivalData& mission) {
            // The sum over all waves gives both the time needed and the "planes" column, so a
            // level can add at most 2 planes in total, however they are spread over its waves.
            const int planes = table.CheckWaves(row, mission.waveList);
            return Hardness{.enemies = planes,
                            .secondsForEach = 12,
                            .numbers = {{"planes", planes}, {"waves", mission.MaxWave()}}};
        });
}

Mistakes MistakesInBlitz() {
    return MistakesInMissions<Map_BlitzData>(
        "map_blitz.json", [](int level) { return Map_BlitzDataMgr::Inst()->GetBlitzData(level); },
        [](MissionCheck& table, const Text& row, const Map_BlitzData& mission) {
            return Hardness{.enemies = mission.tgtAiAmt,
                            .secondsForEach = 12,
                            .numbers = {{"aiLev", mission.aiLev},
                                        {"maxAiAmt", mission.maxAiAmt},
                                        {"tgtAiAmt", mission.tgtAiAmt}}};
        });
}

Mistakes MistakesInSpy() {
    return MistakesInMissions<Map_SpyData>(
        "map_spy.json", [](int level) { return Map_SpyDataMgr::Inst()->GetSpyData(level); },
        [](MissionCheck& table, const Text& row, const Map_SpyData& mission) {
            table.RequirePlane(row, mission.playerPlane);
            for (const Text& plane : mission.aiPlaneList) table.RequirePlane(row, plane);
            // An empty list needs no check of its own: its size of 0 goes into "aiPlane" below,
            // and RequireRise reports it.
            const int enemies = static_cast<int>(mission.aiPlaneList.size());
            return Hardness{.enemies = enemies,
                            .secondsForEach = 30,
                            .numbers = {{"aiPlaneLev", mission.aiPlaneLev},
                                        {"playerPlaneLev", mission.playerPlaneLev},
                                        {"aiPlane", enemies}}};
        });
}

Mistakes MistakesInSweep() {
    return MistakesInMissions<Map_SweepData>(
        "map_sweep.json", [](int level) { return Map_SweepDataMgr::Inst()->GetSweepData(level); },
        [](MissionCheck& table, const Text& row, const Map_SweepData& mission) {
            table.Require(mission.tgtType == SpecificType::BalloonBomb, row, "hunts no balloons");
            // The upper limit alone is tested here; "tgtLev" is also among the numbers below,
            // where a value under 1 is a mistake.
            table.Require(mission.tgtLev <= 10, row, "no balloon has this grade");
            // The time depends on killTgtAmt, not on how many balloons or planes are in the air.
            // At 25 seconds each, a mission can ask for 12 at most.
            return Hardness{.enemies = mission.killTgtAmt,
                            .secondsForEach = 25,
                            .numbers = {{"aiPlaneLev", mission.aiPlaneLev},
                                        {"aiPlaneAmt1", mission.aiPlaneAmt1},
                                        {"aiPlaneAmt2", mission.aiPlaneAmt2},
                                        {"tgtLev", mission.tgtLev},
                                        {"tgtAmt1", mission.tgtAmt1},
                                        {"tgtAmt2", mission.tgtAmt2},
                                        {"killTgtAmt", mission.killTgtAmt}}};
        });
}

Mistakes MistakesInPilotless() {
    return MistakesInMissions<Map_PilotlessData>(
        "map_pilotless.json", [](int level) { return Map_PilotlessDataMgr::Inst()->GetPilotlessData(level); },
        [](MissionCheck& table, const Text& row, const Map_PilotlessData& mission) {
            // The largest number of marked units can't exceed the units of the same kind. Planes
            // and pilotless planes are compared separately, but a mistake in either gives the same
            // text.
            table.Require(mission.aiTgtPlaneMaxAmt <= mission.aiPlaneAmt &&
                              mission.pilotlessTgtMaxAmt <= mission.pilotlessPlaneAmt,
                          row, "has more marks than units");
            // Both kinds of targets count for the time: 5 planes and 6 pilotless ones make 11
            // enemies and need 220 seconds.
            return Hardness{.enemies = mission.targetPlaneAmt + mission.targetPilotlessAmt,
                            .secondsForEach = 20,
                            .numbers = {{"pLev", mission.aiPlaneLev},
                                        {"pAmt", mission.aiPlaneAmt},
                                        {"piLev", mission.pilotlessPlaneLev},
                                        {"piAmt", mission.pilotlessPlaneAmt},
                                        {"tgtPAmt", mission.targetPlaneAmt},
                                        {"tgtPiAmt", mission.targetPilotlessAmt},
                                        {"pM1", mission.aiTgtPlaneInitAmt},
                                        {"pM2", mission.aiTgtPlaneMaxAmt},
                                        {"piM1", mission.pilotlessTgtInitAmt},
                                        {"piM2", mission.pilotlessTgtMaxAmt}}};
        });
}

/// Requires that the targets have places on each terrain, and that no two have the same.
void CheckPlaces(MissionCheck& table, const Text& row, const Map_AirRaidData& mission) {
    // The packs come from a table of their own, map_airRaidCoord, and are found by the mission's
    // level, so a mistake reported for map_airRaid.json may have to be mended there.
    const auto packs = Map_AirRaidUnitCoordMgr::Inst()->GetEtcUnitPackList(mission.level);
    for (int terrain = 0; TerrainNameHelper::IsDefinedTerrain(terrain); ++terrain) {
        // Both containers start empty on each terrain. Place 1 may therefore be used on two
        // terrains, but not by two packs on the same one.
        std::map<SpecificType, int> units;
        std::set<int> places;
        for (const auto* pack : packs)
            for (const int place : pack->GetCoordIdxList(TerrainNameHelper::GetTerrain(terrain))) {
                // The order matters: a number outside 1 to 12 is never inserted, and insert
                // returns false in second for a place already taken. The list 1,2,2,13 is thus
                // reported twice, for the second 2 and for 13.
                table.Require(place >= 1 && place <= 12 && places.insert(place).second, row,
                              Format("nothing more can stand on place {0}", place));
                table.Require(pack->unitLev >= 1 && pack->unitLev <= 10, row, "no unit has this grade");
                // The unit is counted even if its place or grade is a mistake, which keeps one bad
                // place from causing a second report about too few targets.
                ++units[pack->unitType];
            }
        // A type that no pack puts on this terrain is created with 0 by units[type], which gives
        // reports such as "HG has 0 AAGun of 3". More units than the mission asks for are fine.
        for (const auto& [type, amount] : mission.tagetAmt)
            table.Require(amount > 0 && units[type] >= amount, row,
                          Format("{0} has {1} {2} of {3}", TerrainNameHelper::GetTerrain(terrain),
                                 units[type], type, amount));
    }
}

Mistakes MistakesInAirRaid() {
    return MistakesInMissions<Map_AirRaidData>(
        "map_airRaid.json", [](int level) { return Map_AirRaidDataMgr::Inst()->GetAirRaidData(level); },
        [](MissionCheck& table, const Text& row, const Map_AirRaidData& mission) {
            CheckPlaces(table, row, mission);
            // The map has one entry for each type, so a type listed twice in the row counts as one
            // kind here.
            table.Require(mission.tagetAmt.size() == 1 || mission.tagetAmt.size() == 2, row,
                          "cannot be shown: one or two kinds of targets can");
            int targets = 0;
            for (const auto& target : mission.tagetAmt) targets += target.second;
            return Hardness{.enemies = targets,
                            .secondsForEach = 30,
                            .numbers = {{"aiPlaneLev", mission.aiPlaneLev},
                                        {"aiPlaneAmt1", mission.aiPlaneMaxAmt},
                                        {"aiPlaneAmt2", mission.aiPlaneInitAmt},
                                        {"targets", targets}}};
        });
}

Mistakes MistakesInBoss() {
    return MistakesInMissions<Map_BossData>(
        "map_boss.json", [](int level) { return Map_BossDataMgr::Inst()->GetBossData(level); },
        [](MissionCheck& table, const Text& row, const Map_BossData& mission) {
            // A level divisible by 5 needs more waves than the one before it. If that level is
            // missing, the comparison is skipped, as its absence is already reported in its own
            // row.
            const Map_BossData* before = Map_BossDataMgr::Inst()->GetBossData(mission.level - 1);
            table.Require(mission.level % 5 > 0 || !before || mission.MaxWave() > before->MaxWave(), row,
                          "is no special boss");
            // The boss is tied to the level by its number: level 12 has to name boss 112.
            table.Require(mission.bossID == 100 + mission.level, row, "has another boss's grade");
            table.Require(!mission.bossReward.empty(), row, "the boss leaves nothing");
            const int planes = table.CheckWaves(row, mission.waveList);
            // The boss counts as 4 enemies besides the planes in the waves, which adds 48 seconds:
            // 10 planes need 168. The planes aren't among the numbers, so waves may grow by more
            // than 2 planes from level to level.
            return Hardness{.enemies = planes + 4,
                            .secondsForEach = 12,
                            .numbers = {{"lv", mission.displayLev}, {"box", mission.box}}};
        });
}

Mistakes MistakesInOfficerMissions(const char* file, const OfficerMissionCfgData& missions,
                                   const WeeklyEventCfgData& event, int firstBoss) {
    MissionCheck table{{file}};
    // The event and the missions come from different tables. The loop below follows the event's
    // stages, so missions beyond its last stage show up in this comparison alone.
    table.Require(event.MaxStage() == missions.MaxLevel(), ToText(missions.MaxLevel()),
                  "is not the last stage");
    for (int stage = 1; stage <= event.MaxStage(); ++stage) {
        const Text row = Format("stage {0}", stage);
        const OfficerMissionLevelData* mission = missions.GetLevelData(stage);
        table.Require(mission, row, "is missing");
        if (!mission) continue;
        const Text& category = mission->limitPlaneCat;
        table.Require(category == "C" || category == "B" || category == "A" || category == "S", row,
                      "not everybody has such a plane");
        // Bosses are numbered without gaps from firstBoss: with 201 for stage 1, stage 10 has to
        // name 210.
        table.Require(mission->bossID == firstBoss + stage - 1, row, "has another officer's grade");
        table.RequireRise(row, "lv", mission->displayLev, 1, 5);
        // With collaborate set, half of the planes count towards the time, rounded down. 20 planes
        // then give 10, and with 4 more for the boss the stage needs 168 seconds instead of 288.
        const int planes = table.CheckWaves(row, mission->waveList) / (mission->collaborate ? 2 : 1);
        table.CheckTime(row, mission->time, planes + 4, 12);
    }
    return table.mistakes;
}

Mistakes MistakesInColSatoMission() {
    return MistakesInOfficerMissions("colSatoMission.json", CfgDataCollection::GetColSatoMissionCfgData(),
                                     CfgDataCollection::GetColSatoCfgData(), 201);
}
Mistakes MistakesInLtGenVictorMission() {
    return MistakesInOfficerMissions("ltGenVictorMission.json",
                                     CfgDataCollection::GetLtGenVictorMissionCfgData(),
                                     CfgDataCollection::GetLtGenVictorCfgData(), 301);
}

/// Requires that a period, with the time for its rewards, ends before the next one begins, and within the
/// week.
Mistakes MistakesInPeriods(const char* file, const WeeklyEventCfgData& event, int deferral) {
    MissionCheck table{{file}};
    // The first second of the week at which the next period may begin. Starting at 0, it also
    // rejects a negative offset in the first period.
    int free = 0;
    int id = 1;
    // GetPeriod returns null for an unknown id, which ends the loop. Periods therefore have to be
    // numbered 1, 2, 3 without gaps to be checked, and their times have to rise with their ids.
    for (; const WeeklyPeriodCfgInfo* period = event.GetPeriod(id); ++id) {
        table.Require(period->offset >= free, ToText(id), "the one before it is not over");
        // Here sustain is in seconds, while the table gives hours, so this demands at least one
        // hour.
        table.Require(period->sustain >= 3600, ToText(id), "is too short");
        // A period from 0 that lasts 3600 seconds, with a deferral of 600, keeps the next one from
        // beginning before 4200.
        free = period->offset + period->sustain + deferral;
    }
    // If not even period 1 exists, id is still 1 after the loop. Otherwise it is one past the last
    // period, hence id - 1 in the next check.
    table.Require(id > 1, ToText(id), "is missing");
    table.Require(free <= 7 * 86400, ToText(id - 1), "the week ends before its rewards are collected");
    return table.mistakes;
}

Mistakes MistakesInColSatoPeriod() {
    return MistakesInPeriods("colSatoPeriod.json", CfgDataCollection::GetColSatoCfgData(),
                             UtilArgs::Inst()->CloseDefer_ColSato);
}
Mistakes MistakesInLtGenVictorPeriod() {
    return MistakesInPeriods("ltGenVictorPeriod.json", CfgDataCollection::GetLtGenVictorCfgData(),
                             UtilArgs::Inst()->CloseDefer_LeGenVictor);
}

Mistakes MistakesInLimitedTimeActPeriod() {
    MissionCheck table{{"limitedTimeActPeriod.json"}};
    const LimitedTimeActivityCfgData& events = CfgDataCollection::GetLimitedTimeActivityCfgData();
    for (const GameMode mode : {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW}) {
        // Starts anew for each mode, so events of different modes may overlap.
        DateTime free;
        int id = 1;
        for (; const ActModePeriodItem* period = events.GetPeriod(mode, id); ++id) {
            const Text row = Format("{0} {1}", mode, id);
            // The notice is compared rather than the start, as it comes first: the next event
            // can't even be announced until the previous one and the time for its rewards have
            // passed.
            table.Require(period->noticeTime >= free, row, "is announced before the one before it is over");
            table.Require(period->startTime < period->endTime, row, "is never open");
            free = period->endTime.AddSeconds(UtilArgs::Inst()->CloseDefer_LTA);
        }
        table.Require(id > 1, ToText(mode), "never takes place");
    }
    return table.mistakes;
}

/// Requires that cups don't overlap, and that the time for a chest ends before the next cup of the same
/// class.
Mistakes MistakesInCommonPayActPeriod() {
    MissionCheck table{{"commonPayActPeriod.json"}};
    const CommonPayActivityCfgData& cups = CfgDataCollection::GetCommonPayActivityCfgData();
    // A fixed Monday, so that the result doesn't depend on the day on which the tests run.
    const DateTime monday(2027, 3, 1);
    std::map<ActMode, int> evenings;
    int restTime = 0;
    // Asks on each of seven days which mode is active at 20:00 and counts the answers. One answer
    // comes back for a moment, so a cup hidden behind another on all evenings gets no count and is
    // reported below.
    for (int day = 0; day < 7; ++day)
        ++evenings[cups.GetActiveActMode(monday.AddDays(day).AddHours(20), restTime)];
    for (const ActMode cup : CommonPayActivityProfile::relativeModes) {
        const WeeklyPeriodCfgInfo* period = cups.GetPeriod(cup);
        // The pointer is tested in each condition because Require doesn't end the loop. A cup
        // without a period gets all three mistakes and is never dereferenced.
        table.Require(period && evenings[cup] > 0, ToText(cup), "has no evening");
        // The cup and the time for its chest have to take less than the 604800 seconds of a week,
        // or the next cup would begin before the chest is settled.
        table.Require(period && period->sustain + UtilArgs::Inst()->CloseDefer_CPA < 7 * 86400, ToText(cup),
                      "never rests");
        table.Require(period && period->offset + period->sustain <= 7 * 86400, ToText(cup),
                      "does not end with its week");
    }
    return table.mistakes;
}

Mistakes MistakesInBattleActivityTicket() {
    MissionCheck table{{"battleActivityTicket.json"}};
    const BattleActivityEtcRwdCfgData& events = CfgDataCollection::GetBattleActivityEtcRwdCfgData();
    // An event is looked up by the text of its mode, which lets the same check serve the two enums
    // below. A missing ticket fails the conditions that need it without being dereferenced.
    const auto check = [&](const Text& event) {
        const GameTicketItem* ticket = events.GetGameTicketItem(event);
        table.Require(ticket && ticket->price.costType != CostType::none, event, "has no price");
        table.Require(ticket && ticket->Defeats() > 0, event, "is over before it begins");
        // The highest level of the event's chest sets the number of victories a ticket has to
        // allow. With a last level of 12, the ticket needs exactly 12, and reward stages have to
        // lie between 1 and 12.
        const int last =
            CfgDataCollection::GetModeChestRewardCfgData().GetMaxChestLevel(events.GetActivityBoxId(event));
        table.Require(ticket && ticket->Victories() == last, event, "fills another chest");
        for (const int stage : events.GetRewardStageList(event))
            table.Require(0 < stage && stage <= last, event, "has a reward that nobody gets");
    };
    for (const GameMode mode : LimitedTimeActivityProfile::relativeModes) check(ToText(mode));
    for (const ActMode mode : CommonPayActivityProfile::relativeModes) check(ToText(mode));
    return table.mistakes;
}

using FindMistakes = Mistakes (*)();
// The first test calls these functions in turn. A check for a new table has no effect on it until
// it is added here.
constexpr FindMistakes tables[] = {
    MistakesInDefence,
    MistakesInDuel,
    MistakesInSurvival,
    MistakesInBlitz,
    MistakesInSpy,
    MistakesInSweep,
    MistakesInPilotless,
    MistakesInAirRaid,
    MistakesInBoss,
    MistakesInColSatoMission,
    MistakesInColSatoPeriod,
    MistakesInLtGenVictorMission,
    MistakesInLtGenVictorPeriod,
    MistakesInLimitedTimeActPeriod,
    MistakesInCommonPayActPeriod,
    MistakesInBattleActivityTicket,
};

// Offers two sources for the tables, the game's own or a few written in a test. Both unload all
// bundles first, so nothing from an earlier load mixes in.
struct MissionTablesTest : TablesFixture {
    static void LoadGame() {
        Bundle::UnloadAll();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    }
    static void Load(std::initializer_list<std::pair<const char*, std::string>> files) {
        std::vector<BundleFormat::Entry> entries;
        // Names are given without a path or ending; the type "json" is stored beside them, and the
        // texts go into the bundle as they are, faulty ones included.
        for (const auto& [name, text] : files) entries.push_back({name, "json", text});
        Bundle::UnloadAll();
        // Uses the bundle name under which the tables are looked for, so managers read these texts
        // by their usual path. Tables that aren't listed don't exist until the next load.
        Bundle::Load("encrypted/configfile", BundleFormat::Write(entries));
    }
};

/// A mission's row: the columns that all missions have, and these.
std::string Mission(const std::string& columns) {
    // A comma precedes the added columns, so they can't be empty. The time of 90 lies below the
    // 120 that CheckTime demands: these rows can be read, but they don't pass the checks.
    return R"({"rScale": 2, "time": "90", "rwd": "gold:5,T1:1", )" + columns + "}";
}

}  // namespace

TEST_F(MissionTablesTest, TheTablesOfTheGameHaveNoMistakes) {
    LoadGame();
    // EXPECT_THAT goes on after a failure and prints the list, so one run shows the mistakes of
    // all tables.
    for (const FindMistakes find : tables) EXPECT_THAT(find(), IsEmpty());

    int restTime = 0;
    // Asks from Monday to Saturday at 20:00 whether one of the two officers is there; Sunday is
    // left out. CalcOpenStatus gives the id of the open period, or -1 when closed, hence the
    // comparison with 0.
    for (int day = 0; day < 6; ++day) {
        const DateTime evening = DateTime(2027, 3, 1, 20).AddDays(day);
        EXPECT_TRUE(CfgDataCollection::GetColSatoCfgData().CalcOpenStatus(evening, restTime) > 0 ||
                    CfgDataCollection::GetLtGenVictorCfgData().CalcOpenStatus(evening, restTime) > 0)
            << "no officer on " << evening.ToText();
    }
    // Comes last, when the checks above have read the tables, so that messages written while
    // reading them are caught too.
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(MissionTablesTest, MistakesAreNamedByFileAndRow) {
    // Level 2 is left out on purpose: it has to be reported as missing, and level 3 has to be
    // compared with level 1.
    Load(
        {{"map_defence", R"({"1": )" + Mission(R"("aiLev": 1, "maxAiAmt": 0, "tgtAiAmt": 9)") + R"(, "3": )" +
                             Mission(R"("aiLev": 6, "maxAiAmt": 1, "tgtAiAmt": 8)") + "}"},
         {"map_duel", R"({"1": )" + Mission(R"("aiLev": 1, "aiID": "C99", "rvl": 1)") + "}"},
         {"map_airRaid",
          R"({"1": )" +
              Mission(
                  R"("aiPlaneLev": 1, "aiPlaneAmt1": 1, "aiPlaneAmt2": 1, "tgtType": ["AAGun"], "tgtAmt": [3])") +
              "}"},
         {"map_airRaidCoord", R"({"1_1": {"ut": "AAGun", "ul": 1, "p": "HL:1,2,2,13#HY:1,2,3"}})"}});
    // The levels up to 60 that aren't in the bundle are reported as well, so the list is expected
    // to contain these mistakes, not to equal them. For level 3, aiLev rises by 5 where 2 is
    // allowed, tgtAiAmt falls by 1, and gold stays at 5 where it has to grow.
    EXPECT_THAT(
        MistakesInDefence(),
        IsSupersetOf({"map_defence.json, level 1: lasts 90 seconds",
                      "map_defence.json, level 1: maxAiAmt is 0",
                      "map_defence.json, level 1: 90 seconds are too few for 9 enemies",
                      "map_defence.json, level 2: is missing", "map_defence.json, level 3: aiLev 6 follows 1",
                      "map_defence.json, level 3: gold 5 follows 5",
                      "map_defence.json, level 3: tgtAiAmt 8 follows 9"}));
    EXPECT_THAT(MistakesInDuel(), testing::Contains("map_duel.json, level 1: C99 is no plane"));
    // HL names place 2 twice and has a 13, and HG has no places at all. HY, with three guns on
    // three places, gives no mistake.
    EXPECT_THAT(MistakesInAirRaid(),
                IsSupersetOf({"map_airRaid.json, level 1: nothing more can stand on place 2",
                              "map_airRaid.json, level 1: nothing more can stand on place 13",
                              "map_airRaid.json, level 1: HG has 0 AAGun of 3"}));
}

TEST_F(MissionTablesTest, EachKindOfMissionReadsItsColumns) {
    // The values in a row mostly differ from each other, so two columns swapped by a reader would
    // change the text compared below. Level 7 shows that a table needn't begin at 1.
    const auto row = [](const char* columns) { return R"({"7": )" + Mission(columns) + "}"; };
    Load({{"map_defence", row(R"("aiLev": 1, "maxAiAmt": 2, "tgtAiAmt": 3)")},
          {"map_duel", row(R"("aiLev": 1, "aiID": "C01", "rvl": 2)")},
          {"map_survival", row(R"("wave": ["3x2,5", 4])")},
          {"map_blitz", row(R"("aiLev": 1, "maxAiAmt": 2, "tgtAiAmt": 3)")},
          {"map_spy",
           row(R"("aiPlaneLev": 1, "aiPlane": ["C01", "C02"], "playerPlaneLev": 2, "playerPlane": "B01")")},
          {"map_sweep", row(R"("aiPlaneLev": 1, "aiPlaneAmt1": 2, "aiPlaneAmt2": 3, "tgtType": "BalloonBomb",
                               "tgtLev": 4, "tgtAmt1": 5, "tgtAmt2": 6, "tgtProb": 0.5, "killTgtAmt": 7)")},
          {"map_pilotless", row(R"("pLev": 1, "pAmt": 2, "piLev": 3, "piAmt": 4, "tgtPAmt": 5, "tgtPiAmt": 6,
                                   "pM1": 7, "pM2": 8, "piM1": 9, "piM2": 10)")},
          {"map_airRaid", row(R"("aiPlaneLev": 1, "aiPlaneAmt1": 2, "aiPlaneAmt2": 3,
                                 "tgtType": ["AAGun", "RadarUnit", "AAGun"], "tgtAmt": [2, 4, 3])")},
          {"map_boss", row(R"("bsID": 1, "lv": 2, "box": 3, "rwd2": "diamond:4", "wave": ["5x6"])")}});
    // The shared beginning: level, reward scale, time and reward. The time is written as the
    // string "90" in the row and still becomes a number.
    const std::string start = "(7, 2, 90, [(gold, 5), (T1, 1)], ";
    EXPECT_EQ(ToText(*Map_DefenceDataMgr::Inst()->GetDefenceData(7)), start + "1, 2, 3)");
    EXPECT_EQ(ToText(*Map_DuelDataMgr::Inst()->GetDuelData(7)), start + "1, C01, 2)");
    // A wave may be a string or a plain number: "3x2,5" becomes the units (3, 2) and (5, 1), and 4
    // becomes (4, 1), as a missing second number counts as 1.
    EXPECT_EQ(ToText(*Map_SurvivalDataMgr::Inst()->GetSurvivalData(7)),
              start + "[([(3, 2), (5, 1)]), ([(4, 1)])])");
    EXPECT_EQ(ToText(*Map_BlitzDataMgr::Inst()->GetBlitzData(7)), start + "1, 2, 3)");
    EXPECT_EQ(ToText(*Map_SpyDataMgr::Inst()->GetSpyData(7)), start + "1, [C01, C02], 2, B01)");
    EXPECT_EQ(ToText(*Map_SweepDataMgr::Inst()->GetSweepData(7)),
              start + "1, 2, 3, BalloonBomb, 4, 5, 6, 0.5, 7)");
    EXPECT_EQ(ToText(*Map_PilotlessDataMgr::Inst()->GetPilotlessData(7)),
              start + "1, 2, 3, 4, 5, 6, 7, 8, 9, 10)");
    // AAGun is listed twice, with 2 and then 3; the later amount replaces the earlier one instead
    // of being added.
    EXPECT_EQ(ToText(*Map_AirRaidDataMgr::Inst()->GetAirRaidData(7)),
              start + "1, 2, 3, {AAGun = 3, RadarUnit = 4})");
    EXPECT_EQ(ToText(*Map_BossDataMgr::Inst()->GetBossData(7)),
              start + "1, 2, 3, [(diamond, 4)], [([(5, 6)])])");
    EXPECT_EQ(Map_BossDataMgr::Inst()->GetBossData(8), nullptr);
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(MissionTablesTest, AFaultyRowIsLoggedAndThoseBeforeItServe) {
    const auto boss = [](const char* wave) {
        return Mission(R"("bsID": 1, "lv": 2, "rwd2": "", "wave": )" + std::string(wave));
    };
    // Each pair holds a row and the column its message has to name. The first column that can't be
    // read is the one reported: a row that is just 5 fails at rScale, while one with a valid
    // rScale and nothing else gets as far as time.
    const std::pair<std::string, const char*> faults[] = {
        {boss(R"("3")"), ", column wave: "},     {boss("[]"), ", column wave: "},
        {boss(R"(["3x"])"), ", column wave: "},  {boss(R"(["1,,2"])"), ", column wave: "},
        {boss(R"([null])"), ", column wave: "},  {R"({"rScale": 1.5})", ", column rScale: "},
        {R"({"rScale": 1})", ", column time: "}, {"5", ", column rScale: "},
    };
    for (const auto& [row, place] : faults) {
        // Messages of the previous case have to go first, because exactly one is expected below.
        logged.clear();
        Load({{"map_boss",
               R"({"1": )" + boss(R"(["3"])") + R"(, "2": )" + row + R"(, "3": )" + boss(R"(["3"])") + "}"}});
        // The manager has read a table in an earlier round, so loading a new bundle isn't enough;
        // without this the old rows would be tested.
        Map_BossDataMgr::ManualReload();
        EXPECT_THAT(logged, ElementsAre(HasSubstr("table map_boss, row 2" + std::string(place)))) << row;
        EXPECT_TRUE(Map_BossDataMgr::Inst()->GetBossData(1));
        EXPECT_FALSE(Map_BossDataMgr::Inst()->GetBossData(2));
        // Row 3 is correct but comes after the faulty one, and reading stops there. Row 1 was read
        // before it and stays usable.
        EXPECT_FALSE(Map_BossDataMgr::Inst()->GetBossData(3));
    }
}

TEST_F(MissionTablesTest, GroundUnitsStandWhereTheirPacksSay) {
    Load({{"map_airRaidCoord", R"({
        "3_2": {"ut": "AAGun", "ul": 4, "p": "HL:1,2,3#HY:4#HL:5"},
        "about": "what follows is only for tests",
        "1_1": {"ut": "RadarUnit", "ul": 1, "p": "HG:1"},
        "3_1": {"ut": "5", "ul": "1", "p": "MsoTest:7"},
        "4_1": {"ut": "AAGun", "ul": 1, "p": "XY:1"}})"}});
    // Asking for the manager reads the table, so this has to come before the log is examined.
    const Map_AirRaidUnitCoordMgr& units = *Map_AirRaidUnitCoordMgr::Inst();
    // The unknown terrain XY is the single message. The key "about" is skipped silently, and row
    // 3_1 with its numbers written as strings is accepted.
    EXPECT_THAT(logged, ElementsAre(HasSubstr("table map_airRaidCoord, row 4_1, column p: ")));
    const auto packs = units.GetEtcUnitPackList(3);
    // A key holds level and pack, so 3_2 and 3_1 both belong to level 3. They keep the order of
    // the file, which puts pack 2 first. The ASSERT ends the test here if one is missing, before
    // packs[1] is used.
    ASSERT_EQ(packs.size(), 2);
    EXPECT_EQ(packs[0]->packIdx, 2);
    EXPECT_EQ(packs[0]->unitType, SpecificType::AAGun);
    EXPECT_EQ(packs[0]->unitLev, 4);
    // HL occurs twice in the pack, and the later list replaces 1,2,3.
    EXPECT_THAT(packs[0]->GetCoordIdxList(TerrainName::HL), ElementsAre(5));
    EXPECT_THAT(packs[0]->GetCoordIdxList(TerrainName::HY), ElementsAre(4));
    EXPECT_THAT(packs[0]->GetCoordIdxList(TerrainName::HG), IsEmpty());
    EXPECT_EQ(packs[1]->unitType, SpecificType::AAMissile);
    EXPECT_THAT(units.GetEtcUnitPackList(4), IsEmpty());
}

TEST_F(MissionTablesTest, OfficersHaveStagesOnTheirTerrains) {
    // The key "01" means the same stage as "1" and comes later; the boss expected below is 8, so
    // the first row is kept.
    const char* const levels =
        R"("levels": {"1": {"wave": ["1"], "bsID": 8, "pc": "B", "co": 1}, "5": {"wave": ["1", "2"]},
                                             "01": {"wave": ["1"], "bsID": 9}})";
    const auto file = [&](const char* terrain) {
        // Doubled braces stand for single ones in the result, so {{{0} is an opening brace
        // followed by the levels. Braces inside the arguments are left alone.
        return Format("{{{0}, \"terrain\": {1}}}", levels, terrain).Str();
    };
    Load({{"colSatoMission", file(R"({"1": "0&2&5", "2": "9", "5": "0&2"})")}});
    const OfficerMissionCfgData& missions = CfgDataCollection::GetColSatoMissionCfgData();
    // The highest stage, not the number of stages: 2 to 4 have no mission, and asking for 3 gives
    // null.
    EXPECT_EQ(missions.MaxLevel(), 5);
    EXPECT_EQ(missions.GetLevelData(1)->bossID, 8);
    EXPECT_EQ(missions.GetLevelData(5)->MaxWave(), 2);
    EXPECT_EQ(missions.GetLevelData(3), nullptr);
    EXPECT_EQ(missions.GetTerrain(1, 1), TerrainName::DXG);
    EXPECT_EQ(missions.GetTerrain(5, 1), TerrainName::HM);
    EXPECT_EQ(missions.GetTerrain(5, 2), TerrainName::HL);
    // The second argument may be negative without causing an exception or needing a check by the
    // caller.
    EXPECT_NO_THROW(missions.GetTerrain(1, -7));
    // Stage 2 lists "9" and stage 3 lists nothing; both are given HY instead of failing.
    EXPECT_EQ(missions.GetTerrain(2, 1), TerrainName::HY);
    EXPECT_EQ(missions.GetTerrain(3, 1), TerrainName::HY);

    for (const std::string& faulty :
         {file(R"({"1": "0&x"})"), file(R"({"1": ""})"), std::string(R"({"levels": {}})"),
          std::string(R"({"levels": {"1": {"wave": "1"}}, "terrain": {}})")}) {
        Load({{"ltGenVictorMission", faulty}});
        // Unlike a faulty row of a mission table, which is logged while earlier rows serve, a
        // fault in this file makes the getter throw.
        EXPECT_THROW(CfgDataCollection::GetLtGenVictorMissionCfgData(), Error) << faulty;
    }
}

TEST_F(MissionTablesTest, WeeklyEventsOpenAndCloseByThePlayersClock) {
    Load({{"colSatoPeriod", R"({"maxStage": 9, "period": [
              {"id": 4, "from": {"days": 2, "hours": "20", "minutes": 30}, "sustain": 1.5},
              {"id": 2, "from": {"days": 0, "hours": 0, "minutes": 0}, "sustain": 1},
              {"id": 7, "from": {"days": 6, "hours": 23, "minutes": 0}, "sustain": 5}]})"},
          {"ltGenVictorPeriod", R"({"period": []})"}});
    const WeeklyEventCfgData& event = CfgDataCollection::GetColSatoCfgData();
    const DateTime monday(2027, 3, 1);
    // Each case has a time, the id expected and the seconds left: until the end if a period is
    // open, until the next one begins if none is.
    const std::tuple<DateTime, int, int> cases[] = {
        {monday, 2, 3600},
        {monday.AddSeconds(3600), 2, 0},
        {monday.AddSeconds(3601), -1, 2 * 86400 + 20 * 3600 + 1800 - 3601},
        {DateTime(2027, 3, 3, 20, 29, 59).AddSeconds(0.1), -1, 0},
        {DateTime(2027, 3, 3, 20, 30), 4, 5400},
        {DateTime(2027, 3, 7, 22), -1, 3600},
        {DateTime(2027, 3, 7, 23, 59, 59), 7, 5 * 3600 - 3599},
        {DateTime(2027, 3, 8, 2), -1, 2 * 86400 + 18 * 3600 + 1800},
    };
    int restTime = 0;
    for (const auto& [now, id, rest] : cases) {
        EXPECT_EQ(event.CalcOpenStatus(now, restTime), id) << now.ToText();
        EXPECT_EQ(restTime, rest) << now.ToText();
    }
    EXPECT_FALSE(CfgDataHelper::CalcWeeklyPeriodStatus(monday.AddHours(2), 0, 3600, restTime));
    // The period began two hours ago and is over, so the wait is for the same moment next week:
    // 604800 - 7200 = 597600.
    EXPECT_EQ(restTime, 597600);
    EXPECT_EQ(event.MaxStage(), 9);
    EXPECT_EQ(event.GetPeriod(2)->sustain, 3600);
    EXPECT_EQ(event.GetPeriod(1), nullptr);
    EXPECT_EQ(CfgDataCollection::GetLtGenVictorCfgData().CalcOpenStatus(monday, restTime), -1);
    // Without any periods there is nothing to wait for, which is expressed by the largest int.
    EXPECT_EQ(restTime, std::numeric_limits<int>::max());

    Load({{"colSatoPeriod", R"({"period": [{"id": 1, "from": {"days": 1, "hours": 2}}]})"}});
    // The table was read above, so the new text is seen after a reload. The missing minutes are
    // then reported under column from.
    CfgDataCollection::ReloadAll();
    EXPECT_THAT(logged, testing::Contains(HasSubstr("table colSatoPeriod/period, row 1, column from: ")));
}

TEST_F(MissionTablesTest, LimitedTimeEventsAreAnnouncedAndOpen) {
    Load({{"limitedTimeActPeriod", R"({"CLG_BB": [
        {"id": 3, "s": "2027-03-01 10:00", "h": 0.5, "p": 3},
        {"id": 5, "s": "2027-03-02 14:00", "h": 24, "p": 24}]})"}});
    const LimitedTimeActivityCfgData& events = CfgDataCollection::GetLimitedTimeActivityCfgData();
    const DateTime start(2027, 3, 1, 10);
    using enum PeriodStatus;
    // Hours from the start of period 3, then the status, the period meant and the seconds to its
    // next change. Its notice begins 3 hours ahead, so -4 is still Empty and -2 is AdvanceNotice.
    // At 0.5 it has ended, and period 5, which starts at hour 28, is 27.5 hours away; from hour 4
    // on it is announced.
    const std::tuple<double, PeriodStatus, int, double> cases[] = {
        {-4, Empty, 3, 4 * 3600},     {-2, AdvanceNotice, 3, 2 * 3600}, {0, Active, 3, 1800},
        {0.5, Empty, 5, 27.5 * 3600}, {5, AdvanceNotice, 5, 23 * 3600}, {28, Active, 5, 86400},
        {52, Empty, -1, -1},
    };
    for (const auto& [hours, status, id, seconds] : cases) {
        int periodId = 0;
        double timeTo = 0;
        EXPECT_EQ(events.CalcPeriodStatus(start.AddHours(hours), GameMode::CLG_BB, periodId, timeTo), status)
            << hours;
        EXPECT_EQ(periodId, id) << hours;
        EXPECT_EQ(timeTo, seconds) << hours;
    }
    // At the very start this is false, although CalcPeriodStatus gives Active at the same moment.
    // The end counts as closed in both.
    EXPECT_FALSE(events.IsGameModeActive(GameMode::CLG_BB, 3, start));
    EXPECT_TRUE(events.IsGameModeActive(GameMode::CLG_BB, 3, start.AddSeconds(1)));
    EXPECT_FALSE(events.IsGameModeActive(GameMode::CLG_BB, 3, start.AddHours(0.5)));
    EXPECT_FALSE(events.IsGameModeActive(GameMode::CLG_SC, 3, start.AddSeconds(1)));

    Load({{"limitedTimeActPeriod", R"({"CLG_BB": [{"id": 3, "s": "next week", "h": 1, "p": 1}]})"}});
    CfgDataCollection::ReloadAll();
    // The row number is the position in the list, counted from 1, not the id, which is 3 here.
    EXPECT_THAT(logged, testing::Contains(HasSubstr("table limitedTimeActPeriod/CLG_BB, row 1, column s: ")));
}

TEST(TerrainNameTest, TheNextTerrainIsAnotherOne) {
    // Lives until the end of the test, so an engine exists during all the draws.
    Engine engine;
    TerrainName last = TerrainNameHelper::GenerateRandomTerrain();
    std::set<TerrainName> drawn;
    for (int i = 0; i < 200; ++i) {
        // The first draw comes from the other function, so this also requires that both remember
        // the same last terrain.
        const TerrainName next = TerrainNameHelper::GenerateRandomTerrainExcludLast();
        EXPECT_NE(next, last);
        // Keeps the terrain for the next comparison and records it in one step. The 200 draws make
        // it very unlikely that one of the six is never drawn by chance.
        drawn.insert(last = next);
    }
    EXPECT_EQ(drawn.size(), 6);
}
