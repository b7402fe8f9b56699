#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "game/common/MonoSingleton.h"

/// Fades the whole screen. A scene that has it begins black.
class FadeControl : public MonoSingleton<FadeControl> {
public:
    static constexpr float NeedTime = 1;

    engine::Ref<engine::Image> Image;

    // Each of these ends the previous one.

    /// When the fade is not persistent, the screen becomes visible again at its end.
    void Fade(float needTime, bool toBlack, bool persistent, bool ignoreTimeScale);
    void ToBlack() { Fade(NeedTime, true, false, true); }  // for scripts
    void ToTransparent() { Fade(NeedTime, false, false, true); }
    void FadeOutThenFadeIn(bool ignoreTimeScale);
    /// Makes the screen visible immediately.
    void SetToTransparent() { Show(0); }

protected:
    void Construct() override { Show(1); }

private:
    void Show(float opacity);
    void SwitchOff() { Image->SetEnabled(false); }

    engine::Ref<engine::Tween> _fade;
};
