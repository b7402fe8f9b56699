#pragma once

#include <algorithm>

#include "engine/reflect/ClassInfo.h"

/// The method of a model that requests or replies name. Names come from outside: they reach what is public in
/// the model itself, nothing inherited or static.
template <class Model>
const engine::MethodInfo* FindRemoteMethod(std::string_view name) {
    const auto methods = engine::ClassInfo::Of(typeid(Model))->methods;
    const auto found = std::ranges::find_if(methods, [&](const engine::MethodInfo& method) {
        return method.name == name && method.access == engine::Access::Public && !method.IsStatic() &&
               !method.isOverloaded;
    });
    return found == methods.end() ? nullptr : &*found;
}
