/*
 * Keeps the number of blueprints by plane code and answers what the player can do with them; a
 * plane without an entry counts as 0. ExchangeExtra takes the surplus away through SubBlueprint
 * and pays gold for it. CanRequestOnPlane gathers the player's own figures and leaves the decision
 * to WhyNotRequest, which reads none of his records.
 */
#include "game/hangar/BlueprintRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/RecordNews.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"

using namespace engine;

void BlueprintRecordMgr::LoadRecord(const Text& json) {
    _dataDic.clear();
    const Json record = DataUtil::ParseRecord(json);
    Contain([&] {
        for (const auto& [plane, amount] : record.Members()) _dataDic[plane] = NumberIn<int>(amount.ToText());
    });
    // Told after the map is filled, so that listeners read the new numbers.
    RecordNews::Tell(MessengerName::MSG_LoadRecord_Blueprint);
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

int BlueprintRecordMgr::ExchangeExtra(const Text& planeCode) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    // The limit depends on the plane's category and present level. With 50 owned, a limit of 42
    // and 100 gold apiece, 8 blueprints go and 800 gold comes in.
    const int most =
        upgrades.GetMaxBlueprint(category, PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode));
    const int extra = GetOwnBlueprint(planeCode) - most;
    if (extra <= 0) return 0;
    SubBlueprint(planeCode, extra);
    const int gold = extra * upgrades.GetExchageGold(category);
    CostHelper::IncreaseMoney(CostType::gold, gold);
    return gold;
}

void BlueprintRecordMgr::BackupBlueprint(StringIntDictionary& blueprints) const {
    // An entry that the map already has for a plane is overwritten, not added to.
    for (const auto& [plane, amount] : _dataDic) blueprints[plane] = amount;
}

bool BlueprintRecordMgr::CanRequestOnPlane(const Text& planeCode, int& reason) const {
    reason = 0;
    const PlaneEtcInfo* info = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    // The reason is still 0 here, so callers have to go by the returned answer and not by the
    // reason alone.
    if (!info) return false;
    reason = WhyNotRequest(*info, UserProfile::Inst()->Medal(),
                           PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode), GetOwnBlueprint(planeCode),
                           PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode));
    return reason == 0;
}

int BlueprintRecordMgr::WhyNotRequest(const PlaneEtcInfo& plane, int medals, int level, int blueprints,
                                      bool isOwned) {
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    // The order of the checks decides which reason is given: league first, then need, then
    // ownership. A plane that is not owned but has enough blueprints gives 4, not 5.
    if (ranks.GetBpRequestLimit(ranks.GetRank(medals), plane.Category) < 1) return 3;
    // At its highest level a plane needs no more, however few blueprints there are.
    const bool hasEnough = blueprints >= upgrades.GetMaxBlueprint(plane.Category, level) ||
                           level >= upgrades.GetPlaneMaxLevel(plane.Category);
    return hasEnough ? 4 : isOwned ? 0 : 5;
}
