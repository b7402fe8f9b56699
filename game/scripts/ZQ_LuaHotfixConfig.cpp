/*
 * Settles which classes scripts may patch, and which class stands behind a name that scripts use.
 * Contains accepts a class by its listed name, by the GA:: prefix or by what it derives from;
 * ZQ_LuaGenConfig relies on it too. ClassFor and Names work on names alone and never look at a
 * type. The lists hold views of string literals, so they own no text and stay valid as long as the
 * program runs.
 */
#include "game/scripts/ZQ_LuaHotfixConfig.h"

#include <unordered_map>
#include <unordered_set>

#include "engine/core/FindOr.h"
#include "game/config/ICfgData.h"
#include "game/ui/pages/AbstractMode.h"

using namespace engine;

namespace {

// clang-format off

const std::unordered_set<std::string_view> hotfix_misc = {
    // Pages and the hangar
    "AV", "CanvasPadding", "CanvasPaddingHelper", "Han", "LanguageManager", "LocalPosAdapter",
    "LocalizeUtils", "MainUIHintMgr", "NestedScrollRect", "TargetRect", "TimeFormatter", "UIDataUtils",
    "UIOffsetScaleAdapter", "ViewControl",
    // The map and the tutorials
    "UGUIMapController", "TutorialMgr", "TutorialController", "HangarGuider", "HangarGuiderUICtl",
    // Battles
    "BaseMissionController", "MapModeBasicCtl", "MapCtl_AirRaid", "MapCtl_Blitz", "MapCtl_Boss",
    "MapCtl_Defence", "MapCtl_Duel", "MapCtl_Pilotless", "MapCtl_Survival", "MapCtl_Sweep", "PvpController",
    "GameCtl_DrGhost", "GameCtl_ScoreChallenge", "BattleManager", "BattlefieldUnitsMgr",
    "BattlefieldMsgNotifier", "BattleEventsCollector", "BattleResultCalcSimulator", "FightStatusDataMgr",
    "FightFinishPageController", "FightTimeMgr", "EnterAnimMgr", "MatchFactorCalc", "Photon::PhotonHelper",
    "BGMController",
    // Planes and weapons
    "BulletMove", "UnitManager", "UnitActionBase", "PlayerPlaneAction", "MirrorPlaneAction",
    "AIPlaneAction", "PropertyCfg", "MissileProperty", "CannonProperty", "FlightAcceleration",
    "PlaneAttrCalc", "PlaneDebris", "PlaneMaterialLoader", "ExplosionManager", "PoolManager",
    // The player's possessions
    "BlueprintRecordMgr", "EquipRecordMgr", "IAPManager", "MapBuildingRecordMgr", "MarketRecordMgr",
    "MedalRecordMgr", "PartsRecordMgr", "PlaneLevelRecordMgr", "PlanePendantMgr", "PlaneRecordMgr",
    "PlaneUpgradeDataMgr", "PremiumRecordMgr", "PushPackManager", "PushPlaneManager", "PvpBonusPkgRecordMgr",
    "RawMatRecordMgr", "TeamManager", "TeamPvpBonusRecordMgr", "TechRecordMgr", "UserAliasRecordMgr",
    "WeaponRecordHelper", "AchievementSocialID",
    // The chat
    "AVChatManager", "AVChatMessageHandler",
    // The game server
    "Client", "DataUtil", "JsonRPC", "RPCModelClient", "RPCModelServer", "Server", "ServerConfig",
    "ServerHelper", "SocialAccountChecker",
    // Scenes
    "GameWatchdog", "Level0", "Level1", "Level2", "Level3", "Level4",
    // For trying out patches
    "ZQ::Calc",
    // What several of these classes have in common
    "EventStages", "OfficerMissionCtl", "OfficerProfile", "OfficerRoomCtl", "PaidEventRecord",
    "RewardStyles", "SpriteNames",
};

// Kept apart from hotfix_misc only for reading: Contains searches both and Names joins both. A
// name entered in both would come out of Names twice.
const std::unordered_set<std::string_view> profiles = {
    "ProfileMgr", "ProfileUtils", "LimitedTimeActivityRecordItem", "CommonPayActivityRecordItem",
    "ActivityModeProfile", "AvatarProfile", "BattleChestProfile", "BattleRecordProfile", "BigFightRwdProfile",
    "BlueprintGiftProfile", "BulletinProfile", "CommonPayActivityProfile", "CommonRewardTaskProfile",
    "CommonTaskProfile", "DailyConsumeRwdProfile", "DailyFestivalFightRwdProfile", "DailyPeriodRwdProfile",
    "DailyRechargeRwdProfile", "DailyShareProfile", "DonationProfile", "FestivalExchangeProfile",
    "FestivalLoginRwdProfile", "FestivalShareProfile", "FreeChestProfile", "FundationProfile",
    "GameEtcProfile", "GiftCodeExchangeProfile", "GM_ColSatoProfile", "GM_DrGhostProfile", "GM_LtGenVictorProfile",
    "IAPChestDataProfile", "IAPFestivalGiftProfile", "LimitedTimeActivityProfile",
    "LocalSettings", "LocalUserProfile", "MiscResProfile", "MonthlyCardProfile", "OAProfile",
    "RegisterRewardProfile", "ReputationProfile", "ScoreChestProfile", "SignInRewardProfile", "SnapshotProfile",
    "SumConsumeRwdProfile", "SumFestivalFightRwdProfile", "SumRechargeRwdProfile", "TeamGift", "TeamProfile",
    "VipProfile",
};

/// Names whose work other classes do.
const std::unordered_map<std::string_view, std::string_view> standIns = {
    {"GameCtl_ColSato", "OfficerRoomCtl"},
    {"GameCtl_LtGenVictor", "OfficerRoomCtl"},
};

// clang-format on

bool IsTable(const ClassInfo& type) {
    // Tables come in through their base ICfgData, so a new one needs no entry in the lists;
    // CfgDataCollection is let in by its name. Making the literal a string_view ensures that
    // characters are compared, not pointers.
    return type.name == std::string_view("CfgDataCollection") || type.IsA(typeid(ICfgData));
}

// Pages and modes also come in through their bases: PopPage_SettingPageModel, an AbstractMode, can
// be patched without being listed.
bool IsUI(const ClassInfo& type) {
    // This shuts PopPage_RewardBP out of this test only. Since Contains joins its tests with "or",
    // an entry in one of the lists would still let it in.
    return type.name != std::string_view("PopPage_RewardBP") &&
           (type.IsA(typeid(AbstractPage)) || type.IsA(typeid(AbstractMode)));
}

}  // namespace

