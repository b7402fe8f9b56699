/*
 * Keeps the levels of planes by their codes and works out, from the upgrade data and the owned
 * blueprints, how far a plane can rise. Levels are stored as they were read, and GetPlaneLevel
 * brings them into the valid range, so the other methods ask it and not the dictionary.
 * UpgradePlane changes the local level at once, without waiting for an answer to its request.
 */
#include "game/hangar/PlaneLevelRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/net/Client.h"

using namespace engine;

void PlaneLevelRecordMgr::LoadPlaneLevel(const Text& json) {
    _levelDic.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [plane, level] : record.Members()) _levelDic[plane] = NumberIn<int>(level.ToText());
}

int PlaneLevelRecordMgr::GetPlaneLevel(const Text& planeCode) const {
    // A plane without a record has level 1, and a stored 12 becomes 10 if the highest level is 10.
    // The highest level must not be below 1, or std::clamp has no defined result.
    return std::clamp(FindOr(_levelDic, planeCode, 1), 1,
                      PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(planeCode));
}

bool PlaneLevelRecordMgr::IsLevelFull(const Text& planeCode) const {
    return GetPlaneLevel(planeCode) >= PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(planeCode);
}

float PlaneLevelRecordMgr::GetUpgradeBlueprintProgress(const Text& planeCode) const {
    const int owned = BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode);
    const int need = PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint(planeCode, GetPlaneLevel(planeCode));
    // A step that needs no blueprints gives 0, which avoids a division by zero.
    return need == 0 ? 0 : std::clamp(static_cast<float>(owned) / static_cast<float>(need), 0.0f, 1.0f);
}

int PlaneLevelRecordMgr::GetPlaneUpgradeToLevelWithOwnedBp(const Text& planeCode) const {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    int blueprints = BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode);
    int level = GetPlaneLevel(planeCode);
    // Pays for one step after another. At level 3, with steps of 10 and 15, 20 blueprints leave 10
    // and then -5, so the result is level 4.
    while (blueprints > 0 && level < upgrades.GetPlaneMaxLevel(planeCode)) {
        blueprints -= upgrades.GetUpgradeBlueprint(planeCode, level);
        if (blueprints >= 0) ++level;
    }
    return level;
}

bool PlaneLevelRecordMgr::NeedsBlueprints(const Text& planeCode) const {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    const int most = upgrades.GetMaxBlueprint(category, GetPlaneLevel(planeCode));
    return BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode) < most &&
           GetPlaneUpgradeToLevelWithOwnedBp(planeCode) < upgrades.GetPlaneMaxLevel(category);
}

// Counts by blueprints alone; whether the player can pay the gold is not looked at.
int PlaneLevelRecordMgr::GetCanUpgradePlaneNum() const {
    const auto canUpgrade = [this](const Text& plane) {
        const int need = PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint(plane, GetPlaneLevel(plane));
        return !IsLevelFull(plane) && BlueprintRecordMgr::Inst()->GetOwnBlueprint(plane) >= need;
    };
    return static_cast<int>(std::ranges::count_if(PlaneRecordMgr::Inst()->GetOwnedPlanes(), canUpgrade));
}

void PlaneLevelRecordMgr::UpgradePlane(const Text& planeCode) {
    if (IsLevelFull(planeCode)) return;
    const int level = GetPlaneLevel(planeCode);
    ProfileUtils::LocalAddExp(PlaneUpgradeDataMgr::Inst()->GetUpragdeExp(planeCode, level));
    _levelDic[planeCode] = level + 1;
    Client::Request("UpgradePlaneLevel", {planeCode});
    // Comes last, so that listeners who ask for the level get the new one.
    Messenger::Broadcast(MessengerName::MSG_PlaneLevelUpgraded, planeCode);
}
