#include "game/scripts/ZQ_LuaHotfixConfig.h"

#include <unordered_set>

#include "game/config/ICfgData.h"
#include "game/ui/pages/AbstractMode.h"

using namespace engine;

namespace {

// Names without a class belong to features that don't exist yet.
// clang-format off

const std::unordered_set<std::string_view> hotfix_misc = {
    // Pages and the hangar
    "AV", "AVChatManager", "AVChatMessageHandler", "CanvasPadding", "CanvasPaddingHelper", "Han",
    "LanguageManager", "LocalPosAdapter", "LocalizeUtils", "MainUIHintMgr", "NestedScrollRect",
    "TargetRect", "TimeFormatter", "UIDataUtils", "UIOffsetScaleAdapter", "ViewControl",
    // The map and the tutorials
    "UGUIMapController", "TutorialMgr", "TutorialController", "HangarGuider", "HangarGuiderUICtl",
    // Battles
    "BaseMissionController", "MapModeBasicCtl", "MapCtl_AirRaid", "MapCtl_Blitz", "MapCtl_Boss",
    "MapCtl_Defence", "MapCtl_Duel", "MapCtl_Pilotless", "MapCtl_Survival", "MapCtl_Sweep", "PvpController",
    "GameCtl_ColSato", "GameCtl_DrGhost", "GameCtl_LtGenVictor", "GameCtl_ScoreChallenge", "BattleManager",
    "BattlefieldUnitsMgr", "BattlefieldMsgNotifier", "BattleEventsCollector", "BattleResultCalcSimulator",
    "FightStatusDataMgr", "FightFinishPageController", "FightTimeMgr", "EnterAnimMgr", "MatchFactorCalc",
    "Photon::PhotonHelper", "BGMController",
    // Planes and weapons
    "BulletMove", "UnitManager", "UnitActionBase", "PlayerPlaneAction", "MirrorPlaneAction",
    "AIPlaneAction", "PropertyCfg", "MissileProperty", "CannonProperty", "FlightAcceleration",
    "PlaneAttrCalc", "PlaneDebris", "PlaneMaterialLoader", "ExplosionManager", "PoolManager",
    // The player's possessions
    "AchievementSocialID", "BlueprintRecordMgr", "EquipRecordMgr", "IAPManager", "MapBuildingRecordMgr",
    "MarketRecordMgr", "MedalRecordMgr", "PartsRecordMgr", "PlaneLevelRecordMgr", "PlanePendantMgr",
    "PlaneRecordMgr", "PlaneUpgradeDataMgr", "PremiumRecordMgr", "PushPackManager", "PushPlaneManager",
    "PvpBonusPkgRecordMgr", "RawMatRecordMgr", "SocialAccountChecker", "TeamManager",
    "TeamPvpBonusRecordMgr", "TechRecordMgr", "UserAliasRecordMgr", "WeaponRecordHelper",
    // The game server
    "Client", "DataUtil", "JsonRPC", "RPCModelClient", "RPCModelServer", "Server", "ServerConfig",
    "ServerHelper",
    // Scenes
    "GameWatchdog", "Level0", "Level1", "Level2", "Level3", "Level4",
    // For trying out patches
    "ZQ::Calc",
};

const std::unordered_set<std::string_view> profiles = {
    "ProfileMgr", "ProfileUtils", "CommonRewardTaskProfile", "LimitedTimeActivityRecordItem",
    "CommonPayActivityRecordItem", "ActivityModeProfile", "AvatarProfile", "BattleChestProfile",
    "BattleRecordProfile", "BigFightRwdProfile", "BlueprintGiftProfile", "BulletinProfile",
    "CommonPayActivityProfile", "CommonTaskProfile", "DailyConsumeRwdProfile",
    "DailyFestivalFightRwdProfile", "DailyPeriodRwdProfile", "DailyRechargeRwdProfile", "DailyShareProfile",
    "DonationProfile", "FestivalExchangeProfile", "FestivalLoginRwdProfile", "FestivalShareProfile",
    "FreeChestProfile", "FundationProfile", "GameEtcProfile", "GiftCodeExchangeProfile",
    "GM_ColSatoProfile", "GM_DrGhostProfile", "GM_LtGenVictorProfile", "IAPChestDataProfile",
    "IAPFestivalGiftProfile", "LimitedTimeActivityProfile", "LocalSettings", "LocalUserProfile",
    "MiscResProfile", "MonthlyCardProfile", "OAProfile", "RegisterRewardProfile", "ReputationProfile",
    "ScoreChestProfile", "SignInRewardProfile", "SnapshotProfile", "SumConsumeRwdProfile",
    "SumFestivalFightRwdProfile", "SumRechargeRwdProfile", "TeamGift", "TeamProfile", "VipProfile",
};

// clang-format on

bool IsDataMgr(const ClassInfo& type) {
    const ClassInfo* base = type.Base();
    return base && (std::string_view(base->name).starts_with("DataMgrSingleton<") || IsDataMgr(*base));
}

bool IsCfgData(const ClassInfo& type) {
    return type.name == std::string_view("CfgDataCollection") || type.IsA(typeid(ICfgData));
}

bool IsUI(const ClassInfo& type) {
    return type.name != std::string_view("PopPage_RewardBP") &&
           (type.IsA(typeid(AbstractPage)) || type.IsA(typeid(AbstractMode)));
}

}  // namespace

bool ZQ_LuaHotfixConfig::Contains(const ClassInfo& type) {
    const std::string_view name = type.name;
    return hotfix_misc.contains(name) || profiles.contains(name) || name.starts_with("GA::") ||
           IsDataMgr(type) || IsCfgData(type) || IsUI(type);
}
