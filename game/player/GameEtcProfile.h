#pragma once

#include "game/common/RecordFields.h"

/// The history of the account, since older ones have other rights.
class GameEtcProfile {
public:
    static constexpr const char* ProfileKey = "GameEtc";

    /// {"F160": 1, "BuyIAP": 0}
    void Fields(RecordFields& record) { record("F160", _createdFrom160)("BuyIAP", _hasPaidAfter160); }
    void LoadProfile(const engine::Text& json) { *this = ReadRecord<GameEtcProfile>(json); }

    bool IsUserCreateFromVersion160() const { return _createdFrom160 == 1; }
    /// Whether the player has paid with real money since version 1.6.0.
    bool IsBuyIAPAfterVersion160() const { return _hasPaidAfter160 == 1; }
    void NotePurchase() { _hasPaidAfter160 = 1; }

private:
    // 1 for yes
    int _createdFrom160 = 0;
    int _hasPaidAfter160 = 0;
};
