#pragma once

#include "engine/scene/Time.h"
#include "engine/ui/GroupOpacity.h"
#include "game/battle/hud/TargetRect.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"

/// Keeps a frame for each of the other units.
class TargetRectMgr : public MonoSingleton<TargetRectMgr> {
public:
    engine::Ref<engine::GroupOpacity> Status;  // the clock and the score

    /// None for a unit that has no frame.
    TargetRect* GetTargetRect(int actorNr) const { return _targetRects->Find(actorNr); }

    void LateUpdate() override {
        _targetRects->Update();
        SeparateNames();
        FadeStatus();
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

    /// Clock and score make room for a unit behind them.
    void FadeStatus() const {
        constexpr float Faded = 0.5f, Speed = 5;
        const auto isBehind = [](const auto& rect) { return rect.second->IsBehindStatus(); };
        const float goal = std::ranges::any_of(_targetRects->All(), isBehind) ? Faded : 1;
        Status->SetOpacity(engine::MoveTowards(Status->Opacity(), goal, Speed * engine::Time::Delta()));
    }

    using Frames = UnitMarkers<TargetRect, &TargetRect::InitTarget, &TargetRect::UpdateTargetRect>;
    std::optional<Frames> _targetRects;
};
