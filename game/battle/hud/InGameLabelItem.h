#pragma once

#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Label.h"

/// A text in the middle of the battle that comes close, stays for a moment and fades. It goes on while the
/// game is paused.
class InGameLabelItem : public engine::Component {
public:
    engine::Ref<engine::Label> hint;
    engine::Ref<engine::Label> subHint;  // a second line, which most texts lack

    /// Shows this text in place of the one before. All times are in seconds.
    void ShowText(float fadeinTime, float sustainTime, float fadeoutTime, const engine::Text& hintTxt,
                  const engine::Text& subHintTxt = "");
    void DismissText();

private:
    engine::Routine Show(float fadeinTime, float sustainTime, float fadeoutTime);
    engine::Routine FadeOut(float time);
    void SetAlpha(float alpha);
};
