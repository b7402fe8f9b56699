/*
 * Turns Json and text into typed values, writes values and scene objects as text, and makes small
 * changes to scene objects. ConvertToBaseType wraps Convert, which hands plain kinds to
 * RequireValue and vectors to the same comma parser that the public text conversions use.
 * ToStringExt for boxed values and ExtensionsHelper call each other, so nested collections are
 * written by recursion. The setters for a single axis share one helper that reads a whole vector,
 * replaces one part and writes it back. Play is a coroutine that advances only as frames pass.
 */
#include "game/common/Extensions.h"

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "game/common/ExtensionsHelper.h"
#include "game/common/KeyedCurveUtility.h"

using namespace engine;

namespace {

Text Places(const SceneObject& object) {
    return Format("position:{0}, eulerAngles:{1}, localPosition:{2}, localEulerAngles:{3}, localScale:{4}",
                  ToText(object.Position()), ToText(object.Angles()), ToText(object.LocalPosition()),
                  ToText(object.LocalAngles()), ToText(object.LocalScale()));
}

/// Changes one part of a vector of the object, such as the x of its position.
template <class Get, class Set>
SceneObject* Change(SceneObject* transform, Get get, Set set, float Vector3::* part, float value) {
    // The object takes only whole vectors, so the other two parts are read first and handed back
    // as they were read.
    Vector3 all = (transform->*get)();
    all.*part = value;
    (transform->*set)(all);
    return transform;
}
SceneObject* ChangeLocalPosition(SceneObject* transform, float Vector3::* part, float value) {
    return Change(transform, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, part, value);
}
SceneObject* ChangePosition(SceneObject* transform, float Vector3::* part, float value) {
    return Change(transform, &SceneObject::Position, &SceneObject::SetPosition, part, value);
}
SceneObject* ChangeAngles(SceneObject* transform, float Vector3::* part, float value) {
    return Change(transform, &SceneObject::Angles, &SceneObject::SetAngles, part, value);
}
SceneObject* ChangeLocalAngles(SceneObject* transform, float Vector3::* part, float value) {
    return Change(transform, &SceneObject::LocalAngles, &SceneObject::SetLocalAngles, part, value);
}
SceneObject* ChangeLocalScale(SceneObject* transform, float Vector3::* part, float value) {
    return Change(transform, &SceneObject::LocalScale, &SceneObject::SetLocalScale, part, value);
}

template <class T, class Part, size_t Count>
T FromParts(std::string_view text, Part T::* const (&parts)[Count]) {
    // Brackets are removed only as a pair; text with just one of them keeps it in its first or
    // last piece.
    if (text.starts_with('(') && text.ends_with(')')) text = Trim(text, "()");
    const auto pieces = Split(text, ',');
    T value;
    // Nothing is filled in part: "1,2" read as a Vector3 gives the default, not a vector with two
    // parts set.
    if (pieces.size() != Count) return value;
    // The order of the member pointers decides which piece goes where: "4,5,6" sets x to 4, y to 5
    // and z to 6. An unreadable piece counts as 0 while the others keep their numbers.
    for (size_t i = 0; i < Count; ++i) value.*parts[i] = ReadNumber<Part>(pieces[i]).value_or(Part());
    return value;
}

// This compares positions in the enumeration, so it depends on the order of TypeKind: a kind
// inserted between Bool and Enum would count as a base type here too.
bool IsBaseType(const TypeInfo& type) { return type.kind >= TypeKind::Bool && type.kind <= TypeKind::Enum; }

Boxed Convert(const Json& value, const TypeInfo& type) {
    if (IsBaseType(type)) {
        // The box starts with the type's default because RequireValue writes through a bare
        // pointer and needs storage of exactly this type behind it.
        Boxed converted = Boxed::DefaultOf(type);
        RequireValue(value, type, converted.Data());
        return converted;
    }
    // The other types are read from the text form of the Json, so a vector is expected as a string
    // such as "1,2,3".
    const Text text = value.ToText();
    if (*type.id == typeid(Vector2)) return Extensions::ToVector2(text);
    if (*type.id == typeid(Vector3)) return Extensions::ToVector3(text);
    if (*type.id == typeid(Vector4)) return Extensions::ToVector4(text);
    if (*type.id == typeid(Quaternion)) return Extensions::ToQuaternion(text);
    if (*type.id == typeid(Threshold)) return Extensions::ToThreshold(text);
    if (*type.id == typeid(Curve)) {
        const auto curve = KeyedCurveUtility::FromJson(text);
        // A curve that can't be read gives an empty box, unlike an unsupported type, which gives
        // back the Json.
        return curve ? Boxed(*curve) : Boxed();
    }
    Log::Warning(TypeName(type) + " not support ");
    return value;
}

}  // namespace

Boxed Extensions::ConvertToBaseType(const Json& value, const TypeInfo& type) {
    if (value.IsNull()) return {};
    // The Json is stored first as the fallback. When Convert throws, Contain stops the exception
    // before the assignment happens, so the original value is what the caller gets.
    Boxed converted = value;
    Contain([&] { converted = Convert(value, type); });
    return converted;
}

