#pragma once

#include "engine/ui/Label.h"
#include "game/ui/widgets/TwinkleCanvasGroup.h"

/// Writes on the screen that a missile comes, and blinks with each alarm. Its times are real ones.
class MissileWarning : public engine::Component {
public:
    engine::Ref<engine::Label> text;
    engine::Ref<TwinkleCanvasGroup> twinkleCanvasGroup;

    /// Goes on for so many seconds, and for one at least.
    void ShowWarning(float sustain);

    void OnCreated() override;
    void Update() override;

private:
    void SetAlpha(float alpha);

    double _timeToFadeout = 0;
};
