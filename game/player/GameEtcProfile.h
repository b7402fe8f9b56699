#pragma once

#include "engine/core/Text.h"

/// The history of the account, since older ones have other rights.
class GameEtcProfile {
public:
    /// Reads a record such as {"F160": 1, "BuyIAP": 0}
    void LoadProfile(const engine::Text& json);

    bool IsUserCreateFromVersion160() const { return _isUserCreateFromVersion160; }
    /// Whether the player has paid with real money since version 1.6.0.
    bool IsBuyIAPAfterVersion160() const { return _isBuyIAPAfterVersion160; }

private:
    bool _isUserCreateFromVersion160 = false;
    bool _isBuyIAPAfterVersion160 = false;
};
