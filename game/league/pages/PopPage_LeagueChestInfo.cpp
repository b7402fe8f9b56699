#include "game/league/pages/PopPage_LeagueChestInfo.h"

#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/SeasonRecord.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"

namespace {

/// The chests that battles against others bring.
constexpr int FirstChest = 11, LastChest = 17;

}  // namespace

void PopPage_LeagueChestInfoModel::Show(int rank) {
    Rank = rank;
    Title = LocalizeUtils::GetMilitaryRank(rank);
    RankIcon = UIDataUtils::GetRankSprite(rank);
    LeagueRank = LanguageManager::GetValue("RankLevel", rank);
    WinRewardGold = CfgDataCollection::GetRankEtcCfgData().GetPvPWinRwdGold(rank);
    HasSeasonChest = rank > SeasonRecord::MinSeasonChestLevel;
    SeasonBp = CfgDataCollection::GetLeagueBattleChestCfgData().GetRewardBlueprintAmountByLeague(
        rank, SeasonRecord::SeasonChestId);
    for (int chest = FirstChest; chest <= LastChest; ++chest)
        UIBinding::UIBindingHelper::GetItem(chest - FirstChest, ChestItemList)->SetUp(chest, rank);
}

void PopPage_LeagueChestInfoModel::OnTapSeasonChest() {
    ChestWorkflows::CallChestBubble(SeasonRecord::SeasonChestId, Direction::Left, Rank);
}
