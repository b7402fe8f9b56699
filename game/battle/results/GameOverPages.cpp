/*
 * Fills in what differs between the result pages of the battle modes.
 * PopPage_GameOverPage::OnRefresh calls ShowBattle after it has set SubTitle to the mode's name
 * and the reward count to zero, so a page may simply replace the subtitle. The map, activity and
 * challenge pages let their base class list the rewards first and then add a score or reputation.
 */
#include "game/battle/results/GameOverPages.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void PopPage_GameOverMap::ShowBattle() {
    PopPage_GameOverHorizontal::ShowBattle();
    const auto* room = Photon::GameRoomMgr::Inst();
    if (room->GameMode == GameMode::Map_Boss) SubTitle = LocalizeUtils::GetBossName(room->MissionID);
    if (room->GameMode == GameMode::Map_Duel) ShowScore();
}

// Adds no reward rows and doesn't call a base version, so BoundsTip is all that this page says
// about rewards.
void PopPage_GameOverColSato::ShowBattle() { BoundsTip = VictoryVisible ? VictoryTip() : NoBonusText(); }

/// Only some stages have a reward. The others say how far the player has come.
Text PopPage_GameOverColSato::VictoryTip() {
    const int stage = Photon::GameRoomMgr::Inst()->MissionID;
    const auto& rewards = CfgDataCollection::GetBattleActivityEtcRwdCfgData();
    // The table is asked by the mode's name as text and the stage, which is the room's MissionID.
    if (rewards.GetStageRewardDetail(ToText(GameMode::ColSato), stage))
        return LanguageManager::GetValue("BackMapToReceiveBounds");
    return LanguageManager::GetValue("StageCompleted", stage, ProfileMgr::GM_ColSatoProfile().MaxStage());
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
