#pragma once

#include "game/player/PlayerRecord.h"

/// Knows whether the pack for newcomers is still offered to the player.
class PushPackManager : public PlayerRecord<PushPackManager> {
public:
    static constexpr const char* ProfileKey = "PushPackData";
    static constexpr int NewPlayerGiftDuration = 7 * 86400;

    /// A record with the key "6" says that he has bought the pack.
    void LoadProfile(const engine::Text& record);
    bool OncePurchasedStarterPack() const { return _oncePurchasedStarterPack; }
    /// The seconds until he is no newcomer any more; 0 when he is none.
    double NewPlayerTimeLeft() const;

private:
    bool _oncePurchasedStarterPack = false;
};
