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

    int RoomsPort() const { return _roomsPort; }
    int ChatsPort() const { return _chatsPort; }
    bool HasBattles() const { return _rooms && !_rooms->IsIdle(); }
    /// Works until this time, in minutes since its start.
    void WorkUntil(double minute);
    HttpServer::Answer Answer(const HttpServer::Request& request) const;
    /// Ends it, as when its machine fails. At that minute it starts again, and has only what it has stored.
    void Kill(double untilMinute);

private:
    void Start();

    engine::Engine _engine;
    const std::string _folder;
    const GameServer _game;
    std::optional<RoomServer> _rooms;
    std::optional<ChatServer> _chats;
    int _roomsPort = 0, _chatsPort = 0;  // any free ones, and the same after a new start
    double _deadUntil = 0;
    double _nextLook = 0;
};
