#pragma once

#include "engine/animation/Animation.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/Regex.h"
#include "engine/maths/Bounds.h"
#include "engine/maths/Color.h"
#include "engine/maths/Curve.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Camera.h"
#include "engine/ui/Rectangle.h"
#include "game/common/Threshold.h"
#include "game/common/ValueConversion.h"

/// Conversions of values, their texts for the log, and small changes of scene objects.
class Extensions {
public:
    /// The value as this type: a number, flag, text or enum, a vector, rotation, threshold or curve. None for
    /// null. Values that do not fit, and other types, are logged and returned as Json.
    static engine::Boxed ConvertToBaseType(const engine::Json& value, const engine::TypeInfo& type);
    /// The number under the key, rounded when T is a whole number; the default when there is none or it does
    /// not fit.
    template <class T>
    static T GetNumber(const engine::Json& dictionary, std::string_view key, T defaultVal) {
        if (dictionary.Contains(key)) ConvertValue(dictionary[key], engine::TypeOf<T>(), &defaultVal);
        return defaultVal;
    }

    // For scripts; the game has DataUtil::ParseVector3, which logs what it can't read. These read "1,2,3" or
    // "(1,2,3)" silently: a part that is no number becomes 0, and with another count of parts the answer is
    // the type's default.
    static engine::Vector2 ToVector2(std::string_view text);
    static engine::Vector3 ToVector3(std::string_view text);
    static engine::Vector4 ToVector4(std::string_view text);
    static engine::Color ToColor(std::string_view text);
    static engine::Color32 ToColor32(std::string_view text);
    static engine::Quaternion ToQuaternion(std::string_view text);
    static Threshold ToThreshold(std::string_view text) { return ToVector2(text); }

    /// The value under the key, as exactly this type; only enums are also read from their numbers, and back.
    /// One that is missing or of another type is an error.
    template <class T, class K, class Key>
    static T Get(const engine::OrderedMap<K, engine::Boxed>& table, const Key& key) {
        const auto found = table.find(key);
        if (found == table.end())
            throw engine::Error("nothing under the key " + engine::ToText(K(key)).Str());
        return ReadExactly<T>(found->second);
    }
    /// The value under the key; the default only when there is none.
    template <class T, class K, class Key>
    static T TryGet(const engine::OrderedMap<K, engine::Boxed>& table, const Key& key, T defaultValue) {
        const auto found = table.find(key);
        return found != table.end() ? ReadExactly<T>(found->second) : defaultValue;
    }

    static bool IsTrue(int value) { return value == 1; }   // for scripts
    static bool IsFalse(int value) { return value == 0; }  // for scripts
    /// Blanks of all writing systems count.
    static bool IsNullOrWhiteSpace(std::string_view text);

    /// Adds the source's entries to the target. Keys that the target has already are logged, and replaced
    /// only when `replaceDuplicate` says so.
    template <class Map>
    static void Merge(Map& target, const Map& source, bool replaceDuplicatekey) {
        for (const auto& [key, value] : source) {
            const bool isKnown = target.contains(key);
            if (isKnown) engine::Log::Warning("duplicate key : " + engine::ToText(key));
            if (!isKnown || replaceDuplicatekey) target[key] = value;
        }
    }

    /// A text for the log: maps and lists with their whole content, objects of the game with their fields.
    static engine::Text ToStringExt(const engine::Boxed& value);
    static engine::Text ToStringExt(const engine::SceneObject* object);
    static engine::Text ToStringExt(const engine::Rectangle* rectangle);
    static engine::Text ToStringExt(const engine::Camera* camera);
    /// Writes the curve as KeyedCurveUtility reads it.
    static engine::Text ToJson(const engine::Curve& curve);

    template <class T>
    static T* GetOrAddComponent(engine::SceneObject* object) {
        T* found = object->Get<T>();
        return found ? found : object->Add<T>();
    }
    /// The direct children whose names match.
    static std::vector<engine::SceneObject*> Find(const engine::SceneObject* transform,
                                                  const engine::Regex& name);
    /// For scripts.
    static engine::SceneObject* FindFirst(const engine::SceneObject* transform, const engine::Regex& name);
    /// The path has dots: "Panel.Buttons.Ok". For scripts.
    static engine::SceneObject* FindChildByPath(const engine::SceneObject* transform, std::string_view path);
    /// The names from the root down, with backslashes between them.
    static engine::Text GetDisplayHierarchy(const engine::SceneObject* transform);

    static engine::SceneObject* LocalIdentity(engine::SceneObject* transform);
    // For scripts. These return the object itself, so that calls can be chained.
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

    /// For scripts.
    static void CopyDataFromTrans(engine::SceneObject* selfTrans, const engine::SceneObject* fromTrans);

    /// The corners of the box: the highest one, the four below, then the other three above. For scripts.
    static std::array<engine::Vector3, 8> GetCorner(const engine::Bounds& bounds);

    /// Plays a clip to its end. In real time it also plays while the game is paused.
    static engine::Routine Play(engine::Animation* animation, engine::Text clipName, bool useTimeScale,
                                engine::Callable<void()> onComplete);

private:
    template <class T>
    static T ReadExactly(const engine::Boxed& value) {
        const engine::TypeInfo* type = value.Type();
        if constexpr (std::is_enum_v<T>)
            if (!value.Is<T>()) return static_cast<T>(value.As<std::underlying_type_t<T>>());
        if constexpr (std::is_integral_v<T>)
            if (type && type->kind == engine::TypeKind::Enum && type->size == sizeof(T))
                return static_cast<T>(engine::WholeIn(*type, value.Data()));
        return value.As<T>();
    }
};
