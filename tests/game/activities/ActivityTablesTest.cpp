/*
 * Checks the activity tables against each other and against the texts, pictures and reward code
 * that depend on them. The fixture loads the bundles and the language and reads the tables of the
 * activities; the tests then walk through days, periods or promised rewards. TableCheck gathers
 * the mistakes, so one run can report many of them, and a test fails at its end if there are any.
 * The last test hands out the promised rewards to a player in folders of its own.
 */
#include <gmock/gmock.h>

#include <ranges>
#include <set>

#include "engine/assets/Bundle.h"
#include "engine/data/Texts.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/BulletinCfgData.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/GiftCodeExchangeCfgData.h"
#include "game/operations/PeriodCfgData.h"
#include "game/operations/RewardTaskCfgData.h"
#include "localserver/operations/ActivityReward.h"
#include "localserver/operations/GiftCodes.h"
#include "localserver/player/AccountRequests.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/TestFolders.h"

// The calendar of activities, which is written for years ahead.

using namespace engine;
using testing::IsEmpty;

namespace {

/// The table of an activity. Here only its periods matter.
class Activity : public PeriodCfgData<BasicActivityCfgPeriod> {
public:
    // The name is stored before LoadConfig runs, so that GetConfigFileName can already answer with
    // it.
    explicit Activity(const char* file) : _file(file) { LoadConfig(); }
    const char* GetConfigFileName() const override { return _file; }

private:
    // Not owned. The names given here are literals, which live as long as the program.
    const char* _file;
};

// These tables keep their rewards in a list of tasks, which is how Promises reads them.
constexpr const char* WithTasks[] = {"dailyFFRwd",    "sumFFRwd",         "bigFightRwd",   "dailyConsumeRwd",
                                     "sumConsumeRwd", "dailyRechargeRwd", "sumRechargeRwd"};

struct ActivityTablesTest : TablesFixture {
    TableCheck table{"activities.py"};
    std::vector<Activity> activities;

    // The bundles come first, because the language and the tables are read after them.
    ActivityTablesTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"languages", "ui/sprites"});
        LanguageManager::LoadLanguage();
        // The overview has to stay first in this list, since Festivals() takes the first element.
        for (const char* file : {"festivalOverview", "festivalLoginRwd", "festivalExchange",
                                 "festivalShareRwd", "giftCodeExchange"})
            activities.emplace_back(file);
        for (const char* file : WithTasks) activities.emplace_back(file);
    }
    // Tests compare the address of this element to tell festivals from the rest, so the vector
    // must not grow once the fixture is built.
    const Activity& Festivals() const { return activities[0]; }

    // A missing text shows itself by GetValue returning the key unchanged. For the kind
    // "ActTitle_" and the tag "GiftCode" the key is "ActTitle_GiftCode".
    void RequireTexts(const Text& tag, const std::vector<std::string>& kinds) {
        for (const std::string& kind : kinds)
            table.Require(LanguageManager::GetValue(kind + tag) != kind + tag, tag, "has no " + kind);
    }
};

bool HasCodeInTheNews(const DateTime& time) {
    return std::ranges::any_of(
        CfgDataCollection::GetBulletinCfgData().GetAllPeriod(), [&](const BulletinCfgItem& bulletin) {
            // The news must be open and name a code, and the code must be valid at that same time.
            // A bulletin that is closed or has no code gives null and is passed over.
            const GiftCodeExchangePeriod* period =
                bulletin.IsOpen(time) ? GiftCodes::PeriodOf(bulletin.extraMsg) : nullptr;
            return period && period->IsOpen(time);
        });
}

// Adds up the fireworks in a promise, whose rewards are parted by commas and written as name and
// amount. For example, "_R-Firework:3,Other:50,_R-Firework:2" gives 5.
int FireworksIn(const Text& promise) {
    int sum = 0;
    for (const ActivityRes& reward : DataUtil::ParseActivityResList(promise, ',', ':'))
        if (reward.ID == "_R-Firework") sum += reward.Amount;
    return sum;
}

