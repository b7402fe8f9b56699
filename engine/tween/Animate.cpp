/*
 * Builds tweens for common changes of objects and interface elements. Simple values go through
 * Tween::Value, mostly by way of By; rotations, shakes and jumps use Tween::Progress with a start
 * value in shared memory. The start is read when the tween first runs, so changes made during its
 * delay still count. The functions hold bare pointers, which is why the moved object is also the
 * owner: the tween ends with it.
 */
#include "engine/tween/Animate.h"

#include "engine/maths/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScrollView.h"

namespace engine {
namespace {

template <class T, class Owner, class Value>
Ref<Tween> By(Owner* owner, Value (Owner::*get)() const, void (Owner::*set)(const T&), const T& end,
              float seconds) {
    return Tween::Value(
        owner, [=] { return (owner->*get)(); }, [=](const T& now) { (owner->*set)(now); }, end, seconds);
}

/// A tween from the rotation that the object has when it first runs.
Ref<Tween> FromRotation(SceneObject* object, float seconds,
                        std::function<Quaternion(const Quaternion& start, float progress)> change) {
    // Both functions are copied into the tween and share the start through this pointer: the
    // second writes it before the first reads it.
    const auto start = std::make_shared<Quaternion>();
    return Tween::Progress(
        object, seconds, [=](float progress) { object->SetLocalRotation(change(*start, progress)); },
        [=] { *start = object->LocalRotation(); });
}

/// A curve that is 0 at both ends and 1 in the middle.
float Arc(float progress) { return 4 * progress * (1 - progress); }

/// A movement to both sides in turn, which becomes weaker.
float Oscillation(float progress) {
    // Five half swings fit into the time, and the square shrinks them: progress 0.1 gives 0.81,
    // 0.3 gives -0.49, and 1 gives 0, so the movement ends where it began.
    const float left = 1 - progress;
    return left * left * std::sin(progress * 5 * Pi);
}

/// The shortest way between two rotations. It goes beyond the end when the ease does.
Quaternion Toward(const Quaternion& start, const Quaternion& end, float progress) {
    // The product relies on a Slerp that holds its factor within 0 and 1. Between 0 and 1 only the
    // first part acts; at progress 1.1 the second adds a tenth of the turn beyond the end, and at
    // -0.1 the third goes a tenth back before the start.
    const Quaternion turn = start.Inverse() * end;
    return Quaternion::Slerp(start, end, progress) *
           Quaternion::Slerp(Quaternion::Identity, turn, progress - 1) *
           Quaternion::Slerp(Quaternion::Identity, turn.Inverse(), -progress);
}

}  // namespace

Ref<Tween> Animate::Move(SceneObject* object, const Vector3& localPosition, float seconds) {
    return By(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, localPosition, seconds);
}
Ref<Tween> Animate::Scale(SceneObject* object, const Vector3& localScale, float seconds) {
    return By(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, localScale, seconds);
}

Ref<Tween> Animate::Rotate(SceneObject* object, const Vector3& localAngles, float seconds) {
    const Quaternion end = Quaternion::Euler(localAngles);
    return FromRotation(object, seconds, [=](const Quaternion& start, float progress) {
        return Toward(start, end, progress);
    });
}
Ref<Tween> Animate::Turn(SceneObject* object, const Vector3& degrees, float seconds) {
    return FromRotation(object, seconds, [=](const Quaternion& start, float progress) {
        // The angles are scaled before they become a quaternion, which can't hold whole rounds:
        // 720 degrees at progress 0.25 are a half turn.
        return start * Quaternion::Euler(degrees * progress);
    });
}
Ref<Tween> Animate::Swing(SceneObject* object, const Vector3& degrees, float seconds) {
    const auto swing = FromRotation(object, seconds, [=](const Quaternion& start, float progress) {
        return start * Quaternion::Euler(degrees * Oscillation(progress));
    });
    // The default OutQuad would crowd the swings into the beginning.
    swing->SetEase(Ease::Linear);
    return swing;
}

Ref<Tween> Animate::Shake(SceneObject* object, const Vector3& reach, float seconds) {
    const auto place = std::make_shared<Vector3>();
    const auto shake = Tween::Progress(
        object, seconds,
        [=](float progress) {
            Random& random = Random::Shared();
            const Vector3 way(random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f),
                              random.Range(-1.0f, 1.0f));
            // Each step goes out from the stored place, so the random offsets don't add up. With a
            // reach of 10 the offset at progress 0.5 is at most 5, and at 1 it is 0.
            object->SetLocalPosition(*place + reach * way * (1 - progress));
        },
        [=] { *place = object->LocalPosition(); });
    shake->SetEase(Ease::Linear);
    return shake;
}

