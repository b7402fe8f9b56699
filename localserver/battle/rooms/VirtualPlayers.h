#pragma once

#include "localserver/battle/rooms/Lineup.h"

/// Creates players whom the computer plays when too few real ones come. Their planes and medals are similar
/// to those of the others. virtualPlayer.json has their names and abilities.
class VirtualPlayers {
public:
    /// The first one waits for so many seconds, or for a bit longer.
    explicit VirtualPlayers(float patience) : _patience(patience) {}

    void Wait(float seconds) { _waitTime += seconds; }
    float WaitTime() const { return _waitTime; }
    /// Whether one comes now. They come one by one.
    bool Comes();
    /// Draws a virtual player who suits the player, with a name that nobody else has in the battle.
    static engine::Ref<Fighter> Draw(const Fighter& player, const Lineup& others, int actorNr);

private:
    const float _patience;
    float _waitTime = 0;
    float _nextTime = 0;
};
