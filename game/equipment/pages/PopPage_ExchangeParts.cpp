/*
 * Fills the offer for one part and, once the player agrees, asks the server to carry out the
 * exchange. ShowPart has to run first, because OnTapExchange works on the part that it stored.
 */
#include "game/equipment/pages/PopPage_ExchangeParts.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"

using namespace engine;

void PopPage_ExchangePartsModel::ShowPart(CostType part) {
    PartType = part;
    CostType target = CostType::none;
    int given = 0, received = 0;
    CostHelper::CanExchangeValue(part, target, given, received);
    const Text name = LocalizeUtils::GetCostTypeName(part);
    Title = LanguageManager::GetValue("ExchangeTitle", name);
    Tips = LanguageManager::GetValue("ExchangeConfirmation", name, LocalizeUtils::GetCostTypeName(target));
    OriginIcon = UIDataUtils::GetCostSprite(part);
    OriginValue = given;
    ConvertIcon = UIDataUtils::GetCostSprite(target);
    ConvertValue = received;
}

void PopPage_ExchangePartsModel::OnTapExchange() {
    // The rule is asked again at the tap, since the amounts on the page date from ShowPart. The
    // request names only the part, not those amounts.
    if (CostHelper::CanExchangeOtherCostType(PartType)) {
        Client::Request("ExchangeParts", {ToText(PartType)});
        UnitsAudioHelper::PlayeUIClip("CollectResPart");
    }
    OnTapClose();
}
