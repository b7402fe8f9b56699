/*
 * Decides once, on creation, whether the battle's mode gives several lives, and shows the HUD part
 * accordingly. When a player is initialised, his unit's life count goes to every icon, which plays
 * from it.
 */
#include "game/battle/hud/PlaneLives.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Messenger.h"
#include "game/config/GameModeHelper.h"

void PlaneLives::OnCreated() {
    Object()->SetActive(IsMultiLife());
    Listen(MessengerName::MSG_PlayerInit, &PlaneLives::PlayerInit);
}

bool PlaneLives::IsMultiLife() {
    const GameMode mode = Photon::GameRoomMgr::Inst()->GameMode;
    return GameModeHelper::IsPVPMode(mode) || mode == GameMode::Map_Duel;
}

/// The lives are set even while the HUD is hidden.
void PlaneLives::PlayerInit(UnitManager* player) {
    for (const auto& icon : TweenPlaneDestroyIcons) icon->Play(player->Action->LifeCount);
}
