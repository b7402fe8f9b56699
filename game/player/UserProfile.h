#pragma once

#include "game/common/Singleton.h"

/// The player's own profile, as the game server last sent it.
class UserProfile : public Singleton<UserProfile> {
public:
    /// How many seconds the player's clocks are ahead of UTC.
    double Zoom() const { return _zoom; }
    void SetZoom(double seconds);

private:
    double _zoom = 0;
};
