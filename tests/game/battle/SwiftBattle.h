#pragma once

#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/Hit.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

/// Lets a unit crash.
inline void StrikeDown(const UnitManager& unit) {
    const Hit crash{.ActorNr = unit.ActorNr, .DamageSource = DamageSource::Terrain, .Damage = 1e9f};
    Game::CloudContainer().MsgBridge().ApplyDamage(crash.Table());
}

/// Lets one side crash in each frame, so that the player wins or loses without a fight.
inline void StrikeDownAll(bool playerWins) {
    for (const auto units = BattlefieldUnitsMgr::Inst()->GetAllUnits(); const auto& unit : units)
        if (unit->IsMyself() != playerWins) StrikeDown(*unit);
}
