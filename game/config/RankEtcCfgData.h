#pragma once

#include <map>

#include "engine/core/OrderedMap.h"
#include "game/config/ICfgData.h"
#include "game/config/PlaneCategory.h"

/// A league of battles against others.
struct RankEtcCfgItem {
    int rank = 0;
    int minMedal = 0;

    // Gold for a victory, and for each plane that is shot down in 1v1, 2v2 and 4v4.
    int Rwd_win = 0;
    int Rwd_1 = 0;
    int Rwd_2 = 0;
    int Rwd_3 = 0;

    // How many blueprints a player may request from his team, and how many he may give for one request.
    engine::OrderedMap<PlaneCategory, int> bpRequestDic;
    engine::OrderedMap<PlaneCategory, int> bpDonateDic;
    int DonateLimit = 0;  // the most that he may give in a day

    // The content of the league's free supplies.
    int FreeGold = 0;
    int FreeChip = 0;
};

/// Knows the leagues, which are numbered from 1.
class RankEtcCfgData : public ICfgData {
public:
    int MaxRank() const { return _dataDic.empty() ? 0 : _dataDic.rbegin()->first; }
    /// The league of a player with so many medals.
    int GetRank(int medal) const;
    /// Ranks beyond the table count as its first or last one. A rank that is missing in between pays nothing
    /// and can't be reached.
    const RankEtcCfgItem& GetRankEtcCfgItem(int rank) const;

    int GetMinVSPoint(int rank) const { return GetRankEtcCfgItem(rank).minMedal; }
    int GetPvPWinRwdGold(int rank) const { return GetRankEtcCfgItem(rank).Rwd_win; }
    int Get1v1KillGold(int rank) const { return GetRankEtcCfgItem(rank).Rwd_1; }
    int Get2v2KillGold(int rank) const { return GetRankEtcCfgItem(rank).Rwd_2; }
    int Get4v4KillGold(int rank) const { return GetRankEtcCfgItem(rank).Rwd_3; }
    int GetBpRequestLimit(int rank, PlaneCategory category) const;
    int GetBpDonateLimit(int rank, PlaneCategory category) const;
    int GetDonateLimit(int rank) const { return GetRankEtcCfgItem(rank).DonateLimit; }

    void LoadConfig() override;

private:
    std::map<int, RankEtcCfgItem> _dataDic;
};
