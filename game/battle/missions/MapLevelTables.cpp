/*
 * Fills the record of a level from its row and finds a level by the mode of its mission. LoadFile
 * sets the level and the reward before it calls Read, so each Read takes only the columns of its
 * own kind. The names in quotes are those of the table's columns and often differ from the fields,
 * so either can be renamed only with this mapping in mind.
 */
#include "game/battle/missions/MapLevelTables.h"

#include "game/common/DataUtil.h"

using namespace engine;

// Serves both the defence and the blitz table, whose records add no fields.
void SwarmData::Read(const ConfigRow& row) {
    aiLev = row.Read<int>("aiLev");
    maxAiAmt = row.Read<int>("maxAiAmt");
    tgtAiAmt = row.Read<int>("tgtAiAmt");
}

void Map_DuelData::Read(const ConfigRow& row) {
    aiLev = row.Read<int>("aiLev");
    aiID = row.Read<Text>("aiID");
    // The first plane is not included: a value of 2 gives each side three planes.
    revivalTimes = row.Read<int>("rvl");
}

void Map_SurvivalData::Read(const ConfigRow& row) { waveList = AiWave::ReadList(row, "wave"); }

void Map_SpyData::Read(const ConfigRow& row) {
    aiPlaneLev = row.Read<int>("aiPlaneLev");
    aiPlaneList = row.ReadList<Text>("aiPlane");
    playerPlaneLev = row.Read<int>("playerPlaneLev");
    playerPlane = row.Read<Text>("playerPlane");
}

void Map_SweepData::Read(const ConfigRow& row) {
    aiPlaneLev = row.Read<int>("aiPlaneLev");
    aiPlaneAmt1 = row.Read<int>("aiPlaneAmt1");
    aiPlaneAmt2 = row.Read<int>("aiPlaneAmt2");
    tgtType = row.Read<SpecificType>("tgtType");
    tgtLev = row.Read<int>("tgtLev");
    tgtAmt1 = row.Read<int>("tgtAmt1");
    tgtAmt2 = row.Read<int>("tgtAmt2");
    tgtProb = row.Read<float>("tgtProb");
    killTgtAmt = row.Read<int>("killTgtAmt");
}

void Map_PilotlessData::Read(const ConfigRow& row) {
    aiPlaneLev = row.Read<int>("pLev");
    aiPlaneAmt = row.Read<int>("pAmt");
    pilotlessPlaneLev = row.Read<int>("piLev");
    pilotlessPlaneAmt = row.Read<int>("piAmt");
    targetPlaneAmt = row.Read<int>("tgtPAmt");
    targetPilotlessAmt = row.Read<int>("tgtPiAmt");
    // These two limit marks, not planes: pM1 holds for the first wave and pM2 for every
    // replacement after it.
    aiTgtPlaneInitAmt = row.Read<int>("pM1");
    aiTgtPlaneMaxAmt = row.Read<int>("pM2");
    pilotlessTgtInitAmt = row.Read<int>("piM1");
    pilotlessTgtMaxAmt = row.Read<int>("piM2");
}

void Map_AirRaidData::Read(const ConfigRow& row) {
    aiPlaneLev = row.Read<int>("aiPlaneLev");
    // Here the first amount is the stock for the whole mission and the second the planes at the
    // start, while in the sweep table the first is the start and the second the limit.
    aiPlaneMaxAmt = row.Read<int>("aiPlaneAmt1");
    aiPlaneInitAmt = row.Read<int>("aiPlaneAmt2");
    const auto types = row.ReadList<SpecificType>("tgtType");
    const auto amounts = row.ReadList<int>("tgtAmt");
    // The loop reads amounts at the positions of types, so a shorter list would be read past its
    // end. Surplus amounts are ignored.
    if (amounts.size() < types.size()) row.Fail("tgtAmt", "has fewer numbers than tgtType has kinds");
    // Kinds and amounts belong together by position, and a kind named twice keeps its last amount.
    for (size_t i = 0; i < types.size(); ++i) tagetAmt[types[i]] = amounts[i];
}

void Map_BossData::Read(const ConfigRow& row) {
    bossID = row.Read<int>("bsID");
    displayLev = row.Read<int>("lv");
    // Read with a fallback of 0, unlike the columns around it.
    box = DataUtil::TryGetInt(row.Value(), "box", 0);
    bossReward = row.ReadCosts("rwd2");
    waveList = AiWave::ReadList(row, "wave");
}

const Map_BasicLevelData* FindMapLevel(GameMode mode, int level) {
    // The answer points into the table's own rows, so it holds only until that table is loaded
    // again. Callers have to expect null for a missing level as well as for other modes.
    switch (mode) {
        case GameMode::Map_Defence:
            return Map_DefenceDataMgr::Inst()->GetDefenceData(level);
        case GameMode::Map_Duel:
            return Map_DuelDataMgr::Inst()->GetDuelData(level);
        case GameMode::Map_Survival:
            return Map_SurvivalDataMgr::Inst()->GetSurvivalData(level);
        case GameMode::Map_Blitz:
            return Map_BlitzDataMgr::Inst()->GetBlitzData(level);
        case GameMode::Map_Spy:
            return Map_SpyDataMgr::Inst()->GetSpyData(level);
        case GameMode::Map_Sweep:
            return Map_SweepDataMgr::Inst()->GetSweepData(level);
        case GameMode::Map_Pilotless:
            return Map_PilotlessDataMgr::Inst()->GetPilotlessData(level);
        case GameMode::Map_AirRaid:
            return Map_AirRaidDataMgr::Inst()->GetAirRaidData(level);
        case GameMode::Map_Boss:
            return Map_BossDataMgr::Inst()->GetBossData(level);
        default:
            return nullptr;
    }
}
