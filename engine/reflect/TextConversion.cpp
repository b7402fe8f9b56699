/*
 * Converts values whose type is known only at run time to text and back. FromText and ToText
 * choose by the kind in TypeInfo and call themselves again for the fields of records and the
 * elements of lists, so nesting needs no extra code. Readers answer false for text they cannot
 * use, and records and lists are read into a copy first, so that a failure halfway leaves the old
 * value. Whole numbers and enums of every width pass through int64_t in WholeIn and StoreWhole.
 */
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
    // The qualifier is needed: inside this namespace the plain name finds only the function being
    // defined, which hides the outer one.
    const auto flag = engine::ReadBool(text);
    if (flag) *static_cast<bool*>(value) = *flag;
    return flag.has_value();
}

// Parses at full width first and leaves the range check to StoreWhole, so 300 is refused for a
// byte instead of being cut to 44.
bool ReadWhole(const TypeInfo& type, void* value, std::string_view text) {
    const auto number = ReadNumber<int64_t>(text);
    return number && StoreWhole(type, value, *number);
}

// Names come first, then numbers. A number needs no matching enumerator, only to fit the enum's
// size, so what WriteEnum writes for an unnamed value can be read again.
bool ReadEnum(const TypeInfo& type, void* value, std::string_view text) {
    const EnumInfo* info = EnumInfo::Of(*type.id);
    const EnumValue* named = info ? info->FindName(text) : nullptr;
    return named ? StoreWhole(type, value, named->value) : ReadWhole(type, value, text);
}

Text WriteEnum(const TypeInfo& type, const void* value) {
    const int64_t number = WholeIn(type, value);
    const EnumInfo* info = EnumInfo::Of(*type.id);
    const EnumValue* named = info ? info->Find(number) : nullptr;
    return named ? Text(named->name) : WriteNumber(number);
}

bool ReadHexColor(std::string_view digits, Color32& color) {
    uint32_t number = 0;
    // Parsing stops at the first character that is no hex digit, hence the comparison with the
    // end. A number over 32 bits gives an error.
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
    if (error != std::errc() || end != digits.data() + digits.size()) return false;
    // Six digits get an opaque alpha: `ff8000` becomes 0xff8000ff, which splits into 255, 128, 0
    // and 255.
    if (digits.size() == 6) number = number << 8 | 0xff;
    if (digits.size() != 6 && digits.size() != 8) return false;
    color = {static_cast<uint8_t>(number >> 24), static_cast<uint8_t>(number >> 16),
             static_cast<uint8_t>(number >> 8), static_cast<uint8_t>(number)};
    return true;
}

/// Colours written as `#RRGGBB`.
bool ReadColor(const TypeInfo& type, void* value, std::string_view text) {
    // The colour is complete before anything is stored, so this reader needs no copy from ReadAll.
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

/// The parts between commas that are outside of all brackets.
std::vector<std::string_view> SplitOutside(std::string_view text) {
    // `1, (2, 3), 4` gives `1`, `(2, 3)` and `4`. Empty text gives no pieces, but a comma at the
    // end adds an empty one.
    std::vector<std::string_view> pieces;
    int depth = 0;
    size_t begin = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '(' || text[i] == '[') ++depth;
        if (text[i] == ')' || text[i] == ']') --depth;
        if (text[i] != ',' || depth > 0) continue;
        pieces.push_back(Trim(text.substr(begin, i - begin)));
        begin = i + 1;
    }
    if (!text.empty()) pieces.push_back(Trim(text.substr(begin)));
    return pieces;
}

/// The values of a record or list, which may stand in brackets.
std::vector<std::string_view> PiecesOf(std::string_view text, char open, char close) {
    const auto pieces = SplitOutside(text);
    // Brackets are removed only when they enclose everything. `[1, 2], [3]` also starts and ends
    // with brackets, but has two pieces and stays as it is, while `[]` becomes an empty list.
    const bool hasBrackets = pieces.size() == 1 && text.starts_with(open) && text.ends_with(close);
    return hasBrackets ? SplitOutside(text.substr(1, text.size() - 2)) : pieces;
}

// Fields of the base come first, at every level, and this order decides which piece of text
// belongs to which field. Reading and writing both use it, so they agree.
std::vector<const FieldInfo*> FieldsOf(const ClassInfo& record) {
    std::vector<const FieldInfo*> fields;
    if (const ClassInfo* base = record.Base()) fields = FieldsOf(*base);
    for (const FieldInfo& field : record.fields)
        if (!field.IsStatic() && field.access == Access::Public) fields.push_back(&field);
    return fields;
}

