/*
 * Tells how much a deed adds to a task of some type, and whether the player could do such a task
 * now. Count treats battles by the counters that they raised, market purchases by the kind of
 * goods, and other requests by the table Deeds. IsPossible chooses among the checks of the
 * player's funds, map, planes and level; DailyTasks uses it to leave out tasks before it draws.
 * Neither changes the player.
 */
#include "localserver/tasks/TaskType.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "game/basemap/MapStatus.h"
#include "game/battle/missions/BattleStatus.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/UtilArgs.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechCfgData.h"
#include "game/store/MarketRecItem.h"
#include "localserver/equipment/Equipment.h"

using namespace engine;

namespace {

/// The requests by which tasks are counted, except for those about battles.
constexpr std::pair<std::string_view, TaskType> Deeds[] = {
    {"CollectResource", TaskType::Harvest},
    {"ReceiveRndBonusPackage", TaskType::PickUpPackage},
    {"OpenBattleChest", TaskType::OpenChest},
    {"ReceiveMapExtraBox", TaskType::OpenChest},
    {"UpgradePlaneLevel", TaskType::UpgradePlane},
    {"UpgradeTech", TaskType::DevelopTechnology},
    {"PurchaseWeaponV2", TaskType::BuyWeapon},
    {"PurchasePremium", TaskType::BuyBoost},
    {"CreateEquipment", TaskType::CreateEquipment},
    {"InstallEquipment", TaskType::FitEquipment},
    {"StrengthenEquipment", TaskType::StrengthenEquipment},
};

/// Whether the market's offer with this key is a weapon, too.
bool IsWeapon(const Text& offer) {
    // The key alone tells the kind, so an empty object is enough for the values.
    const SupplyBox_Market_Class kind = MarketRecItem::Parse(offer, Json::Object{}).mainClass;
    return kind == SupplyBox_Market_Class::Missile || kind == SupplyBox_Market_Class::Cannon;
}

int CountBattle(TaskType type, int condition, const Deed& deed, const Player& player) {
    const GameMode mode = ReadRecord<BattleStatus>(deed.values.at(0)).GameMode;
    // The player's counter now, less the one in the deed's record. With 115 there and 120 now, the
    // battle brought 5. The battle has to be in the player's counters before this runs, or the
    // difference would be 0; a counter missing from the deed's record counts as 0.
    const auto raised = [&](const char* counter) {
        return player.Counted(counter) - static_cast<int>(deed.battleRecord[counter].Number().value_or(0));
    };
    if (mode == GameMode::Null) return 0;
    if (type == TaskType::ShootDown)
        return raised("GenKillCnt") + raised("PVP1KillCnt") + raised("PVP2KillCnt") + raised("PVP4KillCnt");
    // One for the fight itself, as true becomes 1. Whether he won is not asked.
    if (type == TaskType::FightDrGhost) return mode == GameMode::DrGhost;
    // Condition 0 means any mode, as in HasMission.
    const bool isMeant = condition == 0 || static_cast<int>(mode) == condition;
    // The mode alone is not enough: the counter of wins has to have risen, so a lost mission adds
    // nothing.
    return type == TaskType::WinMission && isMeant ? raised("NormalLevWinCnt") : 0;
}

// Whether a task is possible.

bool CanPay(const Player& player, const Cost& price) {
    // Owning exactly the price is enough.
    return player.Owned(price.costType) >= price.costValue;
}

bool IsAnyOnMap(const Player& player, const std::function<bool(const MapBuilding_Common&)>& isMeant) {
    return std::ranges::any_of(player.Get<MapStatus>().sites, [&](const auto& site) {
        // The cast to a reference throws for a building of another class, so each site has to hold
        // a MapBuilding_Common.
        return isMeant(dynamic_cast<const MapBuilding_Common&>(*site.second.building));
    });
}

/// Whether the player's map has such a mission.
bool HasMission(const Player& player, int mode) {
    // A mission of any mode counts as possible without a look at the map.
    return mode == 0 || IsAnyOnMap(player, [&](const MapBuilding_Common& base) {
               return base.IsEnemy() && base.GameMode == static_cast<GameMode>(mode);
           });
}

bool HasBase(const Player& player) {
    return IsAnyOnMap(player, [](const MapBuilding_Common& base) { return !base.IsEnemy(); });
}

bool CanUpgrade(const Player& player, const Text& plane) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const int level = player.PlaneLevel(plane);
    // The test for the highest level comes first, so that blueprints and gold are not asked for a
    // level beyond it.
    return level < upgrades.GetPlaneMaxLevel(plane) &&
           player.Blueprints(plane) >= upgrades.GetUpgradeBlueprint(plane, level) &&
           CanPay(player, {CostType::gold, upgrades.GetUpragdeGold(plane, level)});
}

