/*
 * Takes the number of name changes from a record, and keeps the present number when the text holds
 * no object.
 */
#include "game/player/UserAliasRecordMgr.h"

#include "game/common/ValueConversion.h"

#include "game/common/DataUtil.h"

using namespace engine;

void UserAliasRecordMgr::LoadRecord(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    if (record.Is<Json::Object>()) RequireValue(record["changed"], TypeOf<int>(), &ChangeTime);
}
