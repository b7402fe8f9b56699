/*
 * Fills a boost's entry from an offer, keeps its remaining time current and opens the purchase
 * page on a tap. Show must come first, because RefreshTime and Click work on the copied offer and
 * do nothing while the id is 0. The gains are worked out for the plane that is selected in the
 * hangar.
 */
#include "game/equipment/boosts/PremiumModel.h"

#include "game/common/TimeFormatter.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/equipment/boosts/PopPage_BuyPremium.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void PremiumModel::Show(const Premium& offer) {
    data = offer;
    Id = offer.Id;
    Title = LocalizeUtils::GetPremiumName(offer.Type);
    Icon = UIDataUtils::GetPremiumSprite_Small(offer.Id);
    Desc = LocalizeUtils::GetPremiumDesc(offer);
    PurchaseTime = TimeFormatter::FormatTime(offer.Time);
    PriceList.Fill(offer.Price, &PremiumCostModel::ShowPrice);
    ShowGains(offer.Type, Gains);
    RefreshTime();
}

bool PremiumModel::RefreshTime() {
    if (Id < 1) return false;
    const float left = PremiumRecordMgr::Inst()->GetTimeLeft(data.Type);
    // HasTime still holds the result of the last call, so this must come before it is updated.
    // When the time goes from 5 to 0, the answer is true once; the next call finds HasTime false
    // and answers false.
    const bool hasEnded = left <= 0 && HasTime;
    LeftTime = TimeFormatter::FormatTime(left);
    HasTime = left > 0;
    return hasEnded;
}

void PremiumModel::Click() {
    if (Id < 1) return;
    // The whole price must be affordable; otherwise a red tip appears and the page stays closed.
    if (!CostHelper::IsMoneyEnough(data.Price))
        return TipsMar::Create("PMNotEnough", UIDataUtils::RED_TXT_COLOR);
    PageMgr::ShowPopPage<PopPage_BuyPremium>(data);
}

void PremiumModel::ShowGains(PremiumType boost, UIBinding::Collection<AttrGainItem>& gains) {
    gains.Fill(PlaneAttrCalc::AttrsOf(boost), [boost](AttrGainItem& gain, PlaneAttrType type) {
        const PlaneAttrCalc now = PlaneStrength::Armed(Han::Inst()->CurrentPlaneCode(), type);
        // Both calculations start from the same plane and weapons, and the copy then gets this
        // boost as its only premium. If an attribute rises from 100 to 110, the entry shows 110
        // and a gain of 10.
        PlaneAttrCalc boosted = now;
        boosted.SetPremium({{boost}});
        const float value = boosted.GetAttr(type);
        gain.Show(type, value, value - now.GetAttr(type));
    });
}
