#include "game/battle/results/GameOverPages.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/settings/LocalizeUtils.h"

void PopPage_GameOverMap::ShowBattle() {
    PopPage_GameOverHorizontal::ShowBattle();
    const auto* room = Photon::GameRoomMgr::Inst();
    if (room->GameMode == GameMode::Map_Boss) SubTitle = LocalizeUtils::GetBossName(room->MissionID);
    if (room->GameMode == GameMode::Map_Duel) ShowScore();
}

void PopPage_GameOverColSato::ShowBattle() {
    BoundsTip = LanguageManager::GetValue(VictoryVisible ? "BackMapToReceiveBounds" : "GetNoVictoryBonus");
}

void PopPage_GameOverLimitActivity::ShowBattle() {
    PopPage_GameOverVertical::ShowBattle();
    ShowScore();
}

void PopPage_GameOverLevelChallenge::ShowBattle() {
    PopPage_GameOverVertical::ShowBattle();
    SubTitle = LocalizeUtils::GetActModeName(Photon::GameRoomMgr::ActMode());
    ShowScore();
    ShowReputation();
}
