/*
 * Sets up a battle without a network: an offline room stands in for the server, and events raised
 * on the room client stand in for its messages. OpenRoomOfPlayers connects, tells of the players,
 * chooses the terrain, and then tells of the units. After that, UpdatePlayer changes one unit at a
 * time, found by the actor number given here. All of it works on the one shared room client.
 */
#pragma once

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/scene/Scenes.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Identifys.h"

/// Somebody in a battle.
struct SamplePlayer {
    engine::Text name;
    Camp camp = Camp::Blue;
};

/// What the room's server tells.
inline void Tell(uint8_t code, const engine::Boxed& content) {
    Photon::RoomClient::Inst()->CallEvent(code, content, Photon::RoomClient::RoomActorNr);
}

/// Of the player with this number; the first is 1.
inline void UpdatePlayer(int actorNr, RoomTable changed) {
    // Units join with sequence 0 and the first update has 2, so each update has a higher number
    // than those before. The count runs on over all calls, whichever player they concern.
    static int sequence = 1;
    changed[CloudMsgKey::actorNr] = actorNr;
    changed[CloudMsgKey::sequence] = ++sequence;
    Tell(Photon::PlaneEventCode::UpdateBattleState, std::vector{changed});
}

/// In a scene for pages, a battle has just begun: the player is there, and after him the others.
inline void OpenRoomOfPlayers(GameMode mode, Camp camp, std::vector<SamplePlayer> others) {
    using engine::Make;
    Photon::PhotonPlugin::Create();
    Photon::RoomClient::Use(Make<Photon::OfflineRoom>());
    Photon::RoomClient::Inst()->Connect("", 0);
    Photon::RoomClient::Inst()->CreateRoom("test", {}, {});
    Identifys::SetUserId("me");

    // The player himself must come first: that gives him number 1 and the user id "me" set above.
    others.insert(others.begin(), {"Myself", camp});
    std::vector<engine::Ref<PlayerGameData>> players;
    std::vector<RoomTable> units;
    for (const SamplePlayer& player : others) {
        const auto data = Make<PlayerGameData>();
        // The size before the push gives the numbers 1, 2, 3 and so on, and from them the levels
        // 16, 23, 30.
        data->ActorNr = static_cast<int>(players.size()) + 1;
        data->Camp = player.camp;
        data->NickName = player.name;
        data->PlayerTag = "8Y2Q0";
        data->Level = 9 + 7 * data->ActorNr;
        data->UserId = players.empty() ? Identifys::UserId() : player.name;
        players.push_back(data);
        units.push_back({{CloudMsgKey::actorNr, data->ActorNr},
                         {CloudMsgKey::sequence, 0},
                         {CloudMsgKey::gameData, engine::Ref<Photon::UnitGameData>(data)},
                         {CloudMsgKey::killCount, 0},
                         {CloudMsgKey::dieCount, 0},
                         {CloudMsgKey::lifeCount, 1},
                         {CloudMsgKey::totalLifeCount, 3},
                         {CloudMsgKey::coord, Coord()},
                         {CloudMsgKey::hp, 0.0f}});
    }
    Tell(Photon::PlaneEventCode::PlayerJoinGame, players);
    auto* room = Photon::GameRoomMgr::Inst();
    room->GameMode = mode;
    room->TerrainName = TerrainName::MsoTest;
    // The bundle offers a scene with the name of the terrain chosen above.
    engine::Bundle::Load("land", engine::BundleFormat::Write({{"MsoTest", "scene", "Nothing"}}));
    room->FinishLoadBattlefield = false;
    engine::SceneObject::Create("Battlefield")->Add<Photon::BattlefieldMgr>();
    // The units come last, when their players have been told of and the BattlefieldMgr exists.
    Tell(Photon::PlaneEventCode::UnitJoinBattlefield, units);
}
