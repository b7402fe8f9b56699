#pragma once

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/hud/RadarArrow.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"
#include "game/common/TimeEx.h"

/// The ring of arrows that point at units out of sight.
class Radar : public MonoSingleton<Radar> {
public:
    void LateUpdate() override {
        if (!TimeEx::IsPaused() && !EnterAnimMgr::IsPlayingNow()) _arrows->Update();
    }

protected:
    void Construct() override { _arrows.emplace("ArrowRadar", Object()); }

private:
    std::optional<UnitMarkers<RadarArrow, &RadarArrow::SetUpRadarArrow, &RadarArrow::FollowUnit>> _arrows;
};
