#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class Graphic;
class GroupOpacity;
class Rectangle;
class SceneObject;
class ScrollView;

/// Creates the usual tweens, from the present value to the given end. Their owner is the object that they
/// move:
///
///     Animate::Slide(_panel, {0, 80}, 0.3f)->SetEase(Ease::OutBack)->OnComplete({this, &HUDPage::OnShown});
class Animate {
public:
    static Ref<Tween> Move(SceneObject* object, const Vector3& localPosition, float seconds);
    static Ref<Tween> Scale(SceneObject* object, const Vector3& localScale, float seconds);
    /// Turns to these angles by the shortest way.
    static Ref<Tween> Rotate(SceneObject* object, const Vector3& localAngles, float seconds);
    /// Turns by so many degrees, which may be more than 360.
    static Ref<Tween> Turn(SceneObject* object, const Vector3& degrees, float seconds);
    /// Shakes the object about its place, within this reach and weaker and weaker.
    static Ref<Tween> Shake(SceneObject* object, const Vector3& reach, float seconds);
    /// Turns the object by nearly so many degrees, and lets it swing back.
    static Ref<Tween> Swing(SceneObject* object, const Vector3& degrees, float seconds);

    static Ref<Tween> Slide(Rectangle* rectangle, const Vector2& anchoredPosition, float seconds);
    /// Moves to a place in an arc of this height, always on whole units.
    static Ref<Tween> Jump(Rectangle* rectangle, const Vector2& anchoredPosition, float height,
                           float seconds);
    static Ref<Tween> Resize(Rectangle* rectangle, const Vector2& sizeDelta, float seconds);
    static Ref<Tween> Fade(GroupOpacity* group, float opacity, float seconds);
    static Ref<Tween> Fade(Graphic* graphic, float opacity, float seconds);
    static Ref<Tween> Tint(Graphic* graphic, const Color& color, float seconds);
    static Ref<Tween> Scroll(ScrollView* view, const Vector2& normalizedPosition, float seconds);

    /// Shows the text character by character, as if somebody typed it.
    static Ref<Tween> Type(Shared* owner, std::string_view text, std::function<void(std::string_view)> show,
                           float seconds);
};

}  // namespace engine
