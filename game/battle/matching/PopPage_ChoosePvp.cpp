/*
 * Fills the page on which a battle against others is chosen, and starts the search for one. Each
 * time the page comes in, Refresh reads anew which battles are open, which battlefield suits the
 * plane in use and what a victory brings, and puts all this into the bound properties. A tap goes
 * through Choose: a locked battle leads to the lock page, an open one to EnterPvpGame, which
 * starts the matching and shows the versus page.
 */
#include "game/battle/matching/PopPage_ChoosePvp.h"

#include "engine/reflect/TextConversion.h"
#include "game/battle/matching/PopPage_Versus.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/Utility.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_Lock.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// The category of the plane that the player flies, also while the hangar shows another one.
PlaneCategory CurrentCategory() {
    return PlaneEtcInfoMgr::Inst()->GetPlaneCategory(PlaneRecordMgr::Inst()->CurrentPlane());
}

/// The planes that meet there: S2 has no battlefield of its own.
PlaneCategory BattlefieldOf(PlaneCategory category) {
    return category == PlaneCategory::S2 ? PlaneCategory::S : category;
}

Text LockHint(bool isOpen, int level) {
    return isOpen ? Text("") : LanguageManager::GetValue("UnlockAtPlayerLevel", level);
}

}  // namespace

void PopPage_ChoosePvp::OnCreate() { Title = LanguageManager::GetValue("PVP"); }

void PopPage_ChoosePvp::Refresh() {
    // Duels have no gray icon and no hint here; that they are locked shows when they are tapped.
    const bool isOpen2v2 = GameFuncMgr::IsPvp2Opened(), isOpen4v4 = GameFuncMgr::IsPvp4Opened();
    Area = LanguageManager::GetValue("BattlefieldLevel", BattlefieldOf(CurrentCategory()));
    BtnSprite_2v2 = isOpen2v2 ? "Icon_2v2" : "Icon_2v2_gray";
    BtnSprite_4v4 = isOpen4v4 ? "Icon_4v4" : "Icon_4v4_gray";
    LockedHint_2v2 = LockHint(isOpen2v2, GameFuncMgr::Pvp2Limit());
    LockedHint_4v4 = LockHint(isOpen4v4, GameFuncMgr::Pvp4Limit());
    Msg = GetPvpIntro();
    ShowReward();

    LocalUserProfile& seen = *LocalUserProfile::Inst();
    // Battles that are still locked keep their flag unset; it is set when the page comes in after
    // they have opened.
    if (GameFuncMgr::IsPvp1Opened()) seen.SetIsChecked1v1(true);
    if (isOpen2v2) seen.SetIsChecked2v2(true);
    if (isOpen4v4) seen.SetIsChecked4v4(true);
}

void PopPage_ChoosePvp::ShowReward() {
    const MiscCfgData& misc = CfgDataCollection::GetMiscCfgData();
    // With a limit of 5, the page still promises gold after 4 wins on that day, and shows 0 after
    // the fifth.
    const bool hasAllGold = ProfileMgr::BattleRecordProfile().DailyWinPvpCnt >= misc.MaxRwdTimesEveryDay;
    const int medals = UserProfile::Inst()->Medal();
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    VictoryGold = hasAllGold ? 0 : leagues.GetPvPWinRwdGold(leagues.GetRank(medals));
    // Nobody has been matched yet, so the player's own medals stand in for the opponent's.
    VictoryMedals =
        BattleResultCalcSimulator::CalcRewardMedal(1, static_cast<float>(medals), static_cast<float>(medals));
    VictoryExp = misc.PvpWinRwdExp;
}

Text PopPage_ChoosePvp::GetPvpIntro() {
    const PlaneCategory category = CurrentCategory(), field = BattlefieldOf(category);
    // The text takes the category and then the battlefield twice: S2, S, S for an S2 plane, and
    // three times the same for others.
    return LanguageManager::GetValue("PvpModeIntro", category, field, field);
}

void PopPage_ChoosePvp::OnTap1v1() {
    Choose(GameMode::PHOTON_VER_1V1, GameFuncMgr::IsPvp1Opened(), GameFuncMgr::Pvp1Limit(), "Intro1v1Func");
}
void PopPage_ChoosePvp::OnTap2v2() {
    Choose(GameMode::PHOTON_VER_2V2, GameFuncMgr::IsPvp2Opened(), GameFuncMgr::Pvp2Limit(), "Intro2v2Func");
}
void PopPage_ChoosePvp::OnTap4v4() {
    Choose(GameMode::PHOTON_VER_4V4, GameFuncMgr::IsPvp4Opened(), GameFuncMgr::Pvp4Limit(), "Intro4v4Func");
}

void PopPage_ChoosePvp::Choose(GameMode pvpMode, bool isOpen, int level, const char* hint) {
    // This returns before Hide, so a locked battle doesn't close the page.
    if (!isOpen) return ExplainLock(level, hint);
    Hide();
    EnterPvpGame(pvpMode);
}

void PopPage_ChoosePvp::ExplainLock(int level, const char* hint) {
    // The hint arrives as a language key and is translated here, so callers must not pass a
    // finished text.
    PageMgr::ShowPopPage<PopPage_Lock>(LanguageManager::GetValue("PVP"),
                                       LanguageManager::GetValue("UnlockAtPlayerLevel", level),
                                       LanguageManager::GetValue(hint), "Bottom_Icon_Fight");
}

void PopPage_ChoosePvp::EnterPvpGame(GameMode pvpMode) {
    // Checked first, so that without a network no snapshot is taken, the tutorial isn't stopped
    // and no search begins.
    if (!Common::Utility::InternetReachabe())
        return UGUIDialogPage::Show("ConnectFailed", "ConnectFailedMsg", nullptr, {"Ok"});
    UserProfile::TakeSnapshot();
    TutorialMgr::Inst()->StopWork();
    // The search begins before the versus page is there to listen. That page asks for the
    // connection's state when it comes in, and so learns of an early failure.
    Photon::PhotonHelper::NormalAutoMatch(pvpMode, ActMode::None, 0);
    PageMgr::ShowBasePage<PopPage_Versus>(pvpMode);
}
