/*
 * Checks that a Hit is read from a room table, written back over it, and refused with an Error if
 * the table is incomplete or mistyped.
 */
#include "game/battle/net/Hit.h"

#include <gtest/gtest.h>

#include "engine/core/Error.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/common/Extensions.h"

using namespace engine;

TEST(HitTest, IsWrittenOverATableThatMayKnowMore) {
    constexpr uint8_t OfAScript = 200;
    RoomTable table{{CloudMsgKey::actorNr, 3},
                    {CloudMsgKey::damageSource, uint8_t{2}},  // as rooms send it
                    {CloudMsgKey::weaponName, Text("M2")},
                    {OfAScript, true}};
    Hit hit = Hit::Read(table);
    EXPECT_EQ(hit.DamageSource, DamageSource::Missile);
    EXPECT_EQ(hit.WeaponName, "M2");
    EXPECT_FALSE(hit.FireId || hit.Deadly);
    hit.WeaponName = "M1";
    hit.Deadly = true;
    hit.WriteTo(table);
    EXPECT_EQ(Extensions::Get<Text>(table, CloudMsgKey::weaponName), "M1");
    EXPECT_TRUE(Extensions::Get<bool>(table, CloudMsgKey::deadly));
    // Writing changes only the hit's own keys, and a FireId that was never set is not added as an
    // empty entry.
    EXPECT_TRUE(table.contains(OfAScript));
    EXPECT_FALSE(table.contains(CloudMsgKey::fireId));
}

TEST(HitTest, ATableWithoutAUnitOrWithOtherTypesIsNone) {
    // Here the actor number is missing; the other two tables have it and fail by the type of a
    // value.
    EXPECT_THROW(Hit::Read({{CloudMsgKey::damage, 5.0f}}), Error);
    EXPECT_THROW(Hit::Read({{CloudMsgKey::actorNr, 3}, {CloudMsgKey::damage, 5}}), Error)
        << "an int is no float";
    EXPECT_THROW(Hit::Read({{CloudMsgKey::actorNr, 3}, {CloudMsgKey::fireId, Text("5")}}), Error);
}
