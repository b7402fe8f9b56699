#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class Graphic;
class GroupOpacity;
class Rectangle;
class SceneObject;
class ScrollView;

/// The usual tweens, from what is there to the given end; they belong to what they move:
///
///     Animate::Slide(_panel, {0, 80}, 0.3f)->SetEase(Ease::OutBack)->OnComplete({this, &HudPage::OnShown});
class Animate {
public:
    static Ref<Tween> Move(SceneObject* object, const Vector3& localPosition, float seconds);
    static Ref<Tween> Scale(SceneObject* object, const Vector3& localScale, float seconds);
    /// Turns to these angles by the shortest way.
    static Ref<Tween> Rotate(SceneObject* object, const Vector3& localAngles, float seconds);
    /// Turns by so many degrees, which may be more than a whole turn.
    static Ref<Tween> Turn(SceneObject* object, const Vector3& degrees, float seconds);
    /// Trembles about its place, within the reach and ever less.
    static Ref<Tween> Shake(SceneObject* object, const Vector3& reach, float seconds);
    /// Turns by nearly so many degrees, and swings back to rest.
    static Ref<Tween> Swing(SceneObject* object, const Vector3& degrees, float seconds);

    static Ref<Tween> Slide(Rectangle* rectangle, const Vector2& anchoredPosition, float seconds);
    /// Goes there in an arc of this height, and lies on whole units all the way.
    static Ref<Tween> Jump(Rectangle* rectangle, const Vector2& anchoredPosition, float height,
                           float seconds);
    static Ref<Tween> Resize(Rectangle* rectangle, const Vector2& sizeDelta, float seconds);
    static Ref<Tween> Fade(GroupOpacity* group, float opacity, float seconds);
    static Ref<Tween> Fade(Graphic* graphic, float opacity, float seconds);
    static Ref<Tween> Tint(Graphic* graphic, const Color& color, float seconds);
    static Ref<Tween> Scroll(ScrollView* view, const Vector2& normalizedPosition, float seconds);

    /// Shows ever more of the text's characters, as if somebody wrote it.
    static Ref<Tween> Type(Shared* owner, std::string_view text, std::function<void(std::string_view)> show,
                           float seconds);
};

}  // namespace engine
