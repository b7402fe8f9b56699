/*
 * Converts objects and values to text and back. NetToString walks the public fields by reflection
 * and builds JSON with ToJson, which recurses into lists and maps; NetStringConstruct walks the
 * same fields and reads each through ReadType and ReadInto. Merge uses this walk to combine two
 * objects. The remaining functions are separate helpers for texts and maps.
 */
#include "game/common/ValueUtils.h"

#include <cmath>

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Random.h"
#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/common/RegexPools.h"
#include "game/common/ValueConversion.h"

using namespace engine;

namespace {

// A null object and a class without reflection data both end in an error, so callers can use the
// result without a check.
const ClassInfo& ClassOf(const Shared* object) {
    const ClassInfo* type = object ? ClassInfo::Of(*object) : nullptr;
    if (!type) throw Error("there is no object, or its class is declared in no header");
    return *type;
}

/// Calls `call` with each public field, those of the base class first.
template <class F>
void ForEachField(const ClassInfo& type, F call) {
    if (const ClassInfo* base = type.Base()) ForEachField(*base, call);
    for (const FieldInfo& field : type.fields)
        if (field.access == Access::Public) call(field);
}

// ---- vectors and rotations as numbers between tabs

template <class T, size_t Count>
using Parts = std::array<float T::*, Count>;
// These tables fix the order of the numbers. Writing and reading share them, so a change here also
// changes how existing texts are read.
constexpr Parts<Vector3, 3> PartsOfVector{&Vector3::x, &Vector3::y, &Vector3::z};
constexpr Parts<Quaternion, 4> PartsOfRotation{&Quaternion::x, &Quaternion::y, &Quaternion::z,
                                               &Quaternion::w};

template <class T, size_t Count>
Text WriteTabbed(const void* value, const Parts<T, Count>& parts) {
    std::vector<Text> numbers;
    for (const auto part : parts) numbers.push_back(WriteNumber(static_cast<const T*>(value)->*part));
    return Join(numbers, "\t");
}

/// Reads numbers between tabs. With another count of numbers the result is the default.
template <class T, size_t Count>
void ReadTabbed(std::string_view text, const Parts<T, Count>& parts, void* into) {
    const auto numbers = Split(text, '\t');
    if (numbers.size() != Count) return;
    // A part that is no number throws an error, unlike a wrong count: two numbers for a vector
    // leave the default, but 1, 2 and x end the reading.
    for (size_t i = 0; i < Count; ++i) static_cast<T*>(into)->*parts[i] = NumberIn<float>(numbers[i]);
}

// ---- to JSON

Json ToJson(const TypeInfo& type, void* value);

Json ListToJson(const TypeInfo& type, void* list) {
    Json::List items;
    for (size_t i = 0; i < type.list->size(list); ++i)
        items.push_back(ToJson(*type.element, type.list->at(list, i)));
    return items;
}

Json MapToJson(const TypeInfo& type, void* map) {
    struct Context {
        const TypeInfo& type;
        Json::Object members;
    } context{type, {}};
    // The lambda captures nothing, so the type and the growing object reach it through the data
    // pointer.
    type.map->visit(map, &context, [](void* data, const void* key, void* value) {
        auto& [type, members] = *static_cast<Context*>(data);
        // JSON names its members by text, so a key of another type is written as text here and
        // converted back in ReadMap.
        members.push_back({ToText(*type.key, key).Str(), ToJson(*type.element, value)});
    });
    return std::move(context.members);
}

Json ToJson(const TypeInfo& type, void* value) {
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<bool*>(value);
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
            return WholeIn(type, value);
        case TypeKind::Float:
            return static_cast<double>(*static_cast<float*>(value));
        case TypeKind::Double:
            return *static_cast<double*>(value);
        case TypeKind::List:
            return ListToJson(type, value);
        case TypeKind::Map:
            return MapToJson(type, value);
        case TypeKind::Reference:
            // An empty reference becomes null. A set one leaves the switch and is written by
            // ToText, but ReadInto doesn't read it back.
            if (!type.reference->get(value)) return nullptr;
            break;
        default:
            if (*type.id == typeid(Vector3)) return WriteTabbed(value, PartsOfVector);
            if (*type.id == typeid(Quaternion)) return WriteTabbed(value, PartsOfRotation);
    }
    return ToText(type, value);
}

// ---- from JSON

/// False for types that can't be read, and when a list or map is wanted but the value is something else.
bool ReadInto(const Json& value, const TypeInfo& type, void* into);

