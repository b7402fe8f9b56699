/*
 * Tests achievements from both ends: the server that pays a reward, and the pages that show stars
 * and send claims. The server tests ask as a named player and read the stored diamonds afterwards.
 * The page tests load battle counts into the profile, announce the change, and then look at the
 * pages or the requests. Their fixture refreshes once at the start, so that stars reached by then
 * are not shown as new.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/assets/Bundle.h"
#include "engine/render/Sprite.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/hall/Han.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/pages/DailyTask_Achievement.h"
#include "game/tasks/pages/PopPage_Achieve.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/social/TeamsOnServer.h"

using namespace engine;
using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The id belongs to the first step of a kind. An unknown or empty kind throws at at(0).
int FirstOf(const char* tag) {
    return CfgDataCollection::GetAchievementCfgData().GetAchievementList(tag).at(0).id;
}

using AchievementsOnServer = TeamsOnServer;

struct AchievementPages : PageFixture {
    AchievementPages() {
        SceneObject* hangar = SceneObject::Create("hangar");
        hangar->Add<Han>();
        hangar->SetActive(false);  // only that it is there matters
        // The time is in seconds, one short of two hours, so the tab has to show 1 hour and not 2.
        Count(R"({"GenKillCnt": 60, "TotalTime": 7199})");
        ProfileMgr::AchievementProfile().RefreshAchievement();
    }
    // The broadcast follows the load because open pages take over new numbers when they hear it.
    static void Count(const char* record) {
        ProfileMgr::BattleRecordProfile().LoadProfile(record);
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    }
};

}  // namespace

// An achievement stays reached after its cause is gone: ann leaves the team before she claims, and
// is paid all the same.
TEST_F(AchievementsOnServer, WhatWasReachedIsPaidOnce) {
    const int team = FirstOf("Team");
    // Reads the player from the server's folder on each call, so it sees what was really stored.
    const auto diamonds = [this] { return Players(folder).FindUser("ann")->Number("Diamond"); };
    EXPECT_EQ(Ask("ann", "ReceiveAchievmentReward", {team}), "-32052") << "she is in no team";
    Found();
    Ask("ann", "LeftTeam");
    // Taken after the team was founded, so that the difference at the end contains the reward
    // alone.
    const int before = diamonds();
    // The first claim has an empty answer, which means success. Both repeats are refused, and the
    // sum below shows that they paid nothing.
    for (const char* answer : {"", "AchievementTaken", "AchievementTaken"})
        EXPECT_EQ(Ask("ann", "ReceiveAchievmentReward", {team}), answer);
    EXPECT_EQ(diamonds(), before + CfgDataCollection::GetAchievementCfgData().GetAchievement(team)->reward);
}

TEST_F(AchievementPages, NewStarsAreShownOnce) {
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_Achieve")) << "he had these before";
    AchievementProfile& achievements = ProfileMgr::AchievementProfile();
    // Just the kills grow, from 60 to 1000, so one kind alone has something new.
    Count(R"({"GenKillCnt": 1000, "TotalTime": 7199})");
    achievements.RefreshAchievement();
    // A profile that arrives before the page is shown, followed by another refresh, must neither
    // lose the news nor bring it twice.
    achievements.LoadProfile("{}");
    achievements.RefreshAchievement();
    ASSERT_TRUE(PageMgr::IsPageActice("PopPage_Achieve"));
    Wait(1.2f);
    const auto& news = *dynamic_cast<PopPage_Achieve*>(PageMgr::GetPage("PopPage_Achieve"));
    EXPECT_EQ(news.Achi, LocalizeUtils::GetAchievementName("GenKillCnt"));
    std::vector<bool> lit;
    for (const auto& star : news.starAnims) lit.push_back(star->Object()->IsActive());
    // The second step needs 1000 kills, so two of the three stars are lit.
    EXPECT_THAT(lit, ElementsAre(true, true, false));
    Wait(3);
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_Achieve"));
    // The news has been shown, so refreshing with the same counts must not bring the page back.
    achievements.RefreshAchievement();
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_Achieve"));
}

TEST_F(AchievementPages, TheTabShowsTheNextStepAndClaimsOnce) {
    // With its first step received, the row for the time moves on to the next one, which needs 10
    // hours, and keeps one star.
    ProfileMgr::AchievementProfile().Receive(FirstOf("TotalTime"));
    const auto* page = PageMgr::ShowPopPage("DailyTask_Achievement");
    const auto& rows =
        dynamic_cast<const DailyTask_Achievement*>(page)->StandardModel()->AchievenmentItemList;
    // The result of the search is dereferenced at once, so the tag has to be in the list.
    const auto row = [&](const char* tag) {
        return *std::ranges::find_if(rows.Items(), [&](const auto& item) {
            return dynamic_cast<AchievenmentContext&>(*item).AchievementTag == tag;
        });
    };
    auto& time = dynamic_cast<AchievenmentContext&>(*row("TotalTime"));
    EXPECT_EQ(time.ProgressText, "1/10");
    EXPECT_EQ(time.StarNum, 1);
    auto& kills = dynamic_cast<AchievenmentContext&>(*row("GenKillCnt"));
    requests.Take();
    kills.ClickItem();
    // The second click must send nothing. The wait gives a late request time to show up.
    kills.ClickItem();
    Wait(3);
    EXPECT_THAT(requests.Take(),
                ElementsAre(Text("* ReceiveAchievmentReward " + std::to_string(FirstOf("GenKillCnt")))));
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    // The row is still the same object after the update, and it now counts towards the second
    // step.
    EXPECT_EQ(kills.ProgressText, "60/1,000");

    // The profile is keyed by the id of the step. Marking the first Team step alone completes the
    // row and fills all three stars.
    ProfileMgr::AchievementProfile().LoadProfile(
        ("{\"" + std::to_string(FirstOf("Team")) + "\": 2}").c_str());
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    auto& team = dynamic_cast<AchievenmentContext&>(*row("Team"));
    EXPECT_TRUE(team.AchievementCompleted);
    EXPECT_EQ(team.StarNum, 3);
}

TEST_F(AchievementPages, EachKindHasItsStarsTextsAndPicture) {
    const AchievementCfgData& table = CfgDataCollection::GetAchievementCfgData();
    EXPECT_EQ(table.GetAllAchievementTag().size(), 21u);
    for (const Text& tag : table.GetAllAchievementTag()) {
        const auto& steps = table.GetAchievementList(tag);
        // The page has three stars, which a kind reaches either one by one or all at once.
        EXPECT_THAT(steps.size(), AnyOf(1u, 3u)) << tag;
        for (size_t i = 0; i < steps.size(); ++i) {
            // The first condition must be above 0 and each later one above its predecessor, so no
            // two steps are reached by the same count.
            EXPECT_GT(steps[i].condition, i == 0 ? 0 : steps[i - 1].condition) << tag;
            // Allowed are the ids below 47 and those from 50 to 64, so 47, 48 and 49 must stay
            // unused.
            EXPECT_TRUE(steps[i].id < 47 || (steps[i].id > 49 && steps[i].id <= 64)) << "platforms lack it";
        }
        EXPECT_NE(LocalizeUtils::GetAchievementName(tag), "AchievementName_" + tag);
        EXPECT_NE(LocalizeUtils::GetAchievementDesc(tag, {1}), "AchievementDesc_" + tag);
        EXPECT_TRUE(Assets::Find<Sprite>("Achievement_" + tag)) << tag;
    }
}
