/*
 * Fills the fields from miscCfg, led by the fields of the class and not by the names in the file.
 * A field that the file lacks is therefore logged, while a surplus name in the file goes
 * unnoticed.
 */
#include "game/config/MiscCfgData.h"

#include "engine/core/Log.h"
#include "engine/reflect/Settings.h"
#include "game/common/ValueConversion.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

void MiscCfgData::LoadConfig() {
    const auto table = Json::Parse(ConfigDataHelper::ReadFileContent("miscCfg"));
    // Returns before a field is touched, so the earlier values all stay.
    if (!table || !table->Is<Json::Object>()) return Log::Error("数据配置错误!");
    for (const SettingInfo& field : SettingsOf(*ClassInfo::Of(*this))) {
        const std::string name(field.name);
        void* value = static_cast<char*>(StartOf(this)) + field.offset;
        if (!table->Contains(name))
            Log::Error(name + " 字段未配置!");
        else if (!ConvertValue((*table)[name], *field.type, value))
            Log::Error("解析数据异常: " + name);
    }
}
