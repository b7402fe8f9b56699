/*
 * Reads and looks up the counters through the class's reflected fields, so they are not listed by
 * hand. A field's name is also its key in the JSON, except where StoredName gives another.
 */
#include "game/player/BattleRecordProfile.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/DataUtil.h"

using namespace engine;

namespace {

std::span<const FieldInfo> Counters() { return ClassInfo::Of(typeid(BattleRecordProfile))->fields; }

std::string_view StoredName(const FieldInfo& counter) {
    const std::string_view name = counter.name;
    return name == "DailyWinPvpCnt" ? "DWPvp" : name;
}

}  // namespace

void BattleRecordProfile::LoadProfile(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    // Checked before the reset, as otherwise an unreadable text would wipe the counters.
    if (!record.Is<Json::Object>()) return;
    *this = {};
    for (const FieldInfo& field : Counters())
        FromText(*field.type, field.In(this), record[StoredName(field)].ToText());
}

// Takes the stored name: "DWPvp" is found, "DailyWinPvpCnt" is not.
bool BattleRecordProfile::HasStored(std::string_view name) {
    return std::ranges::any_of(Counters(), [=](const FieldInfo& field) { return StoredName(field) == name; });
}

// Takes the field's name, not the stored one. Going through text lets int and float fields share
// one path.
double BattleRecordProfile::Counter(std::string_view name) const {
    const FieldInfo* field = ClassInfo::Of(typeid(BattleRecordProfile))->FindField(name);
    if (!field) return 0;
    const void* value = field->In(const_cast<BattleRecordProfile*>(this));
    return ReadNumber<double>(ToText(*field->type, value)).value_or(0);
}
