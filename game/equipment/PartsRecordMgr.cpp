/*
 * Keeps how many modules of each type the player has and checks changes against the storage. The
 * room depends on the storage level, whose volume comes from PartsDataMgr, so that table must be
 * loaded before the record is read.
 */
#include "game/equipment/PartsRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/MessengerName.h"
#include "game/equipment/PartsDataMgr.h"
#include "game/player/RecordNews.h"
#include "game/store/CostHelper.h"

using namespace engine;

void PartsRecordMgr::LoadParts(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    const int maxLevel = PartsDataMgr::Inst()->MaxRepositoryLevel();
    // A level above the highest in the table is lowered to it.
    _repositoryLevel = std::clamp(DataUtil::TryGetInt(record, "Level", 0), 0, maxLevel);
    _parts.clear();
    for (const auto& member : record.Members())
        if (const CostType type = CostHelper::ConvertCostType(member.name); type != CostType::none)
            _parts[type] = DataUtil::TryGetInt(record, member.name, 0);
    // Sent last, when both the level and the numbers are new.
    RecordNews::Tell(MessengerName::MSG_LoadRecord_Parts);
}

int PartsRecordMgr::GetPartNum(CostType costType) const { return FindOr(_parts, costType, 0); }

bool PartsRecordMgr::AddPartNum(CostType costType, int num) {
    // With room for 10 and 8 stored, 3 is more than the remaining 2 and is refused. Comparing with
    // the remaining room avoids adding num to the stored sum, which could overflow for a huge num.
    if (num < 0 || num > GetRepositoryMaxVolume() - GetRepositoryCurrentVolume()) return false;
    _parts[costType] += num;
    return true;
}

bool PartsRecordMgr::SubPartNum(CostType costType, int num) {
    if (num < 0 || num > GetPartNum(costType)) return false;
    _parts[costType] -= num;
    return true;
}

int PartsRecordMgr::GetRepositoryMaxVolume() const {
    return PartsDataMgr::Inst()->GetRepositoryVolume(_repositoryLevel);
}

int PartsRecordMgr::GetRepositoryCurrentVolume() const {
    int volume = 0;
    for (const auto& [type, num] : _parts) volume += num;
    return volume;
}
