/*
 * Parses a list of objects into curve keys, in the order of the text, and passes over elements
 * that are not objects.
 */
#include "game/common/KeyedCurveUtility.h"

#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/data/Numbers.h"

using namespace engine;

namespace {

bool ReadMember(const Json& key, std::string_view name, float& number) {
    // A member that is null counts as missing.
    if (key[name].IsNull()) throw Error("a key of the curve has no \"" + std::string(name) + "\"");
    const auto read = ReadNumber<float>(key[name].ToText());
    if (read) number = *read;
    return read.has_value();
}

}  // namespace

std::optional<Curve> KeyedCurveUtility::FromJson(std::string_view json) {
    const auto parsed = Json::Parse(json);
    // An empty list is still a list and gives a curve without keys.
    if (!parsed || !parsed->Is<Json::List>()) return std::nullopt;
    Curve curve;
    for (const Json& element : *parsed->As<Json::List>()) {
        CurveKey key;
        // Reading stops at the first member that is not a number. A key with a bad "time" is left
        // out even if its "value" is missing, without an error.
        if (element.Is<Json::Object>() && ReadMember(element, "time", key.time) &&
            ReadMember(element, "value", key.value) && ReadMember(element, "outTangent", key.outTangent) &&
            ReadMember(element, "inTangent", key.inTangent))
            curve.AddKey(key);
    }
    return curve;
}
