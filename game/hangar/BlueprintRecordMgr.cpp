#include "game/hangar/BlueprintRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

void BlueprintRecordMgr::LoadRecord(const Text& json) {
    _dataDic.clear();
    const Json record = DataUtil::ParseRecord(json);
    Contain([&] {
        for (const auto& [plane, amount] : record.Members()) _dataDic[plane] = NumberIn<int>(amount.ToText());
    });
    Messenger::Broadcast(MessengerName::MSG_LoadRecord_Blueprint);
}

int BlueprintRecordMgr::GetOwnBlueprint(const Text& planeCode) const {
    return FindOr(_dataDic, planeCode, 0);
}

bool BlueprintRecordMgr::SubBlueprint(const Text& planeCode, int amount) {
    const int owned = GetOwnBlueprint(planeCode);
    if (owned < amount) return false;
    _dataDic[planeCode] = owned - amount;
    return true;
}

void BlueprintRecordMgr::BackupBlueprint(StringIntDictionary& blueprints) const {
    for (const auto& [plane, amount] : _dataDic) blueprints[plane] = amount;
}

bool BlueprintRecordMgr::CanRequestOnPlane(const Text& planeCode, int& reason) const {
    reason = 0;
    const PlaneEtcInfo* info = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!info) return false;
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    const int cap =
        PlaneUpgradeDataMgr::Inst()->GetMaxBlueprint(info->Category, levels.GetPlaneLevel(planeCode));
    if (ranks.GetBpRequestLimit(ranks.GetRank(UserProfile::Inst()->Medal()), info->Category) < 1)
        reason = 3;
    else if (GetOwnBlueprint(planeCode) >= cap || levels.IsLevelFull(planeCode))
        reason = 4;
    else if (!PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode))
        reason = 5;
    return reason == 0;
}
