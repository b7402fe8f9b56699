/*
 * Writes a JSON value into memory whose type is known only at run time. Flags, numbers and null
 * are stored according to the kind of the target, while other values, and whatever goes into a
 * text or enum, take the way through FromText.
 */
#include "game/common/ValueConversion.h"

#include <cmath>

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace {

bool StoreRounded(const TypeInfo& type, void* into, double number) {
    // With the default rounding mode 2.5 becomes 2 and 3.5 becomes 4.
    const double nearest = std::nearbyint(number);
    // 2^63 is the first number above the range of int64_t, and casting it would be undefined, so
    // the check comes first. NaN fails the comparison as well.
    return std::abs(nearest) < 0x1p63 && StoreWhole(type, into, static_cast<int64_t>(nearest));
}

}  // namespace

bool ConvertValue(const Json& value, const TypeInfo& type, void* into) {
    const auto* flag = value.As<bool>();
    const auto* whole = value.As<int64_t>();
    const bool isNumber = flag || whole || value.Is<double>() || value.IsNull();
    if (!isNumber || type.kind == TypeKind::Text || type.kind == TypeKind::Enum)
        return FromText(type, into, value.ToText());

    const double number = flag ? *flag : value.Number().value_or(0);
    switch (type.kind) {
        case TypeKind::Bool:
            *static_cast<bool*>(into) = number != 0;
            return true;
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
            // Whole numbers are stored without the detour over double, which is exact for each of
            // them only up to 2^53.
            return whole ? StoreWhole(type, into, *whole) : StoreRounded(type, into, number);
        case TypeKind::Float:
            // Refuses numbers that a float can't hold, before anything is written.
            if (std::abs(number) > std::numeric_limits<float>::max()) return false;
            *static_cast<float*>(into) = static_cast<float>(number);
            return true;
        case TypeKind::Double:
            *static_cast<double*>(into) = number;
            return true;
        default:
            return false;
    }
}

void RequireValue(const Json& value, const TypeInfo& type, void* into) {
    if (!ConvertValue(value, type, into))
        throw Error(Text(KindOf(value)) + " cannot be read as " + TypeName(type));
}

const char* KindOf(const Json& value) {
    return value.IsNull()             ? "nothing"
           : value.Is<bool>()         ? "a flag"
           : value.Number()           ? "a number"
           : value.Is<Json::List>()   ? "a list"
           : value.Is<Json::Object>() ? "an object"
                                      : "a text";
}