/// How many fireworks somebody has who does everything on so many days of the festival.
int Collected(int festival, int days) {
    const auto ofTasks = [](const RewardTaskPeriod& period) {
        int sum = 0;
        for (const RewardTaskCfgItem& task : period.taskList) sum += FireworksIn(task.reward);
        return sum;
    };
    // Tasks of the whole festival count once, daily ones for each day: 10 and 4 fireworks over 5
    // days make 30, before the logins. The festival's number must exist in all the tables used
    // here, for the periods are used without a check.
    int sum = ofTasks(*CfgDataCollection::GetSumFestivalFightRwdCfgData().GetPeriod(festival)) +
              days * ofTasks(*CfgDataCollection::GetDailyFestivalFightRwdCfgData().GetPeriod(festival));
    const auto& logins = CfgDataCollection::GetFestivalLoginRwdCfgData().GetPeriod(festival)->rewardList;
    // A login list shorter than the days is simply used up. The number of days must not be
    // negative.
    for (const Text& reward : logins | std::views::take(days)) sum += FireworksIn(reward);
    return sum;
}

/// All that the tables promise, each promise once.
std::set<Text> Promises() {
    std::set<Text> promises;
    // With a list, the column is read from each entry of that list in each row. Without one, it is
    // read from the row itself.
    const auto read = [&](const char* file, const char* list, const char* column) {
        ConfigTable(file).ForEachRow([&](const ConfigRow& row) {
            if (!list) promises.insert(row.Read<Text>(column));
            if (list)
                row.ForEachRow(list, [&](const ConfigRow& one) { promises.insert(one.Read<Text>(column)); });
        });
    };
    for (const char* file : WithTasks) read(file, "task", "rwd");
    read("festivalExchange", "vc", "f");
    read("festivalExchange", "vc", "t");
    for (const char* file : {"festivalShareRwd", "giftCodeExchange", "dailyPeriodRwd"})
        read(file, nullptr, "rwd");
    // This table has a list of texts in the column itself, which the helper above can't read.
    ConfigTable("festivalLoginRwd").ForEachRow([&](const ConfigRow& row) {
        for (const Text& promise : row.ReadList<Text>("rwd")) promises.insert(promise);
    });
    return promises;
}

}  // namespace

