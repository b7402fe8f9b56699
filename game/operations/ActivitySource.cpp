#include "game/operations/ActivitySource.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/operations/FestivalOverviewCfgData.h"
#include "game/operations/OAProfile.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"

using namespace engine;

namespace {

DateTime Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

template <auto GetTable>
const BasicActivityCfgPeriod* PeriodOf(const DateTime& now) {
    return GetTable().GetActivePeriod(now);
}

/// Counts the rewards of an activity with tasks.
template <auto GetRecord>
int RewardsOf() {
    CommonRewardTaskProfile& record = GetRecord();
    const RewardTaskPeriod* open = record.Table().GetActivePeriod(Now());
    int count = 0;
    for (int task = 0; open && task < std::ssize(open->taskList); ++task)
        count += record.GetActivePeriodTaskState(task) == RewardTaskState::CanReceive;
    return count;
}

BasicActivityCfgPeriod ThisWeek(const char* tag) {
    return {1, tag, TimeManager::GetWeekFirstDay(Now()), TimeManager::GetSundayDate(Now())};
}

std::optional<BasicActivityCfgPeriod> WeaponSale() {
    if (!WeaponDiscountRecordMgr::Inst()->IsInOpenPeriod()) return std::nullopt;
    return BasicActivityCfgPeriod{.id = 1, .tag = "WeekendGratia"};
}

/// The days in which a new player can take the rewards for his first ones.
std::optional<BasicActivityCfgPeriod> FirstDays() {
    const RegisterRewardProfile& rewards = ProfileMgr::RegisterRewardProfile();
    double timeToWait = 0;
    if (rewards.GetNextRewardDayIdx(timeToWait) < 1) return std::nullopt;
    const DateTime start =
        Now().AddSeconds(rewards.GetRegisterTime() - TimeManager::InstAC()->ServerTimestamp());
    const int days = CfgDataCollection::GetRegisterRewardCfgData().MaxAppearDays();
    return BasicActivityCfgPeriod{1, "RegisterReward", start, start.AddDays(days)};
}

std::optional<BasicActivityCfgPeriod> WeeklyLogin() {
    if (!ProfileMgr::RegisterRewardProfile().IsOpenDailyLoginReward()) return std::nullopt;
    return ThisWeek("SignIn");
}

using Tables = CfgDataCollection;
const ActivitySource Sources[] = {
    {.type = ActivityType::Overview,
     .dated = PeriodOf<&Tables::GetFestivalOverviewCfgData>,
     .theme = "FestivalOverview"},
    {.type = ActivityType::DailyFight,
     .dated = PeriodOf<&Tables::GetDailyFestivalFightRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::DailyFestivalFightRwdProfile>},
    {.type = ActivityType::SumFight,
     .dated = PeriodOf<&Tables::GetSumFestivalFightRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::SumFestivalFightRwdProfile>},
    {.type = ActivityType::BigFight,
     .dated = PeriodOf<&Tables::GetBigFightRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::BigFightRwdProfile>},
    {.type = ActivityType::RegisterReward,
     .standing = FirstDays,
     .canReceive = []() -> int { return !ProfileMgr::RegisterRewardProfile().HasReceivedToday(); }},
    {.type = ActivityType::SignReward,
     .standing = WeeklyLogin,
     .canReceive = []() -> int { return !ProfileMgr::SignInRewardProfile().HasReceivedToday(); }},
    {.type = ActivityType::DailyCharge,
     .dated = PeriodOf<&Tables::GetDailyRechargeRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::DailyRechargeRwdProfile>},
    {.type = ActivityType::SumCharge,
     .dated = PeriodOf<&Tables::GetSumRechargeRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::SumRechargeRwdProfile>},
    {.type = ActivityType::DailyConsume,
     .dated = PeriodOf<&Tables::GetDailyConsumeRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::DailyConsumeRwdProfile>},
    {.type = ActivityType::SumConsume,
     .dated = PeriodOf<&Tables::GetSumConsumeRwdCfgData>,
     .canReceive = RewardsOf<&ProfileMgr::SumConsumeRwdProfile>},
    {.type = ActivityType::DailyPeriod,
     .standing = []() -> std::optional<BasicActivityCfgPeriod> { return ThisWeek("DailyPeriod"); }},
    {.type = ActivityType::DailyShare,
     .standing = []() -> std::optional<BasicActivityCfgPeriod> { return ThisWeek("DailyShare"); }},
    {.type = ActivityType::WeekendGratia, .standing = WeaponSale},
};

}  // namespace

const ActivitySource& ActivitySource::Of(ActivityType type) {
    static const ActivitySource closed;
    const auto* source = std::ranges::find(Sources, type, &ActivitySource::type);
    return source != std::end(Sources) ? *source : closed;
}
