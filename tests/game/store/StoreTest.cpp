/*
 * Opens the store as a player would and checks the chosen tab, the scroll position and the
 * requests sent, while the monthly card is tested without a page by handing it moments in time.
 * The fixture prepares a player who may enter the shop, a fixed server time, a current market and
 * a promoted plane. It then shows a base page and empties the list of requests, so that a test
 * sees just its own. Page changes and repeated requests need Wait to move time on.
 */
#include <gmock/gmock.h>

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/offers/GiftNews.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/store/pages/PopPage_Store.h"
#include "game/store/pages/Store_Discount.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"

// The store's page with its first tab, and the monthly card.

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Both are in seconds, like the times of the card and of the market.
constexpr double Hour = 3600, Day = 24 * Hour;

struct StoreTest : PageFixture {
    StoreTest() {
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetLevel(GameFuncMgr::ShopLimit());
        // ResetServerTime takes milliseconds, hence the second 1000. It comes before the next two
        // lines, which read this clock.
        TimeManager::InstAC()->ResetServerTime(1000 * Day * 1000);
        // A market as old as this moment is up to date, so the store has no reason to ask for
        // another one.
        UserProfile::Inst()->MarketCurID = TimeManager::InstAC()->ServerTimeZoomNow();
        Promote("B06");
        // Any page can have the store inside.
        PageMgr::ShowBasePage("MapUIPage");
        Wait(1);
        // Drops whatever was requested while the base page opened.
        requests.Take();
    }

    /// The store offers this plane from now on.
    static void Promote(const char* plane) {
        PushPlaneManager::Inst()->LoadProfile(
            Format(R"({{"code": "{0}", "time": {1}}})", plane, TimeManager::InstAC()->ServerTimeZoomNow()));
    }
    static void Open(PageHepler::StoreType type) { PageHepler::ToStore(type, "MapUIPage"); }
    // The cast to a reference throws if the page is of another class, which ends the test at once.
    static PopPage_Store& Store() {
        return dynamic_cast<PopPage_Store&>(*PageMgr::GetPage("PopPage_Store", nullptr, false));
    }
    static Store_Discount& Discount() {
        return dynamic_cast<Store_Discount&>(*PageMgr::GetPage("Store_Discount", nullptr, false));
    }
};

}  // namespace

// The status depends on the calendar day of the last reward, not on the hours since then.
TEST(MonthlyCardTest, ARewardWaitsOnEachDay) {
    struct Case {
        const char* what;
        double lastReward, now;
        CardStatus status;
        int left;
    };
    // The card runs from 10:00 on day 0 to 10:00 on day 30, and its last second still counts. In
    // "after midnight" two minutes are enough for a new reward, because the day has changed. The
    // three cases on day 5 all expect 25, so taking today's reward does not alter the number left.
    const Case cases[] = {
        {"yesterday's is taken", 4 * Day + 9 * Hour, 5 * Day + 12 * Hour, CardStatus::CanReceive, 25},
        {"today's is taken", 5 * Day + 9 * Hour, 5 * Day + 12 * Hour, CardStatus::AlreadyReceived, 25},
        {"after midnight", 5 * Day - 60, 5 * Day + 60, CardStatus::CanReceive, 25},
        {"the last moment", 29 * Day, 30 * Day + 10 * Hour, CardStatus::CanReceive, 1},
        {"the end", 29 * Day, 30 * Day + 10 * Hour + 1, CardStatus::CanBuy, 0},
    };
    for (const Case& c : cases) {
        MonthlyCardProfile card;
        EXPECT_EQ(card.StatusAt(c.now, 0), CardStatus::CanBuy);
        // ETime comes as text and PTime as a number, and both must be read. The second load brings
        // RTime alone and has to leave the other two as they are.
        card.LoadProfile(R"({"PTime": 36000, "ETime": "2628000"})");
        card.LoadProfile(Format(R"({{"RTime": {0}}})", c.lastReward));
        EXPECT_EQ(card.StatusAt(c.now, 0), c.status) << c.what;
        EXPECT_EQ(card.RewardsLeftAt(c.now), c.left) << c.what;
    }
}

