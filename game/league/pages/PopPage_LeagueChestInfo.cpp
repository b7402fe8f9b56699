/*
 * Gathers what one league brings: the gold for a win, its chests, the season chest and the limits
 * for donations. Show does all of this for the rank in the page's parameters, and keeps the rank
 * for ShowDonations and for a later tap on the season chest.
 */
#include "game/league/pages/PopPage_LeagueChestInfo.h"

#include <ranges>

#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/league/SeasonRecord.h"

namespace {

/// The chests that battles against others bring.
constexpr int FirstChest = 11, LastChest = 17;

void ShowLimits(const engine::OrderedMap<PlaneCategory, int>& limits,
                UIBinding::Collection<LeastBpItem>& items) {
    // Categories with a limit of 0 get no item, so a league that allows nothing gives an empty
    // list.
    const auto isAllowed = [](const auto& limit) { return limit.second > 0; };
    items.Fill(limits | std::views::filter(isAllowed), [](LeastBpItem& item, const auto& limit) {
        item.Show(engine::ToText(limit.first), limit.second);
    });
}

}  // namespace

void PopPage_LeagueChestInfoModel::Show(int rank) {
    // This must be set before ShowDonations, which reads the league from it.
    Rank = rank;
    Title = LocalizeUtils::GetMilitaryRank(rank);
    RankIcon = UIDataUtils::GetRankSprite(rank);
    LeagueRank = LanguageManager::GetValue("RankLevel", rank);
    WinRewardGold = CfgDataCollection::GetRankEtcCfgData().GetPvPWinRwdGold(rank);
    // The limit itself is not enough: league 16 has no season chest, and 17 is the first with one.
    HasSeasonChest = rank > SeasonRecord::MinSeasonChestLevel;
    SeasonBp = CfgDataCollection::GetLeagueBattleChestCfgData().GetRewardBlueprintAmountByLeague(
        rank, SeasonRecord::SeasonChestId);
    // The end of iota is not included, so the 1 is added to reach chest 17; this gives seven
    // items, 11 to 17.
    ChestItemList.Fill(std::views::iota(FirstChest, LastChest + 1),
                       [rank](ChestItem& item, int chest) { item.SetUp(chest, rank); });
    ShowDonations();
}

void PopPage_LeagueChestInfoModel::ShowDonations() {
    const RankEtcCfgItem& league = CfgDataCollection::GetRankEtcCfgData().GetRankEtcCfgItem(Rank);
    // The duration is in seconds and is shown in whole hours: 28800 gives 8.
    DonationHours = CfgDataCollection::GetMiscCfgData().DonationRequestDuration / 3600;
    TimesPerDay = league.DonateLimit;
    ShowLimits(league.bpRequestDic, RequestItemList);
    ShowLimits(league.bpDonateDic, DonationItemList);
}

void PopPage_LeagueChestInfoModel::OnTapSeasonChest() {
    ChestWorkflows::CallChestBubble(SeasonRecord::SeasonChestId, Direction::Left, Rank);
}
