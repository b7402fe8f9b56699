#pragma once

#include "game/battle/hud/TargetRect.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"

/// Keeps a frame for each of the other units.
class TargetRectMgr : public MonoSingleton<TargetRectMgr> {
public:
    /// None for a unit that has no frame.
    TargetRect* GetTargetRect(int actorNr) const { return _targetRects->Find(actorNr); }

    void LateUpdate() override {
        _targetRects->Update();
        SeparateNames();
    }

protected:
    void Construct() override { _targetRects.emplace("TargetRect", Object()); }

private:
    /// Of names that would cover each other, the first one stays.
    void SeparateNames() const {
        const auto& all = _targetRects->All();
        for (auto rect = all.begin(); rect != all.end(); ++rect)
            rect->second->ShowName(std::none_of(
                all.begin(), rect, [&](const auto& other) { return rect->second->Covers(*other.second); }));
    }

    using Frames = UnitMarkers<TargetRect, &TargetRect::InitTarget, &TargetRect::UpdateTargetRect>;
    std::optional<Frames> _targetRects;
};
