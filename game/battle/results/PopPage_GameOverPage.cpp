/*
 * Runs the result page from its refresh to the way back to the hangar. While the battle goes on,
 * OnRefresh only shows how to watch; afterwards it fills in the result, lets the subclass add rows
 * through ShowBattle and starts PlayRewards. A tap on the button cuts that animation short and
 * starts Return. The routines and _menuButtonEnabled tie these steps together, so the order of
 * stopping and starting matters.
 */
#include "game/battle/results/PopPage_GameOverPage.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "game/audio/BGMController.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/results/DefeatAdvice.h"
#include "game/common/LanguageManager.h"
#include "game/common/TempData.h"
#include "game/config/GameModeHelper.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr Color WinColor = Color32{193, 239, 114};
constexpr Color OtherColor = Color32{255, 136, 105};

const char* ResultText(GameResult result) {
    if (result == GameResult::Win) return "Result_MapComplete";
    // Stands before the Planish check, so in this mode every result but a win reads the same.
    if (Photon::GameRoomMgr::Inst()->GameMode == GameMode::DrGhost) return "GAMEOVER";
    return result == GameResult::Planish ? "Result_Planish" : "Result_MapFailed";
}

}  // namespace

void PopPage_GameOverPage::OnRefresh() {
    ResultVisible = BattleManager::IsGameOver();
    const bool isAlone = GameModeHelper::IsOfficerMode(Photon::GameRoomMgr::Inst()->GameMode);
    WatchingTip1 =
        ResultVisible ? "" : LanguageManager::GetValue(isAlone ? "WatchingTipOfficer" : "WatchingTip");
    WatchingTip2 = ResultVisible ? "" : LanguageManager::GetValue("EnterWatchingMode");
    // Before the end there is no result to show: the fields below keep their values and no
    // animation starts.
    if (!ResultVisible) return;
    const GameResult result = FightStatusDataMgr::Inst()->GameResult;
    VictoryVisible = result == GameResult::Win;
    Result = LanguageManager::GetValue(ResultText(result));
    ResultColor = VictoryVisible ? WinColor : OtherColor;
    SubTitle = LocalizeUtils::GetGameModeName(Photon::GameRoomMgr::Inst()->GameMode);
    // The rows of an earlier battle are used again from index 0. If there were five and ShowBattle
    // now adds three, KeepFirst(3) drops the other two.
    _boundsCount = 0;
    ShowBattle();
    ShowAdvice();
    Bounds.KeepFirst(_boundsCount);
    if (expBar) expBar->Begin(FightStatusDataMgr::Inst()->RewardExp);
    // A refresh can come while the rewards are still playing. Without this, two PlayRewards would
    // work on the same rows.
    StopRoutines();
    StartRoutine(PlayRewards());
}

/// After a defeat by the computer, the page says what would have helped most, and the loading page on the way
/// back what else.
void PopPage_GameOverPage::ShowAdvice() {
    Advice = "";
    // Relies on VictoryVisible, which OnRefresh has to set before.
    if (VictoryVisible || Photon::GameRoomMgr::Inst()->IsPVPOrCLGMode()) return;
    const std::vector<Text> all = DefeatAdvice::Inst()->Get();
    Advice = all.front();
    // The second piece of advice goes to the loading page; if there is only one, both pages show
    // it. Get has to return at least one.
    TempData::Inst()->Put("LoadingTip", all.size() > 1 ? all[1] : all[0]);
}

void PopPage_GameOverPage::ShowScore() {
    const FightStatusDataMgr* battle = FightStatusDataMgr::Inst();
    Score = Format("{0}:{1}", battle->TeammateScore, battle->OpponentScore);
}

/// As the battle has changed it: the player's record may still be the old one.
void PopPage_GameOverPage::ShowReputation() {
    const int value =
        ProfileMgr::ReputationProfile().ReputationValue + FightStatusDataMgr::Inst()->Reputation;
    // Kept within 0 and 100: 98 with a gain of 5 shows 100, and 2 with a loss of 5 shows 0.
    ReputationText = LocalizeUtils::GetLabelled("ReputationScore", ToText(std::clamp(value, 0, 100)));
}

Text PopPage_GameOverPage::NoBonusText() {
    // The first reason that applies wins, so a friendly battle that was called off says that it
    // was called off.
    const char* reason = FightStatusDataMgr::Inst()->HadNoOtherSide      ? "NoOtherSide"
                         : FightStatusDataMgr::Inst()->IsCalledOff       ? "CalledOff"
                         : Photon::GameRoomMgr::Inst()->IsFriendlyBattle ? "OnlyHonour"
                                                                         : "GetNoVictoryBonus";
    return LanguageManager::GetValue(reason);
}

