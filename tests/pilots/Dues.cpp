/*
 * Takes a snapshot of what the player owns and can still claim, as named amounts, so that two
 * snapshots can be compared. The constructor asks the game's profiles and record managers one
 * after another and puts the findings in through Add, which leaves out amounts of zero. What may
 * expire gets a time until which it must last. LostSince goes through the earlier snapshot and
 * lists what has shrunk before that time.
 */
#include "tests/pilots/Dues.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/config/CfgDataCollection.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/OAProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/VipProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "tests/pilots/Belongings.h"

using namespace engine;

namespace {

double Now() { return TimeManager::InstAC()->ServerTimestamp(); }

/// What a base of his has produced until now.
Cost ProductOf(const MapBuilding_Boss& base) {
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(base.matchLevel);
    // Collect gets a copy of the time, so asking doesn't change the base's record.
    double since = base.lastCollectTime;
    return {base.resourceType, production ? production->Collect(since, Now()) : 0};
}

/// Whether a reward waits for him there, also when its time is over.
bool HasReward(CommonRewardTaskProfile& activity) {
    const auto* open = activity.Table().GetActivePeriod(TimeManager::InstAC()->ClientTrustyNowTime());
    // A reward kept from an earlier period counts even when no period is open now; the loop is
    // then skipped.
    bool isDue = !activity.KeptFrom().IsEmpty();
    for (int task = 0; open && task < std::ssize(open->taskList); ++task)
        isDue |= activity.GetActivePeriodTaskState(task) == RewardTaskState::CanReceive;
    return isDue;
}

/// In days since 1970. It tells only how many rewards are left at some time.
int LastDayOf(const MonthlyCardProfile& card) {
    constexpr int Day = 86400;
    const int today = static_cast<int>(Now()) / Day;
    int last = 0;
    // With rewards left today and on the next two days, day 20000 gives 20002. Without any left
    // the result stays 0, which Add leaves out.
    for (int day = today; card.RewardsLeftAt(1.0 * day * Day) > 0; ++day) last = day;
    return last;
}

}  // namespace

Dues::Dues() {
    for (const auto& [name, amount] : Belongings::All()) Add(name, amount);
    // Bases with the same resource share a name, so their products are added up in one due.
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList())
        if (const auto* base = dynamic_cast<const MapBuilding_Boss*>(building.Get());
            base && base->IsCaptured())
            Add(ToText(base->resourceType), ProductOf(*base).costValue);
    for (CommonRewardTaskProfile* activity : ProfileMgr::OAProfile().RewardTasks())
        Add(activity->Request(), HasReward(*activity));
    for (const Text& slot : ProfileMgr::BattleChestProfile().GetAllSlots())
        if (const BattleChest* chest = ProfileMgr::BattleChestProfile().GetBattleChest(slot))
            Add("chest in " + slot, chest->chestState != BattleChestState::Empty);
    Add("chests on the map", static_cast<double>(MapBuildingRecordMgr::Inst()->ExtraBoxDic().size()));
    Add("daily tasks", ProfileMgr::CommonTaskProfile().GetCanReceiveTaskCount());
    Add("points of the daily chest", ProfileMgr::ScoreChestProfile().CurrentScore());
    Add("supply package", PvpBonusPkgRecordMgr::Inst()->IsFull());
    Add("stars", ProfileMgr::AchievementProfile().GetWaitReceiveAchiCnt());
    Add("level fund", ActivityManager::InstAC()->GetCanReceiveCount(ActivityType::Fundation));
    const MedalRecordMgr& seasons = *MedalRecordMgr::Inst();
    // The flag is a factor: without a chest reward the product is 0 and nothing is noted.
    Add("medals for the season's chest", seasons.HasChestRewardInLastSeason() * seasons.GetChestSeason().T);
    Add("diamonds of the team's season", ProfileMgr::TeamProfile().SeasonReward(UserProfile::Inst()->id));
    const TeamPvpBonusRecordMgr& team = *TeamPvpBonusRecordMgr::Inst();
    Add("chest of the team", team.IsPlayerCanReceive() || team.HasTakenChestAlong());
    Add("chests of the store",
        static_cast<double>(ProfileMgr::IAPChestDataProfile().GetAllChestData().size()));
    Add("plane for the first purchase", FirstPurchaseGift::CanReceive());
    // The end is noted, not the time left, which shrinks by itself as time passes.
    Add("end of the membership", ProfileMgr::VipProfile().GetLeftTime() + Now());
    // A boost that has run out must be skipped here, since left + Now() would still be above 0.
    // Its end is also its deadline, so running out is no loss.
    for (const PremiumType boost : PremiumDataMgr::DisplayPremiums())
        if (const float left = PremiumRecordMgr::Inst()->GetTimeLeft(boost); left > 0)
            Add("end of the boost " + ToText(boost), left + Now(), left + Now());
    const int lastDay = LastDayOf(ProfileMgr::MonthlyCardProfile());
    // From the beginning of the last day on, a smaller value is accepted, because no rewards may
    // be left then.
    Add("last day of the monthly card", lastDay, 86400.0 * lastDay);
    AddEvents();
}

