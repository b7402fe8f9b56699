#pragma once

#include "game/battle/combat/PlaneSmokePool.h"
#include "game/battle/units/PlaneActionBase.h"

/// A plane that is flown elsewhere: it repeats what its pilot shoots, and smokes when it is badly hit.
class MirrorPlaneAction : public PlaneActionBase {
public:
    static constexpr int SmokeThresholdHP = 30;

    // A pilot's shots, as the room tells of them.
    void CannonFireRemote(const RoomTable& payload);
    void MissileFireRemote(const RoomTable& payload);

    /// As it is seen to move; one that stands still has its normal speed.
    float GetSpeed() const override;
    void UpdateUnitData(const RoomTable& data) override;
    void Die() override;
    void HidePlaneSmoke();

    void OnEnabled() override;
    void Update() override { FrameUpdate(); }
    virtual void FrameUpdate();

private:
    void MeasureSpeed();
    void RepeatCannonFire();
    void ShowPlaneSmoke();

    engine::Ref<PlaneSmokeControl> _planeSmokeControl;
    double _lastCannonLanchTime = 0;
    float _cannonContinueTime = 0;
    float _nowSpeed = 0;
    double _lastMeasureSpeedTime = 0;
    engine::Vector3 _lastPosition;
    bool _isRemoteCannonPressed = false;
    float _cannonLeftTime = 0;
};
