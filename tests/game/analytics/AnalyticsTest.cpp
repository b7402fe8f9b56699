/*
 * Calls the reporting methods of GameAnalysis and checks the rows that end up in statistics.csv.
 * The fixture logs a player in, opens the file in a folder of its own and then consumes what has
 * been written so far. Rows() moves a shared read position forward, so a test acts first and reads
 * afterwards, and each read also discards the backlog. Reports() builds on Rows() and keeps just
 * the middle of each row, without the fields that depend on time and player. The last test needs
 * no fixture: it compares reflected method names with the calls found in the game's sources.
 */
#include <gmock/gmock.h>

#include "engine/data/Regex.h"
#include "engine/data/Texts.h"
#include "engine/reflect/ClassInfo.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysis.h"
#include "game/analytics/StatisticsFile.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/common/Identifys.h"
#include "game/common/Invoker.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/ABManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "tests/game/ServerTime.h"
#include "tests/game/StepUntil.h"
#include "tests/game/TablesFixture.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using GA::GameAnalysis;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using testing::StartsWith;

namespace {

struct AnalyticsTest : TablesFixture {
    TestFolders folders;
    // Built from folders.root, so it has to stay declared after folders.
    const std::string path = folders.root + "/statistics.csv";
    // Counts the bytes of the file that were already handed out. Setting it back to 0 makes the
    // next Rows() start at the top again, which is needed once the file has been replaced.
    size_t read = 0;

    // The order matters: the player is logged in before GameAnalysis::Login() reports on him, and
    // the file is open by then. The closing Rows() throws away the header and the login rows, so
    // that tests begin with nothing unread.
    AnalyticsTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        LogIn("ana", 7);
        GA::StatisticsFile::Open(folders.root);
        GameAnalysis::Login();
        Rows();
    }

    static void LogIn(const char* userId, int id) {
        Identifys::SetUserId(userId);
        UserProfile::Inst()->LogIn(id);
    }

    /// The rows since the last call.
    std::vector<std::string> Rows() {
        // Has to come before the read, since a row that arrives later would be missing here and
        // turn up in the next call's result.
        AwaitOthers();
        const std::string text = Files::Read(path).value_or("");
        std::vector<std::string> rows;
        // substr throws when its start lies beyond the end, which happens if the file has become
        // shorter. With read at 500 and a text of 120 bytes the start becomes 120, and the call
        // returns no rows.
        for (const Text& row : Split(std::string_view(text).substr(std::min(read, text.size())), '\n'))
            if (!row.IsEmpty()) rows.push_back(row);
        read = text.size();
        return rows;
    }

    /// The same without time and player, and without what the player had.
    std::vector<std::string> Reports() {
        // Skips two fields, drops them from the match with \K and leaves the last four to the
        // lookahead. From "t,p,level,4,,,a,b,c,d" remains "level,4,,". A row with too few fields
        // has no match, and at(0) below then throws rather than passing it over.
        const Regex report("^[^,]*,[^,]*,\\K.*(?=(,[^,]*){4}$)");
        std::vector<std::string> reports;
        for (const std::string& row : Rows()) reports.push_back(report.FindAll(row).at(0));
        return reports;
    }
};

}  // namespace

