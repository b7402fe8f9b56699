/*
 * Opens the profile page for the player himself and for somebody else and checks that neither
 * shows the data of the other. Both kinds share the page Profile_Person and differ in the frame
 * around it and in whose data fills it. The constructor gives the player his own record; OpenOther
 * plays the part of the server by handing the other player's data to PlayerProfilePool after the
 * page was asked for. The tabs are then read through ShownTab.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "game/config/ExpDataMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/pages/profile/Person_Info.h"
#include "game/social/pages/profile/Person_Medal.h"
#include "game/social/pages/profile/Person_Plane.h"
#include "game/social/pages/profile/PopPage_Profile.h"
#include "game/social/pages/profile/Profile_Person.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"

// The profiles of the player and of others.

using namespace engine;

namespace {

struct ProfilePagesTest : PageFixture {
    ProfilePagesTest() {
        UserProfile::Inst()->id = 7;
        UserProfile::Inst()->UserAlias = "Ana";
        ProfileMgr::BattleRecordProfile().LoadProfile(R"({"PVP4Count": 3})");
        // The trophy test reads these back: two medals, a best of 4500, and an open mark that
        // lasts until he looks at his own medals.
        MedalRecordMgr::Inst()->LoadRecord(R"({"best": {"T": 4300, "max": 4500}, "medal": 2, "open": 1})");
    }
    Profile_Person& OpenOwn() {
        PageMgr::ShowPopPage("PopPage_Profile");
        return Person();
    }
    Profile_Person& OpenOther() {
        // The page is asked for first and the data comes afterwards, as an answer would. The
        // battle record and the planes are JSON texts inside the object, not nested values.
        PlayerProfilePool::Inst()->ShowPlayerInfo(5, "PopPage_ChatInfo");
        PlayerProfilePool::Inst()->UpdatePlayerInfo(
            Json::Object{{"id", 5},
                         {"UserAlias", "Kestrel"},
                         {"BattleRecord", R"({"PVP4Count": 12})"},
                         {"OwnerPlanes", R"(["C01", "A01", "B02"])"}});
        return Person();
    }
    // Waits before the lookup, so each call also lets time pass, and so does ShownTab, which goes
    // through here. The cast to a reference throws if the page has another type.
    Profile_Person& Person() {
        Wait();
        return dynamic_cast<Profile_Person&>(*PageMgr::GetPage("Profile_Person"));
    }
    template <class Tab>
    Tab& ShownTab() {
        return dynamic_cast<Tab&>(*Person().CurrentShownTabPage());
    }
    void Close(const char* frame) {
        PageMgr::Hide(frame);
        Wait();
    }
};

}  // namespace

TEST_F(ProfilePagesTest, EachProfileShowsItsOwnPlayer) {
    EXPECT_EQ(OpenOwn().UserAlias, "Ana");
    EXPECT_EQ(ShownTab<Person_Info>().PVP4Count, 3);
    Close("PopPage_Profile");

    EXPECT_EQ(OpenOther().UserAlias, "Kestrel");
    EXPECT_FALSE(Person().IsMe);
    EXPECT_EQ(ShownTab<Person_Info>().PVP4Count, 12);
    EXPECT_EQ(ShownTab<Person_Info>().BestPlane, "Osprey") << "whatever he got last";
    requests.Take();
    // On somebody else's profile both taps must lead nowhere, so the info tab is still the one
    // shown.
    Person().ChangeAvatar();
    Person().ClickTeam();
    EXPECT_EQ(ShownTab<Person_Info>().PVP4Count, 12) << "only his own face leads the player on";
    Close("PopPage_ChatInfo");

    EXPECT_EQ(OpenOwn().UserAlias, "Ana");
    EXPECT_TRUE(Person().IsMe);
    EXPECT_EQ(ShownTab<Person_Info>().PVP4Count, 3);

    // Here the other player appears in the frame that usually holds the player's own profile.
    // Tapping its first button must bring the player himself back.
    PlayerProfilePool::Inst()->ShowPlayerInfo(5, "PopPage_Profile");
    EXPECT_FALSE(Person().IsMe);
    dynamic_cast<PopPage_Profile&>(*PageMgr::GetPage("PopPage_Profile")).OnTapBtn(0);
    EXPECT_TRUE(Person().IsMe) << "the tab is his own";
}

TEST_F(ProfilePagesTest, TheHighestLevelIsAlwaysDone) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    // The last step runs from the start of the level below the top to the start of the top level,
    // and its length is what a finished bar shows.
    const int top = levels.MaxLevel(), before = levels.GetMinExp(top - 1),
              last = levels.GetMinExp(top) - before;
    const struct {
        int exp;
        Text detail, label;
        // Five points into level 3 the text counts from the start of that level, so it begins with
        // 5. At the top it shows the full step on both sides, and 99999 points more change
        // nothing.
        bool isDone;
    } cases[] = {{levels.GetMinExp(3) + 5, Format("5/{0:N0}", levels.GetMinExp(4) - levels.GetMinExp(3)),
                  "Level", false},
                 {levels.GetMinExp(top), Format("{0:N0}/{0:N0}", last), "Top level", true},
                 {levels.GetMinExp(top) + 99999, Format("{0:N0}/{0:N0}", last), "Top level", true}};
    for (const auto& [exp, detail, label, isDone] : cases) {
        UserProfile::Inst()->SetExp(exp);
        const Profile_Person& page = OpenOwn();
        EXPECT_EQ(page.ExpDetail, detail) << exp;
        EXPECT_EQ(page.LevelLabel, label) << exp;
        EXPECT_EQ(page.ExpProgress == 1, isDone) << exp;
        Close("PopPage_Profile");
    }
}

TEST_F(ProfilePagesTest, ANewTrophyIsNewUntilThePlayerHasSeenIt) {
    // No medal record was given for the other player, so his tab shows 0. Looking at it must not
    // use up the mark on the player's own new trophy.
    OpenOther().OnTapBtn(3);
    EXPECT_EQ(ShownTab<Person_Medal>().GeneralMedal, 0);
    EXPECT_TRUE(LocalUserProfile::Inst()->GeneralMedalOpen());
    Close("PopPage_ChatInfo");

    PageMgr::ShowPopTabPage("PopPage_Profile", "Profile_Person", "Person_Medal");
    EXPECT_EQ(Person().ActiveIndex, 3);
    EXPECT_EQ(ShownTab<Person_Medal>().GeneralMedal, 2);
    EXPECT_EQ(ShownTab<Person_Medal>().BestMedal, 4500);
    EXPECT_EQ(ShownTab<Person_Medal>().BestLeagueIcon, "League_18");
    EXPECT_FALSE(LocalUserProfile::Inst()->GeneralMedalOpen());
}

TEST_F(ProfilePagesTest, OnlyThePlanesOfClassesThatHeFliesAreListed) {
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["A01", "C01", "C02"])");
    // One plane is made current for class A and one for class C. Three planes are owned, but C01
    // and C02 share a class, so two rows appear.
    PlaneRecordMgr::Inst()->SetCurrentPlane("A01");
    PlaneRecordMgr::Inst()->SetCurrentPlane("C02");
    OpenOwn().OnTapBtn(2);
    // A reference, so the count below sees the list as it is after the tab is tapped again.
    const auto& planes = ShownTab<Person_Plane>().PlaneList;
    ASSERT_EQ(planes.ItemsCount(), 2);
    EXPECT_EQ(planes.GetItem(0)->PlaneIcon, "Swallow");
    EXPECT_EQ(planes.GetItem(1)->PlaneIcon, "Osprey");

    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["A01", "C01", "C02", "S01", "S201"])");
    PlaneRecordMgr::Inst()->SetCurrentPlane("S201");
    // The tab is already showing; tapping it again makes it take up the new planes. S01 and S201
    // add one row together.
    Person().OnTapBtn(2);
    EXPECT_EQ(planes.ItemsCount(), 3) << "S2 has the place of S";
}
