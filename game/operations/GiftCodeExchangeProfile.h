#pragma once

#include <map>

#include "engine/data/Json.h"

/// The gift codes that the player has used.
class GiftCodeExchangeProfile {
public:
    /// How often he has used each code, which can only be once.
    std::map<engine::Text, int> exchangeDic;

    bool CanDoExchange(const engine::Text& giftCode) const { return !exchangeDic.contains(giftCode); }

    // On the player's device.

    /// Asks the server for what the code brings.
    void ExchangeGiftCode(const engine::Text& giftCode) const;
    /// Says why a code brings nothing: {"errorcode": "-32060"}
    static void LoadGiftChangeReward(const engine::Json& answer);
};
