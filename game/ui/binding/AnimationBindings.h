#pragma once

#include "engine/tween/TweenAnimation.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/TextBindings.h"

/// Its object grows when something becomes true, and shrinks and disappears when it is no longer.
class ActiveAnimBinding : public UIBinding::BooleanBinding {
public:
    float duration = 0.5f;
    engine::Curve curve = engine::Curve::Linear(0, 0, 1, 1);

protected:
    void ApplyNewValue(bool value) override;

private:
    void Hide() { Object()->SetActive(false); }

    std::optional<bool> _shown;
    engine::Ref<engine::Tween> _tween;
};

/// A text with dots behind it that come one by one, again and again: "Searching..."
class UGUIRollTextBinding : public UGUITextBinding {
public:
    /// A key, or the text itself.
    engine::Text dotStr = ".";
    int dotAmount = 3;
    /// How long it takes until all dots are there.
    float duration = 3;
    engine::LoopMode loopType = engine::LoopMode::Restart;
    engine::Curve animationCurve;

protected:
    void ApplyNewValue(const engine::Text& text) override;

private:
    void ShowDots(int count);

    engine::Text _text;
    int _shownDots = 0;
    engine::Ref<engine::Tween> _tween;
};

/// Plays animations whenever a value changes, but not for the first one.
class UGUIValueChangeAnimBinding : public UIBinding::TextBinding {
public:
    /// When none are set, all tweens beside it play.
    std::vector<engine::Ref<engine::TweenAnimation>> anims;

    void Start() override;

protected:
    void ApplyNewValue(const engine::Text& text) override;

private:
    std::optional<engine::Text> _last;
};
