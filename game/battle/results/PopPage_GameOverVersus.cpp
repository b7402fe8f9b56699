/*
 * Adds the offer of a rematch to the result of battles between players. ShowBattle starts a
 * countdown of 20 seconds, Update runs it down and disconnects when it is over, and OnTapRematch
 * tells the others, whose pages show it through OnEventCall. RematchEnable is both what the page
 * shows and how ShowRematch remembers whether a rematch was possible the last time.
 */
#include "game/battle/results/PopPage_GameOverVersus.h"

#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Debugger.h"
#include "game/common/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;
using namespace Photon;

namespace {

/// Seconds in which players can ask for a rematch.
constexpr float TimeToRematch = 20;

}  // namespace

void PopPage_GameOverVersus::ShowBattle() {
    PopPage_GameOverHorizontal::ShowBattle();
    SubTitle =
        LanguageManager::GetValue(GameRoomMgr::Inst()->IsFriendlyBattle ? "TeamBattleTitle" : "Versus");
    ShowScore();
    ShowReputation();
    RematchTip = "";
    // Must start as true: if the others are gone by the first Update, the change to false is what
    // brings up the tip.
    RematchEnable = true;
    _rematchCountDown = TimeToRematch;
}

void PopPage_GameOverVersus::OnBringIn() {
    Listen(RoomClient::OnEventCall(), &PopPage_GameOverVersus::OnEventCall);
}

void PopPage_GameOverVersus::OnEventCall(uint8_t eventCode, const Boxed& content, int senderId) {
    if (eventCode == PlaneEventCode::Rematch) RematchTip = LanguageManager::GetValue("RequestRematch");
}

void PopPage_GameOverVersus::Update() {
    const auto* room = GameRoomMgr::Inst();
    if (!IsFinishedBringIn() || room->IsInBattle()) return;
    const bool isOpen = ResultVisible && room->InRoom();
    if (isOpen && _rematchCountDown <= 0) RoomClient::Inst()->Disconnect();
    // Worked out before the time of this frame is taken off, so the end of the countdown shows in
    // the next Update.
    const bool canAsk = isOpen && _rematchCountDown > 0 && room->HasOthers();
    ShowRematch(canAsk);
    // Pages about rewards and new levels can still cover the button.
    const bool canBeTapped = isOpen && !FightFinishPageController::Inst()->IsBlocked;
    // Time under such pages is free: 5 seconds behind one leave the 20 untouched.
    if (canBeTapped) _rematchCountDown -= Time::UnscaledDelta();
}

void PopPage_GameOverVersus::ShowRematch(bool canAsk) {
    // Rounds to the nearest second, so 19.6 shows 20 and 0.4 shows 0.
    RematchCountDown = canAsk ? Text(std::to_string(std::lround(_rematchCountDown))) : "";
    // Compares with the last state, so it has to run before RematchEnable is overwritten. The tip
    // is set once at the change and not again in each frame.
    if (!canAsk && RematchEnable) RematchTip = LanguageManager::GetValue("OthersLeft");
    RematchEnable = canAsk;
}

void PopPage_GameOverVersus::OnTapRematch() {
    auto* room = GameRoomMgr::Inst();
    // Checked anew, since the others may have left after the last Update.
    if (!room->InRoom() || !room->HasOthers()) return Debugger::Log("Not In Room Or OtherLeft");
    room->Rematch();
    PhotonClient::RaiseEvent(PlaneEventCode::Rematch, {});
    Hide();
    PageMgr::ShowPopPage("PopPage_Versus");
}
