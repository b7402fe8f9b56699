#include "game/battle/net/PhotonHelper.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/missions/GameModeHelper.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/GameConfig.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/ServerConfig.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;
using GameFramework::GameConfig;

namespace Photon {
namespace {

std::vector<int> ActivePremiums() {
    std::vector<int> ids;
    for (const PremiumType type : PremiumRecordMgr::Inst()->Snapshot().ActivePremiums)
        ids.push_back(static_cast<int>(type));
    return ids;
}

}  // namespace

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
    RoomClient::Use(Make<OfflineRoom>());
    RoomClient::Inst()->LocalPlayer()->NickName = gsParam.NickName;
    RoomClient::Inst()->ChangePlayerProperties(PlayerProperties(gsParam));
    RoomOptions options = SetUpRoomOptions(gsParam);
    for (const auto& [key, value] : extraRoomProperties) options.CustomRoomProperties[key] = value;
    options.IsOpen = false;
    const PhotonParams& params = PhotonParams::Inst();
    const Text name = Format("{0}_{1}", params.PluginName, Random::Shared().Range(0, 100'000));
    return PhotonClient::ConnectToPhotonAndCreateRoomAsync(params.BestServerAddress(), params.Port, name,
                                                           options);
}

RoomProperties PhotonHelper::PlayerProperties(const GameSetupParam& gsParam) {
    using Key = PlayerPropertyKey;
    const Text& plane = gsParam.Plane();
    const StringIntDictionary weaponAmounts{
        {gsParam.Cannon, WeaponRecordHelper::GetAmountLeft(gsParam.Cannon)},
        {gsParam.Missile, WeaponRecordHelper::GetAmountLeft(gsParam.Missile)}};
    return {{Key::Plane, plane},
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
            {Key::Region, ToText(GameConfig::Region())}};
}

/// Battles without other players end by themselves.
RoomOptions PhotonHelper::SetUpRoomOptions(const GameSetupParam& gsParam) {
    RoomOptions options;
    options.MaxPlayers = 1;
    options.IsVisible = false;
    options.EmptyRoomTtl = 3000;
    options.PlayerTtl = -1;
    options.Plugins = {PhotonParams::Inst().PluginName};
    options.CustomRoomProperties = {{RoomPropertyKey::MaxGameTime, 0},
                                    {RoomPropertyKey::OvertimeTime, 0},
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
                                    {RoomSearchKey::MinFactorKey, 0.0f},
                                    {RoomSearchKey::MaxFactorKey, 0.0f},
                                    {RoomSearchKey::MinAgilityKey, 0.0f},
                                    {RoomSearchKey::MaxAgilityKey, 0.0f},
                                    {RoomSearchKey::MedalKey, gsParam.Medal},
                                    {RoomSearchKey::StageKey, gsParam.MissionID}};
    for (const auto& [key, value] : options.CustomRoomProperties)
        options.CustomRoomPropertiesForLobby.push_back(key);
    return options;
}

}  // namespace Photon