bool CanDevelop(const Player& player, const Text& plane) {
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    const IntIntDictionary levels = player.Technologies(plane);
    // A technology that is missing from the levels has not been developed, and counts as level 0.
    const auto levelOf = [&](int position) { return FindOr(levels, position, 0); };
    for (int position = 1; position <= tree.TotalTechNum(); ++position) {
        // One finished predecessor opens a position: if 5 follows 2 and 3, either at its highest
        // level will do. A position that names itself is open from the start, while one with an
        // empty list stays closed, as any_of finds nothing there.
        const bool isOpen = std::ranges::any_of(tree.GetPrePos(position), [&](int before) {
            return before == position || levelOf(before) >= tree.GetTechMaxLev(before);
        });
        // The price is that of the next level, so the highest level is ruled out before it is
        // looked up. He has to be able to pay each of its costs.
        if (isOpen && levelOf(position) < tree.GetTechMaxLev(position) &&
            std::ranges::all_of(tree.GetTechPrice(plane, position, levelOf(position) + 1),
                                [&](const Cost& price) { return CanPay(player, price); }))
            return true;
    }
    return false;
}

// Takes a plain function, so each check used with it needs this signature. Without planes the
// answer is false.
bool CanWithAny(const Player& player, bool (*can)(const Player&, const Text& plane)) {
    return std::ranges::any_of(player.Planes(), [&](const Text& plane) { return can(player, plane); });
}

bool CanBoost(const Player& player) {
    return std::ranges::any_of(PremiumDataMgr::DisplayPremiums(), [&](PremiumType type) {
        const Premium* offer = PremiumDataMgr::Inst()->GetPremium(type);
        // A type without an offer is passed over, and one that he can pay is enough.
        return offer &&
               std::ranges::all_of(offer->Price, [&](const Cost& price) { return CanPay(player, price); });
    });
}

bool HasLab(const Player& player) { return player.Level() >= GameFuncMgr::LabLimit(); }

bool CanCreate(const Player& player) {
    constexpr int Common = 1;
    constexpr EquipmentType Types[] = {EquipmentType::armor, EquipmentType::engine, EquipmentType::crane,
                                       EquipmentType::radar};
    // The laboratory's level is asked first; after that, one type of equipment that he can pay at
    // this quality is enough.
    return HasLab(player) && std::ranges::any_of(Types, [&](EquipmentType type) {
               return CanPay(player, EquipmentSynthesizeMgr::Inst()->GetPrice(type, Common));
           });
}

bool CanStrengthen(const Player& player, const Text& plane) {
    return std::ranges::any_of(Equipment::In(player, plane), [&](const Text& piece) {
        // The text of a piece holds its type and level, and these two decide the price.
        const auto detail = EquipmentRecordIndexDetail::DissectToDetail(piece);
        return CanPay(player,
                      EquipmentSynthesizeMgr::Inst()->GetStrengthenPrice(detail.equipType, detail.level));
    });
}

}  // namespace

int TaskTypes::Count(TaskType type, int condition, const Deed& deed, const Player& player) {
    if (deed.request == "CalcBattleResult") return CountBattle(type, condition, deed, player);
    // Handled apart from the table, because this purchase counts for BuyWeapon only when the goods
    // are a weapon.
    if (deed.request == "MarketPurchase")
        return type == TaskType::BuyWeapon && IsWeapon(deed.values.at(0).ToText());
    // Each pair stands in the table once, so this gives 1 or 0. OpenBattleChest with OpenChest
    // gives 1, with Harvest 0. The condition plays no part here.
    return std::ranges::count(Deeds, std::pair<std::string_view, TaskType>(deed.request, type));
}

bool TaskTypes::IsPossible(TaskType type, int condition, const Player& player) {
    switch (type) {
        case TaskType::WinMission:
            return HasMission(player, condition);
        case TaskType::Harvest:
            return HasBase(player);
        case TaskType::UpgradePlane:
            return CanWithAny(player, CanUpgrade);
        case TaskType::DevelopTechnology:
            return CanWithAny(player, CanDevelop);
        case TaskType::BuyBoost:
            return CanBoost(player);
        case TaskType::CreateEquipment:
            return CanCreate(player);
        case TaskType::FitEquipment:
            // There has to be a piece in storage that he can fit.
            return HasLab(player) && !Equipment::Stored(player).empty();
        case TaskType::StrengthenEquipment:
            return HasLab(player) && CanWithAny(player, CanStrengthen);
        case TaskType::FightDrGhost:
            return player.Level() >= UtilArgs::Inst()->UnlockDrGhost;
        // Types without a check, such as ShootDown, BuyWeapon and OpenChest, count as possible for
        // every player.
        default:
            return true;
    }
}
