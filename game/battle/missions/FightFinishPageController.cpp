/*
 * Runs the sequence at the end of a battle as one routine that waits for each step: marks for the
 * world map, a boss's story, the banner, the result's page, the page for a new level. A second
 * routine stops the game's time meanwhile, which is why the delays here count real seconds. The
 * outcome and the chest come from FightStatusDataMgr, so it must have analysed the result before
 * GameOver is called. IsBlocked stays set until the last step.
 */
#include "game/battle/missions/FightFinishPageController.h"

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/audio/BGMController.h"
#include "game/battle/hud/PopPage_GameOverMsgPage.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/boot/Utils.h"
#include "game/common/Constant.h"
#include "game/common/LanguageManager.h"
#include "game/common/RealTimeInvoker.h"
#include "game/common/SGData.h"
#include "game/common/TimeEx.h"
#include "game/config/GameModeHelper.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/GameWatchdog.h"
#include "game/tutorial/PageAdapter.h"
#include "game/tutorial/StoryDramaMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

bool IsWon() { return FightStatusDataMgr::Inst()->GameResult == GameResult::Win; }

Text OutcomeText() {
    const auto* room = Photon::GameRoomMgr::Inst();
    // These are keys, which the banner looks up in LanguageManager. Against others the key ends
    // with the text of the result, so a new GameResult value needs an entry there too.
    if (room->IsPVPOrCLGMode()) return "Result_" + ToText(FightStatusDataMgr::Inst()->GameResult);
    if (IsWon()) return "Result_MapComplete";
    return room->GameMode == GameMode::DrGhost ? "GAMEOVER" : "Result_MapFailed";
}

/// The page with the result of this mode; none for a mode without one.
const char* ResultPage(GameMode mode) {
    if (GameModeHelper::IsPVPMode(mode))
        return Photon::GameRoomMgr::ActMode() != ActMode::None ? "PopPage_GameOverLevelChallenge"
                                                               : "PopPage_GameOverVersus";
    if (GameModeHelper::IsMapMode(mode) || mode == GameMode::DrGhost) return "PopPage_GameOverMap";
    if (GameModeHelper::IsCLGMode(mode)) return "PopPage_GameOverLimitActivity";
    if (mode == GameMode::ColSato) return "PopPage_GameOverColSato";
    return mode == GameMode::LtGenVictor ? "PopPage_GameOverLtGenVictor" : nullptr;
}

/// Tells the world map which victory to show, or where the player has lost.
void TellMap() {
    const auto tell = [](const char* mark, Boxed what) {
        SGData::Put(mark, std::move(what), SGData::DataScope::Game);
    };
    // What an officer had to say about an earlier battle, when the player has flown on at once.
    for (const char* mark : {Constant::Mark_DefeateColSato, Constant::Mark_DefeateLtGenVictor})
        SGData::Pop(mark, SGData::DataScope::Game);
    const auto* room = Photon::GameRoomMgr::Inst();
    // After a defeat this is the only mark; those for a beaten base must not be put.
    if (!IsWon()) return tell(Constant::Mark_LostBase, room->MapPosId);
    if (room->GameMode == GameMode::LtGenVictor) tell(Constant::Mark_DefeateLtGenVictor, room->MissionID);
    if (room->GameMode == GameMode::ColSato) tell(Constant::Mark_DefeateColSato, room->MissionID);
    // The officers' marks come before this return, so they are told even without a position on the
    // map. All below is about a base that has one.
    if (room->MapPosId.IsEmpty()) return;
    if (room->GameMode == GameMode::Map_Boss)
        tell(Constant::Mark_DefeateBoss, room->MapPosId);
    else
        tell(Constant::Mark_WonChest, FightStatusDataMgr::Inst()->RewardChestId);
    tell(Constant::Mark_BeatenBase, UIDataUtils::GetEnemyBaseSprite(room->GameMode));
    tell(Constant::Mark_CompleteMission, room->MapPosId);
}

}  // namespace

void FightFinishPageController::GameOver() {
    IsBlocked = true;
    StartRoutine(PauseTimeDelay());
    StartRoutine(ShowOverPage());
}

// Shows the page alone: neither IsBlocked nor OverPageReady changes, and no reward or story is
// awaited.
PopPage_GameOverPage* FightFinishPageController::ShowWatchingPage() {
    BattleManager::HideBattlePages();
    return PageHepler::ShowGameOverPage(ResultPage(Photon::GameRoomMgr::Inst()->GameMode));
}

