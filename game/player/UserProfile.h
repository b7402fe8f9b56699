#pragma once

#include <algorithm>

#include "game/common/Singleton.h"

/// The player's own profile, as the game server last sent it.
class UserProfile : public Singleton<UserProfile> {
public:
    /// How many seconds the player's clocks are ahead of UTC.
    double Zoom() const { return _zoom; }
    void SetZoom(double seconds);
    // Never below 0.
    int Gold() const { return _gold; }
    void SetGold(int gold) { _gold = std::max(gold, 0); }
    int Diamond() const { return _diamond; }
    void SetDiamond(int diamond) { _diamond = std::max(diamond, 0); }
    /// None are won yet.
    int Medal() const { return 0; }

private:
    double _zoom = 0;
    int _gold = 0;
    int _diamond = 0;
};