bool ReadList(const Json& value, const TypeInfo& type, void* list) {
    const auto* items = value.As<Json::List>();
    // Stops at the first item that can't be read and leaves the list partly filled. ReadType then
    // drops the whole value, so a partial list doesn't reach an object.
    return items && std::ranges::all_of(*items, [&](const Json& item) {
               return ReadInto(item, *type.element, type.list->append(list));
           });
}

bool ReadMap(const Json& value, const TypeInfo& type, void* map) {
    const auto* members = value.As<Json::Object>();
    return members && std::ranges::all_of(*members, [&](const Json::Member& member) {
               Boxed key = Text(member.name);
               // The name is converted to the type of the key. When that fails, the pointer is
               // null and the whole map counts as unreadable.
               void* fitting = key.Fit(*type.key);
               return fitting && ReadInto(member.value, *type.element, type.map->insert(map, fitting));
           });
}

bool ReadInto(const Json& value, const TypeInfo& type, void* into) {
    if (type.kind == TypeKind::List) return ReadList(value, type, into);
    if (type.kind == TypeKind::Map) return ReadMap(value, type, into);
    // The comma makes the result true even after a wrong count of numbers, so the field is then
    // set to the default instead of keeping its value.
    if (*type.id == typeid(Vector3)) return ReadTabbed(value.ToText(), PartsOfVector, into), true;
    if (*type.id == typeid(Quaternion)) return ReadTabbed(value.ToText(), PartsOfRotation, into), true;
    if (type.kind == TypeKind::Record || type.kind == TypeKind::Reference) return false;
    // ReadType has already returned for a null at the top, so this concerns nulls inside lists and
    // maps: such an item keeps its initial value. Other values that don't fit throw an error.
    if (!value.IsNull()) RequireValue(value, type, into);
    return true;
}

// The cast is unchecked, so T has to be the exact type of the field. Merge compares the type's id
// before it calls this.
template <class T>
T& In(const FieldInfo& field, Shared* object) {
    return *static_cast<T*>(field.In(StartOf(object)));
}

}  // namespace