TEST_F(ActivityTablesTest, ThereIsAlwaysSomethingOn) {
    const Activity bulletins("bulletin");
    const auto& challenges = CfgDataCollection::GetLimitedTimeActivityCfgData();
    // Goes through three years day by day. The end is midnight, so the last noon checked is that
    // of 23 December 2029.
    for (DateTime noon{2026, 12, 24, 12}; noon < DateTime{2029, 12, 24}; noon = noon.AddDays(1)) {
        const Text day = noon.ToText("yyyy-MM-dd");
        int sum = 0;
        for (const Activity& activity : activities) {
            const auto open = std::ranges::count_if(activity.GetAllPeriod(),
                                                    [&](const auto& period) { return period.IsOpen(noon); });
            table.Require(open <= 1, day,
                          Format("has {0} periods of {1}", open, activity.GetConfigFileName()));
            // Adds up all twelve tables. The limits below allow up to 8 activities during a
            // festival and up to 5 otherwise.
            sum += static_cast<int>(open);
        }
        table.Require(HasCodeInTheNews(noon), day, "has no gift code in the news");
        // Gift codes can be typed on any day.
        table.Require(sum >= 2 && sum <= (Festivals().GetActivePeriod(noon) ? 8 : 5), day,
                      Format("has {0} activities", sum));
        table.Require(bulletins.GetActivePeriod(noon), day, "has no bulletin");
        for (const GameMode mode : {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW}) {
            int period = 0;
            double wait = 0;
            // Fills both variables, of which only the wait matters here. It must be above zero and
            // below 42 days, so a challenge always begins within six weeks.
            challenges.CalcPeriodStatus(noon, mode, period, wait);
            table.Require(wait > 0 && wait < 42 * 86400, day, "has no challenge ahead");
        }
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(ActivityTablesTest, EachActivityHasWhatItsPageShows) {
    for (const Activity& activity : activities) {
        // A new set for each table: numbers must differ within a table but may recur in another
        // one.
        std::set<int> ids;
        for (const BasicActivityCfgPeriod& period : activity.GetAllPeriod()) {
            // The insertion fails for a number already seen, so the second period with the number
            // 3 would be reported.
            table.Require(period.id > 0 && ids.insert(period.id).second, period.tag,
                          "has no number of its own");
            // Measures from the midnight before the end. An end at 23:59:59 passes with nearly 24
            // hours, while one at 00:00 gives 0 and is reported.
            table.Require((period.endTime - period.endTime.Date()).TotalHours() > 23.9, period.tag,
                          "ends within a day");
            RequireTexts(period.tag, {"ActTitle_"});
            if (&activity == &Festivals())
                RequireTexts(period.tag, {"ActHead_", "ActSubHead1_", "ActSubHead2_", "ActSubHead3_"});
            else
                RequireTexts(period.tag, {"ActTheme_"});
            if (&activity != &Festivals() && period.tag != "GiftCode") RequireTexts(period.tag, {"ActDes_"});
        }
    }
    for (const BasicActivityCfgPeriod& festival : Festivals().GetAllPeriod())
        for (const Text& picture :
             {"ActBanner_" + festival.tag, UIDataUtils::GetFestivalGiftBagBannerIcon(festival.tag)})
            table.Require(Bundle::Find("ui/sprites")->Contains(picture), festival.tag, "has no " + picture);
    const Activity bulletins("bulletin");
    for (const BasicActivityCfgPeriod& bulletin : bulletins.GetAllPeriod()) {
        RequireTexts(bulletin.tag, {"ActTitle_", "ActTheme_", "ActHead_"});
        // That one lists the versions.
        if (bulletin.tag != "WhatIsNew") RequireTexts(bulletin.tag, {"ActSubHead_"});
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
}

TEST_F(ActivityTablesTest, DiligenceIsPaidWithFireworks) {
    for (const FestivalExchangePeriod& festival :
         CfgDataCollection::GetFestivalExchangeCfgData().GetAllPeriod()) {
        // The exchange and the festival belong together by their number, not by their place in the
        // tables.
        const BasicActivityCfgPeriod& time = *Festivals().GetPeriod(festival.id);
        // A period that ends a second before midnight is slightly short of whole days, so 6.99999
        // has to become 7.
        const int days = static_cast<int>(std::round((time.endTime - time.startTime).TotalDays()));
        int best = 0, all = 0;
        for (const FestivalExchangeVoucher& present : festival.voucherList) {
            const int price = present.fromRes.at(0).Amount;
            best = std::max(best, price);
            // Takes each present as often as allowed. With one for 30 once and one for 10 five
            // times, the best costs 30 and all cost 80. A diligent player must then collect more
            // than 64, reach 30 with two days missed, and not reach it with three missed.
            all += price * present.maxExchangeTimes;
        }
        table.Require(Collected(festival.id, days) > 0.8 * all, festival.tag, "has too expensive presents");
        table.Require(Collected(festival.id, days - 2) >= best, festival.tag, "wants him every day");
        table.Require(Collected(festival.id, days - 3) < best, festival.tag, "gives the best one too early");
        table.Require(festival.endTime >= time.endTime.AddDays(2), festival.tag, "ends too soon");
    }
    EXPECT_THAT(table.mistakes, IsEmpty());
}

TEST_F(ActivityTablesTest, AllRewardsHaveAPictureAndCanBeGiven) {
    // Declared before the player, so that the folder is deleted only after he is gone.
    const TestFolders folders;
    Player ana(folders.root, "ana");
    const auto request = Make<AccountRequests>();
    request->player = &ana;
    for (const Text& promise : Promises()) {
        // He receives one promise after another, and what he gets adds up in the same record.
        EXPECT_NO_THROW(ActivityReward::Give(*request, promise)) << promise;
        for (const Text& reward : Split(promise, ',')) {
            // The name in front of the colon decides the picture, the amount doesn't.
            const Text icon = UIDataUtils::GetActivityRewardIcon(Split(reward, ':').front());
            EXPECT_TRUE(Bundle::Find("ui/sprites")->Contains(icon)) << reward;
        }
    }
    // Shows that the rewards really reach his record, and don't merely pass without an exception.
    EXPECT_GT(ana.Number("MiscRes", "_R-Firework", 0), 0);
    EXPECT_THAT(logged, IsEmpty());
}
