#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/maths/Color.h"
#include "engine/reflect/Boxed.h"
#include "game/common/Sort.h"

namespace ZQ {

/// Conversions that scripts use too.
class ValueUtils : public Sort {
public:
    /// The object's public fields as a JSON object.
    static engine::Text NetToString(const engine::Shared* obj);
    /// Sets the public fields that the JSON object names. An error for what is no object, and for a value
    /// that does not fit.
    static void NetStringConstruct(engine::Shared* result, std::string_view str);
    /// The value as a number, text, flag, vector, rotation, enum, or as a list or map of these, in any depth:
    /// `ReadType(json["boss"], TypeOf<std::vector<int>>())`. None for null, for other types, and where a list
    /// or map is wanted from something else. What does not fit is an error: 7.5 is 8, but "x" is no int.
    static engine::Boxed ReadType(const engine::Json& value, const engine::TypeInfo& t);

    /// "(1.5000, 0.0000, 2.0000)"
    static engine::Text Vector3ToString2(const engine::Vector3& vector);
    static engine::Vector3 StringToVector3(std::string_view valStr);
    static engine::Vector2 StringToVector2(std::string_view valStr);
    /// "(1,0.5,0,1)"
    static engine::Color StringToColor(std::string_view str);
    /// The answer is "off" for 0 and "on" for all other numbers.
    static std::vector<engine::Text> ToStringArray(const std::vector<int>& values);
    /// Puts characters in place of their numbers, written as "&#00065;".
    static engine::Text GetAsciiString(std::string_view asciiCode);
    /// 0.125 for "12.5%" and three decimals; 0 without a percent sign.
    static float PercentStrToFloat(std::string_view str, int decimals);
    /// Pieces of about the same length; the last ones may be empty.
    static std::vector<engine::Text> SplitLongParams(std::string_view param, int splitCnt);
    static bool IsPhoneNumber(std::string_view phoneNumber);
    /// The text has digits and capital letters.
    static engine::Text GetRandomString(int count);

    /// The first with all values of the second, but those under the excluded keys.
    static engine::OrderedMap<engine::Text, engine::Boxed> MergeStringKeysWithExclude(
        engine::OrderedMap<engine::Text, engine::Boxed> target,
        const engine::OrderedMap<engine::Text, engine::Boxed>& addHash,
        const std::vector<engine::Text>& excludeKeys);
    /// A new object with the sums of both objects' public numbers, and the flags that either has set. When
    /// one is missing it is the other.
    static engine::Ref<engine::Shared> Merge(engine::Shared* av1, engine::Shared* av2);
};

}  // namespace ZQ
