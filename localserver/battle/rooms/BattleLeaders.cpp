/*
 * Decides by which rules a new room is played. The constructor sees to it that the script
 * environment exists. After that, each call reads the mode from the room's properties, refuses an
 * unusual room with an error, and otherwise returns a new leader, which the caller owns.
 * BattleLeader keeps a reference to the room, so the room must outlive it.
 */
#include "localserver/battle/rooms/BattleLeaders.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/common/assets/ABManager.h"
#include "game/config/GameModeHelper.h"
#include "game/scripts/LuaEnvManager.h"
#include "localserver/battle/rooms/FriendlyBattle.h"
#include "localserver/battle/rooms/OfficerBattle.h"
#include "localserver/battle/rooms/RoundChallenge.h"
#include "localserver/battle/rooms/ScoreChallenge.h"

using namespace engine;
using Photon::RoomPropertyKey;

namespace {

/// Whether the game makes such rooms. In one that is too small, or that strangers don't find, a player could
/// win without an opponent.
bool IsUsual(const Photon::Room& room, GameMode mode) {
    const auto& properties = room.CustomProperties;
    const bool isFriendly = Extensions::TryGet(properties, RoomPropertyKey::FriendlyBattle, false);
    const int stage = Extensions::TryGet(properties, RoomPropertyKey::MissionID, 0);
    const bool isEvent = GameModeHelper::IsCLGMode(mode) || GameModeHelper::IsOfficerMode(mode);
    // Friendly rooms pass only in modes that IsPVPMode accepts. A friendly room has to be hidden
    // and any other visible: one that is both friendly and visible compares true with true and
    // fails. Without the property, a room counts as not friendly.
    return (GameModeHelper::IsPVPMode(mode) || (isEvent && !isFriendly)) &&
           room.MaxPlayers == GameModeHelper::GetPlayerNumber(mode, stage) && room.IsOpen &&
           room.IsVisible != isFriendly &&
           TerrainNameHelper::IsDefinedTerrain(
               Extensions::Get<uint8_t>(properties, RoomPropertyKey::Terrain));
}

}  // namespace

/// The rewards of battles also depend on scripts, so these are loaded here.
BattleLeaders::BattleLeaders(std::string playersFolder) : _playersFolder(std::move(playersFolder)) {
    // An environment that is already there is kept, so creating this class again doesn't load the
    // scripts twice.
    if (LuaEnvManager::Exist()) return;
    GameFramework::ABManager::LoadInstalled({"encrypted/script"});
    SceneObject::Create("Scripts")->Add<LuaEnvManager>()->LoadMainSctipt();
}

std::unique_ptr<IRoomLeader> BattleLeaders::operator()(IBattleRoom& room) const {
    const auto mode =
        Extensions::Get<GameMode>(room.Room().CustomProperties, Photon::RoomSearchKey::GameModeKey);
    // Must come before the switch, whose default case would take any mode that isn't listed.
    if (!IsUsual(room.Room(), mode)) throw Error(Format("the game opens no such rooms for {0}", mode));
    switch (mode) {
        case GameMode::CLG_SC:
            return std::make_unique<ScoreChallenge>(room, _playersFolder);
        case GameMode::CLG_BB:
            return std::make_unique<BalloonChallenge>(room, _playersFolder);
        case GameMode::CLG_SDW:
            return std::make_unique<WingmanChallenge>(room, _playersFolder);
        case GameMode::ColSato:
        case GameMode::LtGenVictor:
            return std::make_unique<OfficerBattle>(room, _playersFolder);
        default:
            // IsUsual has tied hidden to friendly, so visibility alone tells the two apart here.
            if (!room.Room().IsVisible) return std::make_unique<FriendlyBattle>(room, _playersFolder);
            return std::make_unique<BattleLeader>(room, _playersFolder);
    }
}
