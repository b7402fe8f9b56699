/*
 * Keeps the levels of each plane in one map, which a loaded record replaces and an upgrade changes
 * in place. The questions about progress and possible upgrades compare these levels with the tree
 * from the configuration. An upgrade takes effect here first, and the request goes out last.
 */
#include "game/hangar/TechRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/hangar/TechCfgData.h"
#include "game/player/ProfileUtils.h"
#include "game/player/RecordNews.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

const TechCfgData& Tree() { return CfgDataCollection::GetTechCfgData(); }

}  // namespace

void TechRecordMgr::LoadTechnologyRecord(const Text& json) {
    // Planes that the new record lacks must not keep their old levels.
    _dataDic.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [plane, techs] : record.Members()) {
        // Filled apart and stored when complete, so an error in a level leaves no half-read plane.
        IntIntDictionary levels;
        for (const auto& [position, level] : techs.Members())
            levels[NumberIn<int>(position)] = NumberIn<int>(level.ToText());
        _dataDic[plane] = std::move(levels);
    }
    RecordNews::Tell(MessengerName::MSG_TechnologyUpdate);
}

const IntIntDictionary& TechRecordMgr::GetTechRecordDic(const Text& planeCode) const {
    static const IntIntDictionary none;
    const auto found = _dataDic.find(planeCode);
    return found != _dataDic.end() ? found->second : none;
}

int TechRecordMgr::GetTechLevel(const Text& planeCode, int techPos) const {
    return FindOr(GetTechRecordDic(planeCode), techPos, 0);
}

bool TechRecordMgr::IsTechPosOpen(const Text& planeCode, int techPos) const {
    return Tree().IsOpen(GetTechRecordDic(planeCode), techPos);
}

IntIntDictionary TechRecordMgr::GetFullTech() {
    IntIntDictionary levels;
    for (int position = 1; position <= Tree().TotalTechNum(); ++position)
        levels[position] = Tree().GetTechMaxLev(position);
    return levels;
}

bool TechRecordMgr::IsFullTech(const IntIntDictionary& levels) {
    return std::ranges::all_of(
        GetFullTech(), [&](const auto& full) { return FindOr(levels, full.first, 0) >= full.second; });
}

float TechRecordMgr::CaclTechProgress(const Text& planeCode) const {
    int reached = 0, all = 0;
    for (const auto& [position, maxLevel] : GetFullTech()) {
        // A level above the maximum counts as the maximum, so the result stays within 1: levels 3
        // and 7 of 5 and 5 give (3 + 5) / 10 = 0.8.
        reached += std::min(GetTechLevel(planeCode, position), maxLevel);
        all += maxLevel;
    }
    return all == 0 ? 0 : static_cast<float>(reached) / static_cast<float>(all);
}

bool TechRecordMgr::HasTechToUpgradeDirect(const Text& planeCode) const {
    return std::ranges::any_of(GetFullTech(), [&](const auto& full) {
        const auto& [position, maxLevel] = full;
        const int level = GetTechLevel(planeCode, position);
        // The order matters: the price is asked only for a level that exists, since a missing
        // price is logged as an error.
        return level < maxLevel && IsTechPosOpen(planeCode, position) &&
               CostHelper::IsMoneyEnough(Tree().GetTechPrice(planeCode, position, level + 1));
    });
}

void TechRecordMgr::UpgradeTechnology(const Text& planeCode, int techPos) {
    const int level = GetTechLevel(planeCode, techPos) + 1;
    // A position that can't be developed has the maximum 0, so even level 1 is refused.
    if (level > Tree().GetTechMaxLev(techPos)) return;
    _dataDic[planeCode][techPos] = level;
    Messenger::Broadcast(MessengerName::MSG_TechnologyUpdate);
    ProfileUtils::LocalAddExp(Tree().GetTechExp(planeCode, techPos, level));
    Client::Request("UpgradeTech", {planeCode, techPos});
}
