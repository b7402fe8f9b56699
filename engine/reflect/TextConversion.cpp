#include "engine/reflect/TextConversion.h"

#include <charconv>
#include <cstring>

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/maths/Color.h"
#include "engine/reflect/ClassInfo.h"

namespace engine {
namespace {

template <class T>
bool Read(void* value, std::string_view text) {
    const auto number = ReadNumber<T>(text);
    if (number) *static_cast<T*>(value) = *number;
    return number.has_value();
}

template <class T>
Text Write(const void* value) {
    return WriteNumber(*static_cast<const T*>(value));
}

bool ReadBool(void* value, std::string_view text) {
    const auto flag = engine::ReadBool(text);
    if (flag) *static_cast<bool*>(value) = *flag;
    return flag.has_value();
}

int64_t ReadEnumBytes(const TypeInfo& type, const void* value) {
    int64_t number = 0;
    std::memcpy(&number, value, type.size);
    const int unused = 64 - static_cast<int>(type.size) * 8;
    return number << unused >> unused;
}

bool ReadEnum(const TypeInfo& type, void* value, std::string_view text) {
    const EnumInfo* info = EnumInfo::Of(*type.id);
    const EnumValue* named = info ? info->FindName(text) : nullptr;
    int64_t number = named ? named->value : 0;
    if (!named && !Read<int64_t>(&number, text)) return false;
    std::memcpy(value, &number, type.size);
    return true;
}

Text WriteEnum(const TypeInfo& type, const void* value) {
    const int64_t number = ReadEnumBytes(type, value);
    const EnumInfo* info = EnumInfo::Of(*type.id);
    const EnumValue* named = info ? info->Find(number) : nullptr;
    return named ? Text(named->name) : WriteNumber(number);
}

bool ReadHexColor(std::string_view digits, Color32& color) {
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
    if (error != std::errc() || end != digits.data() + digits.size()) return false;
    if (digits.size() == 6) number = number << 8 | 0xff;
    if (digits.size() != 6 && digits.size() != 8) return false;
    color = {static_cast<uint8_t>(number >> 24), static_cast<uint8_t>(number >> 16),
             static_cast<uint8_t>(number >> 8), static_cast<uint8_t>(number)};
    return true;
}

/// Colours written as `#RRGGBB`.
bool ReadColor(const TypeInfo& type, void* value, std::string_view text) {
    Color32 color;
    if (!text.starts_with('#') || !ReadHexColor(text.substr(1), color)) return false;
    if (*type.id == typeid(Color))
        *static_cast<Color*>(value) = color;
    else if (*type.id == typeid(Color32))
        *static_cast<Color32*>(value) = color;
    else
        return false;
    return true;
}

/// Small records such as vectors: their fields in order, with commas.
bool ReadRecord(const TypeInfo& type, void* value, std::string_view text) {
    const ClassInfo* record = ClassInfo::Of(*type.id);
    if (!record || record->create) return false;
    if (text.starts_with('(') && text.ends_with(')')) text = text.substr(1, text.size() - 2);
    size_t fields = 0;
    for (const FieldInfo& field : record->fields) {
        if (field.IsStatic()) continue;
        if (fields++ > 0) {
            if (!text.starts_with(',')) return *type.id == typeid(Color) && fields == 4 && text.empty();
            text.remove_prefix(1);
        }
        const size_t end = std::min(text.find(','), text.size());
        if (!FromText(*field.type, field.In(value), text.substr(0, end))) return false;
        text.remove_prefix(end);
    }
    return fields > 0 && text.empty();
}

Text WriteRecord(const TypeInfo& type, const void* value) {
    const ClassInfo* record = ClassInfo::Of(*type.id);
    if (!record) return TypeName(type);
    Text text;
    for (const FieldInfo& field : record->fields)
        if (!field.IsStatic())
            text +=
                (text.IsNone() ? "(" : ", ") + ToText(*field.type, field.In(const_cast<void*>(value))).Str();
    return text.IsNone() ? TypeName(type) : text + ")";
}

Text WriteList(const TypeInfo& type, const void* value) {
    void* list = const_cast<void*>(value);
    Text text = "[";
    for (size_t i = 0; i < type.list->size(list); ++i)
        text += (i ? ", " : "") + ToText(*type.element, type.list->at(list, i)).Str();
    return text + "]";
}

}  // namespace

bool FromText(const TypeInfo& type, void* value, std::string_view text) {
    const std::string_view bare = Trim(text);
    switch (type.kind) {
        case TypeKind::Bool:
            return ReadBool(value, bare);
        case TypeKind::Byte:
            return Read<uint8_t>(value, bare);
        case TypeKind::Short:
            return Read<int16_t>(value, bare);
        case TypeKind::Int:
            return Read<int32_t>(value, bare);
        case TypeKind::Long:
            return Read<int64_t>(value, bare);
        case TypeKind::Float:
            return Read<float>(value, bare);
        case TypeKind::Double:
            return Read<double>(value, bare);
        case TypeKind::Enum:
            return ReadEnum(type, value, bare);
        case TypeKind::Record:
            return ReadColor(type, value, bare) || ReadRecord(type, value, bare);
        case TypeKind::Text:
            if (*type.id == typeid(Text))
                *static_cast<Text*>(value) = text;
            else
                *static_cast<std::string*>(value) = text;
            return true;
        default:
            return false;
    }
}

Text ToText(const TypeInfo& type, const void* value) {
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<const bool*>(value) ? "True" : "False";
        case TypeKind::Byte:
            return Write<uint8_t>(value);
        case TypeKind::Short:
            return Write<int16_t>(value);
        case TypeKind::Int:
            return Write<int32_t>(value);
        case TypeKind::Long:
            return Write<int64_t>(value);
        case TypeKind::Float:
            return Write<float>(value);
        case TypeKind::Double:
            return Write<double>(value);
        case TypeKind::Enum:
            return WriteEnum(type, value);
        case TypeKind::Record:
            return WriteRecord(type, value);
        case TypeKind::List:
            return WriteList(type, value);
        case TypeKind::Reference: {
            const Shared* object = type.reference->get(value);
            return object ? TypeName(typeid(*object)) : Text("none");
        }
        case TypeKind::Text:
            return *type.id == typeid(Text) ? *static_cast<const Text*>(value)
                                            : Text(*static_cast<const std::string*>(value));
        default:
            return TypeName(type);
    }
}

}  // namespace engine
