#pragma once

#include "localserver/rooms/IBattleRoom.h"

/// Measures how long a battle goes on. The devices' clocks follow this one.
class BattleClock {
public:
    /// Takes the duration from the room's properties.
    explicit BattleClock(IBattleRoom& room);

    float Seconds() const { return _time; }
    bool IsInOvertime() const { return _isInOvertime; }

    void Update(float seconds);
    void Tell();
    void TellPlayer(int actorNr) const;
    /// From here on it is overtime, if there is any.
    bool IsTimeOver() const { return _limit > 0 && Milliseconds() >= _limit; }
    /// Whether the battle is over. A tie has its overtime, in which the next point decides.
    bool HasEnded(bool isTie);

private:
    int Milliseconds() const { return static_cast<int>(_time * 1000); }

    IBattleRoom& _room;
    int _limit;
    int _overtime;
    float _time = 0;
    float _quietTime = 0;
    bool _isInOvertime = false;
};
