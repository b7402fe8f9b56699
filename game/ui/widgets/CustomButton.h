#pragma once

#include "engine/core/PerRun.h"
#include "engine/ui/Button.h"
#include "game/ui/widgets/ScaleTween.h"

enum class CustomButtonClickSound { Default = 0, VersusBtn = 1, None = 100 };

/// A button that shrinks while it is pressed, springs back when it is released, and makes a sound.
class CustomButton : public engine::Button {
public:
    /// Plays the sound of a click; the game's audio sets it.
    inline static engine::PerRun<engine::Callable<void()>> ClickSound;

    bool hasTween = true;
    /// The object that shrinks; by default the button itself.
    engine::Ref<engine::SceneObject> tweenTarget;
    /// For buttons on something that can be dragged: whether the button shrinks only when the finger has not
    /// moved by more than so many pixels after so many seconds.
    bool clickDetermine = false;
    float clickDetermineTime = 0.05f;
    float clickDeterminePixel = 10;
    /// Whether the button also moves while the game is paused.
    bool ignoreTimeScale = false;
    CustomButtonClickSound m_sound = CustomButtonClickSound::Default;

    /// Whether the button is as large as a panel, and so moves less.
    bool IsBigButton() const;

    void OnCreated() override;
    void OnDisabled() override;
    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;
    void OnPointerClick(const engine::PointerEvent& event) override;

protected:
    virtual void PlaySound();

private:
    engine::Routine CheckTween();
    void PlayDownTween();
    void PlayUpTween();
    /// Shows the button as released, without an animation.
    void ShowReleased();

    ScaleTween _down;
    ScaleTween _up;
    int _pointerId = 0;
    engine::Vector2 _pressPosition;
    bool _isPointerMoving = false;
};