Routine FightFinishPageController::PauseTimeDelay() {
    co_await RealSeconds(3);
    TimeEx::PauseTime();
}

Routine FightFinishPageController::ShowOverPage() {
    // Kept before the first wait, so that the page and the log below speak of the mode in which
    // the battle ended.
    const GameMode mode = Photon::GameRoomMgr::Inst()->GameMode;
    TellMap();
    co_await CheckStoryPage();
    co_await ShowGameResultBanner();
    // Reports the page as ready after a second, even if its animation takes longer. The direct
    // call below may come before or after; both only set the flag.
    RealTimeInvoker::InvokeDelay({this, &FightFinishPageController::SetOverPageReady}, 1);
    const char* name = ResultPage(mode);
    PopPage_GameOverPage* page = name ? PageHepler::ShowGameOverPage(name) : nullptr;
    if (page) co_await WaitForRewards(page);
    co_await CheckLevelUpPage();
    SetOverPageReady();
    if (Photon::GameRoomMgr::Inst()->IsOnlineGame()) GameWatchdog::SeekEvent_RequestUpdateUserProfile();
    IsBlocked = false;
    // Asks only whether a page was opened. It may be gone after these waits, so the pointer must
    // not be followed here.
    if (page) co_return;  // its button leads back to the hangar
    Log::Error(ToText(mode) + " 结束界面未制作.");
    // Without a page there is no button to leave by, so the scene is left from here.
    ReturnToHangar();
}

void FightFinishPageController::ReturnToHangar() { ZQ::Utils::LoadLevel("Level2_3D"); }

Routine FightFinishPageController::CheckStoryPage() {
    if (!IsWon()) co_return;
    const auto* room = Photon::GameRoomMgr::Inst();
    const auto lines = room->GameMode == GameMode::Map_Boss
                           ? StoryDramaMgr::Inst()->GetKillBossDialogText(room->MissionID)
                           : std::vector<DialogText>();
    // Modes other than Map_Boss arrive here with an empty list and go on without the second's
    // delay.
    if (lines.empty()) co_return;
    co_await RealSeconds(1);
    // Set before the dialog opens: if it finished at once, a flag set afterwards would never be
    // cleared, and the wait below would not end.
    _isTalking = true;
    BGMController::Inst()->PlayResultMusic(true);
    PageAdapter::ShowStoryDialog({{"dialogText", lines},
                                  {"alpha", 0.8f},
                                  {"leftFigure", FigureTextureEnum::Teammate_Female},
                                  {"rightFigure", UIDataUtils::GetBossFigure(room->MapPosId)}},
                                 {this, &FightFinishPageController::OnStoryFinished});
    co_await Until([this] { return !_isTalking; });
}

Routine FightFinishPageController::ShowGameResultBanner() {
    constexpr Color LightGold = Color32{255, 212, 94};
    PageMgr::ShowPopPage<PopPage_GameOverMsgPage>(LanguageManager::GetValue(OutcomeText()),
                                                  IsWon() ? LightGold : Color::White);
    co_await RealSeconds(2);
}

/// Leaves the player a moment to read the page, even when there is little on it.
Routine FightFinishPageController::WaitForRewards(PopPage_GameOverPage* page) {
    const double shown = Time::SinceStart();
    // Held by a Ref because the page can vanish during the wait; a page that is gone or hidden
    // ends it like a finished animation.
    co_await Until([page = Ref(page)] { return !page || !page->Shown() || page->IsAnimationFinished; });
    // Measured from the start: an animation of 0.2 seconds is followed by 0.3 more, one of 2
    // seconds by none.
    co_await Until([=] { return Time::SinceStart() - shown >= 0.5; });
}

Routine FightFinishPageController::CheckLevelUpPage() {
    GameWatchdog::SeekEvent_PlayerUpgrade();
    // Leaves a frame for the level's page to appear; checked at once, it could be missed and the
    // routine would run on.
    co_await NextFrame();
    co_await Until([] { return !PageMgr::IsAnyPageActive({"PopPage_LevelUpPage"}); });
}

void FightFinishPageController::SetOverPageReady() { BattleManager::Inst()->OverPageReady = true; }
