#pragma once

#include "localserver/player/Players.h"

/// What players have bought for their teams.
class TeamGifts {
public:
    /// Gives the player's team what he has bought for one. Until he is in a team, it waits in his record.
    static void HandOver(Players& players, Player& player, double now);

private:
    static TeamGift Pack(const engine::Json& bought, const Player& tycoon, double now);
};
