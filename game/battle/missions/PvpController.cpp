/*
 * Adds a display of earned gold to an online battle. The base handles each event first; a damage
 * event is then read as a Hit, and if this player dealt the deadly blow, the gold for the victim
 * appears on the HUD.
 */
#include "game/battle/missions/PvpController.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PlaneEventCode.h"

using namespace engine;
using Photon::BattlefieldMgr;
using Photon::GameRoomMgr;

void PvpController::OnEventCall(uint8_t eventCode, const Boxed& content, int sender) {
    BaseOnlineMissileController::OnEventCall(eventCode, content, sender);
    if (eventCode == Photon::PlaneEventCode::UpdateDamageContent)
        ShowKillGold(Hit::Read(content.As<RoomTable>()));
}

void PvpController::ShowKillGold(const Hit& hit) const {
    const auto* battlefield = BattlefieldMgr::Inst();
    // Friendly battles and battles of an activity show no gold.
    const bool earnsGold = !GameRoomMgr::Inst()->IsFriendlyBattle && GameRoomMgr::ActMode() == ActMode::None;
    // A hit without the Deadly field counts as not deadly, and the player must exist before his
    // number is compared below.
    if (!earnsGold || !battlefield->Player || !hit.Deadly.value_or(false)) return;
    if (hit.AttackerActorNr != battlefield->Player->ActorNr) return;
    const PlayerAgent* victim = battlefield->GetPlayerAgent(hit.ActorNr);
    // A victim who can't be found is worth 0, which displays nothing.
    const int gold =
        victim ? BattleResultCalcSimulator::PvpKillGold(GameRoomMgr::Inst()->GameMode, victim->Medal()) : 0;
    if (gold > 0) BattlefieldMsgNotifier::Inst()->DisplayRewardGold(gold);
}
