#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The player's account at the platform's game service. He has none yet.
class SocialManager : public Singleton<SocialManager> {
public:
    void Logout() {}
    /// Whether he is signed in there.
    bool Authed() const { return false; }
    engine::Text GetUserId() const { return {}; }
};
