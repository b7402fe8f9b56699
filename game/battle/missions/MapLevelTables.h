#pragma once

#include "engine/core/OrderedMap.h"
#include "game/battle/missions/MapLevelTable.h"
#include "game/battle/units/SpecificType.h"
#include "game/config/AiWave.h"
#include "game/config/GameMode.h"

// The missions on the world map: what a level of each kind consists of, and the table that has all levels.
// Grades of pilots are those of AiWaveUnit; grades of ground units and balloons go from 1 to 10.

/// Enemies who come until so many of them are shot down.
struct SwarmData : Map_BasicLevelData {
    int aiLev = 0;     // the pilots' grade
    int maxAiAmt = 0;  // enemies at once
    int tgtAiAmt = 0;

    void Read(const ConfigRow& row);
};

/// So many enemies in all, a few of them at a time.
struct Map_DefenceData : SwarmData {};

/// A swarm that is filled up again until enough of it are shot down.
struct Map_BlitzData : SwarmData {};

/// One rival, and several planes for each side.
struct Map_DuelData : Map_BasicLevelData {
    int aiLev = 0;
    engine::Text aiID;     // the rival's plane
    int revivalTimes = 0;  // how many planes each side has after the first

    void Read(const ConfigRow& row);
};

/// Computer pilots come wave after wave.
struct Map_SurvivalData : Map_BasicLevelData {
    std::vector<AiWave> waveList;

    int MaxWave() const { return static_cast<int>(waveList.size()); }
    void Read(const ConfigRow& row);
};

/// The player flies a plane that is not his, against enemies who come all at once.
struct Map_SpyData : Map_BasicLevelData {
    int aiPlaneLev = 0;
    std::vector<engine::Text> aiPlaneList;  // there is an enemy for each of them
    int playerPlaneLev = 0;                 // the player's plane is as good as that of a pilot of this grade
    engine::Text playerPlane;

    void Read(const ConfigRow& row);
};

/// A hunt for balloon bombs among planes.
struct Map_SweepData : Map_BasicLevelData {
    int aiPlaneLev = 0;
    int aiPlaneAmt1 = 0;  // planes at first
    int aiPlaneAmt2 = 0;  // planes at most
    SpecificType tgtType = SpecificType::BalloonBomb;
    int tgtLev = 0;
    int tgtAmt1 = 0;  // balloons at first
    int tgtAmt2 = 0;  // balloons at most
    float tgtProb = 0;
    int killTgtAmt = 0;

    void Read(const ConfigRow& row);
};

/// Planes and drones. Only those with a mark count.
struct Map_PilotlessData : Map_BasicLevelData {
    int aiPlaneLev = 0;
    int aiPlaneAmt = 0;  // planes at any time
    int pilotlessPlaneLev = 0;
    int pilotlessPlaneAmt = 0;
    int targetPlaneAmt = 0;  // planes that the player has to shoot down
    int targetPilotlessAmt = 0;
    int aiTgtPlaneInitAmt = 0;  // planes with a mark at first, and later the most at once
    int aiTgtPlaneMaxAmt = 0;
    int pilotlessTgtInitAmt = 0;
    int pilotlessTgtMaxAmt = 0;

    void Read(const ConfigRow& row);
};

/// Targets on the ground, which Map_AirRaidUnitCoordMgr places, and planes that defend them.
struct Map_AirRaidData : Map_BasicLevelData {
    int aiPlaneLev = 0;
    int aiPlaneMaxAmt = 0;  // planes in the whole mission
    int aiPlaneInitAmt = 0;
    engine::OrderedMap<SpecificType, int> tagetAmt;  // how many of each kind to destroy

    void Read(const ConfigRow& row);
};

/// Waves come, and with the last one a boss.
struct Map_BossData : Map_BasicLevelData {
    int bossID = 0;                // the boss's grade
    int displayLev = 0;            // the level that the player reads
    int box = 0;                   // the league of the chest that he leaves
    std::vector<Cost> bossReward;  // what the boss brings, beside the mission's reward
    std::vector<AiWave> waveList;

    int MaxWave() const { return static_cast<int>(waveList.size()); }
    void Read(const ConfigRow& row);
};

class Map_DefenceDataMgr : public MapLevelTable<Map_DefenceDataMgr, Map_DefenceData> {
public:
    const Map_DefenceData* GetDefenceData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_defence"); }
};

class Map_DuelDataMgr : public MapLevelTable<Map_DuelDataMgr, Map_DuelData> {
public:
    const Map_DuelData* GetDuelData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_duel"); }
};

class Map_SurvivalDataMgr : public MapLevelTable<Map_SurvivalDataMgr, Map_SurvivalData> {
public:
    const Map_SurvivalData* GetSurvivalData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_survival"); }
};

class Map_BlitzDataMgr : public MapLevelTable<Map_BlitzDataMgr, Map_BlitzData> {
public:
    const Map_BlitzData* GetBlitzData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_blitz"); }
};

class Map_SpyDataMgr : public MapLevelTable<Map_SpyDataMgr, Map_SpyData> {
public:
    const Map_SpyData* GetSpyData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_spy"); }
};

class Map_SweepDataMgr : public MapLevelTable<Map_SweepDataMgr, Map_SweepData> {
public:
    const Map_SweepData* GetSweepData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_sweep"); }
};

class Map_PilotlessDataMgr : public MapLevelTable<Map_PilotlessDataMgr, Map_PilotlessData> {
public:
    const Map_PilotlessData* GetPilotlessData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_pilotless"); }
};

class Map_AirRaidDataMgr : public MapLevelTable<Map_AirRaidDataMgr, Map_AirRaidData> {
public:
    const Map_AirRaidData* GetAirRaidData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_airRaid"); }
};

class Map_BossDataMgr : public MapLevelTable<Map_BossDataMgr, Map_BossData> {
public:
    const Map_BossData* GetBossData(int level) const { return Find(level); }

protected:
    void LoadConfig() override { LoadFile("map_boss"); }
};

/// The row of a mission of any kind; none when its table lacks the level, and for other modes.
const Map_BasicLevelData* FindMapLevel(GameMode mode, int level);
