#pragma once

#include "localserver/rooms/Lineup.h"

/// Players whom the computer plays when too few come: they have names, planes and medals like those whom they
/// meet. virtualPlayer.json says who there is, and how well they fly.
class VirtualPlayers {
public:
    /// Whether one of them comes now: after a while, and not all at once.
    bool Comes(float seconds);
    /// One who suits the player, with a name that nobody else has in the battle.
    static engine::Ref<Fighter> Draw(const Fighter& player, const Lineup& others, int actorNr);

private:
    float _waitTime = 0;
    float _nextTime = 0;
};
