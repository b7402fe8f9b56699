/*
 * Checks that a room table gives a value back only as the type it was stored with, where an enum
 * and its underlying byte count as the same, and that a missing key throws in Get but yields the
 * fallback in TryGet.
 */
#include "game/battle/net/RoomTable.h"

#include <gtest/gtest.h>

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitKinds.h"
#include "game/common/Extensions.h"

using namespace engine;

TEST(RoomTableTest, ValuesKeepTheirTypes) {
    const RoomTable table{{CloudMsgKey::actorNr, 3},
                          {CloudMsgKey::hp, 2.5f},
                          {CloudMsgKey::camp, uint8_t{2}},
                          {CloudMsgKey::damageSource, DamageSource::Bomb}};
    EXPECT_EQ(Extensions::Get<int>(table, CloudMsgKey::actorNr), 3);
    EXPECT_EQ(Extensions::Get<Camp>(table, CloudMsgKey::camp), Camp::Blue);
    EXPECT_EQ(Extensions::Get<uint8_t>(table, CloudMsgKey::damageSource), 3);
    EXPECT_EQ(Extensions::TryGet(table, CloudMsgKey::grade, 7), 7);
    EXPECT_THROW(Extensions::Get<int>(table, CloudMsgKey::grade), Error);
    // The fallback stands in for an absent key only; a value of another type still throws.
    EXPECT_THROW(Extensions::TryGet(table, CloudMsgKey::hp, 7), Error) << "a float is no int";
    EXPECT_THROW(Extensions::Get<Camp>(table, CloudMsgKey::actorNr), Error);
}
