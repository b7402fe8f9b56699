/*
 * Checks that one Fields method per record type serves both for reading JSON and for writing it.
 * Shop holds Offer records directly and in a map, so a single call walks the nested records too.
 * The later half reads a damaged record over the shop read before, which supplies what the new one
 * leaves out.
 */
#include "game/common/RecordFields.h"

#include <gmock/gmock.h>

#include "engine/core/OrderedMap.h"
#include "game/config/PlaneCategory.h"
#include "tests/engine/LogNotes.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Offer {
    Text plane = "";
    bool isBought = false;
    double since = -1;

    void Fields(RecordFields& record) { record("code", plane)("buyed", isBought)("time", since); }
};

struct Shop {
    int visits = 3;
    PlaneCategory favourite = PlaneCategory::C;
    Offer today, tomorrow;
    std::map<int, Offer> offers;
    OrderedMap<PlaneCategory, std::vector<Text>> shown;

    void Fields(RecordFields& record) {
        record("n", visits)("fav", favourite)("today", today)("next", tomorrow)("all", offers)("seen", shown);
    }
};

}  // namespace

TEST(RecordFieldsTest, OneListReadsAndWritesARecord) {
    const Json profile = *Json::Parse(
        R"({"n": 5, "fav": 2, "today": {"code": "C02", "buyed": 1, "time": 1577836800.5},
            "next": {"code": "", "buyed": 0, "time": -1.0}, "all": {"12": {"code": "B01", "buyed": 0, "time": -1.0}}, "seen": {"S": ["S01", "S02"], "A": []}})");
    const auto shop = ReadRecord<Shop>(profile.Write());
    EXPECT_EQ(shop.favourite, static_cast<PlaneCategory>(2));
    EXPECT_TRUE(shop.today.isBought);
    EXPECT_EQ(shop.offers.at(12).plane, "B01");
    EXPECT_THAT(shop.shown.find(PlaneCategory::S)->second, ElementsAre("S01", "S02"));
    // Writing gives back the very JSON that was read, so a field missing from Fields would show
    // here.
    EXPECT_EQ(WriteRecord(shop), profile);

    std::vector<std::string> logged;
    const LogNotes listener{logged, LogNotes::Everything};
    const auto damaged = ReadRecord(
        Json::Parse(R"({"n": "many", "today": "{\"code\": \"A01\"}", "all": {"x": {}, "3": {}}})").value(),
        shop);
    // One note for each value that does not fit: "many" is no number, and "x" cannot be an int
    // key. Reading goes on after both.
    EXPECT_THAT(logged, ElementsAre(HasSubstr("\"n\""), HasSubstr("\"x\"")));
    EXPECT_EQ(damaged.visits, 5);
    EXPECT_EQ(damaged.today.plane, "A01") << "a record in a text";
    EXPECT_EQ(damaged.today.since, 1577836800.5) << "what is not said stays";
    // Key 3 replaces the earlier offer 12; merging them would give 2.
    EXPECT_EQ(damaged.offers.size(), 1u);
    EXPECT_EQ(ReadRecord<Shop>("no record").visits, 3);
}
