/*
 * Turns the fields of a component into one tween and controls it. Play, Restart and Rewind go
 * through Tween, which creates the tween at first use and again when the old one is over; Make
 * picks its kind. Later changes of the fields don't reach a tween that exists.
 */
#include "engine/tween/TweenAnimation.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Animate.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Rectangle.h"

namespace engine {

void TweenAnimation::OnEnabled() {
    if (playsOnEnable) Restart();
}

void TweenAnimation::Start() {
    Tween();  // creates the tween, since others may look for its id
    if (playsAtStart) Play();
}

void TweenAnimation::OnDestroyed() {
    // Its owner may be another object, with which it would play on.
    if (_tween) _tween->Kill();
    _tween = nullptr;
}

Tween* TweenAnimation::Tween() {
    if (_tween && !_tween->IsOver()) return _tween;
    _tween = Make(target.Last() ? target.Last() : Object());
    _tween->SetId(id)->SetDelay(delay)->SetLoops(loops, loopMode)->SetRealTime(realTime)->Keep();
    // Comes before the curve, since SetEase clears it.
    _tween->SetEase(ease);
    if (!curve.IsEmpty()) _tween->SetCurve(curve);
    if (comesFromEnd) _tween->ComeFromEnd();
    _tween->Pause();
    return _tween;
}

Ref<Tween> TweenAnimation::Make(SceneObject* object) const {
    const auto rectangle = [=] { return object->Need<Rectangle>(); };
    switch (change) {
        case Change::Position:
            // A relative end is worked out now, not at the first run: at 10, with `to` at 5, the
            // end is 15.
            return Animate::Move(object, End(object->LocalPosition()), seconds);
        case Change::Rotation:
            return Animate::Rotate(object, to, seconds);
        case Change::Turn:
            return Animate::Turn(object, to, seconds);
        case Change::Scale:
            return Animate::Scale(object, End(object->LocalScale()), seconds);
        case Change::Place:
            return Animate::Slide(rectangle(), End(rectangle()->AnchoredPosition()).XY(), seconds);
        case Change::Size:
            return Animate::Resize(rectangle(), End(rectangle()->SizeDelta()).XY(), seconds);
        case Change::Color:
            return Animate::Tint(object->Need<Graphic>(), color, seconds);
        case Change::Opacity:
            break;
    }
    // Prefers the opacity of a group, and otherwise fades the object's own graphic.
    if (auto* group = object->Get<GroupOpacity>()) return Animate::Fade(group, opacity, seconds);
    return Animate::Fade(object->Need<Graphic>(), opacity, seconds);
}

}  // namespace engine