namespace ZQ {

Text ValueUtils::NetToString(const Shared* obj) {
    Json members = Json::Object();
    // ToJson takes a pointer to mutable data, so the const is removed, though nothing is changed
    // here.
    auto* object = const_cast<Shared*>(obj);
    ForEachField(ClassOf(obj), [&](const FieldInfo& field) {
        members.Set(field.name, ToJson(*field.type, field.In(StartOf(object))));
    });
    return members.Write();
}

void ValueUtils::NetStringConstruct(Shared* result, std::string_view str) {
    const Json json = Json::ParseObject(str, "the record of an object");
    ForEachField(ClassOf(result), [&](const FieldInfo& field) {
        // Fields that the text doesn't name keep their values, as do constant ones and those whose
        // type can't be assigned.
        if (!json.Contains(field.name) || field.isConst || !field.type->assign) return;
        // Each field is assigned before the next is read. When a later value throws an error, the
        // earlier fields have already changed.
        Boxed value = ReadType(json[field.name], *field.type);
        if (const void* fitting = value.Fit(*field.type))
            field.type->assign(field.In(StartOf(result)), fitting);
    });
}

Boxed ValueUtils::ReadType(const Json& value, const TypeInfo& t) {
    if (value.IsNull() || !t.construct) return {};
    // Reading goes into a separate value first, so a failure gives none and leaves no half-read
    // result behind.
    Boxed read = Boxed::DefaultOf(t);
    return ReadInto(value, t, read.Data()) ? read : Boxed();
}

Text ValueUtils::Vector3ToString2(const Vector3& vector) {
    return Format("({0:F4}, {1:F4}, {2:F4})", vector.x, vector.y, vector.z);
}
Vector3 ValueUtils::StringToVector3(std::string_view valStr) { return DataUtil::ParseVector3(valStr); }
Vector2 ValueUtils::StringToVector2(std::string_view valStr) { return DataUtil::ParseVector2(valStr); }

Color ValueUtils::StringToColor(std::string_view str) {
    // Without this check the length size - 2 below would wrap around to a huge number.
    if (str.size() < 2) throw Error("a colour is missing");
    // Drops the first and last character, whatever they are, so "(1,0.5,0,1)" gives four numbers.
    // Further numbers are ignored.
    const auto parts = DataUtil::ParseFloatList(str.substr(1, str.size() - 2), ',');
    if (parts.size() < 4) throw Error("\"" + std::string(str) + "\" is no colour");
    return {parts[0], parts[1], parts[2], parts[3]};
}

std::vector<Text> ValueUtils::ToStringArray(const std::vector<int>& values) {
    std::vector<Text> texts;
    // Any number but zero counts as on, so 0 and 3 give "off" and "on".
    for (const int value : values) texts.push_back(value ? "on" : "off");
    return texts;
}

Text ValueUtils::GetAsciiString(std::string_view asciiCode) {
    // Working in UTF-16 lets each number become one unit, even half of a pair: 55357 followed by
    // 56832 gives the single character U+1F600 when the text is converted back.
    std::u16string text = ToUtf16(asciiCode);  // an emoji is written as two numbers
    for (size_t at = 0; (at = text.find(u"&#", at)) != text.npos; ++at) {
        // Expects exactly five digits. Shorter codes pull other characters into the number and end
        // in an error, as do numbers above 65535.
        const auto unit = NumberIn<uint16_t>(FromUtf16(text.substr(at + 2, 5)));
        // The eight units are the two signs in front, five digits and the closing character. They
        // shrink to one, and the loop goes on right behind it.
        text.replace(at, 8, 1, static_cast<char16_t>(unit));
    }
    return FromUtf16(text);
}

float ValueUtils::PercentStrToFloat(std::string_view str, int decimals) {
    // A text without the sign gives 0, even when it is a number.
    if (str.find('%') == str.npos) return 0;
    const float fraction = NumberIn<float>(Replace(Replace(str, "%", ""), " ", "")) * 0.01f;
    const double scale = std::pow(10, decimals);
    // The decimals count for the fraction, not for the percentage: 12.7% with 2 decimals is 0.127
    // and becomes 0.13.
    return static_cast<float>(std::nearbyint(fraction * scale) / scale);
}

std::vector<Text> ValueUtils::SplitLongParams(std::string_view param, int splitCnt) {
    std::vector<Text> pieces;
    // Rounding up leaves the shortest piece for the end: 10 units in 3 pieces are cut into 4, 4
    // and 2. When the text runs out early, the remaining pieces are empty.
    const double length = std::ceil(static_cast<double>(Utf16Length(param)) / splitCnt);
    for (int i = 1; i <= splitCnt; ++i) {
        // The last piece takes whatever is left, so nothing is lost when the earlier cuts don't
        // add up to the full length.
        const std::string_view piece = i < splitCnt ? CutUtf16(param, static_cast<size_t>(length)) : param;
        pieces.emplace_back(piece);
        // The length above counts UTF-16 units, but the view advances by the bytes of the piece
        // that was really cut.
        param.remove_prefix(piece.size());
    }
    return pieces;
}

bool ValueUtils::IsPhoneNumber(std::string_view phoneNumber) {
    return RegexPools::phoneNumberRegex.IsFoundIn(phoneNumber);
}

Text ValueUtils::GetRandomString(int count) {
    constexpr std::string_view symbols = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    std::string text;
    // A count of zero or less gives an empty text.
    for (int i = 0; i < count; ++i)
        text += symbols[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(symbols.size())))];
    return text;
}

// The target is a copy, so the caller's map stays unchanged unless it is moved in. For a key in
// both maps the value of addHash wins; an excluded key keeps the value that the target had, if
// any.
OrderedMap<Text, Boxed> ValueUtils::MergeStringKeysWithExclude(OrderedMap<Text, Boxed> target,
                                                               const OrderedMap<Text, Boxed>& addHash,
                                                               const std::vector<Text>& excludeKeys) {
    for (const auto& [key, value] : addHash)
        if (std::ranges::find(excludeKeys, key) == excludeKeys.end()) target[key] = value;
    return target;
}

Ref<Shared> ValueUtils::Merge(Shared* av1, Shared* av2) {
    // With one object missing, the other itself is returned and not a copy, so changes to the
    // result also change it. Two nulls give null.
    if (!av1 || !av2) return av1 ? av1 : av2;
    const ClassInfo& type = ClassOf(av1);
    // Both must be of the very same class, not just related ones, because each field is looked up
    // in both objects by the same description.
    if (!type.create || &type != &ClassOf(av2)) throw Error("these two objects cannot be merged");
    const auto merged = Ref<Shared>::Adopt(type.create());
    ForEachField(type, [&](const FieldInfo& field) {
        if (field.isConst || field.IsStatic()) return;
        // Numbers are added and flags joined by or: 2 and 3 give 5, false and true give true.
        // Fields of other types keep what the new object was created with.
        if (*field.type->id == typeid(float))
            In<float>(field, merged) = In<float>(field, av1) + In<float>(field, av2);
        else if (*field.type->id == typeid(int))
            In<int>(field, merged) = In<int>(field, av1) + In<int>(field, av2);
        else if (*field.type->id == typeid(bool))
            In<bool>(field, merged) = In<bool>(field, av1) || In<bool>(field, av2);
    });
    return merged;
}

}  // namespace ZQ
