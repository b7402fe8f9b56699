#pragma once

#include <optional>
#include <string_view>

#include "engine/maths/Curve.h"

/// Curves written as `[{"time":0,"value":1,"outTangent":0,"inTangent":0}]`.
class KeyedCurveUtility {
public:
    /// None when the text is no list. Keys whose members are not numbers are left out; a missing member is an
    /// error.
    static std::optional<engine::Curve> FromJson(std::string_view json);
};
