#include "game/config/JsonParams.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/reflect/Settings.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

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
        else if (!FromText(*field->type, static_cast<char*>(record) + field->offset, param.value.ToText()))
            throw Error(place + ": \"" + param.value.ToText() + "\" does not fit");
    }
}