/// Small records such as vectors: their fields in order, with commas. A colour may lack its alpha.
bool ReadRecord(const TypeInfo& type, void* value, std::string_view text) {
    const ClassInfo* record = ClassInfo::Of(*type.id);
    if (!record || record->toShared) return false;
    const auto fields = FieldsOf(*record);
    const auto pieces = PiecesOf(text, '(', ')');
    // With three pieces the loop below never reaches the fourth field, so alpha keeps the value
    // that the copy took from the old colour.
    const bool isWithoutAlpha = *type.id == typeid(Color) && pieces.size() == 3;
    if (pieces.empty() || (pieces.size() != fields.size() && !isWithoutAlpha)) return false;
    for (size_t i = 0; i < pieces.size(); ++i)
        if (!FromText(*fields[i]->type, fields[i]->In(value), pieces[i])) return false;
    return true;
}

// Clears the list before parsing, so it must run on a copy, as ReadAll arranges. Each new element
// is filled before the next append, which may move the elements.
bool ReadList(const TypeInfo& type, void* list, std::string_view text) {
    type.list->clear(list);
    for (const std::string_view piece : PiecesOf(text, '[', ']'))
        if (!FromText(*type.element, type.list->append(list), piece)) return false;
    return true;
}

/// Reads a value, and changes it only when the whole text could be read.
bool ReadAll(const TypeInfo& type, void* value, std::string_view text, decltype(ReadList)& read) {
    if (!type.copy || !type.assign) return false;
    Boxed copy(type, value);
    if (!read(type, copy.Data(), text)) return false;
    type.assign(value, copy.Data());
    return true;
}

// The opening bracket is written with the first field, so a text that is still none means that
// there was no field to show, and the type's name is the answer.
Text WriteRecord(const TypeInfo& type, const void* value) {
    const ClassInfo* record = ClassInfo::Of(*type.id);
    Text text;
    if (record)
        for (const FieldInfo* field : FieldsOf(*record))
            text += (text.IsNone() ? "(" : ", ") +
                    ToText(*field->type, field->In(const_cast<void*>(value))).Str();
    return text.IsNone() ? TypeName(type) : text + ")";
}

Text WriteList(const TypeInfo& type, const void* value) {
    void* list = const_cast<void*>(value);
    Text text = "[";
    for (size_t i = 0; i < type.list->size(list); ++i)
        text += (i ? ", " : "") + ToText(*type.element, type.list->at(list, i)).Str();
    return text + "]";
}

Text WriteMap(const TypeInfo& type, const void* value) {
    // The visitor is a plain function pointer, so its lambda can capture nothing; the type and the
    // growing text travel through the context pointer.
    struct Each {
        const TypeInfo& type;
        Text text;
    } each{type, {}};
    type.map->visit(const_cast<void*>(value), &each, [](void* context, const void* key, void* element) {
        auto& [map, text] = *static_cast<Each*>(context);
        text += (text.IsNone() ? "" : ", ") + ToText(*map.key, key).Str() + " = " +
                ToText(*map.element, element).Str();
    });
    return "{" + each.text + "}";
}

}  // namespace

// Copies the value's bytes into the low end of a zeroed number, which relies on little-endian
// order and a size of at most 8. For signed types the shifts spread the sign: the byte 0xff
// becomes 255, is moved up by 56 bits and comes back as -1.
int64_t WholeIn(const TypeInfo& type, const void* value) {
    int64_t number = 0;
    std::memcpy(&number, value, type.size);
    const int unused = 64 - static_cast<int>(type.size) * 8;
    return type.isSigned ? number << unused >> unused : number;
}

bool StoreWhole(const TypeInfo& type, void* value, int64_t number) {
    // Reads the number back at the narrow width and compares. For an unsigned byte, -1 comes back
    // as 255 and is refused before the value is touched.
    if (WholeIn(type, &number) != number) return false;
    std::memcpy(value, &number, type.size);
    return true;
}

bool FromText(const TypeInfo& type, void* value, std::string_view text) {
    const std::string_view bare = Trim(text);
    switch (type.kind) {
        case TypeKind::Bool:
            return ReadBool(value, bare);
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
            return ReadWhole(type, value, bare);
        case TypeKind::Float:
            return Read<float>(value, bare);
        case TypeKind::Double:
            return Read<double>(value, bare);
        case TypeKind::Enum:
            return ReadEnum(type, value, bare);
        case TypeKind::Record:
            // A colour with `#` is tried first; other text is then read field by field.
            return ReadColor(type, value, bare) || ReadAll(type, value, bare, ReadRecord);
        case TypeKind::List:
            return ReadAll(type, value, bare, ReadList);
        case TypeKind::Text:
            // Only these two types have this kind, so the other cast is right. The text is stored
            // untrimmed, unlike in the other cases.
            if (*type.id == typeid(Text))
                *static_cast<Text*>(value) = text;
            else
                *static_cast<std::string*>(value) = text;
            return true;
        // Maps and references end here: ToText writes them, but they cannot be read back.
        default:
            return false;
    }
}

Text ToText(const TypeInfo& type, const void* value) {
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<const bool*>(value) ? "True" : "False";
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
            return WriteNumber(WholeIn(type, value));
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
        case TypeKind::Map:
            return WriteMap(type, value);
        case TypeKind::Reference: {
            // The class named is that of the object itself, which may be derived from the
            // reference's target.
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
