/*
 * Drives the pages of teams as a player would, by tabs, buttons and list items, with no server
 * behind them. BeMember and BeStranger decide who the player is, Open shows a tab of PopPage_Team,
 * and Wait lets the pages catch up. What the game would send gathers in requests; Take returns it
 * and empties it, so tests also call it just to drop what came before. Where an answer is needed,
 * the test itself puts it into TeamManager, TeamInfoPool or TeamSearchResultManager.
 */
#include <gmock/gmock.h>

#include "engine/ui/Selection.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameFuncMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamSearchResultManager.h"
#include "game/social/pages/PopPage_JoinTeamRequest.h"
#include "game/social/pages/PopPage_Team.h"
#include "game/social/pages/PopPage_UpgradeTeam.h"
#include "game/social/pages/TeamBubble.h"
#include "game/social/pages/Team_Create.h"
#include "game/social/pages/Team_EditAvatar.h"
#include "game/social/pages/Team_Search.h"
#include "game/social/pages/Team_TeamInfo.h"
#include "game/social/pages/UGUITeamAvatarBinding.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/PageFixture.h"
#include "tests/game/social/SampleTeam.h"

// The pages of teams.

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Ids of members of SampleTeam, whose titles the tests rely on; 99 is nobody in it.
constexpr int Commander = 1, Deputy = 2, OtherDeputy = 3, Teammate = 4, Stranger = 99;

struct TeamPagesTest : PageFixture {
    TeamPagesTest() {
        BeStranger();
        UserProfile::Inst()->SetGold(5000);
    }

    static void BeMember(int id, int places = 20) {
        // The team is the same as for a stranger. Only the id decides whether the player is one of
        // its five members.
        UserProfile::Inst()->id = id;
        TeamManager::UpdateTeamProfile(SampleTeam(7, 5, places));
    }
    static void BeStranger() {
        UserProfile::Inst()->id = Stranger;
        UserProfile::Inst()->SetLevel(GameFuncMgr::SocialLimit());
        TeamManager::UpdateTeamProfile(SampleTeam(7, 5, 20));
    }
    // The tab is named after its class unless a name is given. Team_TeamInfo needs one, as it
    // serves both as Team_MyTeamInfo and as Team_OtherTeamInfo. If the page is of another class,
    // the cast throws.
    template <class Tab>
    Tab& Open(const PageParam& param = {}, const char* name = nullptr) {
        const Text tab = name ? name : ClassInfo::Of(typeid(Tab))->SimpleName();
        auto& page = dynamic_cast<Tab&>(*PageMgr::ShowPopTabPage("PopPage_Team", tab, param));
        Wait(1);
        return page;
    }
    static PopPage_Team& Frame() { return dynamic_cast<PopPage_Team&>(*PageMgr::GetPage("PopPage_Team")); }
    static Text ShownTab() {
        const AbstractPage* tab = Frame().CurrentShownTabPage();
        return tab ? tab->PageName() : "none";
    }
    void Close() {
        Frame().Hide();
        Wait(1);
    }
};

}  // namespace

// With three digits or more the last two are the sign and the rest is the shield: 1203 is shield
// 12 with sign 3. Two digits are one for each, so 37 is shield 3 with sign 7. Anything shorter
// gives 1 and 1.
TEST(TeamEmblemTest, HasAShieldAndASign) {
    struct Case {
        const char *value, *shield, *sign;
    };
    const Case cases[] = {{"37", "3", "7"},    {"307", "3", "7"}, {"0307", "3", "7"},
                          {"1203", "12", "3"}, {"5", "1", "1"},   {"", "1", "1"}};
    for (const auto& [value, shield, sign] : cases) {
        Text foundSign, foundShield;
        // The sign comes first and the shield second. Both are texts, so the compiler would not
        // notice an exchange.
        UGUITeamAvatarBinding::ParseAvatar(value, foundSign, foundShield);
        EXPECT_EQ(foundShield, shield) << value;
        EXPECT_EQ(foundSign, sign) << value;
    }
}

TEST_F(TeamPagesTest, WhoIsLetInOrThrownOutSeesAPageThatHeMaySee) {
    Open<Team_Create>();
    BeMember(Teammate);
    Wait(1);
    EXPECT_EQ(ShownTab(), "Team_MyTeamInfo");
    EXPECT_EQ(Frame().ActiveIndex, 0);
    Frame().OnTapBtn(2);  // his search for teams has no advice any more
    Wait(1);
    // Drops what the search tab has sent, so that the request below can only come from his being a
    // stranger again.
    requests.Take();
    BeStranger();
    Wait(1);
    EXPECT_EQ(ShownTab(), "Team_Search");
    EXPECT_THAT(requests.Take(), ElementsAre("GetCanJoinedTeams")) << "now he needs some again";
}

