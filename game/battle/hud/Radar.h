#pragma once

#include <algorithm>

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/hud/RadarArrow.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"
#include "game/common/TimeEx.h"

/// The ring of arrows that point at units out of sight.
class Radar : public MonoSingleton<Radar> {
public:
    void LateUpdate() override {
        if (TimeEx::IsPaused() || EnterAnimMgr::IsPlayingNow()) return;
        _arrows->Update();
        ClearHeaps();
    }

protected:
    void Construct() override { _arrows.emplace("ArrowRadar", Object()); }

private:
    /// Targets that stand together out of sight would have their arrows in a heap: that of the nearest one
    /// stays.
    void ClearHeaps() const {
        const auto& all = _arrows->All();
        for (const auto& [actorNr, arrow] : all)
            arrow->SetCovered(
                std::ranges::any_of(all, [&](const auto& other) { return other.second->Covers(*arrow); }));
    }

    std::optional<UnitMarkers<RadarArrow, &RadarArrow::SetUpRadarArrow, &RadarArrow::FollowUnit>> _arrows;
};
