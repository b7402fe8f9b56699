#include "tests/pilots/FriendsServer.h"

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/common/assets/ABManager.h"
#include "game/player/TimeManager.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

FriendsServer::FriendsServer(const std::string& folder, int64_t start) : _folder(folder), _game(folder) {
    Time::Simulate(start);
    SceneObject::Create("Clock")->Add<TimeManager>();
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    GameFramework::ABManager::LoadInstalled({"filterwords"});
    _rooms.emplace(0, BattleLeaders(folder));
    _chats.emplace(0, folder);
}

void FriendsServer::WorkUntil(double minute) {
    constexpr double LifeGoesOn = 3;  // seconds
    const double seconds = minute * 60 - Time::SinceStart();
    if (seconds > 0) _engine.Step(static_cast<float>(seconds));
    _rooms->Update();
    _chats->Update();
    if (Time::SinceStart() < _nextLook) return;
    RivalLife::GoOn(_folder);
    _nextLook = Time::SinceStart() + LifeGoesOn;
}