TEST_F(TeamPagesTest, AnEmblemIsPutTogetherAndForgottenWhenNobodyTakesIt) {
    Team_Create& founding = Open<Team_Create>();
    Selection::Set(founding.input_Name->Object());
    // Spaces at the ends and the line break go, and the emoji turns into two asterisks. The name
    // is compared after the field has lost the selection, as when a player has finished typing.
    founding.input_Name->SetText(" Ice\nbears 😀");
    Selection::Set(nullptr);
    EXPECT_EQ(founding.TeamName, "Icebears **");
    // One step back from the first choice goes round to the last one, Closed.
    founding.OnTapCondition1(-1);
    // Each step is worth 100 medals, so three make 300.
    founding.OnTapCondition2(3);
    founding.OnTapEdit();
    Wait(1);
    auto& editor = dynamic_cast<Team_EditAvatar&>(*Frame().CurrentShownTabPage());
    // One step back from shield 1 goes round to shield 9. Item 6, counted from 0, is sign 7, so 11
    // becomes 97.
    editor.OnTapBack(-1);
    editor.Signs.GetItem(6)->ClickItem();
    EXPECT_EQ(editor.TeamAvatar, "97");
    editor.OnTapConfirm();
    Wait(1);
    EXPECT_EQ(founding.TeamAvatar, "97");
    EXPECT_EQ(founding.Condition2, 300) << "all else is as he left it";
    EXPECT_EQ(founding.Condition1, "Closed");
    EXPECT_FALSE(Frame().BackVisible);

    // This time the page is closed from within the editor. The emblem and the conditions are then
    // back at their first values, even the 97 confirmed earlier, and only the name is kept. The
    // reference founding stays in use, as the same page object is shown again.
    founding.OnTapEdit();
    Close();
    Open<Team_Create>();
    EXPECT_EQ(founding.TeamAvatar, "11");
    EXPECT_EQ(founding.Condition2, 0);
    EXPECT_EQ(founding.TeamName, "Icebears **");
}

TEST_F(TeamPagesTest, OnlyChangesOfATeamAreSent) {
    BeMember(Deputy);
    TeamManager::ShowMyTeam();
    Wait(1);
    dynamic_cast<Team_TeamInfo&>(*Frame().CurrentShownTabPage()).OnTapEdit();
    Wait(1);
    auto& page = dynamic_cast<Team_Create&>(*Frame().CurrentShownTabPage());
    // Nothing has been changed yet, so confirming leads back to the team without a request.
    page.OnTapConfirm();
    Wait(1);
    EXPECT_EQ(ShownTab(), "Team_MyTeamInfo");
    EXPECT_THAT(requests.Take(), IsEmpty());
    // One changed choice is enough to send the team, and the request then carries the unchanged
    // description as well.
    Open<Team_Create>().OnTapCondition1(1);
    page.OnTapConfirm();
    EXPECT_THAT(requests.Take(), ElementsAre("* EditTeam 64 1 0 We fly every evening."));
}

