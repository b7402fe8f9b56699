/*
 * Fills one entry of the technology tree for a given plane. SetUp has to come first, because
 * Refresh looks up everything by Index. The steps within Refresh depend on each other as well:
 * IsOpen is set first, ShowLevel derives IsMaxLevel from it, and ShowPrice reads both. Click
 * relies on the plane code that the last Refresh stored.
 */
#include "game/hangar/pages/TechItem.h"

#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/pages/PopPage_TechUpgrade.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// Places counted from the top. The first one is the root of the tree.
constexpr Vector2 Position[] = {{0, 1702},    {0, 1402},   {-400, 1002},  {400, 1002},  {-400, 702},
                                {400, 702},   {-600, 302}, {-200, 302},   {200, 302},   {600, 302},
                                {-600, 2},    {-200, 2},   {200, 2},      {600, 2},     {-600, -298},
                                {-200, -298}, {200, -298}, {600, -298},   {-400, -698}, {400, -698},
                                {-400, -998}, {400, -998}, {-400, -1298}, {400, -1298}, {0, -1698}};

}  // namespace

// Positions count from 1 and the table from 0, so 1 gives {0, 1702} and 25, the last, gives {0,
// -1698}. The caller has to stay within 1 to 25.
Vector2 TechItem::PlaceOf(int techPos) { return Position[techPos - 1]; }

void TechItem::SetUp(int techPos) {
    Index = techPos;
    Pos = PlaceOf(techPos);
}

void TechItem::Refresh(const Text& planeCode) {
    _curPlaneCode = planeCode;
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(_curPlaneCode);
    const bool isOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(_curPlaneCode);
    const TechRecordMgr& record = *TechRecordMgr::Inst();
    Icon = TechPropertyMgr::Inst()->GetTechEtc(nature, Index).TechIcon;
    Name = LocalizeUtils::GetTechPropertyType(TechPropertyMgr::Inst()->GetTechProperty(nature, Index).TpType);
    // For a plane that the player doesn't own, the technology counts as closed and at level 0,
    // whatever the record contains.
    IsOpen = isOwned && record.IsTechPosOpen(_curPlaneCode, Index);
    ShowLevel(isOwned ? record.GetTechLevel(_curPlaneCode, Index) : 0,
              CfgDataCollection::GetTechCfgData().GetTechMaxLev(Index));
}

void TechItem::ShowLevel(int level, int maxLevel) {
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(_curPlaneCode);
    const TechProperty& property = TechPropertyMgr::Inst()->GetTechProperty(nature, Index);
    // Keeps a recorded level above the configured maximum from showing as "6/5", from a share
    // above 1, and from missing the test for the maximum below.
    level = std::min(level, maxLevel);
    IsMaxLevel = IsOpen && level == maxLevel;
    ShowPrice(level + 1);
    Progress = IsOpen ? Format("{0}/{1}", level, maxLevel) : "";
    // Level 2 of 4 gives 0.5. Without the test, a technology with no levels would divide by zero.
    ProgressShare = maxLevel > 0 ? static_cast<float>(level) / static_cast<float>(maxLevel) : 0;
    // The values are fractions: 0.125 is shown as "+12.5%". At level 0 the value of the highest
    // level is put into the "TechUpTo" text instead.
    Effect = level > 0 ? Format("+{0:0.#%}", property.GetPropertyValue(level))
                       : LanguageManager::GetValue("TechUpTo",
                                                   Format("+{0:0.#%}", property.GetPropertyValue(maxLevel)));
}

void TechItem::ShowPrice(int nextLevel) {
    TechPrice price;
    // The price stays empty for a closed or completed technology, so no price is looked up beyond
    // the last level.
    if (IsOpen && !IsMaxLevel)
        price = CfgDataCollection::GetTechCfgData().GetTechPrice(_curPlaneCode, Index, nextLevel);
    // An empty price means that nothing is for sale, not that it is free, so it has to be ruled
    // out before the money is compared.
    CanUpgrade = !price.empty() && CostHelper::IsMoneyEnough(price);
    CostList.Fill(price, &CostResModel::ShowPrice);
}

void TechItem::Click() {
    if (IsOpen)
        PageMgr::ShowPopPage<PopPage_TechUpgrade>(_curPlaneCode, Index.Value);
    else
        TipsMar::Create(PlaneRecordMgr::Inst()->IsPlaneOwned(_curPlaneCode) ? "TechLocked"
                                                                            : "NotPurchasedPlane");
}