TEST_F(AnalyticsTest, SayWhatThePlayerDoes) {
    using enum CostType;
    // Each case lists all its rows in order. Zero and negative amounts leave none: {gold, 0} and
    // {gold, -5} appear nowhere. Payments of 10 and 20 diamonds are itemised one by one and then
    // summed up in one purchase of 30.
    const std::tuple<const char*, std::function<void()>, std::vector<std::string>> cases[] = {
        {"paying with diamonds",
         [] { GameAnalysis::GA_PurchasePlane({diamond, 50}, "C02", 2); },
         {"purchase,提前购买飞机,diamonds,50", "event,消耗虚拟币钻石,细节,提前购买飞机_Whistler",
          "event,消耗虚拟币钻石,数量,50", "event,购买飞机,参数,Whistler"}},
        {"paying with several resources",
         [] { GameAnalysis::GA_UpgradeTech({{diamond, 10}, {diamond, 20}, {gold, 0}}, "C01", 1); },
         {"event,消耗虚拟币钻石,细节,均衡_Lantern_复合机身", "event,消耗虚拟币钻石,数量,10",
          "event,消耗虚拟币钻石,细节,均衡_Lantern_复合机身", "event,消耗虚拟币钻石,数量,20",
          "purchase,升级科技,diamonds,30", "event,升级科技,参数,均衡_Lantern_复合机身"}},
        {"paying what is missing",
         [] { GameAnalysis::ConsumeCurrency_Exchange({{gold, 60}, {gold, -5}, {A1, 2}, {P1, 3}}); },
         {"purchase,兑换金币,diamonds,2", "event,消耗金币,细节,兑换金币", "event,消耗金币,数量,60",
          "purchase,兑换零件,diamonds,1", "event,消耗零件,细节,兑换银色普通齿轮", "event,消耗零件,数量,2"}},
        {"the content of a chest",
         [] {
             // The XP amount of 3 goes into the two chip rows, and C01 with its 2 into the three
             // blueprint rows. The FJ entry adds no row.
             GameAnalysis::GA_OpenChest({{"XP", {}, 3}, {"LT", "C01", 2}, {"FJ", "C02", 1}}, "战斗补给箱");
         },
         {"event,打开宝箱,参数,战斗补给箱", "event,奖励芯片,细节,战斗补给箱", "event,奖励芯片,数量,3",
          "event,奖励蓝图,来源,战斗补给箱", "event,奖励蓝图,战斗补给箱,2", "event,奖励蓝图,Lantern_数量,2"}},
        {"a task of a festival",
         [] { GameAnalysis::GA_ReceiveOATaskReward("ChristmasDailyFight", "VK", 10); },
         {"event,圣诞节礼包每日战斗,参数,对战击杀:10"}},
        {"a mission",
         [] { GameAnalysis::GA_BattleFinish("Map_Blitz", "None", 12, false, -1, "C01", 80, false); },
         {"event,任务关卡-闪击战斗次数,参数,12级",
          "event,任务关卡-各级别飞机使用频次,关卡级别[11-20],Lantern",
          R"(event,任务关卡-闪击胜率,"12级,胜率",失败)", R"(event,任务关卡-闪击胜率,"12级,耗时",80)"}},
        {"a battle of a cup",
         [] { GameAnalysis::GA_BattleFinish("PHOTON_VER_2V2", "B_2v2", 3, false, 1, "B01", 95, true); },
         {R"(event,任务关卡-B级进阶挑战赛胜率,"3胜场,胜率",真人-胜利)",
          R"(event,任务关卡-B级进阶挑战赛胜率,"3胜场,耗时",95)",
          "event,任务关卡-级别挑战赛战斗次数,参数,B级进阶挑战赛-3胜场",
          "event,联机对战-2V2飞机使用频次,勋章[0-500],Juniper",
          "event,联机对战-2V2飞机的胜率,Juniper,真人-胜利",
          "event,联机对战-2V2各勋章区间胜率,勋章[0-500],真人-胜利"}},
        {"Doctor Ghost's waves",
         [] {
             // The wave rows follow this value and not an argument of the call: with 2, wave 1 is
             // reported as won and wave 2 as lost.
             FightStatusDataMgr::InstAC()->MaxWave = 2;
             GameAnalysis::GA_BattleFinish("DrGhost", "None", 0, false, 1, "C01", 90, false);
         },
         {"event,任务关卡-幽灵博士战斗次数,参数,2波", R"(event,任务关卡-幽灵博士胜率,"1波,胜率",胜利)",
          R"(event,任务关卡-幽灵博士胜率,"2波,胜率",失败)"}},
    };
    for (const auto& [name, act, reports] : cases) {
        act();
        // Reading after each act keeps the rows of one case out of the next.
        EXPECT_THAT(Reports(), ElementsAreArray(reports)) << name;
    }
}

TEST_F(AnalyticsTest, SayHowFarThePlayerIs) {
    UserProfile& player = *UserProfile::Inst();
    player.SetLevel(5);
    player.SetGold(0);
    player.SetDiamond(2999);
    // Setting the level leaves a row of its own, which must be gone before ElementsAre below
    // expects exactly one.
    Rows();
    GameAnalysis::GA_TapTutorial();
    // The row ends with the bands for level, diamonds, gold and medals; 2999 diamonds fall into
    // 2001-3000.
    EXPECT_THAT(Rows(), ElementsAre(EndsWith(",6-10,2001-3000,0-1000,0-500")));
    // Upper bounds are inclusive: 500 stays in the first band and 501 opens the next, although its
    // label begins with 500. The last band ends at the largest int, so it has no real upper limit.
    for (const auto& [medals, interval] :
         {std::pair(500, "0-500"), {501, "500-1000"}, {9000, "8000-2147483647"}})
        EXPECT_EQ(GameAnalysis::PointInterval(medals), interval);
}

