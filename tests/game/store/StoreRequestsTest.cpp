#include "engine/scene/Time.h"
#include "game/hangar/TechRecordMgr.h"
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
    const int64_t evening = (Time::UtcMilliseconds() / Day + 1) * Day + 20 * Hour;
    Time::Simulate(evening);
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 9000, "Diamond": 100, "OwnerPlanes": ["C01"], "Weapon": {}}})");
    const auto market = [this] { return *Json::Parse(Profile()["MarketCurList"].ToText()); };
    Send({Request("Login", {})});
    const Json first = market();
    const Text missile = first.Contains("Missile-M6") ? "M6" : "M7", next = missile == "M6" ? "M7" : "M6";
    EXPECT_TRUE(first.Contains("CAD-C01"));
    EXPECT_TRUE(first.Contains("T-T1"));
    for (const auto& [key, offer] : first.Members())
        EXPECT_FALSE(key.starts_with("P-") || key.starts_with("E-")) << key << " is of no use to a beginner";

    const int price = static_cast<int>(*first["Missile-" + missile]["cost"].Number());
    const Json bought = Send({Request("MarketPurchase", {"Missile-" + missile}),
                              Request("MarketPurchase", {"Missile-" + missile})});
    EXPECT_EQ(bought[1]["method"], "MarketPurchaseSuccess");
    EXPECT_EQ(Profile()["Diamond"], Json(100 - price - 2 * price));
    EXPECT_EQ((*Json::Parse(Profile()["Weapon"].ToText()))[missile], Json(80));
    EXPECT_THAT(faults, IsEmpty());
    for (const Text& key : {"Missile-" + next, Text("Missile-M2")}) Send({Request("MarketPurchase", {key})});
    EXPECT_EQ(faults.size(), 2u);

    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshFail") << "it is too early";
    Time::Simulate(evening + Day - Hour);
    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshSuccess") << "he comes earlier";
    EXPECT_TRUE(market().Contains("Missile-" + next)) << "each comes every other day";
}

TEST_F(StoreRequestsTest, TheMarketHasNoChipsForPlanesThatKnowEverything) {
    Json learnt;
    for (const auto& [position, level] : TechRecordMgr::GetFullTech())
        learnt.Set(std::to_string(position), level);
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0, "OwnerPlanes": ["C01"],
                     "OwnerTechnology": {"C01": )" +
                     learnt.ToText().Str() + "}}}");
    Send({Request("Login", {})});
    const Json market = *Json::Parse(Profile()["MarketCurList"].ToText());
    EXPECT_GT(market.Size(), 2u);
    EXPECT_FALSE(market.Contains("T-T1"));
}

TEST_F(StoreRequestsTest, GoldAndMembershipsHaveTheirPrice) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 0, "Diamond": 60, "OwnerPlanes": ["C01"]}})");
    Send({Request("GoldExchange", {"1", "Default"}), Request("GoldExchange", {"9", "Default"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no pack of gold 9")));
    EXPECT_EQ(Profile()["Gold"], Json(1000));
    const double now = std::floor(static_cast<double>(Time::UtcMilliseconds()) / 1000);
    const Json vip =
        Send({Request("PurchaseVip", {1}), Request("PurchaseVip", {1}), Request("PurchaseVip", {1})});
    EXPECT_EQ(vip[1]["params"]["_PVip"].Number(), 1);
    EXPECT_THAT(faults.back(), HasSubstr("not enough diamond"));
    EXPECT_NEAR(*Profile()["Vip"].Number(), now + 2 * 86400, 300) << "one follows the other";
}
