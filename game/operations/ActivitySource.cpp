/*
 * Says for each activity when it is open and how many rewards wait in it. The table at the end
 * maps a type to plain functions, and Of finds its row. The functions ask the tables, records and
 * clock anew on each call, so nothing here has to be refreshed. Activities either find their
 * period in a table with dates or make one up from the player's record or the current week.
 */
#include "game/operations/ActivitySource.h"

#include <algorithm>

#include "game/config/CfgDataCollection.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/FestivalOverviewCfgData.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/GiftCodeExchangeCfgData.h"
#include "game/operations/OAProfile.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"

using namespace engine;

namespace {

DateTime Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

// Makes a function with the signature of ActivitySource::dated out of the getter of a table. The
// table is fetched on each call, not when the rows are built.
template <auto GetTable>
const BasicActivityCfgPeriod* PeriodOf(const DateTime& now) {
    return GetTable().GetActivePeriod(now);
}

/// An activity with tasks. Its record knows its table.
template <auto GetRecord>
constexpr ActivitySource TaskSource(ActivityType type) {
    // The record's getter is a template argument, so these lambdas capture nothing and can become
    // the plain function pointers of the row.
    return {.type = type,
            .dated = [](const DateTime& now) -> const BasicActivityCfgPeriod* {
                // The return type is written out because the table gives a pointer to a
                // RewardTaskPeriod, and the field needs one to its base.
                return GetRecord().Table().GetActivePeriod(now);
            },
            .canReceive =
                [] {
                    CommonRewardTaskProfile& record = GetRecord();
                    const RewardTaskPeriod* open = record.Table().GetActivePeriod(Now());
                    int count = 0;
                    // The test of "open" is part of the condition, so without an open period the
                    // loop does not run and the count is 0. Each task that can be rewarded adds 1.
                    for (int task = 0; open && task < std::ssize(open->taskList); ++task)
                        count += record.GetActivePeriodTaskState(task) == RewardTaskState::CanReceive;
                    return count;
                },
            .tasks = []() -> CommonRewardTaskProfile& { return GetRecord(); }};
}

BasicActivityCfgPeriod ThisWeek(const char* tag) {
    // The id is 1 in every week, so a new week can't be told by it. The new dates reach the page
    // when ActivityManager renews everything on a new day.
    return {1, tag, TimeManager::GetWeekFirstDay(Now()), TimeManager::GetSundayDate(Now())};
}

std::optional<BasicActivityCfgPeriod> WeaponSale() {
    if (!WeaponDiscountRecordMgr::Inst()->IsInOpenPeriod()) return std::nullopt;
    // No times are given, so ActivityInfo shows no duration.
    return BasicActivityCfgPeriod{.id = 1, .tag = "WeekendGratia"};
}

/// The days in which a new player can take the rewards for his first ones.
std::optional<BasicActivityCfgPeriod> FirstDays() {
    const RegisterRewardProfile& rewards = ProfileMgr::RegisterRewardProfile();
    double timeToWait = 0;
    // An index below 1 closes the activity. The dates made below are only for display and do not
    // decide whether it is open.
    if (rewards.GetNextRewardDayIdx(timeToWait) < 1) return std::nullopt;
    // Carries the time of registration over to the player's clock by its distance from the
    // server's time: if it lies 86400 seconds back, the start is exactly one day before Now.
    const DateTime start =
        Now().AddSeconds(rewards.GetRegisterTime() - TimeManager::InstAC()->ServerTimestamp());
    const int days = CfgDataCollection::GetRegisterRewardCfgData().MaxAppearDays();
    return BasicActivityCfgPeriod{1, "RegisterReward", start, start.AddDays(days)};
}

std::optional<BasicActivityCfgPeriod> WeeklyLogin() {
    if (!ProfileMgr::RegisterRewardProfile().IsOpenDailyLoginReward()) return std::nullopt;
    return ThisWeek("SignIn");
}

int FestivalLoginRewards() {
    double timeToWait = 0;
    // The call on the left fills timeToWait, so it must stay before the test on the right. The
    // result is 1 when there is a day to reward and no time left to wait, otherwise 0.
    return ProfileMgr::FestivalLoginRwdProfile().GetActiveRewardDayIdx(timeToWait) > 0 && timeToWait <= 0;
}

/// Who has paid for the level fund can take all the time that he needs.
std::optional<BasicActivityCfgPeriod> LevelFund() {
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    if (!fund.IsOpen()) return std::nullopt;
    BasicActivityCfgPeriod offer{.id = 1, .tag = CfgDataCollection::GetFundationCfgData().GetTag()};
    // Once the target is reached, both times stay at their equal defaults, and ActivityInfo::Open
    // leaves the duration empty.
    if (!fund.AchieveRechargeTarget())
        offer.startTime = fund.GetStartTime(), offer.endTime = fund.GetEndTime();
    return offer;
}

int LevelFundRewards() {
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    int count = 0, tasks = static_cast<int>(CfgDataCollection::GetFundationCfgData().GetTaskList().size());
    // Until the target is reached the loop does not run, so tasks that are already done don't
    // count yet.
    for (int task = 0; fund.AchieveRechargeTarget() && task < tasks; ++task)
        count += fund.GetTaskState(task) == RewardTaskState::CanReceive;
    return count;
}

int PresentsToExchange() {
    const auto* festival = CfgDataCollection::GetFestivalExchangeCfgData().GetActivePeriod(Now());
    if (!festival) return 0;
    // Counts the vouchers that can be exchanged now, each one once.
    return static_cast<int>(std::ranges::count_if(festival->voucherList, [](const auto& voucher) {
        return ProfileMgr::FestivalExchangeProfile().CanExchange(voucher);
    }));
}

int DailyPeriodRewards() {
    const auto* period = CfgDataCollection::GetDailyPeriodRwdCfgData().GetActivePeriod(Now());
    // At most 1, and 0 outside the rewarded hours; the null test must come first.
    return period &&
           ProfileMgr::DailyPeriodRwdProfile().GetPeriodState(period->id) == DailyPeriodRwdState::CanReceive;
}

// A share is a single task, so the count is 0 or 1.
template <auto GetRecord>
int ShareRewards() {
    return GetRecord().GetActivePeriodTaskState() == RewardTaskState::CanReceive;
}

using Tables = CfgDataCollection;
// Of takes the first row that fits, so each type should have just one. The order of the rows does
// not show on the page, where ActivityManager lists by type. A row without canReceive counts no
// rewards, and one without a title or theme uses the tag of its period.
const ActivitySource Sources[] = {
    {.type = ActivityType::Overview,
     .dated = PeriodOf<&Tables::GetFestivalOverviewCfgData>,
     .theme = "FestivalOverview"},
    TaskSource<&ProfileMgr::DailyFestivalFightRwdProfile>(ActivityType::DailyFight),
    TaskSource<&ProfileMgr::SumFestivalFightRwdProfile>(ActivityType::SumFight),
    {.type = ActivityType::FestivalLogin,
     .dated = PeriodOf<&Tables::GetFestivalLoginRwdCfgData>,
     .canReceive = FestivalLoginRewards},
    TaskSource<&ProfileMgr::BigFightRwdProfile>(ActivityType::BigFight),
    {.type = ActivityType::RegisterReward,
     .standing = FirstDays,
     .canReceive = []() -> int { return !ProfileMgr::RegisterRewardProfile().HasReceivedToday(); }},
    {.type = ActivityType::SignReward,
     .standing = WeeklyLogin,
     .canReceive = []() -> int { return !ProfileMgr::SignInRewardProfile().HasReceivedToday(); }},
    TaskSource<&ProfileMgr::DailyRechargeRwdProfile>(ActivityType::DailyCharge),
    TaskSource<&ProfileMgr::SumRechargeRwdProfile>(ActivityType::SumCharge),
    TaskSource<&ProfileMgr::DailyConsumeRwdProfile>(ActivityType::DailyConsume),
    TaskSource<&ProfileMgr::SumConsumeRwdProfile>(ActivityType::SumConsume),
    {.type = ActivityType::Fundation, .standing = LevelFund, .canReceive = LevelFundRewards},
    {.type = ActivityType::DailyPeriod,
     .standing = []() -> std::optional<BasicActivityCfgPeriod> { return ThisWeek("DailyPeriod"); },
     .canReceive = DailyPeriodRewards},
    {.type = ActivityType::DailyShare,
     .standing = []() -> std::optional<BasicActivityCfgPeriod> { return ThisWeek("DailyShare"); },
     .canReceive = ShareRewards<&ProfileMgr::DailyShareRwdProfile>},
    {.type = ActivityType::FestivalShare,
     .dated = PeriodOf<&Tables::GetFestivalShareRwdCfgData>,
     .canReceive = ShareRewards<&ProfileMgr::FestivalShareRwdProfile>},
    {.type = ActivityType::FestivalExchange,
     .dated = PeriodOf<&Tables::GetFestivalExchangeCfgData>,
     .canReceive = PresentsToExchange},
    {.type = ActivityType::WeekendGratia, .standing = WeaponSale},
    {.type = ActivityType::GiftCode,
     .dated = PeriodOf<&Tables::GetGiftCodeExchangeCfgData>,
     .title = "GiftCode",
     .theme = "GiftCode"},
};

}  // namespace

const ActivitySource& ActivitySource::Of(ActivityType type) {
    // Has neither "dated" nor "standing", so Init leaves the id at 0. It is static, like the rows,
    // so the returned reference stays valid after the call.
    static const ActivitySource closed;
    const auto* source = std::ranges::find(Sources, type, &ActivitySource::type);
    return source != std::end(Sources) ? *source : closed;
}
