/*
 * Turns the deadly hits of an online battle into lines of text, and picks the side on which each
 * one shows. UnitDecreaseHP reads the hit, looks up the victim and gets the words from TextOf. An
 * empty text means that the loss is not told. Both lines are hidden when the game is over.
 */
#include "game/battle/hud/KillInfoMgr.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/NPCPlaneAgent.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameModeHelper.h"

using namespace engine;
using Photon::GameRoomMgr;

namespace {

/// The name of a plane's pilot; empty for other units.
Text NameOf(const Photon::Unit* unit) {
    if (const auto* player = dynamic_cast<const PlayerAgent*>(unit)) return player->NickName();
    if (!dynamic_cast<const NPCPlaneAgent*>(unit)) return "";
    const bool isWingman = GameModeHelper::IsCLGMode(GameRoomMgr::Inst()->GameMode);
    return LanguageManager::GetValue(isWingman ? "Wingman" : "EnemyPlane");
}

/// The line for this loss; empty when no player has part in it.
Text TextOf(const Photon::Unit* victim, const Hit& hit) {
    const bool isPlayer = dynamic_cast<const PlayerAgent*>(victim);
    // A loss by neither cannon nor missile is told as a crash, and only for players.
    if (hit.DamageSource != DamageSource::Cannon && hit.DamageSource != DamageSource::Missile)
        return isPlayer ? LanguageManager::GetValue("Crashed", NameOf(victim)) : "";

    const Photon::Unit* attacker = Photon::BattlefieldMgr::Inst()->GetUnit(hit.AttackerActorNr);
    const Text winner = NameOf(attacker), loser = NameOf(victim);
    // One of the two has to be a player. A null attacker passes through the casts as null and gets
    // an empty name, so no line comes of it.
    if (!isPlayer && !dynamic_cast<const PlayerAgent*>(attacker)) return "";
    return winner.IsEmpty() || loser.IsEmpty() ? "" : LanguageManager::GetValue("Killed", winner, loser);
}

}  // namespace

void KillInfoMgr::Construct() {
    Listen(MessengerName::MSG_UnitDecreaseHP, &KillInfoMgr::UnitDecreaseHP);
    Listen(MessengerName::MSG_GameOver, &KillInfoMgr::HideAll);
}

void KillInfoMgr::HideAll() {
    RightKillInfo->Hide();
    LeftKillInfo->Hide();
}

void KillInfoMgr::UnitDecreaseHP(const RoomTable& table) {
    if (!GameRoomMgr::Inst()->IsOnlineGame()) return;
    const Hit hit = Hit::Read(table);
    // A hit that does not say whether it was deadly counts as not deadly.
    const Photon::Unit* victim =
        hit.Deadly.value_or(false) ? Photon::BattlefieldMgr::Inst()->GetUnit(hit.ActorNr) : nullptr;
    const Text text = victim ? TextOf(victim, hit) : "";
    // The victim is not null here, since without one the text is empty.
    if (!text.IsEmpty()) ShowKillInfo(!GameRoomMgr::IsPlayerTeamate(victim->Camp()), text);
}
