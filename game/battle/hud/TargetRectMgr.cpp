/*
 * Lends a stock of frames to the living units. LateUpdate first binds units that have no frame,
 * then lets the bound frames follow, and puts the frame of a dead unit back into the stock. New
 * frames are made at the start and when the stock has run out.
 */
#include "game/battle/hud/TargetRectMgr.h"

#include "engine/core/FindOr.h"
#include "engine/scene/Instantiate.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/boot/assets/Loader.h"

using namespace engine;

void TargetRectMgr::Construct() {
    constexpr int PreInitSize = 5;
    for (int i = 0; i < PreInitSize; ++i) AddFree();
}

void TargetRectMgr::AddFree() {
    SceneObject* rect = Instantiate(Loader::UITemplateLoader("TargetRect")->root, Object());
    // An unused frame waits far off its anchor until InitTarget binds it.
    Rectangle::Of(rect)->SetAnchoredPosition({0, 100000});
    _availableTargetRects.emplace_back(rect->Get<TargetRect>());
}

TargetRect* TargetRectMgr::GetTargetRect(int actorNr) const { return FindOr(_targetRects, actorNr, nullptr); }

void TargetRectMgr::LateUpdate() {
    BindNewUnits();
    for (const auto& [actorNr, rect] : _targetRects) {
        if (rect->UpdateTargetRect()) continue;
        // This has to come before the erasure, because rect refers to the entry that is erased.
        _availableTargetRects.push_back(rect);
        _targetRects.erase(actorNr);
        // The erasure ends the life of the entry that the loop stands on, so going on would be
        // invalid. At most one frame is given back per call.
        return;  // the others follow in the next frame
    }
}

void TargetRectMgr::BindNewUnits() {
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetOtherUnits()) {
        // Without the test for life, a dead unit that is still listed would get a frame again in
        // the frame after it lost it.
        if (!unit->Action->IsAlive() || _targetRects.contains(unit->ActorNr)) continue;
        if (_availableTargetRects.empty()) AddFree();
        _availableTargetRects.back()->InitTarget(unit);
        _targetRects[unit->ActorNr] = _availableTargetRects.back();
        _availableTargetRects.pop_back();
    }
}
