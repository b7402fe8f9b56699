#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/maths/Color.h"
#include "engine/reflect/Boxed.h"
#include "game/common/Sort.h"

namespace ZQ {

/// Conversions for scripts. The game needs only ReadType and Vector3ToString2 of them, and reads vectors with
/// DataUtil::ParseVector3.
class ValueUtils : public Sort {
public:
    /// The object's public fields as a JSON object.
    static engine::Text NetToString(const engine::Shared* obj);
    /// Sets the public fields that the JSON object names. A text that is no object, and a value that does not
    /// fit, are errors.
    static void NetStringConstruct(engine::Shared* result, std::string_view str);
    /// The value as a number, text, flag, vector, rotation, enum, or as a list or map of these, in any depth:
    /// `ReadType(json["boss"], TypeOf<std::vector<int>>())`. None for null, for other types, and where a list
    /// or map is wanted from something else. A value that does not fit is an error: as an int 7.5 becomes 8,
    /// but "x" is an error.
    static engine::Boxed ReadType(const engine::Json& value, const engine::TypeInfo& t);

    /// "(1.5000, 0.0000, 2.0000)"
    static engine::Text Vector3ToString2(const engine::Vector3& vector);
    static engine::Vector3 StringToVector3(std::string_view valStr);
    static engine::Vector2 StringToVector2(std::string_view valStr);
    /// "(1,0.5,0,1)"
    static engine::Color StringToColor(std::string_view str);
    /// Returns "off" for each 0 and "on" for each other number.
    static std::vector<engine::Text> ToStringArray(const std::vector<int>& values);
    /// Replaces the numbers of characters, written as "&#00065;", by the characters.
    static engine::Text GetAsciiString(std::string_view asciiCode);
    /// Returns 0.125 for "12.5%" and three decimals; 0 without a percent sign.
    static float PercentStrToFloat(std::string_view str, int decimals);
    /// Splits a text into pieces of about the same length; the last ones may be empty.
    static std::vector<engine::Text> SplitLongParams(std::string_view param, int splitCnt);
    static bool IsPhoneNumber(std::string_view phoneNumber);
    /// A random text of digits and capital letters.
    static engine::Text GetRandomString(int count);

    /// The first map with all entries of the second, except those under the excluded keys.
    static engine::OrderedMap<engine::Text, engine::Boxed> MergeStringKeysWithExclude(
        engine::OrderedMap<engine::Text, engine::Boxed> target,
        const engine::OrderedMap<engine::Text, engine::Boxed>& addHash,
        const std::vector<engine::Text>& excludeKeys);
    /// A new object with the sums of both objects' public numbers, and the flags that one of them has set.
    /// When one object is missing, the answer is the other.
    static engine::Ref<engine::Shared> Merge(engine::Shared* av1, engine::Shared* av2);
};

}  // namespace ZQ
