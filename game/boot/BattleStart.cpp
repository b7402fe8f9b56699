/*
 * Starts a battle as soon as the hangar is open, by way of an object that exists just for this.
 * Open creates the object and stores the choice in it. Begin waits for the hangar, lets the mode
 * decide between matchmaking, the tutorial and a single-player room, and then removes the object.
 */
#include "game/boot/BattleStart.h"

#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/boot/Level2.h"
#include "game/common/DontDestroy.h"
#include "game/config/GameModeHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void BattleStart::Open(GameMode mode, TerrainName terrain, int level) {
    SceneObject* object = SceneObject::Create("BattleStart");
    object->Add<DontDestroy>();
    auto* start = object->Add<BattleStart>();
    start->mode = mode;
    start->terrain = terrain;
    start->level = level;
}

Routine BattleStart::Begin() {
    co_await Until(&Level2::IsOpen);
    if (GameModeHelper::IsPVPMode(mode) || GameModeHelper::IsCLGMode(mode)) {
        Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, 0);
        PageMgr::ShowBasePage("PopPage_Versus", {{"GameMode", mode}});
    } else if (mode == GameMode::TUTORIAL) {
        TutorialController::LearnHowToFight();
    } else {
        // Only this branch uses the terrain and the level; the other two ignore them.
        Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, terrain,
                                                               {{Photon::RoomPropertyKey::MissionID, level}});
    }
    Object()->Destroy();
}
