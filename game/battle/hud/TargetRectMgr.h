#pragma once

#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/battle/hud/TargetRect.h"
#include "game/battle/hud/UnitMarkers.h"
#include "game/common/MonoSingleton.h"

/// Keeps a frame for each of the other units.
class TargetRectMgr : public MonoSingleton<TargetRectMgr> {
public:
    std::vector<engine::Ref<engine::Image>> StatusPlates;  // behind the clock and the score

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
    /// Of names that would cover each other, the first one stays. None covers the clock or the score.
    void SeparateNames() const {
        const auto& all = _targetRects->All();
        for (auto rect = all.begin(); rect != all.end(); ++rect) {
            TargetRect& named = *rect->second;
            const bool covers = std::any_of(all.begin(), rect,
                                            [&](const auto& other) { return named.Covers(*other.second); });
            named.ShowName(!covers && !named.IsBehindStatus());
        }
    }

    /// The plates of clock and score make room for a unit behind them. What stands on them stays readable.
    void FadeStatus() {
        constexpr float Faded = 0.4f, Speed = 5;
        const auto isBehind = [](const auto& rect) { return rect.second->IsBehindStatus(); };
        const float goal = std::ranges::any_of(_targetRects->All(), isBehind) ? Faded : 1;
        if (_plateOpacity == goal) return;
        _plateOpacity = engine::MoveTowards(_plateOpacity, goal, Speed * engine::Time::Delta());
        for (const auto& plate : StatusPlates) plate->SetColor({1, 1, 1, _plateOpacity});
    }

    using Frames = UnitMarkers<TargetRect, &TargetRect::InitTarget, &TargetRect::UpdateTargetRect>;
    std::optional<Frames> _targetRects;
    float _plateOpacity = 1;
};
