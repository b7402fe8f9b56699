#include "game/player/BattleRecordProfile.h"

#include "engine/data/Json.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/DataUtil.h"

using namespace engine;

void BattleRecordProfile::LoadProfile(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    if (!record.Is<Json::Object>()) return;
    *this = {};
    for (const FieldInfo& field : ClassInfo::Of(typeid(BattleRecordProfile))->fields) {
        const std::string_view name = field.name;
        const Json& value = record[name == "DailyWinPvpCnt" ? "DWPvp" : name];
        FromText(*field.type, field.In(this), value.ToText());
    }
}
