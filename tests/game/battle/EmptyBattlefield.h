/*
 * Builds a battlefield without units for tests, in a room that needs no server.
 * AddEmptyBattlefield needs a scene that is already open and has an object named \"UI\", under
 * which the battle's messages are placed; OpenEmptyBattlefield opens such a scene first.
 */
#pragma once

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/aerobatics/FightOperateController.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

/// Turns the scene into an empty battlefield in a room on this device, with everything that the player's
/// plane needs. Returns the object with the battle's managers.
inline engine::SceneObject* AddEmptyBattlefield() {
    using engine::SceneObject;
    // The offline room has to be in use before Connect and CreateRoom, as both go to the client
    // that Inst returns.
    Photon::RoomClient::Use(engine::Make<Photon::OfflineRoom>());
    Photon::RoomClient::Inst()->Connect("", 0);
    Photon::RoomClient::Inst()->CreateRoom("test", {}, {});
    Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Defence;
    SceneObject* battle = SceneObject::Create("Battle");
    battle->Add<BattlefieldUnitsMgr>();
    battle->Add<ControlInputMgr>();
    battle->Add<FightOperateController>();
    auto* cameras = battle->Add<CameraManager>();
    // Both cameras are children of the battle's object and belong to its part of the scene tree.
    cameras->tempCamera = SceneObject::Create("TempCamera", battle)->Add<engine::Camera>();
    cameras->movieCamera = SceneObject::Create("MovieCamera", battle)->Add<engine::Camera>();
    const auto messages = engine::Assets::Find<engine::Template>("BattleMessages");
    Instantiate(messages->root, engine::Scenes::FindObject("UI"));
    return battle;
}

inline engine::SceneObject* OpenEmptyBattlefield(engine::Engine& engine) {
    Startup::Open("Pages");
    // Runs one frame in which no time passes between opening the scene and filling it.
    engine.Step(0);
    return AddEmptyBattlefield();
}
