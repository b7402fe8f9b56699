#include "game/player/UserAliasRecordMgr.h"

#include "game/common/ValueConversion.h"

using namespace engine;

void UserAliasRecordMgr::LoadRecord(const Text& json) {
    const auto record = Json::Parse(json);
    if (record && record->Is<Json::Object>()) RequireValue((*record)["changed"], TypeOf<int>(), &ChangeTime);
}
