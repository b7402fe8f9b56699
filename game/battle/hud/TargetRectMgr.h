#pragma once

#include "game/battle/hud/TargetRect.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"

/// Keeps a frame for each of the other units.
class TargetRectMgr : public MonoSingleton<TargetRectMgr> {
public:
    /// None for a unit that has no frame.
    TargetRect* GetTargetRect(int actorNr) const { return _targetRects->Find(actorNr); }

    void LateUpdate() override { _targetRects->Update(); }

protected:
    void Construct() override { _targetRects.emplace("TargetRect", Object()); }
    void Release() override {}

private:
    using Frames = UnitMarkers<TargetRect, &TargetRect::InitTarget, &TargetRect::UpdateTargetRect>;
    std::optional<Frames> _targetRects;
};
