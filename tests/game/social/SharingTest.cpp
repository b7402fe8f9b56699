/*
 * Checks sharing from the photo to the reward and the friends list, with a local server and a
 * friend network whose mood decides how it answers. Wait is used where an answer from the server
 * is due, and Rest where the engine has to run for a while. Rewards are checked both in the
 * client's own profile and by asking the server directly. The photos are real files in the
 * persistent folder, found again by the start of their names.
 */
#include <gmock/gmock.h>

#include "engine/render/Pictures.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/OAProfile.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/platform/FBHelper.h"
#include "game/player/platform/FriendNetwork.h"
#include "game/social/pages/SharePage.h"
#include "game/social/pages/profile/Profile_Friends.h"
#include "tests/game/GameWithServer.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Mood = FriendNetwork::Mood;

struct SharingTest : GameWithServer {
    /// The last photo is of this colour.
    SharePage& Open(const Color32& colour) {
        // The picture has a single colour, so one pixel is enough to tell later which photo was
        // saved.
        SharePage* page =
            PageMgr::ShowPopPage<SharePage>(Make<Texture>(16, 9, std::vector<Color32>(16 * 9, colour)));
        Rest();
        return *page;
    }
    void Rest() {
        // Forty steps of 0.02 make 0.8 seconds.
        for (int i = 0; i < 40; ++i) engine.Step(0.02f);
    }
    static std::vector<std::string> Photos() {
        std::vector<std::string> photos;
        // The order is that of Files::List. The first test takes the front as the earlier photo
        // and the back as the later one.
        for (const std::string& name : Files::List(Files::PersistentFolder()))
            if (name.starts_with("shareImage_")) photos.push_back(name);
        return photos;
    }
    static Color32 ColourOf(const std::string& photo) {
        // A missing file throws here. The bytes are kept in a variable because the decoder only
        // gets a view of them.
        const std::string bytes = Files::Read(Files::PersistentFolder() + "/" + photo).value();
        const auto picture = DecodePicture({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
        return picture->Pixels().front();
    }
};

}  // namespace

TEST_F(SharingTest, TheFirstPhotoPaysAndEachOneIsSaved) {
    GoTo({2027, 3, 5, 14, 7, 9});
    const int diamonds = player.Diamond();
    SharePage* page = &Open({255, 0, 0, 255});
    EXPECT_FALSE(page->HasShared);
    // Three taps come before any answer does; they must save one photo and pay once.
    for (int tap = 0; tap < 3; ++tap) page->ClickShare();
    Wait();
    EXPECT_TRUE(page->HasShared);
    EXPECT_EQ(player.Diamond(), diamonds + 20);
    page->ClickShare();
    Wait();
    ASSERT_EQ(Photos().size(), 1) << "both times it was the same one";
    EXPECT_TRUE(Photos().front().starts_with("shareImage_2027-03-05-")) << Photos().front();
    page->OnTapClose();
    Rest();

    page = &Open({0, 0, 255, 255});
    EXPECT_TRUE(page->Place->IsEmpty());
    page->ClickShare();
    Wait();
    ASSERT_EQ(Photos().size(), 2);
    // The limit of 200 leaves room for a picture format that does not keep colours exactly.
    EXPECT_GT(ColourOf(Photos().front()).r, 200);
    EXPECT_GT(ColourOf(Photos().back()).b, 200);
    Ask("UpdateUserProfile");
    EXPECT_EQ(player.Diamond(), diamonds + 20) << "the server agrees";
}

TEST_F(SharingTest, ADaysPhotoIsRewardedOnce) {
    using enum RewardTaskState;
    const RewardSharePeriod& festival =
        CfgDataCollection::GetFestivalShareRwdCfgData().GetAllPeriod().front();
    ShareRwdProfile &daily = ProfileMgr::DailyShareRwdProfile(),
                    &festive = ProfileMgr::FestivalShareRwdProfile();
    // The daily state comes first, then that of the festival; the checks below depend on this
    // order.
    const auto states = [&] {
        return std::vector{daily.GetActivePeriodTaskState(), festive.GetActivePeriodTaskState()};
    };
    // Claims twice in the client and then once more at the server directly, so a reward that could
    // be taken again would show up in the gold.
    const auto claim = [&] {
        for (int tap = 0; tap < 2; ++tap) {
            daily.ReceiveActivePeriodReward();
            festive.ReceiveActivePeriodReward();
        }
        Ask("ReceiveDailyShareRwd");
        Ask("ReceiveFestivalShareRwd");
    };
    const int gold = player.Gold();
    GoTo(festival.startTime.AddHours(20));
    EXPECT_THAT(states(), ElementsAre(Unfinish, Unfinish));
    // Nothing has been shared yet, so claiming must bring nothing.
    claim();
    EXPECT_EQ(player.Gold(), gold);
    for (int share = 0; share < festival.targetCount; ++share) Ask("SharedPlaneSuccess");
    EXPECT_THAT(states(), ElementsAre(CanReceive, CanReceive));
    claim();
    EXPECT_THAT(states(), ElementsAre(Received, Received));
    EXPECT_EQ(player.Gold(), gold + 100);

    // Twenty-five hours after the start is the second day, and the tasks begin again. One photo is
    // shared on it, and its reward is left unclaimed.
    GoTo(festival.startTime.AddHours(25));
    EXPECT_THAT(states(), ElementsAre(Unfinish, Unfinish));
    Ask("SharedPlaneSuccess");
    GoTo(festival.endTime.AddHours(1));
    EXPECT_THAT(states(), ElementsAre(Unfinish, Unfinish))
        << "that was another day, and the festival is over";
    // Takes the kept rewards one after another until none is left, waiting each time for the
    // answer. They bring another 100 on top of the first day's.
    while (!ProfileMgr::OAProfile().KeptFrom().IsNone()) {
        ProfileMgr::OAProfile().ReceiveKept();
        Wait();
    }
    EXPECT_EQ(player.Gold(), gold + 200) << "he had shared one all the same";
}

TEST_F(SharingTest, TheNetworkAlwaysAnswers) {
    FriendNetwork& network = *FriendNetwork::Inst();
    std::vector<std::string> answers;
    const FBHelper::Callback hear = [&](bool success, const Text& answer) {
        answers.push_back((success ? "yes: " : "no: ") + answer.Str());
    };
    const auto post = [&] { FBHelper::PostImage("JPEG", 4, 3, "Ana & I", "100%", hear); };
    for (const auto& [mood, answer] : std::vector<std::pair<Mood, std::string>>{
             {Mood::Cancels, "no: Cancelled Response"},
             {Mood::Unreachable, "no: Error Response: the network can't be reached"},
             {Mood::Refuses, "no: Requires permission failed"},
         }) {
        // Posting and connecting must report the same answer in each mood. Logging out in between
        // makes both start without a connection.
        network.mood = mood;
        post();
        Rest();
        network.LogOut();
        FBHelper::ConnectFB(hear);
        Rest();
        network.LogOut();
        EXPECT_THAT(answers, ElementsAre(answer, answer));
        answers.clear();
    }
    network.mood = Mood::Agrees;
    post();
    Rest();
    ASSERT_EQ(answers.size(), 1);
    // Title and description are escaped for the link: the space becomes %20, the ampersand %26 and
    // the percent sign %25.
    EXPECT_THAT(answers.front(),
                testing::HasSubstr("/FBShare.php?title=Ana%20%26%20I&desc=100%25&image=https%3a"));
    EXPECT_THAT(answers.front(), testing::EndsWith(".jpg&width=4&height=3"));
    // Connecting without a callback has to work too; nothing is checked afterwards.
    FBHelper::ConnectFB(nullptr);
    Rest();
}

TEST_F(SharingTest, FriendsAreThereWhileThePlayerIsConnected) {
    auto& page = dynamic_cast<Profile_Friends&>(*PageMgr::ShowPopPage("Profile_Friends"));
    const auto wait = [&] {
        Rest();
        Wait();
    };
    wait();
    EXPECT_EQ(page.FriendsList.Count(), 0);
    FriendNetwork::Inst()->mood = Mood::Cancels;
    page.ConnectFB();
    wait();
    EXPECT_FALSE(page.IsConnected);
    FriendNetwork::Inst()->mood = Mood::Agrees;
    // The second round shows that connecting works again after a disconnection and gives the same
    // list.
    for (int time = 0; time < 2; ++time) {
        page.ConnectFB();
        wait();
        EXPECT_TRUE(page.IsConnected && ProfileMgr::LocalUserProfile().FBConnected());
        EXPECT_FALSE(player.FacebookId.IsEmpty());
        EXPECT_EQ(page.FriendsList.Count(), 10);
        EXPECT_EQ(page.FriendsList.GetItem(0)->Rank, 1);
        // The list of ten includes the player himself, in the last place.
        EXPECT_TRUE(player.IsMe(page.FriendsList.GetItem(9)->id)) << "a new player is the last";
        page.DisconnectFB();
        wait();
        // The page and the stored profile must both say that he is disconnected; either one alone
        // would fail the check.
        EXPECT_FALSE(page.IsConnected || ProfileMgr::LocalUserProfile().FBConnected());
        EXPECT_TRUE(player.FacebookId.IsEmpty());
        EXPECT_EQ(page.FriendsList.Count(), 0);
    }
}
