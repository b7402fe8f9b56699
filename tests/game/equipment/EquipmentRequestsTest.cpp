/*
 * Sends requests to the local server and checks its answers, the faults it reports and the stored
 * profile.
 */
#include "localserver/equipment/EquipmentRequests.h"

#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct EquipmentRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(EquipmentRequestsTest, MakesEquipmentAndSales) {
    // The first answer carries the storage and the second names the new piece, which must already
    // be in it.
    const Json answer = Send({Request("CreateEquipment", {"A", 1})});
    EXPECT_EQ(answer[1]["method"], "CreateEquipmentSuccess");
    const Text piece = answer[1]["params"]["NewCreatedEquipment"].ToText();
    EXPECT_THAT(answer[0]["params"]["SpareEquipment"].ToText().Str(), HasSubstr(piece.Str()));
    EXPECT_THAT(piece.Str(), testing::StartsWith("A_1_"));
    Send({Request("CreateEquipment", {"A", 9})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("there is no equipment A_9")));

    // The first exchange uses up B1, so the second fails and exactly one B2 remains.
    Send({Request("ExchangeParts", {"B1"}), Request("ExchangeParts", {"B1"})});
    EXPECT_THAT(faults.back(), HasSubstr("cannot exchange B1"));
    const Json parts = *Json::Parse(Profile()["RawMat"].ToText());
    EXPECT_EQ(parts["B1"].Number().value_or(0), 0);
    EXPECT_EQ(parts["B2"].Number(), 1);

    Send({Request("Login", {})});
    // The profile keeps this record as JSON text, so it is parsed again.
    const Json sale = (*Json::Parse(Profile()["Weapon"].ToText()))["discount"];
    EXPECT_THAT(sale["dm"].ToText().Str(), testing::StartsWith("M"));
    EXPECT_THAT(sale["dc"].ToText().Str(), testing::StartsWith("C"));
}
