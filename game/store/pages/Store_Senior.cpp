/*
 * Lists the memberships on offer and opens the buying page for the one that is tapped. A profile
 * update fills the list anew, so that the entries keep showing whether the player can afford them.
 * The text that comes with a successful purchase is shown as a tip.
 */
#include "game/store/pages/Store_Senior.h"

#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/VipCfgData.h"
#include "game/store/pages/PopPage_BuyVip.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

void StoreVipItem::SetUp(const VipCfgInfo& offer) {
    id = offer.id;
    Icon = UIDataUtils::GetVipIcon(id);
    Day = PopPage_BuyVip::DescribeLength(offer);
    CostIcon = UIDataUtils::GetCostSprite(offer.price.costType);
    CostVal = offer.price.costValue;
    MoneyEnough = CostHelper::IsMoneyEnough(offer.price);
}

// Hands over the id alone, so SetUp must have stored it before a tap.
void StoreVipItem::Click() { PageMgr::ShowPopPage<PopPage_BuyVip>(id); }

void Store_SeniorModel::Refresh() {
    VipList.Fill(CfgDataCollection::GetVipCfgData().GetAll(), &StoreVipItem::SetUp);
}

void Store_Senior::OnBringIn() {
    StandardModel()->Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &Store_SeniorModel::Refresh);
    Listen(MessengerName::MSG_StorePurchaseSuccess, &Store_Senior::OnPurchased);
}

void Store_Senior::OnPurchased(engine::Text message) { TipsMar::Create(message); }