// Passing one test is enough. PopPage_CreditPage, for example, is in neither list, has no GA::
// prefix and is no table, but it derives from AbstractPage and so passes IsUI.
bool ZQ_LuaHotfixConfig::Contains(const ClassInfo& type) {
    const std::string_view name = type.name;
    // The prefix includes both colons, so "GA::GameAnalysis" matches while a name that merely
    // begins with the letters GA does not.
    return hotfix_misc.contains(name) || profiles.contains(name) || name.starts_with("GA::") ||
           IsTable(type) || IsUI(type);
}

std::string_view ZQ_LuaHotfixConfig::ClassFor(std::string_view name) { return FindOr(standIns, name, name); }

// The order is unspecified, because the containers are unordered. Classes that Contains accepts
// only by prefix or base are not among the names, so this list cannot replace a call to Contains.
std::vector<Text> ZQ_LuaHotfixConfig::Names() {
    std::vector<Text> names(hotfix_misc.begin(), hotfix_misc.end());
    names.insert(names.end(), profiles.begin(), profiles.end());
    // The names that scripts use go in, not the classes behind them. "GameCtl_ColSato" is in
    // neither list and comes from here; "OfficerRoomCtl" is already there from hotfix_misc.
    for (const auto& [name, type] : standIns) names.emplace_back(name);
    return names;
}
