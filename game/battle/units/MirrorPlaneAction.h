#pragma once

#include "game/battle/combat/CannonRhythm.h"
#include "game/battle/combat/PlaneSmokePool.h"
#include "game/battle/units/PlaneActionBase.h"

/// A plane that is flown elsewhere: it repeats what its pilot fires, and smokes when it is badly hit.
class MirrorPlaneAction : public PlaneActionBase {
public:
    static constexpr int SmokeThresholdHP = 30;

    // What the pilot fires, as the room tells it.
    void CannonFireRemote(const RoomTable& payload);
    void MissileFireRemote(const RoomTable& payload);

    /// The plane's speed as its movement shows it; the normal speed for one that stands still.
    float GetSpeed() const override;
    void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) override;
    void UpdateUnitData(const RoomTable& data) override;
    void Die() override;
    void HidePlaneSmoke();

    void OnEnabled() override;
    void Update() override { FrameUpdate(); }
    virtual void FrameUpdate();

private:
    void MeasureSpeed();
    void RepeatCannonFire();
    void RefreshSmoke();
    void ShowPlaneSmoke();

    engine::Ref<PlaneSmokeControl> _planeSmokeControl;
    CannonRhythm _cannonRhythm;
    float _cannonContinueTime = 0;
    float _nowSpeed = 0;
    double _lastMeasureSpeedTime = 0;
    engine::Vector3 _lastPosition;
    bool _isRemoteCannonPressed = false;
    float _cannonLeftTime = 0;
};
