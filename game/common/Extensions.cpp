#include "game/common/Extensions.h"

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "game/common/ExtensionsHelper.h"

using namespace engine;

namespace {

Text Places(const SceneObject& object) {
    return Format("position:{0}, eulerAngles:{1}, localPosition:{2}, localEulerAngles:{3}, localScale:{4}",
                  ToText(object.Position()), ToText(object.Angles()), ToText(object.LocalPosition()),
                  ToText(object.LocalAngles()), ToText(object.LocalScale()));
}

/// Changes one part of a vector that the object has.
template <class Get, class Set>
SceneObject* Change(SceneObject* transform, Get get, Set set, float Vector3::*part, float value) {
    Vector3 all = (transform->*get)();
    all.*part = value;
    (transform->*set)(all);
    return transform;
}
SceneObject* ChangeLocalPosition(SceneObject* transform, float Vector3::*part, float value) {
    return Change(transform, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, part, value);
}
SceneObject* ChangePosition(SceneObject* transform, float Vector3::*part, float value) {
    return Change(transform, &SceneObject::Position, &SceneObject::SetPosition, part, value);
}
SceneObject* ChangeAngles(SceneObject* transform, float Vector3::*part, float value) {
    return Change(transform, &SceneObject::Angles, &SceneObject::SetAngles, part, value);
}
SceneObject* ChangeLocalAngles(SceneObject* transform, float Vector3::*part, float value) {
    return Change(transform, &SceneObject::LocalAngles, &SceneObject::SetLocalAngles, part, value);
}
SceneObject* ChangeLocalScale(SceneObject* transform, float Vector3::*part, float value) {
    return Change(transform, &SceneObject::LocalScale, &SceneObject::SetLocalScale, part, value);
}

}  // namespace

Text Extensions::ToStringExt(const Boxed& value) {
    const TypeKind kind = value.IsNone() ? TypeKind::Void : value.Type()->kind;
    if (kind == TypeKind::Map) return ExtensionsHelper::DictionaryToString(value, false);
    if (kind == TypeKind::List) return ExtensionsHelper::ListToString(value, false);
    return ExtensionsHelper::ObjectToString(value, 1);
}

Text Extensions::ToStringExt(const SceneObject* object) {
    if (!object) return "null";
    return Format("name:{0}(SceneObject), activeInHierarchy:{1}, activeSelf:{2}, layer:{3}, {4}",
                  object->Name(), object->IsActive(), object->IsActiveSelf(), Layers::Name(object->Layer()),
                  Places(*object));
}

Text Extensions::ToStringExt(const Rectangle* rectangle) {
    if (!rectangle) return "null";
    const SceneObject& object = *rectangle->Object();
    return Format(
        "name:{0}(Rectangle), {1}, anchorMax:{2}, anchorMin:{3}, offsetMax:{4}, offsetMin:{5}, "
        "sizeDelta:{6}",
        object.Name(), Places(object), ToText(rectangle->AnchorMax()), ToText(rectangle->AnchorMin()),
        ToText(rectangle->OffsetMax()), ToText(rectangle->OffsetMin()), ToText(rectangle->SizeDelta()));
}

Text Extensions::ToStringExt(const Camera* camera) {
    if (!camera) return "null";
    return Format(
        "name:{0}(Camera), fieldOfView:{1}, nearClipPlane:{2}, farClipPlane:{3}, aspect:{4}, "
        "orthographic:{5}, orthographicSize:{6}, cullingMask:{7}, depth:{8}, clearFlags:{9}",
        camera->Object()->Name(), camera->fieldOfView, camera->nearPlane, camera->farPlane, camera->Aspect(),
        camera->isOrthographic, camera->halfHeight, camera->layerMask, camera->DrawOrder(),
        camera->clearMode);
}

Text Extensions::ToJson(const Curve& curve) {
    std::vector<Text> keys;
    for (const CurveKey& key : curve.keys)
        keys.push_back(Format("{{\"time\":{0},\"value\":{1},\"outTangent\":{2},\"inTangent\":{3}}}", key.time,
                              key.value, key.outTangent, key.inTangent));
    return "[" + Join(keys, ",") + "]";
}

std::vector<SceneObject*> Extensions::Find(const SceneObject* transform, const Regex& name) {
    std::vector<SceneObject*> found;
    for (const auto& child : transform->Children())
        if (name.IsFoundIn(child->Name())) found.push_back(child);
    return found;
}
SceneObject* Extensions::FindFirst(const SceneObject* transform, const Regex& name) {
    const auto found = Find(transform, name);
    return found.empty() ? nullptr : found.front();
}
SceneObject* Extensions::FindChildByPath(const SceneObject* transform, std::string_view path) {
    return transform->Find(Replace(path, ".", "/"));
}

