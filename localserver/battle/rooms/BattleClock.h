#pragma once

#include "game/config/GameModeHelper.h"
#include "localserver/battle/rooms/IBattleRoom.h"

/// Measures how long a battle goes on. The devices' clocks follow this one.
class BattleClock {
public:
    BattleClock(IBattleRoom& room, const BattleLength& length)
        : _room(room), _limit(length.time * 1000), _overtime(length.overtime * 1000) {}

    float Seconds() const { return _time; }
    bool IsInOvertime() const { return _isInOvertime; }

    void Update(float seconds);
    void Tell();
    void TellPlayer(int actorNr) const;
    /// From here on it is overtime, if there is any.
    bool IsTimeOver() const { return _limit > 0 && Milliseconds() >= _limit; }
    /// Whether the battle is over. A tie has its overtime, in which the next point decides.
    bool HasEnded(bool isTie) const {
        return _limit > 0 && Milliseconds() >= _limit + (isTie ? _overtime : 0);
    }
    void BeginOvertime();

private:
    int Milliseconds() const { return static_cast<int>(_time * 1000); }

    IBattleRoom& _room;
    const int _limit, _overtime;  // in milliseconds
    float _time = 0;
    float _quietTime = 0;
    bool _isInOvertime = false;
};
