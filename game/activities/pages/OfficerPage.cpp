/*
 * Derives the status of an officer's event from its weekly period and the record, and starts the
 * next stage. A stage for one player gets its room at once; a stage for two goes through
 * FindMate(), which watches the search until it ends. MatchingStatus connects the two: while it is
 * set, a second attack is refused and OnTapCancel() can work.
 */
#include "game/activities/pages/OfficerPage.h"

#include "engine/scene/Time.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using namespace Photon;

PeriodStatus OfficerPage::CalcPeriod(double& timeTo) const {
    int restTime = 0;
    const int period =
        Record().Rules().CalcOpenStatus(TimeManager::InstAC()->ClientTrustyNowTime(), restTime);
    timeTo = restTime;
    // No open period gives -1, so the ids in the table have to start at 1. This page never reports
    // an advance notice.
    return period > 0 ? PeriodStatus::Active : PeriodStatus::Empty;
}

EventPage::Status OfficerPage::CalcStatus(PeriodStatus period) const {
    // Outside the period StatusInPeriod() is not asked: the player can only take what an earlier
    // period has left him, if there is anything.
    if (period != PeriodStatus::Active)
        return Record().GetDeferringPeriod() > 0 && Record().HasLateReward() ? CanTake : Finished;
    return Record().IsJoined() ? StatusInPeriod() : CanJoin;
}

PlaneCategory OfficerPage::NeededPlanes() const {
    const OfficerMissionLevelData* next = Record().NextMission();
    return next ? next->NeededPlanes() : PlaneCategory::C;
}

/// The game may have stood in the hangar since an earlier period.
void OfficerPage::Refresh() {
    Record().TryResetIfNeed();
    EventPage::Refresh();
    const OfficerMissionLevelData* next = Record().NextMission();
    // Uses the State that EventPage::Refresh() has just set.
    const bool isForTwo = State == CanFight && next && next->IsForTwo();
    MateTip = isForTwo ? LanguageManager::GetValue("MateRequired") : Text("");
}

void OfficerPage::OnTapJoin() {
    if (State == CanJoin) Record().Join();
}

void OfficerPage::OnTapAttack() {
    if (MatchingStatus || !IsReadyToFight()) return;
    PrepareBattle();
    const OfficerMissionLevelData* next = Record().NextMission();
    if (next && next->IsForTwo()) return void(StartRoutine(FindMate()));
    GameSetupParam battle(Mode());
    battle.MissionID = Record().NextStage();
    battle.TerrainName =
        Record().Missions().GetTerrain(battle.MissionID, ProfileMgr::ActivityModeProfile().RandomSeed());
    battle.SetPlane(ChosenPlane());
    PhotonHelper::CreatSinglePlayerRoomForGameMode(battle);
}

/// Waits until the room is full. Then the battle begins by itself.
Routine OfficerPage::FindMate() {
    MatchingStatus = 1;
    const Ref<RoomResult> found =
        PhotonHelper::AutoMatch(Mode(), ActMode::None, ChosenPlane(), Record().NextStage());
    _isCanceled = false;
    const double start = Time::SinceStart();
    // A finished search is not enough to leave the loop: while the player is in the room, the page
    // goes on showing whether it is full. The outcome is judged only when he is out of it.
    while (!found->IsDone() || RoomClient::Inst()->IsInRoom()) {
        ShowSearch(static_cast<float>(Time::SinceStart() - start));
        co_await RealSeconds(0.25f);
    }
    // If he has not canceled and no game has started, the search has failed; only then is there a
    // message.
    if (!_isCanceled && !GameRoomMgr::Inst()->GameStarted) {
        TipsMar::Create("ConnectFailedMsg", UIDataUtils::RED_TXT_COLOR);
        LeaveRoom();
    }
    MatchingStatus = 0;
    // Also replaces what ShowSearch() has put into HideCloseBtn and MateTip.
    Refresh();
}

void OfficerPage::ShowSearch(float seconds) {
    HideCloseBtn = GameRoomMgr::Inst()->IsRoomFull();
    // The dots go 1, 2, 3 and start again: after 4.5 seconds, 4 % 3 + 1 gives two.
    const int dots = static_cast<int>(seconds) % 3 + 1;
    MateTip = LanguageManager::GetValue(HideCloseBtn ? "BattleBegins" : "IsMatching") +
              std::string(HideCloseBtn ? 0 : dots, '.');
}

void OfficerPage::OnTapCancel() {
    if (!MatchingStatus || GameRoomMgr::Inst()->IsRoomFull()) return;
    // Set before the room is left, so that FindMate() does not report the disconnection as a
    // failure.
    _isCanceled = true;
    LeaveRoom();
}

void OfficerPage::LeaveRoom() {
    RoomClient::Inst()->Disconnect();
    GameRoomMgr::Inst()->Reset();
}

void OfficerPage::OnDismiss() {
    EventPage::OnDismiss();
    // Ends a search that is still running. When the room is full it does nothing, so a battle that
    // is about to begin keeps its room.
    OnTapCancel();
    MatchingStatus = 0;
}
