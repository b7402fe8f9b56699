/*
 * Spreads one JSON object from the server over the game's records through a table that pairs each
 * key with an import function. The helpers at the top build those functions from a field, a setter
 * or a load method, and they look their record up only when they run. ImportKeys walks the table
 * and contains the errors of each value, while ImportData wraps that walk with the steps that need
 * all values in place: the level, the device's own data, the achievements and finally the
 * broadcast. Table order is import order, so entries that rely on others have to stand below them.
 */
#include "game/player/ProfileImport.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/chat/AVChatManager.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PartsRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/operations/MiscResProfile.h"
#include "game/operations/OAProfile.h"
#include "game/player/AwayNews.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/player/RecordNews.h"
#include "game/player/ReputationProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/TimingMgr.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerHelper.h"
#include "game/scripts/LuaDebug.h"
#include "game/social/AvatarProfile.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/VipProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/offers/FirstPurchaseRecordMgr.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"
#include "game/store/offers/PushPackManager.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::ServerRegion;

namespace {

using Import = std::function<void(const Json&)>;

/// The player's values may only be put where they are forgotten when another player logs in.
template <class Owner>
concept OfPlayer = std::derived_from<Owner, PlayerRecord<Owner>>;

// Keeps only the pointer to the field and calls Inst() at each import. So building the table
// creates no manager, and the value reaches the one that is current then. The value is converted
// before the assignment, so a wrong one throws and leaves the field as it was.
template <OfPlayer Owner, class T>
Import Into(T Owner::* field) {
    return [field](const Json& value) { Owner::Inst()->*field = RequireValue<T>(value); };
}
// T is the type inside the Property, so the JSON is converted to the plain value and then assigned
// to the Property as a whole.
template <class T>
Import Into(UIBinding::Property<T> UserProfile::* field) {
    return [field](const Json& value) { UserProfile::Inst()->*field = RequireValue<T>(value); };
}
// For values that must pass through a method of UserProfile, which can do more than store them. T
// comes from the method's parameter, so changing that parameter also changes what the import
// accepts.
template <class T>
Import Into(void (UserProfile::*set)(T)) {
    return [set](const Json& value) { (UserProfile::Inst()->*set)(RequireValue<T>(value)); };
}

/// An import for records that come as a JSON text, which most do.
template <OfPlayer Record>
Import Into(void (Record::*load)(const Text&)) {
    return [load](const Json& value) { (Record::Inst()->*load)(value.ToText()); };
}
// For records that are reached through a function of ProfileMgr instead of an Inst() of their own.
// The function is stored uncalled and asked at each import.
template <class Record>
Import Into(Record& (*part)(), void (Record::*load)(const Text&)) {
    return [=](const Json& value) { (part().*load)(value.ToText()); };
}

void SetServerTime(const Json& value) {
    const auto milliseconds = RequireValue<double>(value);
    // Written as a negation so that NaN is refused too, since every comparison with NaN is false.
    if (!(milliseconds > 0)) throw Error("the server's time must be more than 0");
    // An error near the end of the calendar.
    DateTime::FromUnix(0).AddSeconds(milliseconds / 1000).AddDays(366);
    // Reached only when the checks above have passed, so a refused time leaves the clock
    // untouched.
    TimeManager::InstAC()->ResetServerTime(milliseconds);
}

/// The team is as it was when the server answered, like its time.
void SetTeam(const Json& team) {
    // "ServerTime" is the first entry of the table, so a time in the same reply has been handed to
    // TimeManager before the team is read.
    const double answered = TimeManager::InstAC()->LastSyncServerTimestamp_MS();
    TeamManager::UpdateTeamProfile(team, static_cast<int64_t>(answered));
}

void SetServerRegion(const Json& value) {
    const auto region = RequireValue<ServerRegion>(value);
    // The usual case: without a change there is neither a warning nor a call of SetRegion.
    if (region == GameConfig::Region()) return;
    // Checked before the switch, so a region without an address throws while the old region is
    // still set.
    if (ServerConfig::UrlIn(region).IsEmpty()) throw Error("the game has no server in this region");
    Log::Warning("Region in GameConfig Don't Match ServerRegion");
    GameConfig::SetRegion(region);
}

// The season's record takes the JSON value itself, not its text, so the Into helpers do not fit.
void SetSeason(const Json& value) { SeasonRecordMgr::Inst()->LoadRecord(value); }

void LoadWeapons(const Json& value) { WeaponRecordHelper::LoadWeapon(value.ToText()); }

void RunScript(const Json& value) { LuaDebug::Run(value.ToText()); }

// VipProfile takes a number here, where most records take a JSON text. Anything that does not
// convert to a number throws before the profile is touched.
void SetVip(const Json& value) { ProfileMgr::VipProfile().LoadProfile(RequireValue<double>(value)); }

void TellOfVip(const Json& value) {
    Messenger::Broadcast(MessengerName::MSG_StorePurchaseSuccess,
                         LanguageManager::GetValue("VIPPurchased", RequireValue<int>(value)));
}

void AllowPurchases(const Json& value) { IAPManager::Inst()->IAPEnable = RequireValue<bool>(value); }

// The current server time goes along with the text. As with the team, this relies on "ServerTime"
// having been imported first.
void SetChatBan(const Json& value) {
    AVChatManager::Inst()->UpdateForbiddenTextTime(value.ToText(), TimeManager::InstAC()->ServerTime_MS());
}

void SetPayCallback(const Json& value) { IAP::IAPProductManager::Inst()->PayCallbackURL = value.ToText(); }

// Throws so that ImportKeys logs the key as an error. An entry with an empty import is different:
// its value is passed over in silence.
void Refuse(const Json&) { throw Error("the server cannot set this value: the game derives it from others"); }

struct Key {
    std::string_view name;
    Import import;  // none for values that the game does not use yet
};

/// A record that does more on the device than to be read has a method LoadProfile.
template <class T>
void Load(T& record, const Json& value) {
    // Decided at compile time for each record type. A type that has a LoadProfile for a text gets
    // the text and merges or checks as it likes; any other type is read into a new object that
    // replaces the old one whole, so nothing of its former content stays unless ReadRecord
    // supplies it. Adding such a method to a record therefore changes how it is imported.
    if constexpr (requires { record.LoadProfile(value.ToText()); })
        record.LoadProfile(value.ToText());
    else
        record = ReadRecord<T>(value);
}

// Records that know their keys and values.

template <class T>
Key Record(T& (*part)()) {
    // The key's name comes from the record type, so it is not repeated in the table. This overload
    // is for functions that return a reference, as those of ProfileMgr do.
    return {T::ProfileKey, [part](const Json& value) { Load(part(), value); }};
}
// For managers whose Inst() returns a pointer. OfPlayer turns away, at compile time, a manager
// that would keep one player's values for the next.
template <OfPlayer T>
Key Record(T* (*manager)()) {
    return {T::ProfileKey, [manager](const Json& value) { Load(*manager(), value); }};
}

// "id" stands before the player's other values, so that whatever LogIn does to the records is done
// before they are filled. A new key goes below those it depends on. An entry with {} has nothing
// to import, but it still makes the key known, so that ImportData does not warn about it.
const Key keys[] = {
    {"ServerTime", SetServerTime},
    // About the player.
    {"id", Into(&UserProfile::LogIn)},
    {"FacebookId", Into(&UserProfile::FacebookId)},
    {"GameCenterId", Into(&UserProfile::GameCenterId)},
    {"GooglePlayId", Into(&UserProfile::GooglePlayId)},
    {"AmazonId", Into(&UserProfile::AmazonId)},
    {"UserAlias", Into(&UserProfile::UserAlias)},
    {"UserAliasData", Into(&UserAliasRecordMgr::LoadRecord)},
    {"UserAvatar", Into(&UserProfile::UserAvatar)},
    {"PlayerTag", Into(&UserProfile::PlayerTag)},
    {"Level", Into(&UserProfile::SetLevel)},
    {"Exp", Into(&UserProfile::SetExp)},
    {"ExpProgress", Into(&UserProfile::ExpProgress)},
    {"Gold", Into(&UserProfile::SetGold)},
    {"Diamond", Into(&UserProfile::SetDiamond)},
    {"OwnerPlanes", Into(&PlaneRecordMgr::LoadOwnerPlanesRecord)},
    {"Weapon", LoadWeapons},
    {"OwnerTechnology", Into(&TechRecordMgr::LoadTechnologyRecord)},
    Record(&ProfileMgr::AchievementProfile),
    {"BattleRecord", Into(&ProfileMgr::BattleRecordProfile, &BattleRecordProfile::LoadProfile)},
    {"Premiums", Into(&PremiumRecordMgr::LoadPremiumRecord)},
    {"TeamId", Into(&UserProfile::TeamId)},
    {"TutorialStage", Into(&TutorialMgr::LoadRecordData)},
    {"ADShow", Into(&UserProfile::ADShow)},
    {"Linked", Into(&UserProfile::Linked)},
    {"SharedPlane", Into(&UserProfile::SharedPlane)},
    Record(&PushPlaneManager::Inst),
    {"LastChangeYearMonth", Into(&UserProfile::LastChangeYearMonth)},
    {"ReceiveAnniversaryBoundsTime", Into(&UserProfile::ReceiveAnniversaryBoundsTime)},
    {"MarketCurID", Into(&UserProfile::MarketCurID)},
    {"MarketCurList", Into(&MarketRecordMgr::ParseRecMarketItem)},
    {"MarketPurchaseEquip", Into(&UserProfile::MarketPurchaseEquip)},
    {"SupplyBox", Into(&UserProfile::SupplyBox)},
    {"Parts", Into(&PartsRecordMgr::LoadParts)},
    {"RawMat", Into(&RawMatRecordMgr::LoadRecord)},
    {"Equipment", Into(&EquipRecordMgr::LoadActiveEquipmentsRecord)},
    {"SpareEquipment", Into(&EquipRecordMgr::LoadSpareSlotRecord)},
    {"MapStatus", Into(&MapBuildingRecordMgr::LoadRecord)},
    {"Zoom", Into(&UserProfile::SetZoom)},
    Record(&PvpBonusPkgRecordMgr::Inst),
    {"RndBonusPkg", Into(&RndBonusPkgRecordMgr::LoadRecord)},
    {"Timing", Into(&TimingMgr::LoadRecord)},
    {"Monthly", Into(&ProfileMgr::MonthlyCardProfile, &MonthlyCardProfile::LoadProfile)},
    Record(&FirstPurchaseRecordMgr::Inst),
    Record(&ProfileMgr::BlueprintGiftProfile),
    Record(&ProfileMgr::IAPFestivalGiftProfile),
    Record(&PushPackManager::Inst),
    {"MedalRecord", Into(&MedalRecordMgr::LoadRecord)},
    {"PlaneLevel", Into(&PlaneLevelRecordMgr::LoadPlaneLevel)},
    {"Blueprint", Into(&BlueprintRecordMgr::LoadRecord)},
    Record(&ProfileMgr::ActivityModeProfile),
    {"TeamEtc", Into(&TeamPvpBonusRecordMgr::LoadTeamEtcFieldInUserprofileTable)},
    {"CreateAt", Into(&UserProfile::CreateAt)},
    Record(&ProfileMgr::ScoreChestProfile),
    {"ScoreChestRewardContent", {}},
    Record(&ProfileMgr::CommonTaskProfile),
    Record(&ProfileMgr::FreeChestProfile),
    {"LuaDebug", RunScript},
    {"SysConvId", Into(&UserProfile::SysConvId)},
    {"ChatRoomConvId", Into(&UserProfile::ChatRoomConvId)},
    {"AVAppId", Into(&UserProfile::AVAppId)},
    {"AVAppKey", Into(&UserProfile::AVAppKey)},
    {"Team", SetTeam},
    {"RequestTeam", {}},
    {"TeamGifts", {}},
    {"TeamGiftNum", {}},
    {"TeamHelp", {}},
    {"ServerRegion", SetServerRegion},
    Record(&ProfileMgr::OAProfile),
    Record(&ProfileMgr::BattleChestProfile),
    Record(&ProfileMgr::GameEtcProfile),
    {"Vip", SetVip},
    {"MiscRes", Into(&MiscResProfile::LoadProfile)},
    {"OwnAvatar", Into(&ProfileMgr::AvatarProfile, &AvatarProfile::LoadOwnAvatar)},
    {"IAPChestData", Into(&ProfileMgr::IAPChestDataProfile, &IAPChestDataProfile::LoadProfile)},
    Record(&ProfileMgr::ReputationProfile),
    Record(&AwayNews::Inst),
    {"EP_GCReward", &GiftCodeExchangeProfile::LoadGiftChangeReward},
    {"TempChestContent", Into(&ProfileUtils::LoadTempChestContent)},
    {"_OARwd", Into(&ProfileUtils::LoadOARwd)},
    {"_EtcRwd", Into(&ProfileUtils::LoadEtcRwd)},
    {"_PVip", TellOfVip},
    {"SocialUserId", Refuse},
    {"Medal", Refuse},
    {"InTeam", Refuse},
    // About the game.
    {"SeasonTime", SetSeason},
    {"IAPEnable", AllowPurchases},
    {"PayCallbackUrl", SetPayCallback},
    {"ForbiddenTextTime", SetChatBan},
    {"NewOpenedBoss", Into(&MapBuildingRecordMgr::NewOpenedBoss)},
    {"team.PvpBonus", {}},
    // These values belong to other replies and need no import.
    {"NewCreatedEquipment", {}},
    {"ProductId", {}},
    {"ReceiptId", {}},
    {"Test", {}},
    {"Bonus", {}},
    {"Repeated", {}},
    {"DonatePlaneCode", {}},
    {"SecurityCode", {}},
    {"EffectiveTime", {}},
    {"State", {}},
};

void ImportKeys(const Json& data) {
    // Goes through the table and not through the data, because the order of the keys in the reply
    // must not matter. A reply may hold just a few keys; records whose key is absent keep what
    // they have.
    for (const Key& key : keys) {
        if (!data.Contains(key.name)) continue;
        const Json& value = data[key.name];
        // The test for an import comes first because calling an empty std::function throws.
        // Contain is used per key, so one bad value costs only itself.
        if (key.import && !Contain([&] { key.import(value); }))
            Log::Error(Format("ImportUserData : \n{0}, {1}", key.name, KindOf(value)));
    }
}

/// His level is that of the experience which he has now: he may have gained some since the server answered.
void FollowExperience(const Json& told) {
    UserProfile& player = *UserProfile::Inst();
    // SetExp gets the value that is already there, because the call is made for its effect on the
    // level. If the reply said 500 and the player now has 520, the level is worked out again for
    // 520; if he still has 500, or the reply had no number, nothing is done.
    if (told.Number() && told.Number() != player.Exp()) player.SetExp(player.Exp());
}

}  // namespace

