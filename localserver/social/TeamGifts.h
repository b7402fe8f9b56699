#pragma once

#include "localserver/player/Players.h"

/// What players have bought for their teams.
class TeamGifts {
public:
    /// Keeps diamonds that he has bought for the members of his team, in so many packets.
    static void Keep(Player& player, int diamonds, int packets);
    /// Gives them to his team. Until he is in one, they wait in his record.
    static void HandOver(Players& players, Player& player, double now);

private:
    static TeamGift Pack(const engine::Json& bought, const Player& tycoon, double now);
};
