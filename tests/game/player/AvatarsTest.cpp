/*
 * Follows an avatar from its entry in the table to the player's profile, the sale and the page
 * that lists it. The state is shared: the fixture and the tests write the global profiles
 * directly, and the models and pages read them. Since no server answers, the tests judge a tap by
 * the requests it has sent and by the page it has opened.
 */
#include <gmock/gmock.h>

#include "engine/assets/Bundle.h"
#include "engine/render/Sprite.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"
#include "game/social/pages/profile/Person_Avatar.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/PopPage_BuyAvatar.h"
#include "game/ui/pages/PageMgr.h"
#include "localserver/league/VirtualPlayerTable.h"
#include "tests/game/PageFixture.h"

// The faces that players can wear.

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// In seconds; the server time is set from it in milliseconds.
constexpr double Now = 2'000'000;

/// A player of a new account who wears the first avatar and has 100 diamonds. Nobody answers him.
struct AvatarsTest : PageFixture {
    AvatarsTest() {
        // With 0 instead of 1 the player would own even the avatars he never got, and nothing
        // could be sold to him.
        ProfileMgr::GameEtcProfile().LoadProfile(R"({"F160": 1})");
        UserProfile::Inst()->UserAvatar = "1";
        UserProfile::Inst()->SetDiamond(100);
        TimeManager::InstAC()->ResetServerTime(Now * 1000);
    }

    static const AvatarCfgData& Table() { return CfgDataCollection::GetAvatarCfgData(); }
    // at() throws if the table has none of this type, so a test can't go on with an avatar that
    // does not exist.
    static Text FirstOf(AvatarType type) { return Table().GetAllAvatarInfo(type).at(0).id; }
    static PopPage_BuyAvatar* Sale() { return Shown<PopPage_BuyAvatar>(); }
    // The model works without its page: it gets the id, is clicked, and what follows from that is
    // awaited.
    void Tap(const Text& avatar) {
        const auto model = Make<AvatarModel>();
        model->Show(avatar);
        model->Click();
        Wait();
    }
};

}  // namespace

TEST_F(AvatarsTest, EachHasItsPictureAndOnlyTheFreeOnesCostNothing) {
    // Without this, the loop below would also pass with an empty table.
    EXPECT_GE(Table().GetAllAvatarInfo().size(), 40u);
    for (const AvatarInfo& avatar : Table().GetAllAvatarInfo()) {
        EXPECT_TRUE(Assets::Find<Sprite>(UIDataUtils::GetAvatarSprite(avatar.id))) << avatar.id;
        EXPECT_EQ(avatar.price.costValue < 1, avatar.type == AvatarType::Free) << avatar.id;
        EXPECT_EQ(avatar.requireVip, avatar.type == AvatarType::Advanced) << avatar.id;
    }
    // Opponents made up by the server wear avatars too, and the client can show only those in its
    // table.
    for (const auto& person : VirtualPlayerTable::Inst()->People())
        EXPECT_TRUE(Table().Find(person.avatar)) << person.name;
}

TEST_F(AvatarsTest, AnAccountHasTheFreeOnesAndWhatItGot) {
    AvatarProfile& avatars = ProfileMgr::AvatarProfile();
    const Text dear = FirstOf(AvatarType::Advanced), flag = FirstOf(AvatarType::Flag);
    EXPECT_TRUE(avatars.IsOwn(FirstOf(AvatarType::Free)));
    EXPECT_FALSE(avatars.IsOwn(dear));
    // The ids come both quoted and as bare numbers, and one comes twice; none of this may spoil
    // the list.
    avatars.LoadOwnAvatar("[\"" + dear + "\", " + flag + ", " + flag + "]");
    EXPECT_TRUE(avatars.IsOwn(dear) && avatars.IsOwn(flag));
    // The first of these follows a good list, so it also shows that a damaged text does not leave
    // the former avatars in place.
    for (const char* damaged : {"{}", "[", ""}) {
        avatars.LoadOwnAvatar(damaged);
        EXPECT_FALSE(avatars.IsOwn(dear)) << damaged;
    }
    EXPECT_TRUE(avatars.IsOwn("999")) << "a newer version has it";
    EXPECT_FALSE(Table().IsOpen("999"));
    ProfileMgr::GameEtcProfile().LoadProfile(R"({"F160": 0})");
    EXPECT_TRUE(avatars.IsOwn(dear)) << "older accounts have them all";
}

TEST_F(AvatarsTest, ATapPutsItOnOrSellsIt) {
    const Text dear = FirstOf(AvatarType::Advanced);
    Tap("1");
    EXPECT_THAT(requests.Take(), IsEmpty()) << "he wears it";
    Tap("2");
    EXPECT_THAT(requests.Take(), ElementsAre("* ChangeAvatar 2"));
    Tap(dear);
    EXPECT_FALSE(Sale()) << "only VIPs can buy it";

    // VIP until a day after the fixture's time, which is what the sale of this type asks for.
    ProfileMgr::VipProfile().LoadProfile(Now + 86400);
    Tap(dear);
    ASSERT_TRUE(Sale());
    PopPage_BuyAvatar& sale = *Sale();
    sale.OnTapPurchase();
    sale.OnTapPurchase();  // a tap while the page closes
    // The price is gone although nobody has answered, so the client takes it itself, and only once
    // for two taps.
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 100 - Table().GetPrice(dear).costValue);
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchaseAvatar " + dear));
}

TEST_F(AvatarsTest, ThePageIsCompleteAlsoWhenItWasLeftEarly) {
    auto* page = dynamic_cast<Person_Avatar*>(PageMgr::ShowPopPage("Person_Avatar"));
    // The page is switched off before its lists are filled. Switching it on again does not resume
    // the filling, as the empty flag list shows; only a new showing does.
    page->Object()->SetActive(false);
    page->Object()->SetActive(true);
    Wait();
    EXPECT_FALSE(page->FlagList.HasItems());
    PageMgr::Hide("Person_Avatar");
    Wait();
    PageMgr::ShowPopPage("Person_Avatar");
    Wait();
    // The pointer is still the one from the first showing, so the page has to outlive being
    // hidden.
    ASSERT_EQ(static_cast<size_t>(page->FlagList.Count()), Table().GetAllAvatarInfo(AvatarType::Flag).size());

    AvatarModel& bought = *page->VipList.GetItem(0);
    EXPECT_FALSE(bought.Own);
    ProfileMgr::AvatarProfile().LoadOwnAvatar("[" + bought.avatarId + "]");
    UserProfile::Inst()->UserAvatar = bought.avatarId;
    // There is no wait after this: the items that already exist must read the profiles anew during
    // the broadcast.
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    EXPECT_TRUE(bought.Own && bought.Selected);
    EXPECT_FALSE(page->FreeList.GetItem(0)->Selected);
}
