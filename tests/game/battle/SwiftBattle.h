#pragma once

#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitKinds.h"

/// Lets a unit crash.
inline void StrikeDown(const UnitManager& unit) {
    Game::CloudContainer().MsgBridge().ApplyDamage({{CloudMsgKey::actorNr, unit.ActorNr},
                                                    {CloudMsgKey::attackerActorNr, 0},
                                                    {CloudMsgKey::damage, 1e9f},
                                                    {CloudMsgKey::damageSource, DamageSource::Terrain}});
}

/// Lets one side crash in each frame, so that the player wins or loses without a fight.
inline void StrikeDownAll(bool playerWins) {
    for (const auto units = BattlefieldUnitsMgr::Inst()->GetAllUnits(); const auto& unit : units)
        if (unit->IsMyself() != playerWins) StrikeDown(*unit);
}
