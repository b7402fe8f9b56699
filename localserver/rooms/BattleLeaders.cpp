/*
 * Chooses the rules for each room by the game mode in its properties, and makes sure beforehand
 * that the scripts are there. Each call makes a new leader, which the caller owns, and hands it
 * the room and the folder of records.
 */
#include "localserver/rooms/BattleLeaders.h"

#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/common/assets/ABManager.h"
#include "game/scripts/LuaEnvManager.h"
#include "localserver/rooms/RoundChallenge.h"
#include "localserver/rooms/ScoreChallenge.h"

using namespace engine;

/// The rewards of battles also depend on scripts, so these are loaded here.
BattleLeaders::BattleLeaders(std::string playersFolder) : _playersFolder(std::move(playersFolder)) {
    // The script manager is shared, so a second object of this class must not load the scripts
    // again.
    if (LuaEnvManager::Exist()) return;
    // The bundle is loaded before the manager is asked for the main script.
    GameFramework::ABManager::LoadInstalled({"encrypted/script"});
    SceneObject::Create("Scripts")->Add<LuaEnvManager>()->LoadMainSctipt();
}

std::unique_ptr<IRoomLeader> BattleLeaders::operator()(IBattleRoom& room) const {
    switch (Extensions::Get<GameMode>(room.Room().CustomProperties, Photon::RoomSearchKey::GameModeKey)) {
        case GameMode::CLG_SC:
            return std::make_unique<ScoreChallenge>(room, _playersFolder);
        case GameMode::CLG_BB:
            return std::make_unique<BalloonChallenge>(room, _playersFolder);
        case GameMode::CLG_SDW:
            return std::make_unique<WingmanChallenge>(room, _playersFolder);
        // Any mode that is not one of the three challenges gets the common leader.
        default:
            return std::make_unique<BattleLeader>(room, _playersFolder);
    }
}
