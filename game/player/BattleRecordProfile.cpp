#include "game/player/BattleRecordProfile.h"

#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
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

double BattleRecordProfile::Counter(std::string_view name) const {
    const FieldInfo* field = ClassInfo::Of(typeid(BattleRecordProfile))->FindField(name);
    if (!field) return 0;
    const void* value = field->In(const_cast<BattleRecordProfile*>(this));
    return ReadNumber<double>(ToText(*field->type, value)).value_or(0);
}
