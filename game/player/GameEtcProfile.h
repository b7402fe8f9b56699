#pragma once

#include "engine/core/Text.h"

/// What the account has been through. Older ones have other rights.
class GameEtcProfile {
public:
    /// {"F160": 1, "BuyIAP": 0}
    void LoadProfile(const engine::Text& json);

    bool IsUserCreateFromVersion160() const { return _isUserCreateFromVersion160; }
    /// Whether the player has paid with real money since then.
    bool IsBuyIAPAfterVersion160() const { return _isBuyIAPAfterVersion160; }

private:
    bool _isUserCreateFromVersion160 = false;
    bool _isBuyIAPAfterVersion160 = false;
};
