#pragma once

#include "game/battle/combat/MissileTrace.h"
#include "game/battle/hud/ArrowBehaviour.h"
#include "game/battle/hud/MissileWarning.h"
#include "game/battle/units/UnitManager.h"
#include "game/common/MonoSingleton.h"

/// Knows all missiles in flight, and warns the player of those that come at him: by an arrow for each, and by
/// an alarm that beeps faster when they come near.
class MissileRadar : public MonoSingleton<MissileRadar> {
public:
    engine::Ref<::MissileWarning> MissileWarning;

    void RegisterMissile(MissileTrace* missile) { _traces.emplace_back(missile); }
    void UnRegisterMissile(MissileTrace* missile) { std::erase(_traces, missile); }
    /// In the order in which they were fired. For scripts.
    const std::vector<engine::Ref<MissileTrace>>& Traces() const { return _traces; }
    /// Another device tells that a missile has lost its target.
    void SetMissileTargetNull(const RoomTable& lost);

    void Update() override;

protected:
    void Construct() override;

private:
    void OnHit(const RoomTable& table);
    /// The missile in flight with this fire id; none when there is none.
    MissileTrace* Find(int attackerActorNr, int fireId) const;

    struct MissileArrow {
        engine::Ref<MissileTrace> missile;
        engine::Ref<ArrowBehaviour> arrow;
    };

    static bool IsIncoming(const MissileTrace& missile, const UnitManager& player);
    void PointAt(MissileTrace* missile, const UnitManager& player);
    ArrowBehaviour* TakeArrow();
    void MissileWaring(float sqrDistance);

    std::vector<engine::Ref<MissileTrace>> _traces;
    std::vector<MissileArrow> _missileArrows;
    std::vector<engine::Ref<ArrowBehaviour>> _availableMissileArrows;
    double _lastAlertTime = 0;
    float _lastAlertIntevalTime = 0.1f;
};
