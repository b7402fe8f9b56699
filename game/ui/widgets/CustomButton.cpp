/*
 * Adds a press animation and a click sound to the engine's button. A press stores its pointer and
 * plays the down tween, at once or after CheckTween has waited to see whether the finger drags.
 * The release stops that wait, then either springs back or, after a drag, resets the scale
 * directly. The sound belongs to the click, not to the press.
 */
#include "game/ui/widgets/CustomButton.h"

#include "engine/input/Input.h"
#include "game/ui/widgets/AnimationParams.h"

using namespace engine;

namespace {
constexpr float BigSize = 380;
constexpr const char* Press = "press";
}  // namespace

void CustomButton::OnCreated() {
    if (!tweenTarget) tweenTarget = Object();
}

void CustomButton::OnDisabled() {
    // Without this, a button disabled while pressed could keep its shrunken scale. It comes before
    // the base call, while the pressed state can still be read.
    if (IsPressed()) ShowReleased();
    Button::OnDisabled();
}

bool CustomButton::IsBigButton() const {
    const Rectangle* frame = Rectangle::Of(tweenTarget);
    // The longer side decides: 400 x 100 is big, 370 x 370 is not.
    return frame && std::max(frame->Width(), frame->Height()) >= BigSize;
}

void CustomButton::OnPointerDown(const PointerEvent& event) {
    // While one finger holds the button, a second is ignored, and OnPointerUp accepts only the
    // finger stored here.
    if (!IsInteractable() || IsPressed()) return;
    Button::OnPointerDown(event);
    _pointerId = event.pointerId;
    _pressPosition = event.position;
    _isPointerMoving = false;
    if (!hasTween) return;
    if (clickDetermine)
        StartRoutine(CheckTween(), Press);
    else
        PlayDownTween();
}

Routine CustomButton::CheckTween() {
    co_await (ignoreTimeScale ? RealSeconds(clickDetermineTime) : Seconds(clickDetermineTime));
    const Vector2 now = Input::PointerPosition(_pointerId);
    // A distance of exactly clickDeterminePixel already counts as moving.
    _isPointerMoving = Vector2::Distance(now, _pressPosition) >= clickDeterminePixel;
    if (!_isPointerMoving) PlayDownTween();
}

void CustomButton::OnPointerUp(const PointerEvent& event) {
    if (!IsPressed() || event.pointerId != _pointerId) return;
    Button::OnPointerUp(event);
    // Otherwise a tap shorter than the wait would shrink the button after its release. Such a tap
    // still plays the up tween, which starts from the pressed scale.
    StopRoutines(Press);
    if (!hasTween) return;
    if (event.IsMoving() || _isPointerMoving)
        ShowReleased();
    else
        PlayUpTween();
}

void CustomButton::OnPointerClick(const PointerEvent& event) {
    if (!IsInteractable()) return;
    Button::OnPointerClick(event);
    PlaySound();
}

void CustomButton::PlaySound() {
    if (m_sound == CustomButtonClickSound::Default && *ClickSound) (*ClickSound)();
}

void CustomButton::PlayDownTween() {
    const AnimationParams& params = AnimationParams::Inst();
    _down.Play(tweenTarget,
               {.from = Vector3::One,
                .to = IsBigButton() ? params.ButtonDownScale_Big : params.ButtonDownScale,
                .seconds = params.ButtonDownDuration,
                .ease = params.ButtonDownCurve,
                .isRealTime = ignoreTimeScale},
               _up);
}

void CustomButton::PlayUpTween() {
    const AnimationParams& params = AnimationParams::Inst();
    _up.Play(tweenTarget,
             {.from = IsBigButton() ? params.ButtonDownScale_Big : params.ButtonDownScale,
              .to = Vector3::One,
              .seconds = params.ButtonUpDuration,
              .ease = IsBigButton() ? params.ButtonUpCurve_Big : params.ButtonUpCurve,
              .isRealTime = ignoreTimeScale},
             _down);
}

void CustomButton::ShowReleased() {
    if (!hasTween || !tweenTarget) return;
    _down.Complete();
    // Set last, so that the scale is one whatever the completed down tween leaves behind.
    tweenTarget->SetLocalScale(Vector3::One);
}
