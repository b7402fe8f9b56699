#pragma once

#include <map>

#include "localserver/DeviceLogin.h"
#include "localserver/battle/rooms/BattleRoom.h"

/// The address of a RoomServer, and the players that it accepts.
struct RoomServerOptions {
    /// "0.0.0.0" stands for all networks.
    std::string address = "127.0.0.1";
    /// The most devices with one address.
    int maxPerAddress = engine::PacketOptions().maxPerAddress;
    /// Whether there is such a player, and his device has signed the number. Without this function all are
    /// accepted.
    std::function<bool(const engine::Text& userId, const engine::Text& number, const engine::Text& signature)>
        accepts;
};

/// Has the rooms in which players meet. A leader in each room knows the rules of its battle.
class RoomServer {
public:
    /// A port that is taken is an error. 0 means any free port.
    RoomServer(int port, MakeLeader makeLeader, RoomServerOptions options = {});

    int Port() const { return _host.Port(); }
    /// The socket, which becomes readable when there is work for Update.
    int Socket() const { return _host.Socket(); }
    /// Whether Update has nothing to do until something arrives at the socket.
    bool IsIdle() const { return _guests.empty() && _rooms.empty(); }

    /// Does everything that is due, without waiting. Call it many times a second.
    void Update();

    /// Whether the user may call off the battle in a room: he leads it, or it is gone.
    bool MayCallOff(const engine::Text& userId, const engine::Text& roomName) const;

private:
    /// How many messages a device may send in a second. The master's device sends the most: up to 30 packets
    /// with states, and some shots of each unit.
    static constexpr double MostPerSecond = 400;

    /// A connected device. It has no user id until it has logged in.
    struct Guest : BattleRoom::Visitor {
        DeviceLogin login{MostPerSecond};
        engine::Text version;
    };

    void Hear(const engine::PacketNews& news);
    void Obey(Guest& guest, Photon::ByteView packet);
    void ObeyOutside(Guest& guest, const Photon::RoomMessage& message);

    void LogIn(Guest& guest, const Photon::RoomMessage& message);
    bool IsTaken(const engine::Text& userId);
    void CreateRoom(const Guest& guest, const Photon::RoomMessage& message);
    void JoinRoom(const Guest& guest, const Photon::RoomMessage& message);
    void JoinRandomRoom(const Guest& guest, const Photon::RoomMessage& message);
    void Enter(BattleRoom& room, const Guest& guest);
    void Refuse(const Guest& guest, const Photon::RoomMessage& request, int code, const char* why);
    void SendAway(int connection);
    void SendAwayStrangers();

    // None when there is no such room.
    BattleRoom* RoomOf(int connection) const;
    BattleRoom* FindRoom(const engine::Text& name) const;
    /// One in the lobby that suits the filter and has a place for him.
    BattleRoom* FindRoom(const Guest& guest, const engine::Text& lobby, const engine::Text& filter) const;
    template <class... Values>
    void Send(const Guest& guest, Photon::RoomOperation operation, const Values&... values) {
        _host.Send(guest.connection, Photon::RoomMessage::Write(operation, values...),
                   engine::Delivery::Sure);
    }

    engine::PacketHost _host;
    const MakeLeader _makeLeader;
    const RoomServerOptions _options;
    std::map<int, Guest> _guests;  // keys are connections
    std::vector<std::unique_ptr<BattleRoom>> _rooms;
};