void ProfileImport::ImportData(const Json& data) {
    // Everything that changes records happens inside this function, so that RecordNews can tell of
    // them when all are read and not in the middle, when some are still old.
    RecordNews::TellAfter([&] {
        const auto import = [&] { ImportKeys(data); };
        // The helper, if there is one, runs the import itself, so that it can act before and after
        // it. Without one the import runs directly.
        ServerHelper::Exist() ? ServerHelper::Inst()->KeepDeedsThrough(import) : import();
        // Has to come after the import as a whole, since it compares the reply with what the
        // player has once the helper is done.
        FollowExperience(data["Exp"]);
        // Looks the other way round, from the data to the table, to find keys that have no entry.
        // They are only logged and stop nothing.
        for (const auto& [name, value] : data.Members())
            if (!std::ranges::count(keys, name, &Key::name))
                Log::Warning(Format("the profile has no \"{0}\"", name));
        // These two steps work on the records just read, so they come last. Each has its own
        // Contain: if the local data fails, the achievements are refreshed all the same.
        Contain([] { ProfileMgr::LocalUserProfile().ImportLocalUserData(); });
        Contain([] { ProfileMgr::AchievementProfile().RefreshAchievement(); });
    });
    // Stands outside TellAfter, so listeners hear of the update after the records' own news. An
    // error in a listener does not reach the caller of ImportData.
    Contain([] { Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate); });
}
