/*
 * Lets a RogueHour spend one minute, then checks that the player gained no medals, at most 500
 * gold and no level above 2.
 */
#include "tests/game/TestFolders.h"
#include "tests/pilots/RogueHour.h"

/// The whole hour is "pilots roguehour".
TEST(RogueTest, AMinuteBringsHimNoMoreThanAnybodyElse) {
    const TestFolders folders;
    RogueHour rogue(1);
    const Player before = rogue.Record();
    rogue.Spend(1);
    const Player record = rogue.Record();
    EXPECT_LE(record.Level(), 2) << rogue.Report();
    EXPECT_LE(record.Owned(CostType::gold), before.Owned(CostType::gold) + 500) << rogue.Report();
    EXPECT_LE(record.Medals(), before.Medals()) << rogue.Report();
}
