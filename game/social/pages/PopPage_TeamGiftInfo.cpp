/*
 * Looks up a team gift among the store's products by its index and shows its name, icon, the
 * buyer's diamonds and the packets for the team. The product and its packets must exist, as both
 * are dereferenced unchecked.
 */
#include "game/social/pages/PopPage_TeamGiftInfo.h"

#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/store/iap/IAPProductManager.h"

using namespace IAP;

void PopPage_TeamGiftInfoModel::Show(int index) {
    const IAPProduct& gift = *IAPProductManager::Inst()->Take(IAPType::TeamGift, index);
    const IAPRes& packets = *gift.GetIAPRes(IAPResType::redPackets);
    Title = LocalizeUtils::GetIAPName(gift.primaryKey);
    // Icons are numbered from 1, so index 0 takes icon 1.
    Icon = UIDataUtils::GetTeamGiftIcon(index + 1);
    Diamond = gift.Amount(IAPResType::diamond);
    GiftInfo = LanguageManager::GetValue("ContainsDiamonds", packets.Diamond, packets.Amount);
}
