#pragma once

#include "engine/animation/Animation.h"
#include "engine/data/Regex.h"
#include "engine/maths/Bounds.h"
#include "engine/maths/Curve.h"
#include "engine/reflect/Boxed.h"
#include "engine/render/Camera.h"
#include "engine/ui/Rectangle.h"

/// Texts of values for the log, and small changes of scene objects.
class Extensions {
public:
    /// Maps and lists with all that is in them, objects of the game field by field.
    static engine::Text ToStringExt(const engine::Boxed& value);
    static engine::Text ToStringExt(const engine::SceneObject* object);
    static engine::Text ToStringExt(const engine::Rectangle* rectangle);
    static engine::Text ToStringExt(const engine::Camera* camera);
    /// As KeyedCurveUtility reads it.
    static engine::Text ToJson(const engine::Curve& curve);

    template <class T>
    static T* GetOrAddComponent(engine::SceneObject* object) {
        T* found = object->Get<T>();
        return found ? found : object->Add<T>();
    }
    /// The direct children whose names match.
    static std::vector<engine::SceneObject*> Find(const engine::SceneObject* transform,
                                                  const engine::Regex& name);
    static engine::SceneObject* FindFirst(const engine::SceneObject* transform, const engine::Regex& name);
    /// "Panel.Buttons.Ok"
    static engine::SceneObject* FindChildByPath(const engine::SceneObject* transform, std::string_view path);
    /// The names from the root down, with backslashes between them.
    static engine::Text GetDisplayHierarchy(const engine::SceneObject* transform);

    // These answer the object that they were given.
    static engine::SceneObject* LocalIdentity(engine::SceneObject* transform);
    static engine::SceneObject* LocalPositionX(engine::SceneObject* transform, float x);
    static engine::SceneObject* LocalPositionY(engine::SceneObject* transform, float y);
    static engine::SceneObject* LocalPositionZ(engine::SceneObject* transform, float z);
    static engine::SceneObject* PositionX(engine::SceneObject* transform, float x);
    static engine::SceneObject* PositionY(engine::SceneObject* transform, float y);
    static engine::SceneObject* PositionZ(engine::SceneObject* transform, float z);
    static engine::SceneObject* EulerAnglesX(engine::SceneObject* transform, float x);
    static engine::SceneObject* EulerAnglesY(engine::SceneObject* transform, float y);
    static engine::SceneObject* EulerAnglesZ(engine::SceneObject* transform, float z);
    static engine::SceneObject* LocalEulerAnglesX(engine::SceneObject* transform, float x);
    static engine::SceneObject* LocalEulerAnglesY(engine::SceneObject* transform, float y);
    static engine::SceneObject* LocalEulerAnglesZ(engine::SceneObject* transform, float z);
    static engine::SceneObject* LocalScaleX(engine::SceneObject* transform, float x);
    static engine::SceneObject* LocalScaleY(engine::SceneObject* transform, float y);

    static void CopyDataFromTrans(engine::SceneObject* selfTrans, const engine::SceneObject* fromTrans);

    /// The highest corner, the four below, then the other three above.
    static std::array<engine::Vector3, 8> GetCorner(const engine::Bounds& bounds);

    /// Plays a clip to its end, in real time also while the game is paused.
    static engine::Routine Play(engine::Animation* animation, engine::Text clipName, bool useTimeScale,
                                engine::Callable<void()> onComplete);
};
