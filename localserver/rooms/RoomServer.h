#pragma once

#include <map>

#include "localserver/rooms/BattleRoom.h"

/// Whom the server lets in, and from where.
struct RoomServerOptions {
    /// "0.0.0.0" is for all networks.
    std::string address = "127.0.0.1";
    /// Whether there is such a player. Without it there are all.
    std::function<bool(const engine::Text& userId)> knows;
};

/// Has the rooms in which players meet. Who leads the battle there is another's matter.
class RoomServer {
public:
    /// An error when the port is taken. Port 0 takes any free one.
    RoomServer(int port, MakeLeader makeLeader, RoomServerOptions options = {});

    int Port() const { return _host.Port(); }
    /// Readable when there is something to do for Update.
    int Socket() const { return _host.Socket(); }
    /// Whether nothing happens here but what comes through the socket.
    bool IsIdle() const { return _guests.empty() && _rooms.empty(); }

    /// Does all that is to be done by now, and never waits. Call it many times a second.
    void Update();

private:
    /// One whose device is connected. Nobody has an id until he has logged in.
    struct Guest : BattleRoom::Visitor {
        engine::Text version;
        double lastHeard = 0;
        double allowance = 0;  // how much he may still say
    };

    void Hear(const engine::PacketNews& news);
    void CheckAmount(Guest& guest, size_t bytes) const;
    void Obey(Guest& guest, Photon::ByteView packet);
    void ObeyOutside(Guest& guest, const Photon::RoomMessage& message);

    void LogIn(Guest& guest, const Photon::RoomMessage& message);
    bool IsTaken(const engine::Text& userId);
    void CreateRoom(const Guest& guest, const Photon::RoomMessage& message);
    void JoinRoom(const Guest& guest, const Photon::RoomMessage& message);
    void JoinRandomRoom(const Guest& guest, const Photon::RoomMessage& message);
    void Refuse(const Guest& guest, const Photon::RoomMessage& request, int code, const char* why);
    void SendAway(int connection);
    void SendAwayStrangers();

    // None when there is no such room.
    BattleRoom* RoomOf(int connection) const;
    BattleRoom* FindRoom(const engine::Text& name) const;
    template <class... Values>
    void Send(const Guest& guest, Photon::RoomOperation operation, const Values&... values) {
        _host.Send(guest.connection, Photon::RoomMessage::Write(operation, values...),
                   engine::Delivery::Sure);
    }

    engine::PacketHost _host;
    const MakeLeader _makeLeader;
    const RoomServerOptions _options;
    std::map<int, Guest> _guests;  // by their connections
    std::vector<std::unique_ptr<BattleRoom>> _rooms;
};