BoundItem* PopPage_GameOverPage::AddBound(const Text& icon, RewardWorth worth, const Text& topText) {
    // The old count is the index of the new row, and the raised one is what BoundsCount and
    // KeepFirst go by. Rows must therefore be added only through here.
    BoundItem* item = UIBinding::UIBindingHelper::GetItem(_boundsCount++, Bounds);
    item->Show(icon, worth, topText);
    return item;
}

void PopPage_GameOverPage::AddTeamChest() {
    const int kills = FightStatusDataMgr::Inst()->TeamChestContributeScore;
    if (kills == 0) return;
    AddBound("icon-star", RewardWorth::Rare, LanguageManager::GetValue("TeamBounds_Title"))->SetAmount(kills);
}

Routine PopPage_GameOverPage::PlayRewards() {
    IsAnimationFinished = false;
    // Done before the first wait, so that no row can be seen during the pause.
    for (auto* entrance : Entrances()) entrance->Hide();  // all were visible after the last battle
    if (VictoryVisible) UnitsAudioHelper::PlayeUIClip("WinSound");
    BGMController::Inst()->PlayResultMusic(VictoryVisible);
    co_await RealSeconds(0.2f);
    // Entrance i has to belong to row i, so the children must come in the order of Bounds and be
    // no fewer than its rows.
    const auto entrances = Entrances();
    for (int i = 0; i < Bounds.Count(); ++i) {
        UnitsAudioHelper::PlayeUIClip("LevelUpRewardItem");
        // The number isn't waited for; only the entrance holds up the next row.
        Bounds.GetItem(i)->CountUp();
        co_await entrances[i]->PlayEntrance();
    }
    if (expBar) co_await expBar->Fill();
    IsAnimationFinished = true;
}

void PopPage_GameOverPage::FinishAnimation() {
    // Must come first: a PlayRewards that is still running would go on to the next row and play
    // its entrance again after Complete.
    StopRoutines();
    for (auto* entrance : Entrances()) entrance->Complete();
    for (int i = 0; i < Bounds.Count(); ++i) Bounds.GetItem(i)->Complete();
    if (expBar) expBar->Complete();
    IsAnimationFinished = true;
}

void PopPage_GameOverPage::IgnoreShots() {
    constexpr float CalmingDown = 1.5f;
    // Holds a time that is still to come, not that of a shot: called at second 100, it makes taps
    // count as shots until 101.5.
    _lastShot = Time::SinceStart() + CalmingDown;
}

bool PopPage_GameOverPage::IsStillFiring() const { return !ResultVisible && Time::SinceStart() < _lastShot; }

/// Who taps fast still fires. Only the button, at which nobody shoots, hears impatient players, too.
void PopPage_GameOverPage::ClickMask() {
    // Asks the battle itself, since ResultVisible is only as recent as the last refresh and the
    // battle may have ended since.
    if (BattleManager::IsGameOver() || IsStillFiring() || Input::IsTappingFast()) return;
    Hide();
    PageMgr::ShowBasePage("HUDPage");
}

void PopPage_GameOverPage::OnTapMenu() {
    if (IsStillFiring()) return;
    if (!ResultVisible) return LeaveOthers();
    // Takes the flag and clears it in one step, so a second tap ends here until Return sets it
    // again. Otherwise several Return routines could run side by side.
    if (!std::exchange(_menuButtonEnabled, false)) return;
    // Has to come before StartRoutine, because it stops this page's routines and would end Return
    // as well.
    FinishAnimation();
    StartRoutine(Return());
}

/// The player leaves while the others fight on. He hears of the result in the hangar.
void PopPage_GameOverPage::LeaveOthers() {
    Photon::GameRoomMgr::Inst()->ManualClose();
    BattleManager::Inst()->ManualFinish();
    Photon::RoomClient::Inst()->Disconnect();
    FightFinishPageController::ReturnToHangar();
}

/// Leads back to the hangar. When a new level is shown first, the player has to tap again.
Routine PopPage_GameOverPage::Return() {
    constexpr float Patience = 1.5f;
    // Gives whatever blocks the way 1.5 seconds, in unscaled time, to go. If it is still there,
    // the button works again and this routine ends, so that the next tap starts a new one.
    for (float waited = 0; FightFinishPageController::Inst()->IsBlocked; waited += Time::UnscaledDelta()) {
        if (waited >= Patience) {
            _menuButtonEnabled = true;
            co_return;
        }
        co_await NextFrame();
    }
    // An online game passes at once, any other waits until IsRequested holds. There is no time
    // limit here, and the button stays off meanwhile.
    co_await Until(
        [] { return Photon::GameRoomMgr::Inst()->IsOnlineGame() || BattleManager::Inst()->IsRequested(); });
    _menuButtonEnabled = true;
    FightFinishPageController::ReturnToHangar();
}
