/*
 * Connects names and JSON values from outside with C++ methods by reflection. FindRemoteMethod
 * decides what can be reached at all; ReadValues then builds the typed arguments for that method,
 * or throws before it is called.
 */
#include "game/player/net/RemoteMethods.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/common/ValueConversion.h"

using namespace engine;

namespace {

/// Whether the value has the type exactly: texts are no numbers, and fractions are no whole numbers.
bool Fits(const Json& value, const TypeInfo& type) {
    switch (type.kind) {
        case TypeKind::Text:
            return value.Is<std::string>();
        case TypeKind::Bool:
            return value.Is<bool>();
        case TypeKind::Int:
        case TypeKind::Long:
            return value.Is<int64_t>();
        default:
            // Serves the kinds not listed above, such as double, for which 3 and 3.5 both fit.
            return value.Number().has_value();
    }
}

}  // namespace

const MethodInfo* FindRemoteMethod(const std::type_info& model, std::string_view name) {
    const auto methods = ClassInfo::Of(model)->methods;
    // Overloaded names are refused, since a name alone does not tell which method is meant.
    const auto found = std::ranges::find_if(methods, [&](const MethodInfo& method) {
        return method.name == name && method.access == Access::Public && !method.IsStatic() &&
               !method.isOverloaded;
    });
    return found == methods.end() ? nullptr : &*found;
}

std::vector<Boxed> ReadValues(const Json::List& values, const MethodInfo& method) {
    const auto types = method.signature->parameters;
    // Default arguments do not help here: two values for three parameters throw.
    if (values.size() != types.size())
        throw Error(Format("{0} values are needed, not {1}", types.size(), values.size()));
    std::vector<Boxed> read;
    for (size_t i = 0; i < values.size(); ++i) {
        if (*types[i]->id == typeid(Json)) {  // this parameter accepts any value
            read.emplace_back(values[i]);
            continue;
        }
        // The box already has the parameter's type, so ConvertValue can write into it. Use the
        // reference only within this round, since the next emplace_back may move the boxes.
        Boxed& value = read.emplace_back(Boxed::DefaultOf(*types[i]));
        if (!Fits(values[i], *types[i]) || !ConvertValue(values[i], *types[i], value.Data()))
            throw Error(
                Format("value {0} must be {1}, not {2}", i + 1, TypeName(*types[i]), KindOf(values[i])));
    }
    return read;
}
