#pragma once

#include <functional>

#include "engine/net/PacketHost.h"
#include "game/battle/net/RoomMessage.h"
#include "game/battle/net/UnitStates.h"
#include "localserver/battle/rooms/IBattleRoom.h"
#include "localserver/battle/rooms/IRoomLeader.h"

/// Creates the leader of a new room. He can look at the room, but can't send anything yet.
using MakeLeader = std::function<std::unique_ptr<IRoomLeader>(IBattleRoom&)>;

/// A room of the server: it has the players, and passes their events on. Players who have left can return for
/// as long as the room's options say.
class BattleRoom : public IBattleRoom {
public:
    /// Where strangers search for rooms. Each version of the game has lobbies of its own.
    struct Lobby {
        engine::Text version, name;
        friend bool operator==(const Lobby&, const Lobby&) = default;
    };
    /// A player who wants to enter.
    struct Visitor {
        int connection = 0;
        engine::Text userId, nickName;
        RoomProperties properties;
    };

    BattleRoom(engine::PacketHost& host, const engine::Text& name, const Lobby& lobby,
               const Photon::RoomOptions& options, const MakeLeader& makeLeader);
    BattleRoom(const BattleRoom&) = delete;

    const Lobby& FoundIn() const { return _lobby; }
    /// The properties by which strangers can search.
    RoomProperties Searchable() const;
    bool HasFreePlace() const;
    /// Whether the user has left the room and may come back.
    bool Expects(const engine::Text& userId) const;

    void Enter(const Visitor& visitor);
    bool HasAnybody() const { return FirstPresent(); }
    /// Whether the user has opened the room, or leads it now.
    bool IsLedBy(const engine::Text& userId) const;
    bool IsHere(int connection) const { return PlayerAt(connection); }
    void Leave(int connection);
    /// Runs when a user enters another room: he can't come back to this one.
    void GiveUp(const engine::Text& userId);

    /// Handles a packet of a player's device. One that players may not send is an error.
    void Hear(int connection, Photon::ByteView packet);
    void Update();
    /// Whether nobody is in the room and nobody can come back any more, or its leader has failed.
    bool IsOver() const;

    const Photon::Room& Room() const override { return _room; }
    float Silence(int actorNr) const override;
    void Tell(uint8_t code, const engine::Boxed& content) override;
    void TellPlayer(int actorNr, uint8_t code, const engine::Boxed& content) override;
    void PassOn(int senderNr, uint8_t code, const engine::Boxed& content) override;
    void ChangeProperties(const RoomProperties& changed) override;
    void SetOpen(bool isOpen) override;
    void SetMaster(int actorNr) override;
    void SendAway(int actorNr) override;

private:
    /// A player of the room, with his connection.
    struct Member : Photon::RoomPlayer {
        int connection = 0;  // 0 while he is away
        double leftAt = 0;
        float silence = 0;  // of his device, in seconds
    };

    static Member& MemberOf(Photon::RoomPlayer& player) { return static_cast<Member&>(player); }
    /// None when there is no such player.
    template <class Condition>
    Photon::RoomPlayer* Find(Condition condition) const {
        const auto found = std::find_if(_room.Players.begin(), _room.Players.end(),
                                        [&](const auto& player) { return condition(*player); });
        return found != _room.Players.end() ? found->Get() : nullptr;
    }
    Photon::RoomPlayer* PlayerAt(int connection) const;
    Photon::RoomPlayer* PlayerOf(const engine::Text& userId) const;
    Photon::RoomPlayer* FirstPresent() const;
    void ReplaceSilentMaster();

    engine::Ref<Photon::RoomPlayer> Admit(const Visitor& visitor);
    void ShowRoom(Photon::RoomPlayer& newcomer, bool isMaker) const;
    void Dismiss(Photon::RoomPlayer& player, bool mayReturn);
    void ForgetAbsent();
    void Forget(Photon::RoomPlayer& absent);
    void Close();

    void HearEvent(Photon::RoomPlayer& sender, const Photon::RoomMessage& message);
    bool Drives(const Photon::RoomPlayer& sender, Photon::UnitStates states) const;

    void Send(Photon::RoomPlayer& player, Photon::ByteView packet,
              engine::Delivery delivery = engine::Delivery::Sure) const;
    void SendToOthers(int actorNr, Photon::ByteView packet,
                      engine::Delivery delivery = engine::Delivery::Sure) const;

    engine::PacketHost& _host;
    Photon::Room _room;
    const Lobby _lobby;
    const std::vector<engine::Text> _searchable;
    // How long the room waits for a player who has left, and how long when it is empty, in milliseconds.
    const int _playerTtl;
    int _emptyTtl;
    engine::Text _makerId;
    int _lastActorNr = 0;
    double _lastUpdate, _lastPresence;
    std::unique_ptr<IRoomLeader> _leader;  // none once he has failed
};
