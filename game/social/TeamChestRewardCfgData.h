#pragma once

#include <map>

#include "game/config/ICfgData.h"

/// What a team's chest of a certain level needs and holds.
struct TeamChestRewardCfgItem {
    int minKill = 0;  // the kills of all members together
    int goldAmt = 0;
    int chipAmt = 0;
    int bpAmt = 0;    // blueprints
    int partVal = 0;  // what the parts are worth
};

/// The levels of the weekly chest of teams: teamChestRewardData.json. The more planes a team shoots down, the
/// higher is the level.
class TeamChestRewardCfgData : public ICfgData {
public:
    /// What is needed where no level follows.
    static constexpr int Never = 2147483647;

    // These are none for a level that the table lacks.
    const TeamChestRewardCfgItem* GetRewardCfgItemByKillAmount(int killAmount) const;  // for scripts
    const TeamChestRewardCfgItem* GetRewardCfgItemByBonusLevel(int bonusLevel) const;

    /// The level that so many kills reach; 0 for none.
    int GetBonusLevel(int killAmount) const;
    int GetMaxBonusLevel() const { return cfgData.empty() ? 0 : cfgData.rbegin()->first; }
    int GetMinKills(int bonusLevel) const;
    /// How many kills lie between the level and the next one.
    int GetLevelUpNeedKills(int level) const;
    /// How far it is to the next level, from 0 to 1.
    float CalcBonusLevelProgress(int kills) const;
    // After the highest level these are about that one.
    int GetNextLevelGold(int level) const;
    int GetNextLevelChip(int level) const;

    void LoadConfig() override;

private:
    const TeamChestRewardCfgItem& NextLevel(int level) const;

    std::map<int, TeamChestRewardCfgItem> cfgData;  // by level
};
