#pragma once

#include "engine/data/Json.h"
#include "engine/reflect/ClassInfo.h"

/// The method of a model that a request or reply names; none when there is no such method. Since names come
/// from outside, only public methods of the model itself can be called, and none that are inherited or
/// static.
const engine::MethodInfo* FindRemoteMethod(const std::type_info& model, std::string_view name);

/// Converts the values to the types of the method's parameters. Values that do not fit are an error.
std::vector<engine::Boxed> ReadValues(const engine::Json::List& values, const engine::MethodInfo& method);
