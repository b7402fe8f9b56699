/*
 * Sends a gift code to the server unless the player's record already holds it, and shows a red tip
 * when the code is refused here or by the server.
 */
#include "game/operations/GiftCodeExchangeProfile.h"

#include "game/display/UIDataUtils.h"
#include "game/player/net/Client.h"
#include "game/player/net/ErrorCode.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void GiftCodeExchangeProfile::ExchangeGiftCode(const Text& giftCode) const {
    if (CanDoExchange(giftCode))
        Client::Request("ExchangeGiftCode", {giftCode});
    else
        TipsMar::Create(ErrorCode::UsedGiftCode, UIDataUtils::RED_TXT_COLOR);
}

void GiftCodeExchangeProfile::LoadGiftChangeReward(const Json& answer) {
    // An answer without an error code shows nothing here.
    if (answer.Contains("errorcode"))
        TipsMar::Create(answer["errorcode"].ToText(), UIDataUtils::RED_TXT_COLOR);
}