TEST_F(TeamPagesTest, TeamsAreFoundByNameOrTag) {
    Team_Search& page = Open<Team_Search>();
    EXPECT_THAT(requests.Take(), ElementsAre("GetCanJoinedTeams"));
    struct Case {
        const char *typed, *sent;
    };
    // A leading # searches for a tag and is not sent with it. Alone it is taken as a name, and
    // spaces at the ends are dropped. The 30 is the greatest number of members, which the buttons
    // below change.
    const Case cases[] = {{" #AB12 ", "* SearchTeam Tag AB12 0 0 30 0"},
                          {"#", "* SearchTeam Name # 0 0 30 0"},
                          {"Ice bears", "* SearchTeam Name Ice bears 0 0 30 0"}};
    for (const auto& [typed, sent] : cases) {
        page.SearchText = typed;
        page.OnTapSearch();
        EXPECT_THAT(requests.Take(), ElementsAre(sent));
    }
    page.SearchText = "  ";
    page.OnTapSearch();
    EXPECT_THAT(requests.Take(), IsEmpty());

    // Answers as the server would, with so many teams whose ids start at 20.
    const auto answer = [](int count) {
        Json::List teams;
        for (int id = 20; id < 20 + count; ++id) teams.push_back(SampleTeam(id, 3, 10));
        TeamSearchResultManager::Inst()->UpdateSearchTeamResult(Json::Object{{"Teams", teams}});
    };
    answer(5);
    // A new answer replaces the old one: two rows are left and not seven, and the second is team
    // 21.
    answer(2);
    ASSERT_EQ(page.ResultList.Count(), 2);
    EXPECT_EQ(page.ResultList.GetItem(1)->teamId, 21);
    EXPECT_TRUE(page.ResultText->IsEmpty());
    answer(0);
    EXPECT_FALSE(page.ResultText->IsEmpty());

    page.SearchText = "Ice b";
    TeamSearchResultManager::Inst()->UpdateCanJoinedTeamsResult(Json::Object{});
    EXPECT_EQ(page.SearchText.Value, "Ice b") << "late advice must not delete what he is typing";

    // The two limits hold each other. The maximum goes from 30 to 29; the minimum, one step below
    // 0, goes round to the maximum, 29. The maximum cannot fall below that minimum, so its next
    // step back goes round to 30.
    page.OnTapMaxMemberBtn(-1);
    page.OnTapMinMemberBtn(-1);
    EXPECT_EQ(page.MaxMember, 29);
    EXPECT_EQ(page.MinMember, 29);
    page.OnTapMaxMemberBtn(-1);
    EXPECT_EQ(page.MaxMember, 30);
}

// Coming back from a team keeps the results, even after the time in which no new advice is asked
// for. Closing the whole page ends that, and the next opening asks again.
TEST_F(TeamPagesTest, WhatOneHasFoundStaysWhileOneLooksAtATeam) {
    Open<Team_Search>();
    TeamSearchResultManager::Inst()->UpdateSearchTeamResult(
        Json::Object{{"Teams", Json::List{SampleTeam(20, 3, 10)}}});
    Open<Team_TeamInfo>(PageMgr::ParamOf<Team_TeamInfo>(20), "Team_OtherTeamInfo");
    Wait(61);  // then the page could ask for advice again
    requests.Take();
    Frame().OnTapBack();
    Wait(1);
    EXPECT_EQ(ShownTab(), "Team_Search");
    EXPECT_THAT(requests.Take(), IsEmpty());
    Close();
    Open<Team_Search>();
    EXPECT_THAT(requests.Take(), ElementsAre("GetCanJoinedTeams")) << "later he may want another team";
}

TEST_F(TeamPagesTest, ATeamSaysWhoMayJoin) {
    struct Case {
        const char* what;
        int type;
        int medals;
        const char* asking;
        bool isVisible, canJoin;
    };
    // The key has to be the id of Stranger, since that is how the page knows that he has asked.
    constexpr const char* Him = R"({"99": {"name": "", "time": 1, "medal": 0, "avatar": ""}})";
    // A closed team, or one that wants more medals than he has, still shows the button but does
    // not let him join. The button gives way to a tip only while his request is pending, and an
    // old request no longer counts once the team is open to all.
    const Case cases[] = {
        {"open", 0, 0, "{}", true, true},
        {"closed", 2, 0, "{}", true, false},
        {"too few medals", 0, 300, "{}", true, false},
        {"he has asked", 1, 0, Him, false, false},
        {"he had asked before it opened to all", 0, 0, Him, true, true},
    };
    for (const auto& [what, type, medals, asking, isVisible, canJoin] : cases) {
        Json team = SampleTeam(8, 5, 20);
        team.Set("TeamType", type);
        team.Set("TeamRequire", medals);
        team.Set("PendingList", asking);
        TeamInfoPool::Inst()->Load(team);
        auto& page = Open<Team_TeamInfo>(PageMgr::ParamOf<Team_TeamInfo>(8), "Team_OtherTeamInfo");
        EXPECT_EQ(page.JoinVisible, isVisible) << what;
        EXPECT_EQ(page.CanJoin, canJoin) << what;
        EXPECT_EQ(page.TeamJoinTip->IsEmpty(), isVisible) << what;
        // Drops what opening the page has sent, so that only the tap is counted.
        requests.Take();
        page.OnTapJoin();
        EXPECT_EQ(requests.Take().size(), canJoin ? 1U : 0U) << what;
    }
}

