/*
 * Checks the rules for giving and asking for blueprints in a team, with a made-up member whose
 * clock, joining time and stock the tests set directly. One profile records what he gave and the
 * other what he asked for; both read the same Member, so moving member.now moves time for both.
 * Refusals are compared by their reason numbers, and the two profiles number their reasons
 * separately.
 */
#include <gmock/gmock.h>

#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/TimeManager.h"
#include "game/social/DonationProfile.h"
#include "game/social/DonationRequestProfile.h"
#include "tests/game/TablesFixture.h"

using namespace engine;

namespace {

constexpr int64_t Day = 86400;

/// A member of a team in the second league, with three blueprints.
struct Member : TeamPlayer {
    int Id() const override { return 7; }
    int Medals() const override { return 60; }
    int64_t JoinTime() const override { return joinTime; }
    int64_t Now() const override { return now; }
    int OwnBlueprints(const Text& planeCode) const override { return planeCode == "C01" ? blueprints : 0; }
    // The first test keeps a request for another plane from using up C01, and keeps the stock from
    // going below zero.
    bool TakeBlueprint(const Text& planeCode) override {
        return OwnBlueprints(planeCode) > 0 && blueprints-- > 0;
    }

    // Monday noon at the server.
    int64_t now = static_cast<int64_t>(TimeManager::GetUnixTimeStamp({2026, 6, 1, 12})) -
                  static_cast<int64_t>(TimeManager::ServerTimezoneOffsetSeconds());
    // Zero is long before now, so the wait for new members is over unless a test sets a later
    // time.
    int64_t joinTime = 0;
    int blueprints = 3;
};

struct DonationsTest : TablesFixture {
    DonationsTest() { GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables); }

    // A request is known by who asked and when, hence the time. Reason starts at -1, so a call
    // that leaves it unset cannot pass for 0, which means allowed.
    int WhyNot(int donorId, const char* plane, int64_t time = 100) const {
        int reason = -1;
        EXPECT_EQ(given.CanDonation(donorId, time, plane, reason), reason == 0);
        return reason;
    }

    // Must stay above the two profiles, which are constructed with it.
    Member member;
    DonationProfile given{member};
    DonationRequestProfile asked{member};
};

}  // namespace

TEST_F(DonationsTest, AMemberGivesUntilHisBlueprintsOrTheRequestEnd) {
    EXPECT_EQ(WhyNot(7, "C01"), 1);
    EXPECT_EQ(WhyNot(8, "A01"), 4);
    EXPECT_EQ(WhyNot(8, "nothing"), 4);
    EXPECT_EQ(WhyNot(8, "C02"), 7);
    ASSERT_EQ(WhyNot(8, "C01"), 0);

    // Of the three blueprints two go to player 8, which fills that request, and the last to player
    // 9. The next gift fails for want of stock and is not counted, so the totals below are 3.
    EXPECT_TRUE(given.Donation("C01", 8, 100));
    EXPECT_TRUE(given.Donation("C01", 8, 100));
    EXPECT_EQ(given.GetDonationCount(8, 100, "C01"), 2);
    EXPECT_EQ(WhyNot(8, "C01"), 6);
    EXPECT_EQ(WhyNot(8, "C01", 200), 0) << "that is his next request";
    EXPECT_TRUE(given.Donation("C01", 9, 100));
    EXPECT_FALSE(given.Donation("C01", 9, 100));
    EXPECT_EQ(given.GetDonationCount(9, 100, "C01"), 1);

    DonationProfile read{member};
    read.LoadProfile(given.rawData.Write());
    EXPECT_EQ(read.GetDonationCount(8, 100, "C01"), 2);
    EXPECT_EQ(read.DonationNum(), 3);
    EXPECT_EQ(read.TotalDonationNum(), 3);
    EXPECT_EQ(read.TeamDonationNum(), 3);
}

TEST_F(DonationsTest, TheDaysDonationsEndAtMidnightAndTheWeeksOnMonday) {
    member.blueprints = 30;
    // From noon this goes to 23:59. Twenty different players receive one each, so the limit
    // reached is that of the day and not of a request, and 10 blueprints are left.
    member.now += Day / 2 - 60;
    for (int i = 0; i < 20; ++i) given.Donation("C01", 8 + i, 100);
    EXPECT_EQ(WhyNot(40, "C01"), 3);
    EXPECT_EQ(given.DonationCoolingTime(), 60);
    member.now += 60;
    EXPECT_EQ(given.DonationNum(), 0);
    EXPECT_EQ(WhyNot(40, "C01"), 0);
    given.Donation("C01", 40, 100);
    EXPECT_EQ(given.TeamDonationNum(), 21);
    // From Tuesday midnight six days and a second lead just past Monday midnight: the week's count
    // starts again, the total stays at 21.
    member.now += 6 * Day + 1;
    EXPECT_EQ(given.TeamDonationNum(), 0);
    EXPECT_EQ(given.TotalDonationNum(), 21);
}

TEST_F(DonationsTest, MembersWaitBetweenRequestsAndWhenTheyAreNew) {
    const MiscCfgData& times = CfgDataCollection::GetMiscCfgData();
    int reason = -1;
    asked.Ask("C01", 2, 5);
    member.now += 10;
    EXPECT_FALSE(asked.CanRequest(reason));
    EXPECT_EQ(reason, 2);
    EXPECT_EQ(asked.RequestCoolingTime(), times.DonationRequestDuration - 10);
    asked.Receive();
    EXPECT_TRUE(asked.IsValid());
    asked.Receive();
    EXPECT_FALSE(asked.IsValid());

    // Text that cannot be read leaves the profile as it was, while a readable one without a plane
    // replaces it.
    asked.LoadProfile("?");
    EXPECT_EQ(asked.PlaneCode(), "C01");
    asked.LoadProfile(R"({"rt": 100})");
    EXPECT_EQ(asked.PlaneCode(), "");
    EXPECT_TRUE(asked.CanRequest(reason));

    member.joinTime = member.now - 10;
    EXPECT_FALSE(asked.CanRequest(reason));
    EXPECT_EQ(reason, 1);
    EXPECT_EQ(asked.RequestCoolingTime(), times.NewTeamRequestLimit - 10);
    EXPECT_EQ(WhyNot(8, "C01"), 2);
}
