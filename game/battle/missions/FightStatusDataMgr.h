#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "game/battle/missions/GameResult.h"
#include "game/common/Cost.h"
#include "game/common/MonoSingleton.h"
#include "game/player/ProfileUtils.h"

struct BattleResult;
struct BattleStatus;

/// Keeps what the last battle has brought, for the pages at its end.
class FightStatusDataMgr : public MonoSingletonAC<FightStatusDataMgr> {
public:
    ::GameResult GameResult = ::GameResult::Planish;
    // For battles with a score.
    int TeammateScore = 0;
    int OpponentScore = 0;
    /// Whether a battle against others counts for nobody, since it was over too soon.
    bool IsCalledOff = false;
    /// Whether it was called off before it began, as nobody was there on the other side.
    bool HadNoOtherSide = false;

    int RewardGold = 0;       // the sum of all gold
    int VictoryGold = 0;      // the part for the victory; -1 when none is paid today any more
    int VipGold = 0;          // the part that only VIPs get
    int RewardDiamond = 0;    // with the diamonds for new levels
    std::vector<Cost> Finds;  // what else the victory has brought, such as chips
    int RewardExp = 0;
    int LevelUpCnt = 0;   // how many levels the player has gained, each with its diamonds
    int RewardMedal = 0;  // below 0 when they are lost
    int Reputation = 0;
    int MaxWave = 0;
    /// 0 for none, -1 when all slots are taken.
    int RewardChestId = 0;
    /// Planes that were shot down, which count for the team's chest.
    int TeamChestContributeScore = 0;

    // By how much an event's chest has grown.
    bool IsChestUpgrade = false;
    int ChestIncreaseGold = 0;
    int ChestIncreaseChip = 0;
    int ChestIncreaseBlueprint = 0;

    /// Planes that the player can get since the last battle, or since the level that he has reached after it.
    static const std::vector<engine::Text>& NewUnlockedAndOwnedPlane() { return ProfileUtils::NewPlanes(); }

    /// Runs when a battle begins. For scripts, which can replace it.
    void StartBattle() {}
    /// Keeps what the dictionary of a BattleResult says, and gives the player experience and medals.
    void AnalyseGameResult(const engine::Json& dictionary);

protected:
    void Construct() override {}

private:
    void ReadRewards(const BattleResult& result);
    void ReadFinds(const BattleResult& result);
    void ReadChestUpgrade(const BattleStatus& status);
    void ApplyMedals() const;
};
