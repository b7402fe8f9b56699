#pragma once

#include "engine/tween/TweenAnimation.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/TextBindings.h"

/// Lets its object grow when a value becomes true, and shrink and disappear when it becomes false. For
/// scripts.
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

/// A text with dots behind it that come one by one, again and again: "Searching..." For scripts.
class UGUIRollTextBinding : public UGUITextBinding {
public:
    /// A key of a text, or the text itself.
    engine::Text dotStr = ".";
    int dotAmount = 3;
    /// The seconds until all dots are there.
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

/// Plays animations whenever a value changes, except for the first value.
class UGUIValueChangeAnimBinding : public UIBinding::TextBinding {
public:
    /// When the list is empty, all tweens of this object play.
    std::vector<engine::Ref<engine::TweenAnimation>> anims;

    void Start() override;

protected:
    void ApplyNewValue(const engine::Text& text) override;

private:
    std::optional<engine::Text> _last;
};
