/*
 * Takes a code that the player types and passes it to the profile, and picks the description that
 * fits the channel or region. Code is emptied after each exchange and when the page goes away.
 */
#include "game/operations/pages/Activity_GiftCode.h"

#include "engine/ui/Selection.h"
#include "game/chat/InputFilter.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/GiftCodeExchangeProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/ErrorCode.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

Text Activity_GiftCode::Description() const {
    using namespace GameFramework;
    // The channel is asked first, so its text wins whatever the region.
    if (GameConfigExtensions::IsStarloomChannel()) return LanguageManager::GetValue("GiftTip_Helvan");
    const bool isGlobal = GameConfig::Region() == ServerRegion::Global;
    return LanguageManager::GetValue(isGlobal ? "GiftTip_Global" : "GiftTip");
}

void Activity_GiftCode::OnTapExchange() {
    if (InputFilter::IsBlank(Code)) {
        TipsMar::Create(ErrorCode::NoGiftCode, UIDataUtils::RED_TXT_COLOR);
        // Puts the player back in the field, so that he can type at once.
        return Selection::Set(input->Object());
    }
    ProfileMgr::GiftCodeExchangeProfile().ExchangeGiftCode(Code);
    // Emptied without waiting for an answer, and only after the code was handed over.
    Code = "";
}
