#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The player's account at the platform's game service. There is no such service yet.
class SocialManager : public Singleton<SocialManager> {
public:
    void InitSocial() {}
    void Logout() {}
    /// Whether the player has signed in there.
    bool Authed() const { return false; }
    engine::Text GetUserId() const { return {}; }
};
