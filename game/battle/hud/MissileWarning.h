#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/widgets/TwinkleCanvasGroup.h"

/// Writes on the screen that a missile comes, and blinks with each alarm. It follows the real time.
class MissileWarning : public engine::Component {
public:
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Image> plate;
    engine::Ref<TwinkleCanvasGroup> twinkleCanvasGroup;

    /// Shows the warning for so many seconds, but at least for one.
    void ShowWarning(float sustain);

    void OnCreated() override;
    void Update() override;

private:
    void SetAlpha(float alpha);

    double _timeToFadeout = 0;
};
