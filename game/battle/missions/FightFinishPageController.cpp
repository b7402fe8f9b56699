#include "game/battle/missions/FightFinishPageController.h"

#include "game/battle/missions/BattleManager.h"
#include "game/boot/Utils.h"

using namespace engine;

Routine FightFinishPageController::ShowOverPage() {
    co_await RealSeconds(3);
    BattleManager::Inst()->OverPageReady = true;
    ZQ::Utils::LoadLevel("Level2_3D");
}
