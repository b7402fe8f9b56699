/*
 * Takes the place of the network between one device and its battle, so that tests can play the
 * server and the other players. What the device raises is recorded, what others would send is
 * handed in as events or serialized states, and ping and silence are plain values to set. Enter
 * comes first, as it installs the room that the client uses; BeginBattle then starts the game in
 * it. Move and Hear need a plane that has registered its view through Observe.
 */
#pragma once

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/PropertyCfg.h"

/// A room on a server, as the device of player 1 knows it. Tests send the events of the others.
class RemoteRoom : public Photon::OfflineRoom {
public:
    struct Raised {
        uint8_t code;
        engine::Boxed content;
    };

    static engine::Ref<RemoteRoom> Enter(GameMode mode) {
        const auto room = engine::Make<RemoteRoom>();
        // Installed before the plugin and the connection, so that both already find this room. The
        // mode travels as a room property, as it would with a real one.
        Photon::RoomClient::Use(room);
        Photon::PhotonPlugin::Create();
        room->Connect("", 0);
        room->CreateRoom("test", {.CustomRoomProperties = {{Photon::RoomSearchKey::GameModeKey, mode}}}, {});
        return room;
    }
    /// Begins a battle in an empty sky, which needs no loading.
    static void BeginBattle() {
        auto* battle = Photon::GameRoomMgr::Inst();
        battle->TerrainName = TerrainName::XS;
        // The terrain is a bundle written in memory with a single scene, named like the
        // TerrainName above. Loading is declared finished by hand before the game starts, and the
        // battlefield is added last, when all this is in place.
        engine::Bundle::Load("small terrains", engine::BundleFormat::Write({{"XS", "scene", "Terrain"}}));
        battle->FinishLoadBattlefield = true;
        battle->StartGame();
        engine::SceneObject::Create("Battlefield")->Add<Photon::BattlefieldMgr>();
    }

    /// A plane as the server describes it, with three lives. Numbers above 500 are virtual players.
    static RoomTable Plane(int actorNr, Camp camp, const Coord& coord) {
        const auto player = engine::Make<PlayerGameData>();
        player->ActorNr = actorNr;
        player->Camp = camp;
        player->NickName = "Pilot " + std::to_string(actorNr);
        // Grade 10 and "C01" appear again in the table below; change them together, or the
        // properties no longer fit the unit.
        const auto properties = PropertyCfg::ConfigAIPlane(10, "C01");
        return {{CloudMsgKey::actorNr, actorNr},
                {CloudMsgKey::sequence, 1},
                {CloudMsgKey::gameData, engine::Ref<Photon::UnitGameData>(player)},
                {CloudMsgKey::unitCode, engine::Text("C01")},
                {CloudMsgKey::grade, 10},
                {CloudMsgKey::unitProperty, properties.plane},
                {CloudMsgKey::cannonProperty, properties.cannon},
                {CloudMsgKey::missileProperty, properties.missile},
                {CloudMsgKey::killCount, 0},
                {CloudMsgKey::dieCount, 0},
                {CloudMsgKey::lifeCount, 3},
                {CloudMsgKey::totalLifeCount, 3},
                {CloudMsgKey::coord, coord},
                {CloudMsgKey::hp, properties.plane->OriginalHP}};
    }

    /// Receives a state of another device's plane.
    void Move(int actorNr, PlaneAgent::Message plane, uint32_t sentAt) {
        // The message goes through bytes as it would over a network. A stream over Bytes writes
        // and one over a ByteView reads, and the same Serialize serves both.
        Photon::Bytes bytes;
        Photon::FieldStream writing(bytes);
        plane.Serialize(writing);
        Photon::ByteView view = bytes;
        Photon::FieldStream reading(view);
        ViewOf(actorNr)->SerializeState(reading, sentAt);
    }
    /// The state that the others would get of a plane of this device.
    PlaneAgent::Message Hear(int actorNr) {
        // The reverse of Move: the plane's view writes its state, and an empty message is filled
        // from the bytes.
        Photon::Bytes bytes;
        Photon::FieldStream writing(bytes);
        ViewOf(actorNr)->SerializeState(writing, 0);
        Photon::ByteView view = bytes;
        Photon::FieldStream reading(view);
        PlaneAgent::Message plane;
        plane.Serialize(reading);
        return plane;
    }

    void Tell(uint8_t code, const engine::Boxed& content) { CallEvent(code, content, RoomActorNr); }
    void Join(const RoomTable& unit) { Tell(Photon::PlaneEventCode::UnitJoinBattlefield, std::vector{unit}); }
    /// Receives changed values of a unit.
    void Change(int actorNr, const RoomTable& changed) {
        // Works on a copy, so the caller's table stays as it is. Its own actor number or sequence,
        // if it has any, is replaced.
        RoomTable unit = changed;
        unit[CloudMsgKey::actorNr] = actorNr;
        // Plane announces units with sequence 1, so the first change carries 2. The count goes on
        // over all units together.
        unit[CloudMsgKey::sequence] = ++_sequence;
        Tell(Photon::PlaneEventCode::UpdateBattleState, std::vector{unit});
    }

    bool IsOffline() const override { return false; }
    void Raise(uint8_t code, const engine::Boxed& content) override { raised.push_back({code, content}); }
    // Keeps a plain pointer without owning it: the unit must live as long as tests reach for its
    // view. A second unit with the same id replaces the first.
    void Observe(int viewId, Photon::IObserved* unit) override { _views[viewId] = unit; }
    int RoundTripTime() const override { return ping; }
    float Silence() const override { return silence; }

    std::vector<Raised> raised;
    int ping = 50;
    float silence = 0;

private:
    Photon::IObserved* ViewOf(int actorNr) const {
        // Virtual plane 501 has view 501, while player 2 has view 20,001. A plane that has not
        // registered makes at() throw std::out_of_range.
        return _views.at(Photon::Unit::IsVirtual(actorNr) ? actorNr : actorNr * 10'000 + 1);
    }

    std::map<int, Photon::IObserved*> _views;
    int _sequence = 1;
};
