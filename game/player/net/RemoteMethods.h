#pragma once

#include "engine/data/Json.h"
#include "engine/reflect/ClassInfo.h"

/// The method of a model that a request or reply names; none when there is no such method. Names come from
/// outside: they reach what is public in the model itself, nothing inherited or static.
const engine::MethodInfo* FindRemoteMethod(const std::type_info& model, std::string_view name);

/// As the types that the method takes, or an error.
std::vector<engine::Boxed> ReadValues(const engine::Json::List& values, const engine::MethodInfo& method);