/// Their chests wait for a day after the end.
void Dues::AddEvents() {
    constexpr double Day = 86400;
    ActivityModeProfile& events = ProfileMgr::ActivityModeProfile();
    Add("chest of Doctor Ghost", events.DrGhost.HasBox());
    const DateTime now = TimeManager::InstAC()->ClientTrustyNowTime();
    // Gives a server timestamp. The end is a DateTime, so its distance from now is added to Now().
    // For a Monday at 0:00, an offset of one day and a duration of two, the event ends on Thursday
    // at 0:00 and the chest is due until Friday at 0:00.
    const auto until = [&](const Text& monday, const WeeklyPeriodCfgInfo& period) {
        const DateTime end = DateTime::Parse(monday)->AddSeconds(period.offset + period.sustain);
        return Now() + (end - now).TotalSeconds() + Day;
    };
    for (const OfficerProfile* officer :
         std::initializer_list<OfficerProfile*>{&events.ColSato, &events.LtGenVictor})
        if (officer->IsJoined() && officer->HasLateReward())
            Add("chest of " + officer->EventName(), 1,
                until(officer->GetActiveWeekStr(), *officer->Rules().GetPeriod(officer->Period())));
    for (const ActMode mode : CommonPayActivityProfile::relativeModes)
        if (const auto& cup = events.Cups.GetActModeRecord(mode); cup.IsJoined() || cup.NeedReceive())
            Add("chest of " + cup.EventName(), 1,
                until(cup.GetActiveWeekStr(),
                      *CfgDataCollection::GetCommonPayActivityCfgData().GetPeriod(mode)));
    for (const GameMode mode : LimitedTimeActivityProfile::relativeModes) {
        const PaidEventRecord& challenge = events.Challenges.GetRecord(mode);
        int period = 0;
        double rest = 0;
        CfgDataCollection::GetLimitedTimeActivityCfgData().CalcPeriodStatus(now, mode, period, rest);
        // A challenge that is over gets the deadline 0, which has already passed, so its chest is
        // noted but never reported as lost.
        if (challenge.NeedReceive() || (challenge.IsOpen() && challenge.IsJoined()))
            Add("chest of " + challenge.EventName(), 1, challenge.IsOpen() ? Now() + rest + Day : 0);
    }
}

// A repeated name adds to the amount, while the last deadline replaces the earlier one.
void Dues::Add(const Text& name, double amount, double until) {
    if (amount <= 0) return;
    Due& due = _dues[name];
    due.amount += amount;
    due.until = until;
}

Text Dues::LostSince(const Dues& before) const {
    std::vector<Text> lost;
    // Names missing now count as 0, and new names don't matter. A chest due until 1000 and gone at
    // 900 is reported as 0 instead of 1; at 1000 it is not.
    for (const auto& [name, due] : before._dues)
        if (const double now = FindOr(_dues, name, {}).amount; now < due.amount && Now() < due.until)
            lost.push_back(Format("{0}: {1} instead of {2}", name, now, due.amount));
    return Join(lost, ", ");
}
