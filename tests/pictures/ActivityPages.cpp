/*
 * Supplies the named samples that show the activity, sign-in and news pages, each with a function
 * that prepares the player's data and opens the page. Nothing happens until a sample's function is
 * called. A function usually sets the clock and the records first and then goes through Show or
 * Open, which bring up the page and choose an entry in its list. Clock, profiles and managers are
 * shared by all samples, so each sets what its own page depends on.
 */
#include "tests/pictures/ActivityPages.h"

#include <algorithm>

#include "engine/data/DateTime.h"
#include "game/config/ExpDataMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/ActivitySource.h"
#include "game/operations/MiscResProfile.h"
#include "game/operations/OAProfile.h"
#include "game/operations/pages/OA_List.h"
#include "game/operations/pages/PopPage_NewerSign.h"
#include "game/operations/pages/PopPage_SignIn.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "tests/game/ServerTime.h"

using namespace engine;

namespace {

// Replaces the whole record, so nothing of an earlier sample's activities remains, and then
// refreshes the activities from it. A sample whose refresh depends on the time has to set the
// clock before this.
void BeginWith(const char* record) {
    ProfileMgr::OAProfile() = ReadRecord<OAProfile>(record);
    ActivityManager::Inst()->RefreshAllData();
}

/// Opens the page at a time of the player's clock.
OA_List& Open(const DateTime& time, int tab) {
    // The clock, the player and the week of the sale have to be in place before the page is shown,
    // as it is built from them. The week begins on a Monday.
    SetServerTime(time);
    UserProfile::Inst()->id = 1;
    WeaponDiscountRecordMgr::Inst()->BeginWeek("2026-12-21", "t1", "C3", "M3");
    PageMgr::ShowPopPage("PopPage_OA", {{"activeIndex", tab}});
    // Throws std::bad_cast if the tab shown is not an OA_List. The reference belongs to the page,
    // so use it only while that is open.
    return dynamic_cast<OA_List&>(*PageMgr::GetPage("PopPage_OA")->CurrentShownTabPage());
}

/// Shows the page of an activity.
void Show(const DateTime& time, ActivityType type) {
    const OA_List& list = Open(time, 1);
    // Clicks the first entry of this type and stops. If the list has none, the page stays on the
    // entry with which it opened.
    for (int i = 0; i < list.BtnList.Count(); ++i)
        if (list.BtnList.GetItem(i)->actType == type) return list.BtnList.GetItem(i)->ClickItem();
}

/// Shows the page of an activity with tasks, of which the player has done the first two and taken one reward.
/// The longest period has the greatest numbers.
void ShowTasks(ActivityType type) {
    CommonRewardTaskProfile& record = ActivitySource::Of(type).tasks();
    // Compares the periods by their length. The table must have at least one, since the result is
    // dereferenced unchecked.
    const RewardTaskPeriod& period = *std::ranges::max_element(
        record.Table().GetAllPeriod(), {},
        [](const RewardTaskPeriod& each) { return (each.endTime - each.startTime).Milliseconds(); });
    // Throws if the period has fewer than two tasks.
    const RewardTaskCfgItem& second = period.taskList.at(1);
    const DateTime now = period.startTime.AddHours(13);
    // Counts 120 percent of the second task's target, in whole numbers: 10 gives 12. This also
    // fulfils the first task if it counts the same thing and asks for no more.
    record.Count(second.targetType, second.targetAmount * 6 / 5, now, TimeManager::GetUnixTimeStamp(now));
    // Comes after the count, because a reward can be taken only for a task that is done. Index 0
    // is the first task, so the second is left to be taken.
    record.Take(period.id, 0);
    Show(now, type);
}

}  // namespace

