/*
 * Sends chest requests to the local game server and checks the profile, the answers and the
 * recorded faults. Each test writes a player file first, as the server works on what it finds
 * there. Times are in milliseconds and partly simulated, so that waiting periods can be tested at
 * once.
 */
#include "localserver/chests/ChestRequests.h"

#include "engine/scene/Time.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct ChestRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(ChestRequestsTest, NobodyIsFasterThanTime) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Diamond": 0, "OwnerPlanes": ["C01"], "BattleChest": {"slots": {
        "s1": {"st": 1, "lg": 1, "q": 99, "sn": 86400}}}}})");
    const auto now = static_cast<double>(Time::UtcMilliseconds());
    const auto ask = [&](double time, const char* name, Json::List values) {
        const Json request = RequestAt(time, name, std::move(values));
        // The clock goes back to now before the request is sent. The second request therefore
        // claims to be a day later, 86400 seconds or 86'400'000 milliseconds, while the server's
        // own clock has hardly moved. The chest is not free yet, and he has no diamonds to shorten
        // the wait.
        Time::Simulate(static_cast<int64_t>(now));
        Send({request});
    };
    ask(now, "UnlockBattleChest", {"s1"});
    ask(now + 86'400'000, "OpenBattleChest", {"s1", false});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("not enough diamond")));
}

TEST_F(ChestRequestsTest, ChestsOfBattlesAreOpenedForAPrice) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 0, "Diamond": 20, "OwnerPlanes": ["C01"], "BattleChest": {"kc": 1, "slots": {
        "s1": {"st": 1, "lg": 1, "q": 22, "sn": 10800}, "s2": {"st": 1, "lg": 1, "q": 99, "sn": 1800}}},
        "MapStatus": {"box": {"b1": {"box": 23, "lg": 1}}}}})");
    const auto openAll = [this] {
        // Both requests go out together, and the profile is taken from the first answer. When it
        // is called again, both chests are gone and each request leaves its own fault, so the
        // first failure does not stop the second.
        return Send(
            {Request("OpenBattleChest", {"s1", false}), Request("ReceiveMapExtraBox", {"b1"})})[0]["params"];
    };
    const Json emptied = Send({Request("OpenBattleChest", {"s2", true})})[0]["params"];
    EXPECT_THAT(emptied["BattleChest"].ToText().Str(), HasSubstr("\"kc\":0"));
    const Json profile = openAll();
    EXPECT_LT(profile["Diamond"].Number(), 20);
    EXPECT_GE(profile["Gold"].Number(), 140 + 112);
    EXPECT_THAT(profile["TempChestContent"].ToText().Str(), HasSubstr("\"tag\":\"fight\""));
    EXPECT_THAT(profile["Blueprint"].ToText().Str(), HasSubstr("C0"));
    EXPECT_THAT(faults, IsEmpty());
    openAll();
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no chest in s1"), HasSubstr("no chest at b1")));
    EXPECT_FALSE(Profile().Contains("TempChestContent")) << "it is shown once";
}

TEST_F(ChestRequestsTest, GivesGiftsAndFillsAChest) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
        "Gold": 0, "OwnerPlanes": ["C01"], "ScoreChest": {"score": 85, "target": 100, "id": 63},
        "FreeChest": {"day": "1970-01-01", "chest": {"1": {"rwd": "gold:1"}}}}})");
    const auto record = [this](const char* key) { return *Json::Parse(Profile()[key].ToText()); };
    const Json gifts = record("FreeChest")["chest"];
    // The file holds one gift of a long past day. It has been replaced by four new ones before
    // anything was asked for.
    EXPECT_EQ(gifts.Size(), 4u) << "those of today";
    constexpr double Now = 1e12, Interval = 900'000;
    // Both come at the same moment, so only the first gift is due; the next one needs 900 seconds
    // more. More than 50 gold also shows that the old gift, worth 1, was not the one given.
    Send({RequestAt(Now, "ReceiveFreeChest", {1}), RequestAt(Now, "ReceiveFreeChest", {2})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("gift 2 is not next")));
    EXPECT_GT(Profile()["Gold"].Number(), 50);
    const Json blueprints = Send({RequestAt(Now + Interval, "ReceiveFreeChest", {2}),
                                  RequestAt(Now + 2 * Interval, "ReceiveFreeChest", {3})});
    EXPECT_THAT(blueprints[1]["params"]["_EtcRwd"].ToText().Str(), HasSubstr("\"_tag\":\"dailyGift\""));
    EXPECT_THAT(Profile()["Blueprint"].ToText().Str(), HasSubstr(":2}")) << "of one plane";

    // The score began at 85 of 100, and a chest that is not full is refused. The three gifts taken
    // above must have brought the missing 15. Opening sets the score to 0, so asking again fails.
    const Json opened = Send({Request("ReceiveScoreChest", {})})[0]["params"];
    EXPECT_THAT(opened["TempChestContent"].ToText().Str(), HasSubstr("\"tag\":\"score\""));
    EXPECT_EQ(record("ScoreChest")["score"], Json(0));
    Send({Request("ReceiveScoreChest", {})});
    EXPECT_THAT(faults.back(), HasSubstr("the score chest is not full"));
}