TEST_F(TeamPagesTest, TitlesSayWhatOneCanDoWithAMember) {
    struct Case {
        int player, member;
        bool canPromote, canDemote, canKickout;
    };
    // The Commander may promote, demote and throw out, but a simple member cannot be demoted
    // further. A Deputy may only throw out simple members, and a simple member may do nothing to
    // others.
    const Case cases[] = {
        {Commander, Teammate, true, false, true}, {Commander, Deputy, true, true, true},
        {Deputy, Teammate, false, false, true},   {Deputy, OtherDeputy, false, false, false},
        {Deputy, Commander, false, false, false}, {Teammate, 5, false, false, false}};
    for (const auto& [player, member, canPromote, canDemote, canKickout] : cases) {
        BeMember(player);
        auto& team = Open<Team_TeamInfo>(PageMgr::ParamOf<Team_TeamInfo>(7), "Team_MyTeamInfo");
        Selection::Set(team.scroll->Object());
        // The list shows the members in the order of their ids but counts from 0, so member 4 is
        // item 3.
        team.MemberList.GetItem(member - 1)->ClickItem();
        Wait(1);
        auto* bubble = dynamic_cast<TeamBubble*>(PageMgr::GetPage("TeamBubble"));
        const testing::ScopedTrace trace(__FILE__, __LINE__, Format("{0} taps {1}", player, member).Str());
        // The right to throw somebody out also decides whether the bubble opens at all. Where it
        // does not, the other two columns are not compared.
        ASSERT_EQ(bubble->Shown(), canKickout);
        if (!canKickout) continue;
        EXPECT_EQ(bubble->CanPromote, canPromote);
        EXPECT_EQ(bubble->CanDemote, canDemote);
        bubble->Hide();
        Wait(1);
    }
}

TEST_F(TeamPagesTest, LeaversHearThatTheyMissTheChest) {
    const double monday = TimeManager::GetUnixTimeStamp({2026, 5, 18}) - 8 * 3600;  // at the server
    const TeamChestWeek week = TeamPvpBonusDataMgr::Inst()->WeekAt(monday + 86400);
    Json team = SampleTeam(7, 5, 20);
    // Doubled braces come out as single ones, so the text ends in "players": {"2": 3}}: the Deputy
    // has three kills in this week, the Commander has none.
    team.Set("PvpBonus", Format(R"({{"dateFlag": "{0}", "tag2": 1, "bId2": {1}, "players": {{"{2}": 3}}}})",
                                week.monday, week.number, Deputy));
    // Returns the hint under the question that comes up when the leaver goes on that day. If he is
    // the player, he leaves by himself; otherwise the player throws him out through the bubble.
    // Both ways end at the same ConfirmPage.
    const auto hintOn = [&](double day, int player, int leaver) {
        TimeManager::InstAC()->ResetServerTime((monday + day * 86400) * 1000);
        UserProfile::Inst()->id = player;
        TeamManager::UpdateTeamProfile(team);
        auto& page = Open<Team_TeamInfo>(PageMgr::ParamOf<Team_TeamInfo>(7), "Team_MyTeamInfo");
        if (leaver == player) {
            page.OnTapExit();
        } else {
            Selection::Set(page.scroll->Object());
            page.MemberList.GetItem(leaver - 1)->ClickItem();
            Wait(1);
            dynamic_cast<TeamBubble*>(PageMgr::GetPage("TeamBubble"))->ShowKickoutConfirm();
        }
        Wait(1);
        auto* question = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"));
        EXPECT_TRUE(question->Shown());
        // Copied before the question is answered and its page goes away.
        const Text hint = question->SubMessage;
        question->OnTapLeftBtn();
        Wait(1);
        return hint;
    };
    const Text warning = LanguageManager::GetValue("LeaverMissesChest");
    // Day 1 is the Tuesday, when the fight is still on and the Deputy's kills would be lost to
    // him, whether he goes or is sent away. Day 6 is the Sunday, when the chest can already be
    // opened.
    EXPECT_EQ(hintOn(1, Deputy, Deputy), warning);
    EXPECT_EQ(hintOn(1, Commander, Deputy), warning);
    EXPECT_EQ(hintOn(1, Commander, Commander), "") << "he has not fought for it";
    EXPECT_EQ(hintOn(6, Deputy, Deputy), "") << "he takes it along";
}

