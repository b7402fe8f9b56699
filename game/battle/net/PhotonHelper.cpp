/*
 * Turns a page's wish for a battle into a room. Each way in first puts a RoomClient in use, online
 * or offline, then writes the local player's properties to it, then builds RoomOptions unless it
 * only joins, and ends in PhotonClient, whose RoomResult goes back to the page. The order matters,
 * because the properties go to whichever client is in use at that moment. Where a mode is checked,
 * this happens first, so a refused mode throws before the client changes. SetUpRoomOptions also
 * keeps a copy of the settings, which TemporaryGameSetupParam hands out later.
 */
#include "game/battle/net/PhotonHelper.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Debugger.h"
#include "game/common/Extensions.h"
#include "game/common/GameConfig.h"
#include "game/config/GameModeHelper.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Server.h"
#include "game/player/net/ServerConfig.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;
using GameFramework::GameConfig;

namespace Photon {
namespace {

// The types go out as plain numbers in the order of the snapshot; with no active premium the list
// is empty.
std::vector<int> ActivePremiums() {
    std::vector<int> ids;
    for (const PremiumType type : PremiumRecordMgr::Inst()->Snapshot().ActivePremiums)
        ids.push_back(static_cast<int>(type));
    return ids;
}

// Only automatic matches name this lobby, both for their searches and for the room that is created
// when none succeeds. Friendly and single-player rooms leave the lobby at its empty default.
constexpr const char* Lobby = "myLobby";

/// Whether other players can join this kind of battle.
bool IsForSeveral(GameMode mode) {
    // This is wider than IsPVPMode. It decides which modes AutoMatch takes and whether a room is
    // visible, while friendly and single-player battles check IsPVPMode alone. So a CLG mode that
    // is not a PVP mode can be matched with others and also be played alone.
    return GameModeHelper::IsPVPMode(mode) || GameModeHelper::IsCLGMode(mode) ||
           GameModeHelper::IsOfficerMode(mode) || mode == GameMode::Test;
}

/// The server of the rooms reads the player's records, so it must know all changes before he goes there.
Ref<RoomClient> GoOnline() {
    Server::Inst()->Flush();
    const Ref<RoomClient> client = Make<OnlineRoom>();
    // Each call makes a fresh client. It has to be in use before SetPlayerProperties runs, since
    // that writes to RoomClient::Inst().
    RoomClient::Use(client);
    return client;
}

}  // namespace

Ref<RoomResult> PhotonHelper::NormalAutoMatch(GameMode gameMode, ActMode actMode, int stage) {
    // An act mode without a plane category uses the current plane; the others use the plane chosen
    // for their category.
    const PlaneCategory category = CategoryOf(actMode);
    const Text plane = category == PlaneCategory::None
                           ? PlaneRecordMgr::Inst()->CurrentPlane()
                           : LocalUserProfile::Inst()->GetChoosePlane_CommonPayActivity(category);
    return AutoMatch(gameMode, actMode, plane, stage);
}

// Fills in the settings before MatchParam::Of gets them, so the match values are worked out for
// this plane and stage and not for a default.
Ref<RoomResult> PhotonHelper::AutoMatch(GameMode gameMode, ActMode actMode, const Text& plane, int stage) {
    GameSetupParam gsParam(gameMode);
    gsParam.ActMode = actMode;
    gsParam.MissionID = stage;
    gsParam.SetPlane(plane);
    return AutoMatch(gsParam, MatchParam::Of(gsParam));
}

// Takes the settings by value, because the terrain drawn below must not reach the caller's copy.
Ref<RoomResult> PhotonHelper::AutoMatch(GameSetupParam gsParam, const MatchParam& match) {
    if (!IsForSeveral(gsParam.GameMode)) throw Error(ToText(gsParam.GameMode) + " Not Support");
    const Ref<RoomClient> client = GoOnline();
    // The same filters are used twice: PhotonClient searches with them, and SetPlayerProperties
    // publishes them among the player's properties.
    const std::vector<Text> filters = RoomSearch::Filters(gsParam, match);
    Debugger::Log("how a room is searched for: " + Extensions::ToStringExt(filters));
    // The terrain only matters if no search succeeds and a room is created. It must be drawn
    // before SetUpRoomOptions, which copies it into the room's properties.
    gsParam.TerrainName = TerrainNameHelper::GenerateRandomTerrain();
    SetPlayerProperties(gsParam, match, filters);
    RoomOptions options = SetUpRoomOptions(gsParam, match);
    // SetUpRoomOptions has already entered this key with false and listed it for the lobby, so
    // replacing the value here is enough.
    options.CustomRoomProperties[RoomPropertyKey::AllowVirtualPlayer] = true;
    const PhotonParams& params = PhotonParams::Inst();
    const auto found = PhotonClient::ConnectToPhotonAndJoinRandomOrCreateRoomAsync(
        params.BestServerAddress(), params.Port, Lobby, filters, DrawRoomName(1'000'000, 100'000'000),
        options);
    // Pages that wait for the room notice its failure by the lost connection.
    found->WhenDone([client](bool succeeded) {
        if (!succeeded) client->Disconnect();
    });
    return found;
}

Ref<RoomResult> PhotonHelper::CreateFriendlyBattle(GameMode gameMode) {
    if (!GameModeHelper::IsPVPMode(gameMode)) throw Error(ToText(gameMode) + " Not Support");
    GameSetupParam gsParam = PrepareFriendlyBattle(gameMode);
    gsParam.TerrainName = TerrainNameHelper::GenerateRandomTerrain();
    RoomOptions options = SetUpRoomOptions(gsParam);
    // SetUpRoomOptions makes rooms of PVP modes visible, so this must come after it. Team-mates
    // need the room's name to get in, as JoinFriendlyBattle shows.
    options.IsVisible = false;
    options.CustomRoomProperties[RoomPropertyKey::FriendlyBattle] = true;
    const PhotonParams& params = PhotonParams::Inst();
    return PhotonClient::ConnectToPhotonAndCreateRoomAsync(params.BestServerAddress(), params.Port,
                                                           DrawRoomName(100'000, 1'000'000), options);
}

Ref<RoomResult> PhotonHelper::JoinFriendlyBattle(GameMode gameMode, const Text& roomName, const Text& server,
                                                 int port) {
    // Called for its effects alone: the client goes online and gets the player's properties. The
    // returned settings are not needed, since whoever opened the room has set its options.
    PrepareFriendlyBattle(gameMode);
    const PhotonParams& params = PhotonParams::Inst();
    // Address and port are chosen as a pair. A server from AvailableAddress is used with the port
    // that came with it; for an unknown one, both are replaced by the best server and the
    // configured port, so the two are never mixed.
    const bool isKnown = std::ranges::count(params.AvailableAddress, server) > 0;
    return PhotonClient::ConnectToPhotonAndJoinRoomAsync(isKnown ? server : params.BestServerAddress(),
                                                         isKnown ? port : params.Port, roomName);
}

/// Goes to the server of the rooms, with the plane that the player flies.
GameSetupParam PhotonHelper::PrepareFriendlyBattle(GameMode gameMode) {
    // This must come first, because SetPlayerProperties below writes to the client in use.
    GoOnline();
    GameSetupParam gsParam(gameMode);
    gsParam.SetPlane(PlaneRecordMgr::Inst()->CurrentPlane());
    SetPlayerProperties(gsParam);
    return gsParam;
}

Ref<RoomResult> PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode gameMode, TerrainName terrainName,
                                                               const RoomProperties& extraRoomProperties) {
    GameSetupParam gsParam(gameMode);
    gsParam.TerrainName = terrainName;
    gsParam.SetPlane(PlaneRecordMgr::Inst()->CurrentPlane());
    return CreatSinglePlayerRoomForGameMode(gsParam, extraRoomProperties);
}

Ref<RoomResult> PhotonHelper::CreatSinglePlayerRoomForGameMode(const GameSetupParam& gsParam,
                                                               const RoomProperties& extraRoomProperties) {
    if (GameModeHelper::IsPVPMode(gsParam.GameMode)) throw Error(ToText(gsParam.GameMode) + " Not Support");
    // The records are not flushed here, unlike in GoOnline, because no server of the rooms takes
    // part in the battle.
    RoomClient::Use(Make<OfflineRoom>());
    SetPlayerProperties(gsParam);
    RoomOptions options = SetUpRoomOptions(gsParam);
    // The extras come after the defaults, so they win for equal keys. They can't open the room or
    // raise the number of players, since those are fields of the options and are set below.
    for (const auto& [key, value] : extraRoomProperties) options.CustomRoomProperties[key] = value;
    options.IsOpen = false;
    options.MaxPlayers = 1;
    // The offline client is driven through the same PhotonClient call as the online one, so an
    // address and a port are passed here too.
    const PhotonParams& params = PhotonParams::Inst();
    return PhotonClient::ConnectToPhotonAndCreateRoomAsync(params.BestServerAddress(), params.Port,
                                                           DrawRoomName(0, 100'000), options);
}

// Each kind of room draws from its own range: single-player from 0, friendly from 100,000 and
// automatic from 1,000,000, each ending where the next begins. With the plugin name ZN4_V2, a
// friendly room may be called ZN4_V2_123456. Nothing here checks whether a name is already taken.
Text PhotonHelper::DrawRoomName(int lowest, int end) {
    return Format("{0}_{1}", PhotonParams::Inst().PluginName, Random::Shared().Range(lowest, end));
}

// Friendly and single-player battles leave out the match and the filters, so the thresholds,
// factors and agility then hold the defaults of MatchParam, and the list of filters is empty.
void PhotonHelper::SetPlayerProperties(const GameSetupParam& gsParam, const MatchParam& match,
                                       const std::vector<Text>& sqlLobbyFilters) {
    using Key = PlayerPropertyKey;
    const Text& plane = gsParam.Plane();
    // The amounts are keyed by weapon and are those left at this moment; later changes don't alter
    // what is sent here.
    const StringIntDictionary weaponAmounts{
        {gsParam.Cannon, WeaponRecordHelper::GetAmountLeft(gsParam.Cannon)},
        {gsParam.Missile, WeaponRecordHelper::GetAmountLeft(gsParam.Missile)}};
    RoomClient::Inst()->LocalPlayer()->NickName = gsParam.NickName;
    RoomClient::Inst()->ChangePlayerProperties(
        {{Key::Plane, plane},
         {Key::Missile, gsParam.Missile},
         {Key::Cannon, gsParam.Cannon},
         {Key::NickName, gsParam.NickName},
         {Key::Avatar, gsParam.Avatar},
         {Key::TeamName, gsParam.TeamName},
         {Key::PlayerTag, gsParam.PlayerTag},
         {Key::TeamAvatar, gsParam.TeamAvatar},
         {Key::Level, gsParam.Level},
         {Key::Medal, gsParam.Medal},
         {Key::ActMode, gsParam.ActMode},
         {Key::CurArea, match.CurArea},
         {Key::PlaneLevel, PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane)},
         {Key::Equipment, EquipRecordMgr::Inst()->GetAllActiveEquipments(plane)},
         {Key::StrengthenEquipment, EquipRecordMgr::Inst()->GetAllStrengthenEquipments(plane)},
         {Key::Premiums, ActivePremiums()},
         {Key::Tech, TechRecordMgr::Inst()->GetTechRecordDic(plane)},
         {Key::WeaponAmounts, weaponAmounts},
         {Key::Id, UserProfile::Inst()->id},
         {Key::Url, Replace(ServerConfig::Url(), "index", "Photon")},
         {Key::Version, GameConfig::Version()},
         {Key::Platform, ToText(GameConfig::Platform())},
         {Key::Region, ToText(GameConfig::Region())},
         {RoomSearchKey::MinAgilityKey, match.AgilityThreshold.Min},
         {RoomSearchKey::MaxAgilityKey, match.AgilityThreshold.Max},
         {RoomSearchKey::MinFactorKey, match.MatchFactorThreshold.Min},
         {RoomSearchKey::MaxFactorKey, match.MatchFactorThreshold.Max},
         {Key::MatchFactor, match.CurrentFactor},
         {Key::Agility, match.CurrentAgility},
         {Key::SqlLobbyFilter, sqlLobbyFilters}});
}

RoomOptions PhotonHelper::SetUpRoomOptions(const GameSetupParam& gsParam, const MatchParam& match) {
    *_temporaryGameSetupParam = gsParam;
    // The length of the battle and the number of players depend on the stage as well as on the
    // mode, so MissionID must be set before this call.
    const BattleLength length = GameModeHelper::GetBattleLength(gsParam.GameMode, gsParam.MissionID);
    RoomOptions options;
    options.MaxPlayers = GameModeHelper::GetPlayerNumber(gsParam.GameMode, gsParam.MissionID);
    options.IsVisible = IsForSeveral(gsParam.GameMode);
    // Photon counts both lifetimes in milliseconds: an empty room is kept for 3 seconds, and the
    // negative value keeps the place of a lost player without a time limit, so that he can rejoin.
    options.EmptyRoomTtl = 3000;
    options.PlayerTtl = -1;
    options.Plugins = {PhotonParams::Inst().PluginName};
    // Both times are multiplied by 1000, so a length of 300 goes out as 300000. The callers
    // overwrite some of the false flags afterwards, so each flag needs its entry here to be listed
    // for the lobby.
    options.CustomRoomProperties = {{RoomPropertyKey::MaxGameTime, length.time * 1000},
                                    {RoomPropertyKey::OvertimeTime, length.overtime * 1000},
                                    {RoomPropertyKey::Terrain, static_cast<uint8_t>(gsParam.TerrainName)},
                                    {RoomPropertyKey::FriendlyBattle, false},
                                    {RoomPropertyKey::Invitational, false},
                                    {RoomPropertyKey::AllowVirtualPlayer, false},
                                    {RoomPropertyKey::MissionID, gsParam.MissionID},
                                    {RoomPropertyKey::CfgDataVersion, gsParam.CfgDataVersion},
                                    {RoomSearchKey::MatchVersionKey, PhotonParams::Inst().MatchVersion},
                                    {RoomSearchKey::RoomCanJoinKey, 0},
                                    {RoomSearchKey::GameModeKey, gsParam.GameMode},
                                    {RoomSearchKey::PlaneCategoryKey, gsParam.PlaneCategory},
                                    {RoomSearchKey::MinFactorKey, match.MatchFactorThreshold.Min},
                                    {RoomSearchKey::MaxFactorKey, match.MatchFactorThreshold.Max},
                                    {RoomSearchKey::MinAgilityKey, match.AgilityThreshold.Min},
                                    {RoomSearchKey::MaxAgilityKey, match.AgilityThreshold.Max},
                                    {RoomSearchKey::MedalKey, gsParam.Medal},
                                    {RoomSearchKey::StageKey, gsParam.MissionID}};
    // In other modes the key is missing altogether, not present with a default value.
    if (GameModeHelper::IsTeamMode(gsParam.GameMode))
        options.CustomRoomProperties[RoomSearchKey::ActModeKey] = gsParam.ActMode;
    // Searches can only filter by properties that are listed for the lobby, so this loop must
    // follow the last entry above. A key that a caller adds later is in the room but not in this
    // list.
    for (const auto& [key, value] : options.CustomRoomProperties)
        options.CustomRoomPropertiesForLobby.push_back(key);
    return options;
}

}  // namespace Photon
