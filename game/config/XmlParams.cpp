/*
 * Writes the values of an XML table into the fields of a reflected object. ReadXmlParams parses
 * the file and passes each child of the root to ReadParam, which finds the field by the element's
 * name and converts the text right into it.
 */
#include "game/config/XmlParams.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/Xml.h"
#include "engine/maths/Vector3.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

namespace {

const OrderedMap<Text, const TypeInfo*> Types{{"int", &TypeOf<int>()},
                                              {"float", &TypeOf<float>()},
                                              {"string", &TypeOf<Text>()},
                                              {"bool", &TypeOf<bool>()},
                                              {"Vector3", &TypeOf<Vector3>()}};

void ReadParam(const Xml& param, const std::string& place, Shared* table) {
    const Text typeName = param.Attribute("type");
    // This check comes first, so an element without a type is an error even if its name is
    // unknown.
    if (typeName.IsNone()) throw Error(place + " has no type");
    const auto fields = SettingsOf(*ClassInfo::Of(*table));
    const auto field = std::ranges::find(fields, param.name, &SettingInfo::name);
    if (field == fields.end()) return Log::Error(place + " did not config");
    const auto type = Types.find(typeName);
    if (type == Types.end()) return Log::Error(place + ": " + typeName + " invalid type");

    // The field's offset counts in bytes, hence the cast to char.
    void* value = static_cast<char*>(StartOf(table)) + field->offset;
    // The types are compared before FromText writes, and they must be the same: an int field
    // declared as float is an error, even if the text is 5.
    if (type->second != field->type || !FromText(*field->type, value, param.text))
        throw Error(place + ": \"" + param.text + "\" does not fit");
}

}  // namespace

void ReadXmlParams(std::string_view fileName, Shared* table) {
    const std::string file(fileName);
    const Text text = ConfigDataHelper::ReadFileContent(fileName);
    if (text.IsNone()) throw Error("table " + file + " is missing");
    Text fault;
    const auto root = Xml::Parse(text, &fault);
    if (!root) throw Error("table " + file + " cannot be read: " + fault.Str());
    for (const Xml& param : root->children) ReadParam(param, file + "/" + param.name, table);
}
