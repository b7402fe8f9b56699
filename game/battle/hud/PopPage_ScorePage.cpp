/*
 * Rows are built once in OnCreate, pairing players of the own camp with those of the other. While
 * the page is open, Follow copies the current scores from the battlefield into the bound
 * properties ten times a second. Names, avatars and levels are set only when the rows are built.
 */
#include "game/battle/hud/PopPage_ScorePage.h"

#include "game/battle/missions/RoundChallengeCtl.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameModeHelper.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;
using Photon::BattlefieldMgr;
using Photon::GameRoomMgr;

void ScorePlayer::Init(PlayerAgent* player) {
    _player = player;
    IsThere = player != nullptr;
    // Leaves an empty entry, which Refresh skips as well.
    if (!player) return;
    Name = player->NickName();
    Avatar = UIDataUtils::GetAvatarSprite(player->Avatar());
    TeamName = player->TeamName();
    TeamAvatar = player->TeamAvatar();
    PlayerTag = "#" + player->PlayerTag();
    Level = player->Level();
}

void ScorePlayer::Refresh() {
    if (!_player) return;
    const bool countsPlanes = GameModeHelper::IsPVPMode(GameRoomMgr::Inst()->GameMode);
    // PVP modes count planes shot down, the others points.
    Score = countsPlanes ? _player->KillCount : _player->Score;
    Death = _player->DieCount;
}

void PopPage_ScorePage::OnCreate() {
    Title = LocalizeUtils::GetGameModeName(GameRoomMgr::Inst()->GameMode);
    ShowPlayers();
    // Needs the rows from ShowPlayers: three rows of height 40 make the window 120 taller.
    window->SetSizeDelta(window->SizeDelta() + Vector2(0, rowHeight * static_cast<float>(Scores.Count())));
}

void PopPage_ScorePage::ShowPlayers() {
    const auto* battlefield = BattlefieldMgr::Inst();
    std::vector<PlayerAgent*> mine, others;
    for (const auto& player : battlefield->AllPlayers)
        (player->Camp() == GameRoomMgr::Inst()->MyCamp() ? mine : others).push_back(player);
    // The own side sets the number of rows. With three players against two, the third place
    // becomes null and its entry is shown as empty.
    others.resize(mine.size());
    for (size_t i = 0; i < mine.size(); ++i) {
        const auto row = Make<ScoreItem>();
        row->ScoreSprite = battlefield->GameController->ScoreIcon();
        row->Left->Init(mine[i]);
        row->Right->Init(others[i]);
        Scores.Add(row);
    }
}

Routine PopPage_ScorePage::Follow() {
    // Refreshes before the first wait, so the page doesn't open with old numbers.
    for (;; co_await Seconds(0.1f)) Refresh();
}

void PopPage_ScorePage::Refresh() {
    const BaseOnlineMissileController* battle = BattlefieldMgr::Inst()->GameController;
    Score = battle->ScoreText;
    // Null for battles without rounds, whose Stage and TotalScore stay untouched.
    if (const auto* rounds = dynamic_cast<const RoundChallengeCtl*>(battle)) {
        Stage = LanguageManager::GetValue("Round", rounds->RoundIdx);
        TotalScore = LanguageManager::GetValue("TotalScore", rounds->TotalScoreText);
    }
    for (int i = 0; i < Scores.Count(); ++i) {
        Scores.GetItem(i)->Left->Refresh();
        Scores.GetItem(i)->Right->Refresh();
    }
}

void PopPage_ScorePage::OnTapClose() {
    for (int i = 0; i < Scores.Count(); ++i) {
        // The rows outlive the closing, so opened tags would still show next time.
        Scores.GetItem(i)->Left->PlayerTagVisible = false;
        Scores.GetItem(i)->Right->PlayerTagVisible = false;
    }
    Hide();
}
