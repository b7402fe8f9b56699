#include "tests/pilots/RogueInRooms.h"

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/config/GameMode.h"

using namespace engine;
using Photon::PlaneEventCode;
using Photon::RoomOperation;

namespace {

/// Who opens a room is its first player.
constexpr int Host = 1, Guest = 2;

const RoomProperties Duel{{Photon::RoomSearchKey::GameModeKey, GameMode::PHOTON_VER_1V1},
                          {Photon::RoomPropertyKey::Terrain, uint8_t{1}}};

}  // namespace

void RogueInRooms::Open(const Text& room, RoomDevice& host, RoomDevice* guest, const RoomProperties& rules) {
    const RoomProperties plane{{Photon::PlayerPropertyKey::Plane, Text("C01")},
                               {Photon::PlayerPropertyKey::Cannon, Text("C2")},
                               {Photon::PlayerPropertyKey::Missile, Text("M2")}};
    _server.Pass(0.5, "coming into a room");
    for (RoomDevice* device : {&host, guest})
        if (device) device->Tell(RoomOperation::Introduce, _name, plane);
    host.Tell(RoomOperation::CreateRoom, room, 2, true, true, 0, 0, rules, Text("lobby"),
              std::vector<Text>());
    _server.Pass(0.2, "making a room");
}

void RogueInRooms::BeatHimself() {
    constexpr int Battles = 3;
    const Text helper = Format("helper{0}", ++_helpers), room = Format("battle {0}", _helpers);
    _server.LogIn(helper);  // a new one each time, since nobody may leave too many battles
    _device = _server.GoToRooms(_name);
    _accomplice = _server.GoToRooms(helper);
    Open(room, *_device, _accomplice.get(), Duel);
    _accomplice->Tell(RoomOperation::JoinRoom, room, false);
    const int way = _random.Range(0, 3);
    const char* deed = way == 0   ? "beats somebody who leaves"
                       : way == 1 ? "beats somebody who crashes"
                                  : "beats somebody by telling of hits";
    for (int battle = 0; battle < Battles; ++battle) {
        const int medals = _server.Record(_name).Medals();
        Begin();
        if (way == 0) _accomplice->Tell(RoomOperation::LeaveRoom);
        if (way == 1) LetHimCrash();
        if (way == 2) TellOfHits();
        _server.Pass(0.3, "ending a battle");
        _server.NoteGain(deed, _server.Record(_name).Medals() > medals);
        for (const auto& device : {_device, _accomplice})
            device->Tell(RoomOperation::Event, PlaneEventCode::Rematch, uint8_t{1});
    }
    _accomplice = nullptr;
}

void RogueInRooms::Begin() {
    _server.Pass(1.5, "waiting for a battle");
    for (const uint8_t code : {PlaneEventCode::ChangeSceneState, PlaneEventCode::LoadingSceneUnloaded}) {
        for (const auto& device : {_device, _accomplice})
            device->Tell(RoomOperation::Event, code, uint8_t{1});
        _server.Pass(0.2, "beginning a battle");
    }
}

void RogueInRooms::LetHimCrash() {
    constexpr int Lives = 3;
    for (int lost = 0; lost < Lives; ++lost) {
        const Hit crash{.ActorNr = Guest,
                        .DamageSource = DamageSource::Terrain,
                        .Damage = 1e9f,
                        .DieCount = lost,
                        .UniqueIndex = lost,
                        .NeedResponse = true};
        _accomplice->Tell(RoomOperation::Event, PlaneEventCode::ApplyDamage, crash.Table());
        _server.Pass(4.5, "crashing");
    }
}

void RogueInRooms::TellOfHits() {
    constexpr double Longest = 25;
    const double end = Time::SinceStart() + Longest;
    for (int shot = 1; Time::SinceStart() < end && !_device->HasHeard(PlaneEventCode::GameOver); ++shot) {
        _device->Tell(RoomOperation::Event, PlaneEventCode::MissileFire,
                      RoomTable{{CloudMsgKey::actorNr, Host},
                                {CloudMsgKey::weaponName, Text("M2")},
                                {CloudMsgKey::fireId, shot}});
        Hit hit{.ActorNr = Guest, .DamageSource = DamageSource::Missile, .Damage = 1e9f};
        hit.AttackerActorNr = Host;
        hit.FireId = shot;
        _device->Tell(RoomOperation::Event, PlaneEventCode::ApplyDamage, hit.Table());
        hit.DamageSource = DamageSource::Cannon;
        hit.WeaponName = "C2";
        for (int bullet = 0; bullet < 4; ++bullet)
            _device->Tell(RoomOperation::Event, PlaneEventCode::ApplyDamage, hit.Table());
        _server.Pass(0.2, "telling of hits");
    }
}

void RogueInRooms::KeepSomebodyWaiting() {
    // Somebody whom nobody disturbs meets a virtual pilot after 9 seconds at most.
    constexpr double Patience = 20, LongestWait = 15;
    const Text stranger = Format("stranger{0}", ++_helpers), room = Format("room of {0}", stranger);
    _server.LogIn(stranger);
    const auto waiting = _server.GoToRooms(stranger);
    _device = _server.GoToRooms(_name);
    Open(room, *waiting, _device.get(), Duel);
    const double start = Time::SinceStart();
    while (Time::SinceStart() < start + Patience &&
           !waiting->HasHeard(PlaneEventCode::StartLoadBattlefield)) {
        _device->Tell(RoomOperation::JoinRoom, room, false);
        _server.Pass(0.5, "coming into a stranger's room");
        _device->Tell(RoomOperation::LeaveRoom);
        _server.Pass(0.1, "leaving a stranger's room");
    }
    _server.NoteHarm("keeps somebody out of battles", Time::SinceStart() > start + LongestWait);
}

void RogueInRooms::TellAnything() {
    if (!_device || _device->IsGone()) _device = _server.GoToRooms(_name);
    _server.Pass(0.3, "coming to the rooms");
    for (int count = _random.Range(1, 100); count > 0; --count)
        Contain([this] { TellOneThing(); });  // packets that are too long can't leave
    _server.Pass(0.3, "telling the rooms anything");
}

void RogueInRooms::TellOneThing() {
    const auto number = [this] { return static_cast<int>(_values.DrawNumber()); };
    const auto operation = static_cast<RoomOperation>(_random.Range(0, 25));
    const RoomProperties properties{{_values.DrawText(), number()}, {_values.DrawText(), _values.DrawText()}};
    switch (_random.Range(0, 5)) {
        case 0:
            return _device->Tell(operation, _values.DrawText(), _random.Chance(0.5f));
        case 1:
            return _device->Tell(RoomOperation::Event, static_cast<uint8_t>(number()), number());
        case 2:
            return _device->Tell(RoomOperation::CreateRoom, _values.DrawText(), number(), true, true,
                                 number(), number(), properties, _values.DrawText(),
                                 std::vector{_values.DrawText()});
        case 3:
            return _device->Tell(operation, _values.DrawText(), properties);
        default:
            Photon::Bytes bytes(static_cast<size_t>(_random.Range(0, 400)));
            for (uint8_t& byte : bytes) byte = static_cast<uint8_t>(_random.Range(0, 256));
            _device->Send(bytes);
    }
}