TEST_F(AnalyticsTest, BelongToThePlayerWhoHasLoggedIn) {
    UserProfile::Inst()->SetLevel(4);
    // Setting the same level again must not be reported, hence the single row below.
    UserProfile::Inst()->SetLevel(4);
    EXPECT_THAT(Reports(), ElementsAre("level,4,,"));
    // Changes the profile without telling GameAnalysis. Until its Login() runs, reports belong to
    // nobody and are dropped.
    LogIn("ben", 8);
    UserProfile::Inst()->SetLevel(9);
    GameAnalysis::GA_TapTutorial();
    EXPECT_THAT(Rows(), IsEmpty()) << "the last player has nothing to do with it";
    // A value that needs escaping: the comma forces quotes around the field, the inner quotes are
    // doubled, and the apostrophe in front makes a spreadsheet show the text instead of
    // calculating 1+1.
    UserProfile::Inst()->UserAlias = "=1+1, \"Ben\"";
    // The level 9 set before this call was not reported then, but it is part of the account row
    // now.
    GameAnalysis::Login();
    const auto rows = Rows();
    ASSERT_THAT(rows, SizeIs(2));
    EXPECT_THAT(rows[0],
                HasSubstr("," + Identifys::PublicId("ben").Str() + R"(,account,"'=1+1, ""Ben""",level,9,)"));
    EXPECT_THAT(Files::Read(path)->find(",ben,"), std::string::npos) << "with this he could log in";
}

TEST_F(AnalyticsTest, CountEachPlayerOnceADay) {
    // Returns how many rows one attack leaves on the given day. Reports() also empties the
    // backlog, so the counts don't add up.
    const auto attackOn = [this](const DateTime& day) {
        SetServerTime(day);
        GameAnalysis::GA_AttackDrGhost();
        return Reports().size();
    };
    // The first attack of a day leaves one row more than later ones. The calendar day decides and
    // not the hours passed: 20 o'clock on the same day gives 1, the next day 2 again.
    EXPECT_EQ(attackOn({2026, 6, 1}), 2u);
    EXPECT_EQ(attackOn({2026, 6, 1, 20}), 1u);
    EXPECT_EQ(attackOn({2026, 6, 2}), 2u);
}

TEST_F(AnalyticsTest, LeaveTimeBetweenAPaymentAndItsSuccess) {
    // Gives a real product an id that the test knows. The request for "no product" finds none and
    // leaves no rows, so the four below all come from "gems".
    IAP::IAPProductManager::Inst()->Take(IAP::IAPType::Diamond, 0)->productId = "gems";
    for (const char* product : {"no product", "gems"}) GameAnalysis::ChargeRequest("order 1", product);
    EXPECT_THAT(Reports(),
                ElementsAre("charge request,order 1,product,一把钻石(6元)", "charge request,order 1,CNY,6",
                            "charge request,order 1,diamonds,60", "charge request,order 1,channel,"));
    engine.Step(2);
    // Neither the repeated success nor the one for an order that was never requested may produce a
    // row.
    for (const char* order : {"order 1", "order 1", "order 2"}) GameAnalysis::ChargeSuccess(order);
    engine.Step(2);
    EXPECT_THAT(Reports(), IsEmpty());
    // The success comes two seconds after the request, is still held back at four and has been
    // written by six.
    engine.Step(2);
    EXPECT_THAT(Reports(), ElementsAre("charge success,order 1,,"));
}

TEST_F(AnalyticsTest, TakeOnlySoMuchRoom) {
    const std::string old = folders.root + "/statistics.old.csv";
    // One byte beyond the limit is enough. The size is looked at when the file is opened, so
    // Open() has to follow.
    Files::Append(path, std::string(GA::StatisticsFile::Full + 1, ' '));
    GA::StatisticsFile::Open(folders.root);
    GameAnalysis::GA_TapTutorial();
    // The path now leads to a new, shorter file. With the old position its header would be
    // skipped.
    read = 0;
    // The three leading bytes are the UTF-8 byte order mark, by which spreadsheets recognise the
    // encoding of the Chinese texts.
    EXPECT_THAT(Rows(), ElementsAre(StartsWith("\xEF\xBB\xBFtime,player,"), HasSubstr("点击教程")));
    EXPECT_GT(Files::Read(old)->size(), GA::StatisticsFile::Full);
}

TEST_F(AnalyticsTest, KnowPlanesByTheNamesThatPlayersRead) {
    // The language texts are in a bundle of their own, which has to be there before LoadLanguage()
    // reads from it.
    GameFramework::ABManager::LoadInstalled({"languages"});
    LanguageManager::LoadLanguage();
    for (const Text& plane : PlaneEtcInfoMgr::Inst()->GetPlaneList())
        EXPECT_EQ(GA::GAHelper::GetPlaneName(plane), LanguageManager::GetValue("planeName_" + plane));
}

/// Finds reports that were forgotten where the player does something.
TEST(AnalyticsCallersTest, SendAllThereIs) {
    // Reads the sources themselves, so the test depends on where they lie relative to the
    // installed folder.
    const std::string game = Files::InstalledFolder() + "/../../game/";
    // Matches the bare method name of a direct call: "GameAnalysis::GA_TapTutorial(" gives
    // "GA_TapTutorial". The parenthesis must follow at once.
    const Regex call(R"(GameAnalysis::\K\w+(?=\())");
    std::set<std::string> silent;
    // Starts with the public methods that have an underscore in their name, which leaves out such
    // as Login and PointInterval. Names found in calls are then struck off.
    for (const MethodInfo& method : ClassInfo::Find("GA::GameAnalysis")->methods)
        if (method.access == Access::Public &&
            std::string_view(method.name).find_first_of('_') != std::string::npos)
            silent.insert(method.name);
    // Calls inside analytics/ don't count, since they don't show that the game itself reports
    // anything.
    for (const auto& file : Files::ListAll(game))
        if (!file.starts_with("analytics/"))
            for (const Text& name : call.FindAll(*Files::Read(game + file))) silent.erase(name);
    EXPECT_THAT(silent, IsEmpty());
}
