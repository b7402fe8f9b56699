#pragma once

#include <limits>

#include "game/Startup.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/player/UserProfile.h"
#include "tests/game/StepUntil.h"

/// A battle as the player sees it: he and seven others over real land, after his entrance. No plane is ever
/// lost.
class WholeBattle {
public:
    explicit WholeBattle(TerrainName terrain) {
        UserProfile::Inst()->id = 1;
        Startup::Open("Pages");
        Photon::PhotonPlugin::Create();
        Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Sweep, terrain,
                                                               {{Photon::RoomPropertyKey::MissionID, 1}});
        StepUntil(_engine,
                  [] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
        for (int grade = 1; grade <= 7; ++grade) {
            UnitPos unit(SpecificType::Planes, grade);
            unit.position = {500.0f * static_cast<float>(grade), 1500, 0};
            Game::CloudContainer().CreateUnit(unit);
        }
        for (const auto& unit : Units()) {
            unit->Action->UpdateHp(std::numeric_limits<float>::infinity());
            if (auto* pilot = dynamic_cast<AIPlaneAction*>(unit->Action.Get())) _pilots.push_back(pilot);
        }
        for (int i = 0; i < 400; ++i) Step(1 / 60.0f);
    }

    void Step(float seconds) { _engine.Step(seconds); }
    /// Makes it as heavy as possible: all planes fire without a pause, and a dozen missiles are always in the
    /// air.
    void Fire() {
        constexpr int Missiles = 12, FramesPerShot = 3;
        if (++_frame % FramesPerShot == 0)
            for (AIPlaneAction* pilot : _pilots) pilot->CannonFire();
        for (int i = MissilePool::ActiveCount(); i < Missiles; ++i)
            _pilots[static_cast<size_t>(i) % _pilots.size()]->MissileFire();
    }
    const BattlefieldUnitsMgr::Units& Units() const { return BattlefieldUnitsMgr::Inst()->GetAllUnits(); }

private:
    engine::Engine _engine;
    std::vector<AIPlaneAction*> _pilots;
    int _frame = 0;
};
