/*
 * Pins down the byte form in which records and room values travel. The first test compares the
 * sizes and bytes of single records, as CustomTypes serializes them. The next sends a table of
 * mixed values through RoomValue::Write and RoomValue::Read and compares both ends, and the last
 * expects an Error for bytes that are cut, too long or malformed and for values that must not be
 * written at all.
 */
#include "game/battle/net/RoomValue.h"

#include <gmock/gmock.h>

#include "game/battle/net/CustomTypes.h"
#include "game/battle/net/PlayerGameData.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/Dictionaries.h"
#include "game/common/Extensions.h"

using namespace engine;
using namespace Photon;
using testing::ElementsAre;

namespace {

Bytes BytesOf(const Boxed& record) {
    Bytes bytes;
    CustomTypes::Serialize(record, bytes);
    return bytes;
}

// Returns what the other side would hold: the record is written to bytes and read back as the same
// T.
template <class T>
Ref<T> Sent(const Ref<T>& record) {
    return RoomValue::Read(RoomValue::Write(record)).template As<Ref<T>>();
}

}  // namespace

TEST(RoomValueTest, ServersKnowTheRecords) {
    const auto gun = Make<UnitGameData>();
    gun->ActorNr = 3;
    gun->Camp = Camp::Blue;
    gun->PhotonUnitType = PhotonUnitType::AAGun;
    gun->RandomSeed = 258;
    // Numbers go out with the highest byte first: 0, 0, 0, 3 is the actor number, 2 the camp, 4
    // the unit type, and the seed 258 = 1 * 256 + 2 ends the record as 0, 0, 1, 2.
    EXPECT_THAT(BytesOf(gun), ElementsAre(0, 0, 0, 3, 2, 4, 0, 0, 1, 2));

    const auto launcher = Make<AAMissileProperty>();
    EXPECT_EQ(BytesOf(launcher).size(), 40);
    launcher->ReloadSpd = {1, 2, 3};
    // Each of the three entries takes four bytes: 40 + 3 * 4 = 52. The size of this record thus
    // depends on its list.
    EXPECT_EQ(BytesOf(launcher).size(), 52);
    const auto pause = Make<AAGunProperty>();
    pause->MaxInterval = 1;
    // The float 1 is 3f 80 00 00 with the highest byte first, so 0x3f at offset 40 is where
    // MaxInterval begins.
    EXPECT_THAT(BytesOf(pause)[40], 0x3f) << "the longest pause comes first";

    const auto player = Make<PlayerGameData>();
    EXPECT_EQ(BytesOf(player).size(), 46);
    player->NickName = "飞鱼";
    // Each of the two characters takes three bytes in UTF-8: 46 + 2 * 3 = 52.
    EXPECT_EQ(BytesOf(player).size(), 52);

    const std::pair<Boxed, int> sizes[] = {{Make<UnitProperty>(), 40},        {Make<PlaneProperty>(), 88},
                                           {Make<MissileProperty>(), 68},     {Make<CannonProperty>(), 44},
                                           {Make<BalloonBombProperty>(), 44}, {Coord(), 24}};
    for (const auto& [record, size] : sizes)
        EXPECT_EQ(BytesOf(record).size(), size) << CustomTypes::CodeOf(record);
}

TEST(RoomValueTest, WhatArrivesIsWhatWasSent) {
    const auto player = Make<PlayerGameData>();
    player->Level = 7;
    player->UserId = "u1";
    const auto cannon = Make<CannonProperty>();
    cannon->SetWeaponId(7);
    cannon->SetDistance(30);
    const RoomTable table{{1, 5},
                          {2, 2.5f},
                          {3, uint8_t{9}},
                          {4, true},
                          {5, "text"},
                          {6, Vector3(1, 2, 3)},
                          {7, Coord{{1, 2, 3}, {4, 5, 6}}},
                          {8, DamageSource::Bomb},
                          {9, std::vector{player}},
                          {10, std::vector{RoomTable{{1, cannon}}}},
                          {11, StringIntDictionary{{"C7", 20}}},
                          {12, Boxed()}};
    const auto sent = RoomValue::Read(RoomValue::Write(table)).As<RoomTable>();
    ASSERT_EQ(sent.size(), table.size());
    // Key 12 shows that a null value keeps its entry. Keys 8 to 11 are read by their types below.
    for (const uint8_t key : {1, 2, 3, 4, 5, 6, 7, 12})
        EXPECT_EQ(sent.find(key)->second, table.find(key)->second);
    EXPECT_EQ(Extensions::Get<DamageSource>(sent, 8), DamageSource::Bomb);
    const auto players = Extensions::Get<std::vector<Ref<PlayerGameData>>>(sent, 9);
    EXPECT_EQ(players.at(0)->Level, 7);
    EXPECT_EQ(players.at(0)->UserId, "u1");
    const auto units = Extensions::Get<std::vector<RoomTable>>(sent, 10);
    const auto sentCannon = Extensions::Get<Ref<CannonProperty>>(units.at(0), 1);
    // The derived values arrive as well: weapon id 7 gives the name C7, and distance 30 gives the
    // square 900.
    EXPECT_EQ(sentCannon->WeaponName, "C7");
    EXPECT_EQ(sentCannon->DistanceSqr, 900);
    EXPECT_EQ(Extensions::Get<StringIntDictionary>(sent, 11).find("C7")->second, 20);
    EXPECT_EQ(Sent(Make<PlaneProperty>())->Acceleration, 50);
}

TEST(RoomValueTest, DamagedBytesAreRefused) {
    const Bytes whole = RoomValue::Write(RoomTable{{1, "text"}, {2, Make<UnitGameData>()}, {3, Vector3()}});
    // Tries each shorter length, from no bytes to one too few, so a cut between two fields must be
    // noticed too.
    for (size_t size = 0; size < whole.size(); ++size)
        EXPECT_THROW(RoomValue::Read(ByteView(whole).first(size)), Error) << size;
    Bytes longer = whole;
    longer.push_back(0);
    EXPECT_THROW(RoomValue::Read(longer), Error);
    EXPECT_THROW(CustomTypes::Deserialize('G', Bytes(11)), Error);
    // With all bits set, a signed length reads as -1, whatever its width.
    EXPECT_THROW(CustomTypes::Deserialize('Y', Bytes(46, 0xff)), Error) << "texts of negative length";
    // 32768 is one more than a signed 16-bit length can hold.
    EXPECT_THROW(RoomValue::Write(Text(std::string(32'768, 'a'))), Error);
    Boxed deep = 1;
    // Wraps the value in one more table each time, 20 deep in the end, which Write has to refuse.
    for (int i = 0; i < 20; ++i) deep = RoomTable{{1, deep}};
    EXPECT_THROW(RoomValue::Write(deep), Error);
}
