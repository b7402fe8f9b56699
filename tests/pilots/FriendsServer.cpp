/*
 * Holds the server for all friends in one process, on a simulated clock that WorkUntil moves
 * forward. Requests are answered directly by the game server, while rooms and chats have ports of
 * their own and can be ended and started again.
 */
#include "tests/pilots/FriendsServer.h"

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/common/assets/ABManager.h"
#include "game/player/TimeManager.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/social/RivalLife.h"
#include "tests/pilots/Wire.h"

using namespace engine;

FriendsServer::FriendsServer(const std::string& folder, int64_t start) : _folder(folder), _game(folder) {
    Time::Simulate(start);
    SceneObject::Create("Clock")->Add<TimeManager>();
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    GameFramework::ABManager::LoadInstalled({"filterwords"});
    Start();
}

void FriendsServer::Start() {
    _rooms.emplace(_roomsPort, BattleLeaders(_folder));
    ChatServerOptions options;
    // Looks the rooms up when it is called, not when it is made.
    options.mayCallOff = [this](const Text& userId, const Text& roomName) {
        return _rooms->MayCallOff(userId, roomName);
    };
    _chats.emplace(_chatsPort, _folder, options);
    _roomsPort = _rooms->Port();
    _chatsPort = _chats->Port();
}

void FriendsServer::Kill(double untilMinute) {
    Wire::Cut(true);  // or it would take leave of the games
    _rooms.reset();
    _chats.reset();
    Wire::Cut(false);
    _deadUntil = untilMinute;
}

HttpServer::Answer FriendsServer::Answer(const HttpServer::Request& request) const {
    // The rooms stand for the whole server: while they are gone, it counts as dead.
    return _rooms ? _game.Handle(request) : HttpServer::Answer{"no server", 503};
}

void FriendsServer::WorkUntil(double minute) {
    constexpr double LifeGoesOn = 3;  // seconds
    // For minute 2 with 110 seconds gone, this steps 10 seconds. An earlier minute gives a
    // negative number, and the clock stays.
    const double seconds = minute * 60 - Time::SinceStart();
    if (seconds > 0) _engine.Step(static_cast<float>(seconds));
    // Tested after the step, so time goes on while the server is dead.
    if (minute < _deadUntil) return;
    if (!_rooms) Start();
    _rooms->Update();
    _chats->Update();
    if (Time::SinceStart() < _nextLook) return;
    RivalLife::GoOn(_folder);
    _nextLook = Time::SinceStart() + LifeGoesOn;
}
