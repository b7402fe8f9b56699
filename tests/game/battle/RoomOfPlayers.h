/*
 * Sets up a battle with several players for tests that look at pages and messages. It enters a
 * RemoteRoom, announces all players in one event, begins the battle and then lets a plane join for
 * each of them. The device's own player is put in front and becomes number 1; the others follow in
 * the given order.
 */
#pragma once

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/common/Identifys.h"
#include "tests/game/battle/RemoteRoom.h"

struct SamplePlayer {
    engine::Text name;
    Camp camp = Camp::Blue;
};

/// Begins a battle in a scene for pages, with the player and these other players.
inline engine::Ref<RemoteRoom> OpenRoomOfPlayers(GameMode mode, Camp camp, std::vector<SamplePlayer> others) {
    const auto room = RemoteRoom::Enter(mode);
    Identifys::SetUserId("me");
    others.insert(others.begin(), {"Myself", camp});
    std::vector<engine::Ref<PlayerGameData>> players;
    for (const SamplePlayer& player : others) {
        const auto data = engine::Make<PlayerGameData>();
        data->ActorNr = static_cast<int>(players.size()) + 1;
        data->Camp = player.camp;
        data->NickName = player.name;
        data->PlayerTag = "8Y2Q0";
        // Gives each player a different level: 16 for number 1, 23 for number 2.
        data->Level = 9 + 7 * data->ActorNr;
        // The list is empty only for the first player, who gets the device's own id; SetUserId
        // must have been called by then. The others use their names as ids, so these should
        // differ.
        data->UserId = players.empty() ? Identifys::PublicId() : player.name;
        players.push_back(data);
    }
    room->Tell(Photon::PlaneEventCode::PlayerJoinGame, players);
    engine::Bundle::Load("land", engine::BundleFormat::Write({{"MsoTest", "scene", "Nothing"}}));
    engine::SceneObject::Create("Texts")->Add<BattlefieldMsgNotifier>();
    RemoteRoom::BeginBattle();
    Photon::GameRoomMgr::Inst()->FinishLoadBattlefield = false;  // the test needs no planes
    for (const auto& player : players) {
        RoomTable plane = RemoteRoom::Plane(player->ActorNr, player->Camp, {});
        // Plane makes game data of its own; the record announced above replaces it, so that name,
        // level and id stay the same.
        plane[CloudMsgKey::gameData] = engine::Ref<Photon::UnitGameData>(player);
        room->Join(plane);
    }
    return room;
}
