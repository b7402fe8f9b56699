/*
 * Sends requests to the server directly and reads the replies, the profile and the list of faults,
 * with no pages involved. Each test writes a player's file first, so the server finds him with
 * known experience, money and planes. A refused request is recorded as a fault, and an empty list
 * shows that all were accepted. Several requests can go in one batch, and each may carry a time of
 * its own.
 */
#include "engine/scene/Time.h"
#include "game/config/ExpDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct StoreRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(StoreRequestsTest, TheMarketSellsWhatAPlayerCanUseUntilTheNextDay) {
    constexpr int64_t Hour = 3'600'000, Day = 24 * Hour;
    // Eight in the evening of the next UTC day. From a fixed hour the steps below fall surely on
    // one day or the next, whenever the test is run.
    const int64_t evening = (Time::UtcMilliseconds() / Day + 1) * Day + 20 * Hour;
    Time::Simulate(evening);
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 9000, "Diamond": 100, "OwnerPlanes": ["C01"], "Weapon": {}}})");
    // The list is stored as text that holds JSON, so it is parsed a second time. Each call asks
    // for the profile anew and sees the market as it is then.
    const auto market = [this] { return *Json::Parse(Profile()["MarketCurList"].ToText()); };
    Send({Request("Login", {})});
    const Json first = market();
    // M6 and M7 take turns by the day, and the day depends on when the test runs. So it takes the
    // one on offer and calls the other next.
    const Text missile = first.Contains("Missile-M6") ? "M6" : "M7", next = missile == "M6" ? "M7" : "M6";
    EXPECT_TRUE(first.Contains("CAD-C01"));
    EXPECT_TRUE(first.Contains("T-T1"));
    for (const auto& [key, offer] : first.Members())
        EXPECT_FALSE(key.starts_with("P-") || key.starts_with("E-")) << key << " is of no use to a beginner";

    const int price = static_cast<int>(*first["Missile-" + missile]["cost"].Number());
    const Json bought = Send({Request("MarketPurchase", {"Missile-" + missile}),
                              Request("MarketPurchase", {"Missile-" + missile})});
    EXPECT_EQ(bought[1]["method"], "MarketPurchaseSuccess");
    // The second costs twice as much as the first, so three times the price is gone in all.
    EXPECT_EQ(Profile()["Diamond"], Json(100 - price - 2 * price));
    EXPECT_EQ((*Json::Parse(Profile()["Weapon"].ToText()))[missile], Json(80));
    EXPECT_THAT(faults, IsEmpty());
    // The one comes only tomorrow and the other is not on offer, so each adds a fault.
    for (const Text& key : {"Missile-" + next, Text("Missile-M2")}) Send({Request("MarketPurchase", {key})});
    EXPECT_EQ(faults.size(), 2u);

    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshFail") << "it is too early";
    // Seven in the evening of the next day, only 23 hours later. A new day is what counts, not a
    // full 24 hours.
    Time::Simulate(evening + Day - Hour);
    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshSuccess") << "he comes earlier";
    EXPECT_TRUE(market().Contains("Missile-" + next)) << "each comes every other day";
    // No MarketFresh is sent this time: reading the profile on a new day is enough to bring new
    // offers.
    Time::Simulate(evening + 2 * Day - Hour);
    EXPECT_TRUE(market().Contains("Missile-" + missile)) << "at midnight, the game asks for the profile";
}

TEST_F(StoreRequestsTest, BlueprintsAreSoldAsTheyWereOfferedThen) {
    constexpr double Hour = 3'600'000, Day = 24 * Hour;
    const auto start = static_cast<double>(Time::UtcMilliseconds());
    Files::Write(folders.root + "/players/ana.json",
                 Format(R"({{"devices": ["phone"], "profile": {{"id": 7, "Exp": {0}, "Diamond": 9000,
                     "OwnerPlanes": ["C01", "C02", "C03"]}}}})",
                        ExpDataMgr::Inst()->GetMinExp(10)));
    // Reads the offer from the first reply of a batch, where it is again text that holds JSON.
    const auto offers = [](const Json& replies) {
        return ReadRecord<BlueprintGiftProfile>(*Json::Parse(replies[0]["params"]["BlueprintGift"].ToText()));
    };
    const auto first = offers(Send({RequestAt(start, "Login", {})}));
    // Both place 0 and place 1 are bought below.
    ASSERT_GE(first.Count(), 2);
    // The device was offline for some days after he had bought them.
    const Json late = Send({RequestAt(start + Hour, "PurchaseBlueprintGift", {0}),
                            RequestAt(start + Hour + 1, "PurchaseBlueprintGift", {1}),
                            RequestAt(start + 6 * Day, "Login", {})});
    // The batch ends six days later, when other blueprints are on offer. The server has to judge
    // each purchase by its own time, so prices and amounts are those of the first offer. He had no
    // blueprints before, so the totals equal the amounts bought.
    const std::vector<BlueprintGift>& bought = first.GetGiftData();
    EXPECT_EQ(late[0]["params"]["Diamond"], Json(9000 - bought[0].Diamonds - bought[1].Diamonds));
    const Json blueprints = *Json::Parse(late[0]["params"]["Blueprint"].ToText());
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(blueprints[bought[i].PlaneId], Json(bought[i].BlueprintAmount)) << bought[i].PlaneId;
    // Shows that the offer has really changed within the batch; otherwise the test would prove
    // nothing about old offers.
    EXPECT_GT(offers(late).StartTime(), first.EndTime());
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(StoreRequestsTest, TheMarketHasNoChipsForPlanesThatKnowEverything) {
    // Every position at its full level, keyed by its number as text. C01 is his only plane, so no
    // other plane could use the chips.
    Json learnt;
    for (const auto& [position, level] : TechRecordMgr::GetFullTech())
        learnt.Set(std::to_string(position), level);
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0, "OwnerPlanes": ["C01"],
                     "OwnerTechnology": {"C01": )" +
                     learnt.ToText().Str() + "}}}");
    Send({Request("Login", {})});
    const Json market = *Json::Parse(Profile()["MarketCurList"].ToText());
    // The market must have other things, or the missing chips could simply mean an empty list.
    EXPECT_GT(market.Size(), 2u);
    EXPECT_FALSE(market.Contains("T-T1"));
}

TEST_F(StoreRequestsTest, GoldAndMembershipsHaveTheirPrice) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 0, "Diamond": 60, "OwnerPlanes": ["C01"]}})");
    // The first pack is paid out of the 60 diamonds, and the unknown one takes nothing. What is
    // left is enough for two memberships but not for a third.
    Send({Request("GoldExchange", {"1", "Default"}), Request("GoldExchange", {"9", "Default"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no pack of gold 9")));
    EXPECT_EQ(Profile()["Gold"], Json(1000));
    // The profile keeps the end in seconds, so the milliseconds are turned into whole seconds.
    const double now = std::floor(static_cast<double>(Time::UtcMilliseconds()) / 1000);
    const Json vip =
        Send({Request("PurchaseVip", {1}), Request("PurchaseVip", {1}), Request("PurchaseVip", {1})});
    EXPECT_EQ(vip[1]["params"]["_PVip"].Number(), 1);
    EXPECT_THAT(faults.back(), HasSubstr("not enough diamond"));
    // Each of the two lasts a day, and the second begins where the first ends, which gives 2 *
    // 86400 seconds. Counted from now, it would add nothing.
    EXPECT_NEAR(*Profile()["Vip"].Number(), now + 2 * 86400, 300) << "one follows the other";
}
