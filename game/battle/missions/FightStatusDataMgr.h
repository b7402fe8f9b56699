#pragma once

#include <vector>

#include "engine/core/PerRun.h"
#include "engine/data/Json.h"
#include "game/battle/missions/GameResult.h"
#include "game/common/MonoSingleton.h"

struct BattleResult;
struct BattleStatus;

/// What the last battle has brought. The pages at its end show it.
class FightStatusDataMgr : public MonoSingletonAC<FightStatusDataMgr> {
public:
    ::GameResult GameResult = ::GameResult::Planish;
    // Of battles with a score.
    int TeammateScore = 0;
    int OpponentScore = 0;

    int RewardGold = 0;     // all of it
    int VictoryGold = 0;    // the part for the victory; -1: no more of that today
    int VipGold = 0;        // the part that only VIPs get
    int RewardDiamond = 0;  // with those for new levels
    int RewardExp = 0;
    int LevelUpCnt = 0;   // new levels, each with its diamonds
    int RewardMedal = 0;  // can be lost, too
    int Reputation = 0;
    int MaxWave = 0;
    /// 0 for none, -1 when all slots are taken.
    int RewardChestId = 0;
    /// Planes that were shot down, for the team's chest.
    int TeamChestContributeScore = 0;

    // What an event's chest has grown by.
    bool IsChestUpgrade = false;
    int ChestIncreaseGold = 0;
    int ChestIncreaseChip = 0;
    int ChestIncreaseBlueprint = 0;

    /// Planes that are open to the player since the last battle.
    static const std::vector<engine::Text>& NewUnlockedAndOwnedPlane() { return *_newPlanes; }

    void StartBattle() {}
    /// Takes the dictionary of a BattleResult, and gives the player experience and medals.
    void AnalyseGameResult(const engine::Json& dictionary);

protected:
    void Construct() override {}
    void Release() override {}

private:
    void ReadRewards(const BattleResult& result);
    void ReadChestUpgrade(const BattleStatus& status);
    void ApplyMedals() const;

    inline static engine::PerRun<std::vector<engine::Text>> _newPlanes;
};
