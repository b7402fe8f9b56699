/*
 * Checks that a team's avatar text is split into a shield and a sign.
 */
#include <gmock/gmock.h>

#include "game/social/pages/UGUITeamAvatarBinding.h"

// The pages of teams.

using namespace engine;

TEST(TeamEmblemTest, HasAShieldAndASign) {
    struct Case {
        const char *value, *shield, *sign;
    };
    // The last two digits are the sign and those before the shield, without leading zeros; two
    // digits are split in the middle, and shorter texts give 1 and 1.
    const Case cases[] = {{"37", "3", "7"},    {"307", "3", "7"}, {"0307", "3", "7"},
                          {"1203", "12", "3"}, {"5", "1", "1"},   {"", "1", "1"}};
    for (const auto& [value, shield, sign] : cases) {
        Text foundSign, foundShield;
        UGUITeamAvatarBinding::ParseAvatar(value, foundSign, foundShield);
        EXPECT_EQ(foundShield, shield) << value;
        EXPECT_EQ(foundSign, sign) << value;
    }
}
