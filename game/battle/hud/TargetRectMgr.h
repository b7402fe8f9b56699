#pragma once

#include "engine/core/OrderedMap.h"
#include "game/battle/hud/TargetRect.h"
#include "game/common/MonoSingleton.h"

/// Gives each unit but the player's own a frame on the HUD. Frames of the dead serve others.
class TargetRectMgr : public MonoSingleton<TargetRectMgr> {
public:
    /// None for a unit that has no frame.
    TargetRect* GetTargetRect(int actorNr) const;

    void LateUpdate() override;

protected:
    void Construct() override;
    void Release() override {}

private:
    void BindNewUnits();
    void AddFree();

    std::vector<engine::Ref<TargetRect>> _availableTargetRects;
    engine::OrderedMap<int, engine::Ref<TargetRect>> _targetRects;  // by the units' numbers
};