Vector2 Extensions::ToVector2(std::string_view text) { return FromParts(text, {&Vector2::x, &Vector2::y}); }
Vector3 Extensions::ToVector3(std::string_view text) {
    return FromParts(text, {&Vector3::x, &Vector3::y, &Vector3::z});
}
Vector4 Extensions::ToVector4(std::string_view text) {
    return FromParts(text, {&Vector4::x, &Vector4::y, &Vector4::z, &Vector4::w});
}
Color Extensions::ToColor(std::string_view text) {
    return FromParts(text, {&Color::r, &Color::g, &Color::b, &Color::a});
}
Color32 Extensions::ToColor32(std::string_view text) {
    return FromParts(text, {&Color32::r, &Color32::g, &Color32::b, &Color32::a});
}
Quaternion Extensions::ToQuaternion(std::string_view text) {
    return FromParts(text, {&Quaternion::x, &Quaternion::y, &Quaternion::z, &Quaternion::w});
}

bool Extensions::IsNullOrWhiteSpace(std::string_view text) {
    constexpr std::u32string_view blanks =
        U" \t\n\v\f\r\u0085\u00a0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200a"
        U"\u2028\u2029\u202f\u205f\u3000";
    // TakeUtf8 shortens the text by one character each round, which ends the loop. Whole
    // characters are compared, not bytes, since many of these blanks take several bytes. Empty
    // text skips the loop and counts as blank.
    while (!text.empty())
        if (blanks.find(TakeUtf8(text)) == blanks.npos) return false;
    return true;
}

Text Extensions::ToStringExt(const Boxed& value) {
    // An empty box has no type to ask for its kind. As Void it passes both collection checks and
    // reaches ObjectToString, which writes "null".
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
    // Name and placement belong to the scene object; the anchors, offsets and size come from the
    // rectangle itself.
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
    // Doubled braces are how Format writes literal ones, so only the four numbered places are
    // filled in. A curve without keys gives "[]".
    for (const CurveKey& key : curve.keys)
        keys.push_back(Format("{{\"time\":{0},\"value\":{1},\"outTangent\":{2},\"inTangent\":{3}}}", key.time,
                              key.value, key.outTangent, key.inTangent));
    return "[" + Join(keys, ",") + "]";
}

std::vector<SceneObject*> Extensions::Find(const SceneObject* transform, const Regex& name) {
    std::vector<SceneObject*> found;
    // The pattern may match anywhere in the name: "Item" finds "Item2" as well, unless the
    // expression is anchored. Grandchildren are not searched.
    for (const auto& child : transform->Children())
        if (name.IsFoundIn(child->Name())) found.push_back(child);
    return found;
}
SceneObject* Extensions::FindFirst(const SceneObject* transform, const Regex& name) {
    // All matches are collected before one is taken, so the result is the first in the order of
    // the children, or null without a match.
    const auto found = Find(transform, name);
    return found.empty() ? nullptr : found.front();
}
SceneObject* Extensions::FindChildByPath(const SceneObject* transform, std::string_view path) {
    // "Panel.Buttons.Ok" is looked up as "Panel/Buttons/Ok". An object with a dot in its own name
    // can't be reached this way, because that dot becomes a separator too.
    return transform->Find(Replace(path, ".", "/"));
}

Text Extensions::GetDisplayHierarchy(const SceneObject* transform) {
    if (!transform) return "null";
    const SceneObject* parent = transform->Parent();
    // The recursion climbs to the root before a name is appended, so Ok below Panel below Root
    // gives "Root\Panel\Ok". An object without a parent ends it.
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

// Only local values are copied and the parent stays, so under different parents the two objects
// can still end up at different places in the world.
void Extensions::CopyDataFromTrans(SceneObject* selfTrans, const SceneObject* fromTrans) {
    selfTrans->SetLocalPosition(fromTrans->LocalPosition());
    selfTrans->SetLocalRotation(fromTrans->LocalRotation());
    selfTrans->SetLocalScale(fromTrans->LocalScale());
}

std::array<Vector3, 8> Extensions::GetCorner(const Bounds& bounds) {
    // For low (0,0,0) and high (1,2,3) the result is (1,2,3), (0,0,0), (1,0,0), (0,0,3), (1,0,3),
    // (0,2,3), (1,2,0), (0,2,0). Callers can tell the corners apart only by index, so this order
    // has to stay.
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

// The animation is used again after each wait in the loops, so it must live at least that long.
// The clip name is taken by value because a reference could dangle once the coroutine is
// suspended.
Routine Extensions::Play(Animation* animation, Text clipName, bool useTimeScale,
                         Callable<void()> onComplete) {
    animation->Play(clipName);
    if (useTimeScale) {
        while (animation->IsPlaying()) co_await EndOfFrame();
    } else if (const AnimationClip* clip = animation->FindClip(clipName)) {
        // Progress is measured on the clock instead of being left to the animation. The
        // subtraction is done in double and narrowed to float only afterwards, which keeps small
        // steps exact late in a long run.
        double started = Time::SinceStart();
        for (double progress = 0; progress < clip->Length();) {
            co_await EndOfFrame();
            progress = Time::SinceStart() - started;
            // The position is a share of the length: 0.5 seconds into a clip of 2 seconds gives
            // 0.25. Sample then applies that pose. The last round can go slightly past 1.
            animation->SetNormalizedTime(static_cast<float>(progress) / clip->Length());
            animation->Sample();
            // A looping clip starts over with progress at 0, so the loop condition stays true and
            // onComplete isn't reached from here.
            if (clip->loop == ClipLoop::Loop && progress >= clip->Length())
                started = Time::SinceStart(), progress = 0;
        }
    }
    // One more frame passes before the callback. In real time, a name without a clip comes
    // straight here, so the callback still runs.
    co_await NextFrame();
    if (onComplete) onComplete();
}
