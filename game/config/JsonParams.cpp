/*
 * Fills a record of any reflected class from a JSON table. The file's members lead the loop: each
 * name is looked up among the settings of the class, and its value is converted to the field's
 * type and written at the field's offset. The type must therefore describe the very object that
 * record points to.
 */
#include "game/config/JsonParams.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "engine/maths/Curve.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

namespace {

/// Reads a list of keys. Those with a missing or unreadable number are left out.
Curve ReadCurve(const Json& keys) {
    Curve curve;
    for (const Json& key : keys.Items()) {
        const auto number = [&key](const char* name) { return ReadNumber<float>(key[name].ToText()); };
        const auto time = number("time"), value = number("value");
        const auto in = number("inTangent"), out = number("outTangent");
        // All four numbers are needed: a key with time, value and inTangent but no outTangent is
        // dropped, and the rest of the curve stays.
        if (time && value && in && out) curve.AddKey({*time, *value, *in, *out});
    }
    return curve;
}

bool Read(const TypeInfo& type, void* place, const Json& value) {
    // Curves are built from a list of keys, while other types are converted from the value's text.
    // A curve always counts as read, even if no key was usable.
    if (*type.id != typeid(Curve)) return FromText(type, place, value.ToText());
    *static_cast<Curve*>(place) = ReadCurve(value);
    return true;
}

}  // namespace

void ReadJsonParams(std::string_view fileName, const ClassInfo& type, void* record) {
    const std::string file(fileName);
    const Text text = ConfigDataHelper::ReadFileContent(fileName);
    if (text.IsNone()) throw Error("table " + file + " is missing");
    const Json params = Json::ParseObject(text, "table " + file);
    for (const Json::Member& param : params.Members()) {
        const SettingInfo* field = FindSetting(type, param.name);
        const std::string place = file + "/" + param.name;
        if (!field)
            Log::Error(place + " is unknown");
        else if (!Read(*field->type, static_cast<char*>(record) + field->offset, param.value))
            throw Error(place + ": \"" + param.value.ToText() + "\" does not fit");
    }
}
