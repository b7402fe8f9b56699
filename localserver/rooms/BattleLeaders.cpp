#include "localserver/rooms/BattleLeaders.h"

#include "game/boot/assets/ABManager.h"
#include "game/boot/scripts/LuaEnvManager.h"
#include "localserver/rooms/BattleLeader.h"

using namespace engine;

/// What a battle brings is reckoned by scripts, too.
BattleLeaders::BattleLeaders(std::string playersFolder) : _playersFolder(std::move(playersFolder)) {
    if (LuaEnvManager::Exist()) return;
    GameFramework::ABManager::LoadInstalled({"encrypted/script"});
    SceneObject::Create("Scripts")->Add<LuaEnvManager>()->LoadMainSctipt();
}

std::unique_ptr<IRoomLeader> BattleLeaders::operator()(IBattleRoom& room) const {
    return std::make_unique<BattleLeader>(room, _playersFolder);
}