// At 20:00 the zone of +14 hours is already at 10:00 of the next day, while that of -12 hours is
// at 08:00 of the same day. Switching between them each hour must not make one day count twice.
TEST(MonthlyCardTest, OtherTimeZonesBringNoMoreRewards) {
    MonthlyCardProfile card;
    const double start = 1000 * Day + 20 * Hour;
    card.Prolong(start, 0);
    int rewards = 0;
    // Goes on two days longer than 30 rewards need, so that a surplus one would be counted.
    for (double now = start; now < start + 32 * Day; now += Hour)
        for (const double zone : {0.0, 14 * Hour, -12 * Hour}) {
            if (card.StatusAt(now, zone) != CardStatus::CanReceive) continue;
            card.CountReward(now);
            ++rewards;
        }
    EXPECT_EQ(rewards, 30);
}

TEST_F(StoreTest, OpensWhereThePlayerWantsToBuy) {
    Open(PageHepler::StoreType::None);
    EXPECT_EQ(Store().StandardModel()->Index, PopPage_StoreModel::Discount);
    Wait(1);
    const float top = Discount().scroll->VerticalPosition();
    // Leaves the first tab, so that the next Open has to bring it back and not just scroll.
    Store().StandardModel()->ClickButton(PopPage_StoreModel::Senior);
    Wait(1);
    EXPECT_FALSE(Discount().Shown());
    Open(PageHepler::StoreType::Gold);
    Wait(1);
    EXPECT_TRUE(Discount().Shown());
    const float gold = Discount().scroll->VerticalPosition();
    // The position gets smaller further down the page. Gold lies below the top, and diamonds lie
    // no higher than gold.
    EXPECT_LT(gold, top);
    Open(PageHepler::StoreType::Diamond);
    Wait(1);
    EXPECT_LE(Discount().scroll->VerticalPosition(), gold);

    Store().StandardModel()->ClickButton(PopPage_StoreModel::Senior);
    Wait(1);
    Store().Hide();
    Wait(1);
    // This way in names no kind of purchase, so the tab chosen before the store was hidden has to
    // return.
    PageMgr::ShowBaseTabPage("MapUIPage", "PopPage_Store");
    EXPECT_EQ(Store().StandardModel()->Index, PopPage_StoreModel::Senior) << "that of the last visit";

    // The store now has to show its lock page, even though a tab was asked for.
    UserProfile::Inst()->SetLevel(1);
    Open(PageHepler::StoreType::Diamond);
    EXPECT_TRUE(Store().StandardModel()->IsLock);
    EXPECT_EQ(Store().CurrentShownTabPage()->PageName(), "LockPage");
}

TEST_F(StoreTest, AsksForANewMarketWithPauses) {
    Open(PageHepler::StoreType::None);
    Wait(3);
    EXPECT_THAT(requests.Take(), IsEmpty());
    // One second more than a day makes the market outdated.
    UserProfile::Inst()->MarketCurID = TimeManager::InstAC()->ServerTimeZoomNow() - Day - 1;
    Messenger::Broadcast(MessengerName::MSG_MarketFresh);
    Wait(3);
    EXPECT_THAT(requests.Take(), ElementsAre("MarketFresh"));
    // Nothing here answers the request or renews MarketCurID, so the store asks again.
    Wait(30);
    EXPECT_EQ(requests.Take().size(), 2) << "after 5 and 15 seconds";
}

TEST_F(StoreTest, GiftsAreNewUntilThePlayerHasLooked) {
    EXPECT_TRUE(GiftNews::HasAny());
    GiftNews::MarkSeen();
    EXPECT_FALSE(GiftNews::HasAny());
    // Looking marks just the present offers as seen. Another plane counts as news again, as B06
    // from the fixture did at first.
    Promote("A06");
    EXPECT_TRUE(GiftNews::HasAny());
}
