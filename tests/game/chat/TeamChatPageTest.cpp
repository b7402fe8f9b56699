/*
 * Checks the team's page of the chat: giving blueprints, the line that says who is here, and
 * asking for blueprints. The fixture builds a team whose first member has a wish, opens the page
 * and empties the recorded requests. Tests then change the team through TeamManager or tap on the
 * page, and read the result from the views or from what requests.Take returns.
 */
#include <gmock/gmock.h>

#include "game/chat/pages/SocialPage.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/pages/PopPage_DonateRequest.h"
#include "game/social/pages/Social_Team.h"
#include "game/social/pages/TeamDonationRequestItem.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/social/SampleTeam.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

/// The player, 2, is in a team of three. Number 1 asks for blueprints of C01, of which he has two.
struct TeamChatPageTest : PageFixture {
    TeamChatPageTest() {
        // In seconds this is 1700000000, so the wish dated 1699999000 is 1000 seconds old.
        TimeManager::InstAC()->ResetServerTime(1.7e12);
        UserProfile::Inst()->id = 2;
        UserProfile::Inst()->SetLevel(20);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        BlueprintRecordMgr::Inst()->LoadRecord(R"({"C01": 2})");
        Join(R"({"rt": 1699999000, "pcode": "C01", "rn": 2, "lt": 5, "tmid": 7})");
        PageMgr::ShowBasePage<SocialPage>()->OnTapBtn(SocialPage::Team);
        Wait(0.3f);
        // Take also empties the record. What opening the page has sent would otherwise show up in
        // the first check of a test.
        requests.Take();
    }

    static void Join(const char* wish) {
        Json team = SampleTeam(7, 3, 10);
        // This is a copy, so the changed list has to be set into the team again before the update.
        Json::List members = team["TeamMembers"].Items();
        members[0].Set("DR", wish);
        team.Set("TeamMembers", std::move(members));
        TeamManager::UpdateTeamProfile(team);
    }
    static Social_Team& Page() {
        return dynamic_cast<Social_Team&>(*PageMgr::GetPage("Social_Team", nullptr, false));
    }
    static TeamDonationRequestItem& Wish() {
        return *Page().Scroll->Object()->GetAllInChildren<TeamDonationRequestItem>().at(0);
    }
};

}  // namespace

TEST_F(TeamChatPageTest, ATapGivesABlueprintAtOnce) {
    EXPECT_EQ(Wish().ProgressText, "2/5");
    EXPECT_TRUE(Wish().CanDonation);
    // The figure goes from 2/5 to 3/5 without any answer from a server. He owns two blueprints, so
    // the second tap uses up the last one and the third must send nothing.
    Wish().OnTapDonation();
    EXPECT_EQ(Wish().ProgressText, "3/5");
    EXPECT_THAT(requests.Take(), ElementsAre("* Donation C01 1 1699999000"));
    Wish().OnTapDonation();
    EXPECT_FALSE(Wish().CanDonation) << "he has none left";
    requests.Take();
    Wish().OnTapDonation();
    EXPECT_THAT(requests.Take(), ElementsAre());

    Join(R"({"rt": 1699999000, "pcode": "Z77", "rn": 0, "lt": 0, "tmid": 7})");
    Wait(0.6f);
    TeamManager::UpdateTeamProfile(Json::Object{{"TeamMembers", Json::List()}});
    Wait(1.2f);  // neither an unknown plane nor a team without him is an error
}

TEST_F(TeamChatPageTest, ThePageSaysWhoIsHereAndWhenHeCanAsk) {
    // The number told is held between limits. 0 becomes 1, as the player himself is here, and 9
    // becomes 3, the size of the team.
    const auto here = [](int count) {
        Messenger::Broadcast(MessengerName::MSG_UpdateOnlineState, count);
        return Page().OnlineStatus.Value;
    };
    EXPECT_EQ(here(0), LanguageManager::GetValue("OnlineNumber", "1/10"));
    EXPECT_EQ(here(9), LanguageManager::GetValue("OnlineNumber", "3/10"));

    EXPECT_TRUE(Page().CanRequestDonation);
    const int wait = CfgDataCollection::GetMiscCfgData().DonationRequestDuration;
    Json team = SampleTeam(7, 3, 10);
    Json::List members = team["TeamMembers"].Items();
    // The second member is the player. His last request is dated so that the waiting time ends at
    // 1700000010, ten seconds after the fixture's start, and the 12 seconds below go past that.
    members[1].Set("DR", Format(R"({{"rt": {0}}})", 1'700'000'010 - wait));
    team.Set("TeamMembers", std::move(members));
    TeamManager::UpdateTeamProfile(team);
    EXPECT_FALSE(Page().CanRequestDonation);
    Wait(12);
    EXPECT_TRUE(Page().CanRequestDonation);
    EXPECT_EQ(Page().DonationButtonText, LanguageManager::GetValue("RequestMsg"));
}

TEST_F(TeamChatPageTest, HeAsksForThePlaneThatIsSelectedNow) {
    auto* page = PageMgr::ShowPopPage<PopPage_DonateRequest>();
    Wait(0.5f);
    ASSERT_EQ(page->AllowList.Count(), 1);
    // Nothing is selected yet, and then only a row of BanList is. Neither tap may send a request.
    page->OnTapRequest();
    page->BanList.Select(page->BanList.GetItem(0));
    page->OnTapRequest();
    EXPECT_THAT(requests.Take(), Not(Contains(testing::HasSubstr("DonationRequest"))));
    page->AllowList.Select(page->AllowList.GetItem(0));
    page->OnTapClose();
    Wait(1);
    // The same page object comes back, which is why the old pointer still serves. Its earlier
    // selection must be forgotten, and he has to select again before a request goes out.
    PageMgr::ShowPopPage<PopPage_DonateRequest>();
    Wait(0.5f);
    EXPECT_FALSE(page->CanRequest) << "the row may show another plane by now";
    page->AllowList.Select(page->AllowList.GetItem(0));
    page->OnTapRequest();
    EXPECT_THAT(requests.Take(), Contains("* DonationRequest C01"));
}
