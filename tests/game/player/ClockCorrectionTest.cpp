#include <gmock/gmock.h>

#include "game/chests/BattleChestProfile.h"
#include "game/player/ProfileMgr.h"
#include "localserver/Now.h"
#include "tests/game/GameWithServer.h"

using namespace engine;
using testing::IsEmpty;

namespace {

struct ClockCorrectionTest : GameWithServer {
    /// The paths of all times that are still to come, but for the ends of what was bought.
    static std::vector<std::string> TimesAhead(const Json& record, const std::string& path = "") {
        std::vector<std::string> found;
        const double time = record.Number().value_or(0);
        if (time > Now() + 3600 && time < 1e10 && !path.ends_with("/et")) found.push_back(path);
        for (const auto& [name, value] : record.Members())
            std::ranges::copy(TimesAhead(value, path + "/" + name), std::back_inserter(found));
        for (const Json& item : record.Items())
            std::ranges::copy(TimesAhead(item, path), std::back_inserter(found));
        return found;
    }
    Json Record() const { return *Json::Parse(*Files::Read(players + "/ana.json")); }
};

}  // namespace

TEST_F(ClockCorrectionTest, NothingWaitsForAWrongDate) {
    const DateTime today(2027, 3, 3, 12), wrong = today.AddDays(400);
    GoTo(today);
    Change([](Player& record) {
        record.SetExp(1'000'000);
        record.Set("BattleChest",
                   *Json::Parse(R"({"slots": {"s1": {"st": 1, "lg": 1, "q": 21, "sn": 600}}})"));
        record.Set("Reputation", Json::Object{{"value", 50}, {"time", 1}});
    });
    GoTo(wrong);
    Ask("UnlockBattleChest", {"s1"});
    Ask("ReceiveFreeChest", {1});
    Ask("RecordAttackDrGhost", {0});
    Ask("ReceiveRegisterReward", {1});
    Ask("SharedPlaneSuccess");
    Ask("UpdateReputation", {0});
    const Json profile = Record()["profile"];

    GoTo(today.AddHours(1));
    EXPECT_THAT(TimesAhead(Record()["profile"]), IsEmpty());
    EXPECT_EQ(Record()["profile"]["FreeChest"]["chest"], profile["FreeChest"]["chest"])
        << "a day has its gifts once";
    GoTo(today.AddHours(2));
    EXPECT_TRUE(ProfileMgr::BattleChestProfile().GetBattleChest("s1")->CanOpen());
}
