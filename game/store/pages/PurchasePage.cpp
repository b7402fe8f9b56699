/*
 * Sorts bought goods into one plane for the middle and a list for the rest, and picks the sound to
 * match. ShowPlane reaches the same page through Celebrate, with a list of just that plane.
 */
#include "game/store/pages/PurchasePage.h"

#include <algorithm>

#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;
using IAP::IAPRes;
using IAP::IAPResType;

DialogOptions PurchasePage::Celebrate(const std::vector<IAPRes>& goods) {
    return {.pageParam = {{"pageName", Text("PurchasePage")}, {"goods", goods}}};
}

void PurchasePage::ShowPlane(const Text& planeCode) {
    Show(LocalizeUtils::GetPlaneFullName(planeCode), "PlaneBought", LocalizeUtils::GetPlaneIntro(planeCode),
         {"Continue"}, Celebrate({{.IAPResType = IAPResType::plane, .Amount = 1, .Plane = planeCode}}));
}

void PurchasePage::OnBringIn() {
    // The base page comes first, so that SubMessage below has the last word.
    UGUIDialogPage::OnBringIn();
    std::vector<IAPRes> goods = Param.As<Params>().goods;
    const auto plane = std::ranges::find(goods, IAPResType::plane, &IAPRes::IAPResType);
    HasPlane = plane != goods.end();
    if (HasPlane) {
        Plane = UIDataUtils::GetPlaneTexturePath(plane->Plane);
        // The texture is read before this, as erasing invalidates the iterator. Only the first
        // plane is taken out; a second would stay in the list.
        goods.erase(plane);
    }
    const auto isWeapon = [](const IAPRes& each) { return !each.WeaponId.IsEmpty(); };
    if (std::ranges::any_of(goods, isWeapon)) SubMessage = LanguageManager::GetValue("AmmunitionIntro");
    Goods.Fill(goods, &GoodsItem::SetUp);
    UnitsAudioHelper::PlayeUIClip(HasPlane ? "ChestTreasure" : "Achievement");
}
