#pragma once

#include "engine/reflect/TextConversion.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/equipment/Premium.h"

namespace GA {

/// Names things for the statistics. What has no name there is called by its key, such as "planeName_C01".
class GAHelper {
public:
    static engine::Text GetPlaneName(const engine::Text& planeCode) { return Name("planeName_", planeCode); }
    static engine::Text GetPlaneNature(PlaneNature nature) { return Name("pNature_", nature); }
    static engine::Text GetTechName(const engine::Text& techName) { return Name("techName_", techName); }
    static engine::Text GetWeaponName(const engine::Text& weaponCode) { return Name("wpName_", weaponCode); }
    static engine::Text GetEquipmentName(EquipmentType type, int level) {
        return Name(engine::ToText(type) + "_", level);
    }
    static engine::Text GetPremiumName(PremiumType type) { return Name("PremiumName_", type); }
    static engine::Text GetCostTypeName(CostType type) { return Name("CostName_", type); }
    static engine::Text GetExchangeGoldName(const engine::Text& packId) { return Name("Gold_", packId); }
    /// Of a product by its `primaryKey`.
    static engine::Text GetIAPName(const engine::Text& primaryKey) { return Name("IAP_", primaryKey); }
    static engine::Text GetChestName(int chestId) { return Name("ChestName_", chestId); }

    static engine::Text GetGameModeName(GameMode mode) { return Name("", mode); }
    static engine::Text GetActModeName(ActMode mode) { return Name("BATitle_", mode); }
    /// All missions below 100 have the same boss.
    static engine::Text GetBossName(int missionId) {
        return missionId < 100 ? Name("BossName_", engine::Text("Gen")) : Name("BossName_", missionId);
    }
    static engine::Text GetMilitaryRank(int league) { return Name("Rank_", league); }
    static engine::Text GetAchievementName(const engine::Text& tag) { return Name("AchievementName_", tag); }
    static engine::Text GetDailyCommonTaskName(const engine::Text& name) { return Name("DTN_", name); }

    /// What a task of an activity asks for: "VK".
    static engine::Text GetOATaskName(const engine::Text& targetType);
    static engine::Text GetFestivalName(const engine::Text& tag);
    /// An activity. Those of festivals, such as "ChristmasDailyFight", are called by both parts.
    static engine::Text GetOATheme(const engine::Text& tag);

    /// The store behind a channel. One that isn't known is called by its id.
    static engine::Text ChannelId2Name(const engine::Text& channelId);

private:
    template <class Code>
    static engine::Text Name(const engine::Text& kind, const Code& code) {
        return CommonName(kind + engine::ToText(code));
    }
    static engine::Text CommonName(const engine::Text& key);
};

}  // namespace GA