std::vector<Sample> ActivityPages() {
    return {
        {"Activity_DailyFight", [] { ShowTasks(ActivityType::DailyFight); }},
        {"Activity_SumFight", [] { ShowTasks(ActivityType::SumFight); }},
        {"Activity_SumCharge", [] { ShowTasks(ActivityType::SumCharge); }},
        {"Activity_SumConsume", [] { ShowTasks(ActivityType::SumConsume); }},
        {"Activity_BigFight", [] { ShowTasks(ActivityType::BigFight); }},
        {"Activity_FestivalLogin",
         [] {
             ProfileMgr::FestivalLoginRwdProfile() =
                 ReadRecord<FestivalLoginRwdProfile>(R"({"id": 1, "tm": 1798100000, "day": 3})");
             Show({2026, 12, 26, 13}, ActivityType::FestivalLogin);
         }},
        {"Activity_DailyPeriod", [] { Show({2026, 12, 26, 13}, ActivityType::DailyPeriod); }},
        {"Activity_DailyShare", [] { Show({2026, 12, 26, 13}, ActivityType::DailyShare); }},
        {"Activity_FestivalShare",
         [] {
             // Show sets the clock too, but only after the share has been counted.
             SetServerTime({2026, 12, 26, 13});
             // 1798290000 is the same moment in Unix seconds as the date before it, taken as UTC.
             // Change both together.
             ProfileMgr::FestivalShareRwdProfile().Count({2026, 12, 26, 13}, 1798290000);
             Show({2026, 12, 26, 13}, ActivityType::FestivalShare);
         }},
        {"Activity_FestivalExchange",
         [] {
             // The page shows how many the player owns, so the 12 have to be there before it
             // opens.
             MiscResProfile::Inst()->LoadProfile(R"({"_R-Firework": 12})");
             BeginWith(R"({"FesExc": {"id": 1, "et": {"2": 3, "3": 1}}})");
             Show({2026, 12, 26, 12}, ActivityType::FestivalExchange);
         }},
        {"Activity_Fundation",
         [] {
             UserProfile::Inst()->SetExp(ExpDataMgr::Inst()->GetMinExp(17));
             SetServerTime({2026, 12, 26, 12});
             // The number et lies 11.5 days after the noon at which the page is shown.
             BeginWith(R"({"Fundation": {"et": 1799280000, "tg": 9.9, "amt": 4.99}})");
             Show({2026, 12, 26, 12}, ActivityType::Fundation);
         }},
        {"Activity_Fundation-paid",
         [] {
             // Set again, though the sample above does the same, so that this one does not depend
             // on the other having run.
             UserProfile::Inst()->SetExp(ExpDataMgr::Inst()->GetMinExp(17));
             SetServerTime({2026, 12, 26, 12});
             BeginWith(R"({"Fundation": {"et": 2147483647, "tg": 9.9, "amt": 9.99, "st": 1, "rcv": 1}})");
             Show({2026, 12, 26, 12}, ActivityType::Fundation);
         }},
        {"Activity_GiftCode", [] { Show({2026, 12, 26, 12}, ActivityType::GiftCode); }},
        {"Activity_Overview", [] { Show({2026, 12, 26, 12}, ActivityType::Overview); }},
        {"Activity_WeekendGratia", [] { Show({2026, 12, 26, 12}, ActivityType::WeekendGratia); }},
        {"Activity_RegisterReward",
         [] {
             // 1798200000 is exactly 24 hours before the noon at which the page is shown, so the
             // last reward was taken the day before.
             BeginWith(R"({"Register": {"reg": 1798200000, "rcv": 1798200000, "day": 1}})");
             Show({2026, 12, 26, 12}, ActivityType::RegisterReward);
         }},
        {"Activity_SignReward",
         [] {
             BeginWith(R"({"SignIn": {"day": 3, "tm": 1798200000, "week": "2026-12-21"}})");
             Show({2026, 12, 26, 12}, ActivityType::SignReward);
         }},
        {"PopPage_NewerSign",
         [] {
             SetServerTime({2026, 12, 26, 12});
             BeginWith(R"({"Register": {"reg": 1798200000, "rcv": 1798200000, "day": 1}})");
             PageMgr::ShowPopPage<PopPage_NewerSign>();
         }},
        {"PopPage_SignIn",
         [] {
             SetServerTime({2026, 12, 26, 12});
             // Here tm lies less than two hours before the time shown, on the same day, unlike in
             // Activity_SignReward, where it is a day old.
             BeginWith(R"({"SignIn": {"day": 4, "sch": 1, "tm": 1798280000, "week": "2026-12-21"}})");
             PageMgr::ShowPopPage<PopPage_SignIn>();
         }},
        {"OA_Bulletin", [] { Open({2026, 12, 26, 12}, 2); }},
        {"OA_Bulletin-welcome", [] { Open({2026, 12, 26, 12}, 2).BtnList.GetItem(1)->ClickItem(); }},
        {"OA_Bulletin-reward", [] { Open({2026, 12, 26, 12}, 2).BtnList.GetItem(2)->ClickItem(); }},
        {"OA_Bulletin-code",
         [] {
             const OA_List& news = Open({2026, 12, 26, 12}, 2);
             // Takes the last entry by the count, so it stays right when news are added before it.
             // The list must not be empty.
             news.BtnList.GetItem(news.BtnList.Count() - 1)->ClickItem();
         }},
        {"OARewardBubble",
         [] {
             // Opens the activities first, so that the bubble appears above a page, in the middle
             // of the interface.
             Open({2026, 12, 26, 12}, 1);
             ActivityManager::ShowOARewardBubble("LT-ID-C01:3", PageMgr::UIParent()->Position(), {108, 108});
         }},
    };
}
