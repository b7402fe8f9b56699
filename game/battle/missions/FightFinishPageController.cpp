#include "game/battle/missions/FightFinishPageController.h"

#include "game/battle/hud/PopPage_GameOverMsgPage.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/boot/Utils.h"
#include "game/settings/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {
Text ResultText() {
    if (FightStatusDataMgr::Inst()->GameResult == GameResult::Win) return "Result_MapComplete";
    return Photon::GameRoomMgr::Inst()->GameMode == GameMode::DrGhost ? "GAMEOVER" : "Result_MapFailed";
}
}  // namespace

Routine FightFinishPageController::ShowOverPage() {
    PageMgr::ShowPopPage<PopPage_GameOverMsgPage>(LanguageManager::GetValue(ResultText()));
    co_await RealSeconds(3);
    BattleManager::Inst()->OverPageReady = true;
    ZQ::Utils::LoadLevel("Level2_3D");
}
