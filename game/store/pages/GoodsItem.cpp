/*
 * Shows one entry of a pack, whatever its kind. SetUp keeps the codes that a tap needs, sets the
 * flags for the kind, and lets ShowName and ShowIcon each choose by the same type. Click then
 * works from the stored flags and codes alone.
 */
#include "game/store/pages/GoodsItem.h"

#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PopPage_PlaneInfo.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;
using enum IAP::IAPResType;

void GoodsItem::SetUp(const IAP::IAPRes& goods) {
    _planeCode = goods.Plane;
    _chestId = goods.ChestId;
    IsPlane = goods.IAPResType == plane;
    IsBox = goods.IAPResType == chest;
    IsBp = goods.IAPResType == blueprint;
    Amount = goods.Amount;
    // Category is written for blueprints only, so it means something only while IsBp is true.
    if (IsBp)
        Category =
            UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(goods.Plane));
    ShowName(goods);
    ShowIcon(goods);
}

void GoodsItem::ShowName(const IAP::IAPRes& goods) {
    constexpr Color Pink{0.93f, 0.58f, 0.88f}, Golden{0.95f, 0.82f, 0.25f};
    // Tests for diamond alone, so redPackets keep a white name although they share the diamonds'
    // name and icon below.
    NameColor = goods.IAPResType == diamond ? Pink : goods.IAPResType == gold ? Golden : Color::White;
    switch (goods.IAPResType) {
        case diamond:
        case redPackets:
            Name = LocalizeUtils::GetCostTypeName(CostType::diamond);
            break;
        case gold:
            Name = LocalizeUtils::GetCostTypeName(CostType::gold);
            break;
        case missile:
        case cannon:
            Name = LocalizeUtils::GetWeaponName(goods.WeaponId);
            break;
        case plane:
        case blueprint:
            Name = LocalizeUtils::GetPlaneFullName(goods.Plane);
            break;
        case chest:
            Name = LocalizeUtils::GetScoreChestName(goods.ChestId);
            break;
    }
}

void GoodsItem::ShowIcon(const IAP::IAPRes& goods) {
    switch (goods.IAPResType) {
        case diamond:
        case redPackets:
            // The sprite is fixed and says nothing of the amount: 50 and 5000 diamonds look the
            // same.
            Icon = UIDataUtils::GetIAPDiamondSprite(1);
            break;
        case gold:
            Icon = UIDataUtils::GetGoldSprite("1");
            break;
        case missile:
        case cannon:
            Icon = UIDataUtils::GetWeaponSprite(goods.WeaponId);
            break;
        case plane:
            // Planes fill PlaneIcon and leave Icon untouched, while the other kinds here do the
            // reverse. A template has to choose between the two by IsPlane.
            PlaneIcon = UIDataUtils::GetPlaneTexturePath(goods.Plane);
            break;
        case blueprint:
            Icon = UIDataUtils::GetBlueprintPlaneTexturePath(goods.Plane);
            break;
        case chest:
            Icon = UIDataUtils::GetChestIcon(goods.ChestId);
            break;
    }
}

void GoodsItem::Click() {
    // The two flags come from one type, so at most one page opens; a tap on other kinds does
    // nothing.
    if (IsPlane) PageMgr::ShowPopPage<PopPage_PlaneInfo>(_planeCode, true);
    if (IsBox) ChestWorkflows::CallChestBubble(_chestId, Direction::Top);
}