Text Extensions::GetDisplayHierarchy(const SceneObject* transform) {
    if (!transform) return "null";
    const SceneObject* parent = transform->Parent();
    return parent ? GetDisplayHierarchy(parent) + "\\" + transform->Name() : transform->Name();
}

SceneObject* Extensions::LocalIdentity(SceneObject* transform) {
    transform->SetLocalPosition(Vector3::Zero);
    transform->SetLocalRotation(Quaternion::Identity);
    transform->SetLocalScale(Vector3::One);
    return transform;
}

SceneObject* Extensions::LocalPositionX(SceneObject* transform, float x) {
    return ChangeLocalPosition(transform, &Vector3::x, x);
}
SceneObject* Extensions::LocalPositionY(SceneObject* transform, float y) {
    return ChangeLocalPosition(transform, &Vector3::y, y);
}
SceneObject* Extensions::LocalPositionZ(SceneObject* transform, float z) {
    return ChangeLocalPosition(transform, &Vector3::z, z);
}
SceneObject* Extensions::PositionX(SceneObject* transform, float x) {
    return ChangePosition(transform, &Vector3::x, x);
}
SceneObject* Extensions::PositionY(SceneObject* transform, float y) {
    return ChangePosition(transform, &Vector3::y, y);
}
SceneObject* Extensions::PositionZ(SceneObject* transform, float z) {
    return ChangePosition(transform, &Vector3::z, z);
}
SceneObject* Extensions::EulerAnglesX(SceneObject* transform, float x) {
    return ChangeAngles(transform, &Vector3::x, x);
}
SceneObject* Extensions::EulerAnglesY(SceneObject* transform, float y) {
    return ChangeAngles(transform, &Vector3::y, y);
}
SceneObject* Extensions::EulerAnglesZ(SceneObject* transform, float z) {
    return ChangeAngles(transform, &Vector3::z, z);
}
SceneObject* Extensions::LocalEulerAnglesX(SceneObject* transform, float x) {
    return ChangeLocalAngles(transform, &Vector3::x, x);
}
SceneObject* Extensions::LocalEulerAnglesY(SceneObject* transform, float y) {
    return ChangeLocalAngles(transform, &Vector3::y, y);
}
SceneObject* Extensions::LocalEulerAnglesZ(SceneObject* transform, float z) {
    return ChangeLocalAngles(transform, &Vector3::z, z);
}
SceneObject* Extensions::LocalScaleX(SceneObject* transform, float x) {
    return ChangeLocalScale(transform, &Vector3::x, x);
}
SceneObject* Extensions::LocalScaleY(SceneObject* transform, float y) {
    return ChangeLocalScale(transform, &Vector3::y, y);
}

void Extensions::CopyDataFromTrans(SceneObject* selfTrans, const SceneObject* fromTrans) {
    selfTrans->SetLocalPosition(fromTrans->LocalPosition());
    selfTrans->SetLocalRotation(fromTrans->LocalRotation());
    selfTrans->SetLocalScale(fromTrans->LocalScale());
}

std::array<Vector3, 8> Extensions::GetCorner(const Bounds& bounds) {
    const Vector3 low = bounds.Min(), high = bounds.Max();
    return {high,
            low,
            {high.x, low.y, low.z},
            {low.x, low.y, high.z},
            {high.x, low.y, high.z},
            {low.x, high.y, high.z},
            {high.x, high.y, low.z},
            {low.x, high.y, low.z}};
}

Routine Extensions::Play(Animation* animation, Text clipName, bool useTimeScale,
                         Callable<void()> onComplete) {
    animation->Play(clipName);
    if (useTimeScale) {
        while (animation->IsPlaying()) co_await EndOfFrame();
    } else if (const AnimationClip* clip = animation->FindClip(clipName)) {
        double started = Time::SinceStart();
        for (double progress = 0; progress < clip->Length();) {
            co_await EndOfFrame();
            progress = Time::SinceStart() - started;
            animation->SetNormalizedTime(static_cast<float>(progress) / clip->Length());
            animation->Sample();
            if (clip->loop == ClipLoop::Loop && progress >= clip->Length())
                started = Time::SinceStart(), progress = 0;
        }
    }
    co_await NextFrame();
    if (onComplete) onComplete();
}