TEST_F(TeamPagesTest, LeadersDecideWhoJoins) {
    Json team = SampleTeam(7, 5, 20);
    // Neither the ids nor the places in the text give the order but the times: the latest comes
    // first, so the list reads 32 (300), 33 (200), 31 (100).
    team.Set("PendingList", R"({"31": {"name": "Otto", "time": 100, "medal": 1, "avatar": ""},
                                "32": {"name": "Nika", "time": 300, "medal": 1, "avatar": ""},
                                "33": {"name": "Ida", "time": 200, "medal": 1, "avatar": ""}})");
    UserProfile::Inst()->id = Teammate;
    TeamManager::UpdateTeamProfile(team);
    auto& page = dynamic_cast<PopPage_JoinTeamRequest&>(*PageMgr::ShowPopPage("PopPage_JoinTeamRequest"));
    ASSERT_EQ(page.RequestList.Count(), 3);
    EXPECT_EQ(page.RequestList.GetItem(0)->id, 32);
    EXPECT_EQ(page.RequestList.GetItem(2)->id, 31);
    // A simple member sees the requests, but his tap sends nothing.
    page.RequestList.GetItem(0)->OnTapAllow();
    EXPECT_THAT(requests.Take(), IsEmpty());
    UserProfile::Inst()->id = Deputy;
    page.Refresh();
    page.RequestList.GetItem(0)->OnTapRefuse();
    EXPECT_THAT(requests.Take(), ElementsAre("* HandleRequestJoinTeam 0 32 Nika"));
    // Loads the team without requests while the page is still open, and the page has to notice
    // that none is left.
    BeMember(Deputy);
    EXPECT_FALSE(page.HasRequest);
}

TEST_F(TeamPagesTest, TheFirstUpgradeCostsGoldAndTheOthersDiamonds) {
    struct Case {
        int places;
        Cost price;
        const char* sent;
    };
    // The number sent is the new total of places and not the ten that are added.
    const Case cases[] = {{10, {CostType::gold, 10000}, "* UpdateTeamScaleWithNum 20"},
                          {20, {CostType::diamond, 500}, "* UpdateTeamScaleWithNum 30"}};
    for (const auto& [places, price, sent] : cases) {
        BeMember(Deputy, places);
        // He has exactly the price of either upgrade, so having just enough must do.
        UserProfile::Inst()->SetGold(10000);
        UserProfile::Inst()->SetDiamond(500);
        auto& page = dynamic_cast<PopPage_UpgradeTeam&>(*PageMgr::ShowPopPage("PopPage_UpgradeTeam"));
        Wait(1);
        EXPECT_EQ(page.StandardModel()->Price->Cost(), price);
        page.StandardModel()->OnTapPurchase();
        Wait(1);
        EXPECT_THAT(requests.Take(), ElementsAre(sent));
        EXPECT_FALSE(page.Shown());
    }
}

TEST_F(TeamPagesTest, FoundingATeamCostsGoldOnlyWhenItCanBeFounded) {
    Team_Create& page = Open<Team_Create>();
    // Without a name the founding stops before it costs anything.
    page.OnTapCreate();
    EXPECT_EQ(UserProfile::Inst()->Gold(), 5000) << "a team needs a name";
    page.TeamName = "Ice bears";
    page.OnTapCreate();  // nobody answers at the messaging service
    EXPECT_EQ(UserProfile::Inst()->Gold(), 5000);
    EXPECT_THAT(requests.Take(), IsEmpty());

    const auto lua = Make<LuaEnvironment>();
    // Lets the script see each class; it needs AV for the replacement in the next line.
    lua->Expose([](const ClassInfo&) { return true; });
    // Stands in for the messaging service: it reports success at once with the conversation c1,
    // which then ends the request. Only now are the 1000 gold taken, since a team is founded with
    // its conversation.
    lua->Run("hotfix(AV, 'CreateConversation', function(name, done) done(true, '', 'c1') end)");
    page.OnTapCreate();
    EXPECT_EQ(UserProfile::Inst()->Gold(), 4000);
    EXPECT_THAT(requests.Take(), ElementsAre("* CreateTeamWithConvId Ice bears 11 0 0  c1"));

    Wait(1);
    // Hides the message of the earlier attempts, so that the one read at the end comes from the
    // last tap.
    PageMgr::GetPage("ConfirmPage")->Hide();
    Wait(1);
    BeMember(Deputy, 10);  // somebody has let him in
    // The page still holds a valid name, and the service would answer. It is his being a member
    // already that keeps the gold at 4000 and sends nothing, and the message names his team.
    page.OnTapCreate();
    Wait(1);
    EXPECT_EQ(UserProfile::Inst()->Gold(), 4000);
    EXPECT_THAT(requests.Take(), IsEmpty());
    const auto& news = dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage"));
    EXPECT_THAT(news.Message.Value.Str(), HasSubstr("Wolves"));
}
