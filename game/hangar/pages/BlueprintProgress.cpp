/*
 * Takes a snapshot of a plane's blueprints, level and ownership, from which the share, the look
 * and the texts are derived. Later changes in the records don't reach it, so pages build a new one
 * when they refresh.
 */
#include "game/hangar/pages/BlueprintProgress.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"

using namespace engine;

BlueprintProgress::BlueprintProgress(const Text& planeCode, int more)
    : _owned(BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode) + more),
      _isLevelFull(PlaneLevelRecordMgr::Inst()->IsLevelFull(planeCode)),
      _isPlaneOwned(PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    // Set here and not in the initialiser list: _needed is declared before _isLevelFull, which
    // would have no value yet at that point.
    _needed = _isLevelFull ? upgrades.GetMaxBlueprint(category, level)
                           : upgrades.GetUpgradeBlueprint(category, level);
}

float BlueprintProgress::Share() const {
    // Avoids a division by zero.
    if (_needed == 0) return 0;
    // With 12 of 10 the bar is full at 1, while Count still says 12/10.
    return std::clamp(static_cast<float>(_owned) / static_cast<float>(_needed), 0.0f, 1.0f);
}

const BlueprintProgress::Look& BlueprintProgress::LookOf() const {
    static constexpr Look gray{"Progress_Bar_Gray", "Arrow_Up_Gray", "#B0B0B0"};
    static constexpr Look blue{"Progress_Bar_Blue", "Arrow_Up_Blue", "#8CD2E0"};
    static constexpr Look green{"Progress_Bar_Green", "Arrow_Up_Green", "#FFFFFF"};
    // Ownership comes first, so a plane that isn't owned stays grey even with enough blueprints.
    // At the highest level IsEnough is false, which makes an owned plane blue.
    return !_isPlaneOwned ? gray : IsEnough() ? green : blue;
}

Color BlueprintProgress::TextColor() const {
    Color color;
    FromText(TypeOf<Color>(), &color, LookOf().textColor);
    return color;
}

Text BlueprintProgress::Count() const { return Format("{0}/{1}", _owned, _needed); }

Text BlueprintProgress::ColoredCount() const {
    return Format("<color={0}>{1}</color>", LookOf().textColor, Count());
}
