#include "game/battle/results/GameOverPages.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/results/DefeatAdvice.h"
#include "game/common/LanguageManager.h"
#include "game/common/TempData.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

void PopPage_GameOverMap::ShowBattle() {
    PopPage_GameOverHorizontal::ShowBattle();
    const auto* room = Photon::GameRoomMgr::Inst();
    if (room->GameMode == GameMode::Map_Boss) SubTitle = LocalizeUtils::GetBossName(room->MissionID);
    if (room->GameMode == GameMode::Map_Duel) ShowScore();
    Advice = "";
    if (!VictoryVisible) ShowAdvice();
}

/// The page says what would have helped most, and the loading page on the way back what else.
void PopPage_GameOverMap::ShowAdvice() {
    const std::vector<Text> all = DefeatAdvice::Inst()->Get();
    Advice = all.front();
    TempData::Inst()->Put("LoadingTip", all.size() > 1 ? all[1] : all[0]);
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