Ref<Tween> Animate::Slide(Rectangle* rectangle, const Vector2& anchoredPosition, float seconds) {
    return By(rectangle, &Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition, anchoredPosition,
              seconds);
}
Ref<Tween> Animate::Jump(Rectangle* rectangle, const Vector2& anchoredPosition, float height, float seconds) {
    const auto start = std::make_shared<Vector2>();
    return Tween::Progress(
        rectangle, seconds,
        [=](float progress) {
            Vector2 place = *start + (anchoredPosition - *start) * progress;
            // The arc is added to the straight way: from (0, 0) to (100, 0) with height 40,
            // progress 0.25 gives (25, 30).
            place.y += height * Arc(progress);
            rectangle->SetAnchoredPosition({std::round(place.x), std::round(place.y)});
        },
        [=] { *start = rectangle->AnchoredPosition(); });
}
Ref<Tween> Animate::Resize(Rectangle* rectangle, const Vector2& sizeDelta, float seconds) {
    return By(rectangle, &Rectangle::SizeDelta, &Rectangle::SetSizeDelta, sizeDelta, seconds);
}

Ref<Tween> Animate::Fade(GroupOpacity* group, float opacity, float seconds) {
    return Tween::Value(
        group, [=] { return group->Opacity(); }, [=](float now) { group->SetOpacity(now); }, opacity,
        seconds);
}
Ref<Tween> Animate::Fade(Graphic* graphic, float opacity, float seconds) {
    return Tween::Value(
        graphic, [=] { return graphic->Color().a; },
        [=](float now) {
            // Reads the colour anew at each step, so that changes made to its other parts
            // meanwhile remain.
            Color color = graphic->Color();
            color.a = now;
            graphic->SetColor(color);
        },
        opacity, seconds);
}
Ref<Tween> Animate::Tint(Graphic* graphic, const Color& color, float seconds) {
    return By(graphic, &Graphic::Color, &Graphic::SetColor, color, seconds);
}
Ref<Tween> Animate::Scroll(ScrollView* view, const Vector2& normalizedPosition, float seconds) {
    return By(view, &ScrollView::NormalizedPosition, &ScrollView::SetNormalizedPosition, normalizedPosition,
              seconds);
}

Ref<Tween> Animate::Type(Shared* owner, std::string_view text, std::function<void(std::string_view)> show,
                         float seconds) {
    const auto type = Tween::Progress(owner, seconds, [=, text = std::string(text)](float progress) {
        // Counts bytes, and the clamp keeps an overshooting ease within the text. With 6 bytes and
        // a two-byte character at 1 and 2, progress 0.4 gives 2, which the next line moves on to
        // 3.
        size_t end = static_cast<size_t>(Clamp01(progress) * static_cast<float>(text.size()));
        while (end < text.size() && (text[end] & 0xC0) == 0x80) ++end;  // never ends inside of a character
        // The view points into the tween's own copy of the text, so `show` must copy what it wants
        // to keep.
        show(std::string_view(text).substr(0, end));
    });
    type->SetEase(Ease::Linear);
    return type;
}

}  // namespace engine
