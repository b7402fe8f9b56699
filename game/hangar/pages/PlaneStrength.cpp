/*
 * Builds attribute calculators for a plane and turns their results into the figures and bars that
 * pages show. A plane that the player owns starts with his improvements, any other starts bare;
 * Armed and Refit then change the weapon or the equipment. AdvantagesOf compares the plane with
 * the basic values, and ShowAdvantages makes bars of that list, scaled by OnBar.
 */
#include "game/hangar/pages/PlaneStrength.h"

#include <cmath>

#include "game/config/PlaneAttrMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

namespace {

/// Every plane has these attributes, so they count only where planes differ in them.
bool IsMain(PlaneAttrType type) { return type == PlaneAttrType::Armor || type == PlaneAttrType::Agility; }

}  // namespace

PlaneAttrCalc PlaneStrength::Of(const Text& planeCode) {
    if (PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)) return PlaneAttrCalc::OfPlayer(planeCode);
    PlaneAttrCalc plane;
    plane.SetPlane(planeCode);
    return plane;
}

// Starts from Of, so a plane that the player doesn't own gets his active weapon too.
PlaneAttrCalc PlaneStrength::Armed(const Text& planeCode, PlaneAttrType type) {
    PlaneAttrCalc plane = Of(planeCode);
    plane.SetWeapon(type == PlaneAttrType::CDmg ? CannonRecordMgr::Inst()->GetActiveWeaponTrim()
                                                : MissileRecordMgr::Inst()->GetActiveWeaponTrim());
    return plane;
}

void PlaneStrength::Refit(PlaneAttrCalc& plane, const Text& planeCode,
                          const EquipmentRecordIndexDetail& piece) {
    const EquipRecordMgr& record = *EquipRecordMgr::Inst();
    // Both lists are copies, so a piece can be tried out without touching the player's record.
    auto pieces = record.GetAllActiveEquipments(planeCode);
    auto strengthened = record.GetAllStrengthenEquipments(planeCode);
    const Text own = record.GetActiveEquipment(planeCode, piece.equipType);
    std::erase(pieces, own);
    std::erase(strengthened, own);
    if (!piece.fullIdx.IsEmpty()) pieces.push_back(piece.fullIdx);
    plane.SetEquipment(pieces, strengthened);
}

Text PlaneStrength::Advantage::Percent() const {
    // A share of 0.05 against a basic 0.02 gives 3%, while 115 against a basic 100 is divided and
    // gives 15%. A basic value of zero gives 0, because it can't be a divisor.
    const float more = PlaneAttrCalc::IsShare(type) ? own - basic : basic == 0 ? 0 : (own - basic) / basic;
    return Format("{0:0.#%}", more);
}

std::vector<PlaneStrength::Advantage> PlaneStrength::AdvantagesOf(const Text& planeCode) {
    const PlaneAttrCalc plane = Of(planeCode);
    std::vector<Advantage> advantages;
    for (const auto& [type, special] : PlaneAttrMgr::Inst()->GetSpecAttr(planeCode)) {
        const Advantage advantage{type, PlaneAttrMgr::Inst()->GetBasicAttr(type), plane.GetAttr(type)};
        // The margin keeps float rounding from passing as a difference.
        const bool isOne = IsMain(type) ? std::abs(advantage.own - advantage.basic) >= 0.0001f : special > 0;
        if (isOne) advantages.push_back(advantage);
    }
    return advantages;
}

void PlaneStrength::ShowAdvantages(const Text& planeCode, UIBinding::Collection<AttrProgressModel>& bars) {
    bars.Fill(AdvantagesOf(planeCode), [](AttrProgressModel& bar, const Advantage& advantage) {
        bar.Icon = UIDataUtils::GetPlaneAttrIcon(advantage.type);
        bar.AttrName = LocalizeUtils::GetPlaneAttrName(advantage.type);
        bar.AttrVal = "+" + advantage.Percent();
        bar.BasicProgress = OnBar(advantage.type, advantage.basic);
        bar.OwnProgress = OnBar(advantage.type, advantage.own);
    });
}

float PlaneStrength::OnBar(PlaneAttrType type, float value) {
    const Threshold range = PlaneAttrMgr::Inst()->GetAttrRef(type);
    // In a range from 100 to 300 the value 150 gives 0.25. A range without width gives an empty
    // bar instead of a division by zero.
    return range.Max == range.Min ? 0 : (value - range.Min) / (range.Max - range.Min);
}
