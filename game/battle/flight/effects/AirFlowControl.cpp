/*
 * Fits a particle stream to the plane's motion: its velocity drifts towards the one for the
 * present speed status, and its rate follows the square of the speed.
 */
#include "game/battle/flight/effects/AirFlowControl.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/EnterAnimMgr.h"

using namespace engine;

void AirFlowControl::OnCreated() {
    _motion = Object()->GetInParents<PlaneMotion>();
    _renderer = Object()->Need<ParticleRenderer>();
    _emitter = Object()->Need<ParticleSystem>();
    _normalRate = _emitter->rate;
}

void AirFlowControl::Update() {
    _renderer->SetEnabled(!EnterAnimMgr::IsPlayingNow());
    // Time::Delta is the share of the gap closed in this frame: at 0.02, a gap of 10 shrinks to
    // 9.8.
    _emitter->localVelocity = Vector3::Lerp(_emitter->localVelocity, Velocity(), Time::Delta());
    // Starts from the stored rate, or the factor would pile up frame after frame.
    if (_motion) _emitter->rate = _normalRate * _motion->speed * _motion->speed;
}

const Vector3& AirFlowControl::Velocity() const {
    switch (_motion ? _motion->speedStatus : SpeedStatus::None) {
        case SpeedStatus::SpeedUp:
            return maxVelocity;
        case SpeedStatus::SpeedDown:
            return minVelocity;
        default:
            return normalVelocity;
    }
}
