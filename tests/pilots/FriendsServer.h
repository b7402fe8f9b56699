#pragma once

#include <optional>

#include "engine/Engine.h"
#include "localserver/GameServer.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/chat/ChatServer.h"

/// The server on which friends meet, with its rooms and chats. Its clock goes on with theirs.
class FriendsServer {
public:
    /// `start` is in milliseconds.
    FriendsServer(const std::string& folder, int64_t start);

    int RoomsPort() const { return _rooms->Port(); }
    int ChatsPort() const { return _chats->Port(); }
    bool HasBattles() const { return !_rooms->IsIdle(); }
    /// Works until this time, in minutes since its start.
    void WorkUntil(double minute);
    HttpServer::Answer Answer(const HttpServer::Request& request) const { return _game.Handle(request); }

private:
    engine::Engine _engine;
    const std::string _folder;
    const GameServer _game;
    std::optional<RoomServer> _rooms;
    std::optional<ChatServer> _chats;
    double _nextLook = 0;
};
