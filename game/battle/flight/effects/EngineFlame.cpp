/*
 * Eases the opacity of a flame and the velocity of its particles towards targets that depend on
 * the plane's SpeedStatus. Update reads the status from the PlaneMotion above this node,
 * ChangeSpeedStatus sets new targets when it differs from the last one, and two dampers close the
 * gap frame by frame. Without an emitter or a renderer, the steps that need it are left out.
 */
#include "game/battle/flight/effects/EngineFlame.h"

#include "engine/maths/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/BattleManager.h"

using namespace engine;

void EngineFlame::OnCreated() {
    _motion = Object()->GetInParents<PlaneMotion>();
    _renderer = Object()->Get<ParticleRenderer>();
    _emitter = Object()->Get<ParticleSystem>();
    _alpha = _targetAlpha = normalAlpha;
    _targetVelocity = normalEmitterLocalVelocity;
    // Spread overwrites the emitter's growth during a boost, so its own value is kept here to go
    // back to.
    if (_emitter) _growth = _emitter->growth;
    if (!BattleManager::Exist()) SetEnabled(false);
}

void EngineFlame::ResetColor(const Color& color, float min, float max) {
    _color = color;
    _alpha = _targetAlpha = normalAlpha = color.a;
    speedUpAlpha = max;
    speedDownAlpha = min;
    Tint();
}

void EngineFlame::SetEmitterLocalVelocity(SpeedStatus status) {
    // Forgetting the last status makes ChangeSpeedStatus set its targets and spread even when the
    // status is the same as before.
    _speedStatus = SpeedStatus::None;
    ChangeSpeedStatus(status);
    if (_emitter) _emitter->localVelocity = _targetVelocity;
}

void EngineFlame::ChangeSpeedStatus(SpeedStatus status) {
    if (status == _speedStatus) return;
    switch (status) {
        case SpeedStatus::Normal:
            Aim(normalAlpha, normalEmitterLocalVelocity, 0.5f);
            break;
        case SpeedStatus::SpeedUp:
            // The velocity follows a boost almost at once, with 0.02 against 0.5 seconds for the
            // other two. Opacity takes AlphaTime in each case.
            Aim(speedUpAlpha, maxEmitterLocalVelocity, 0.02f);
            break;
        case SpeedStatus::SpeedDown:
            Aim(speedDownAlpha, minEmitterLocalVelocity, 0.5f);
            break;
        case SpeedStatus::None:
            break;
    }
    _speedStatus = status;
    if (_emitter) Spread(status == SpeedStatus::SpeedUp);
}

void EngineFlame::Spread(bool isSpeedUp) {
    _emitter->randomVelocity = isSpeedUp ? speedUpEmitterRndVelocity : Vector3();
    _emitter->growth = isSpeedUp ? speedUpGrowth : _growth;
}

void EngineFlame::Aim(float alpha, const Vector3& velocity, float seconds) {
    _targetAlpha = alpha;
    _targetVelocity = velocity;
    _velocityTime = seconds;
    // The rates of change belong to the old targets; from zero, the way to the new ones begins
    // gently.
    _alphaChangeVelocity = 0;
    _velocityChange = {};
}

void EngineFlame::Update() {
    constexpr float AlphaTime = 1.5f;
    if (_motion) ChangeSpeedStatus(_motion->speedStatus);
    _alpha = SmoothDamp(_alpha, _targetAlpha, _alphaChangeVelocity, AlphaTime, Time::Delta());
    Tint();
    if (_emitter)
        _emitter->localVelocity = Vector3::SmoothDamp(_emitter->localVelocity, _targetVelocity,
                                                      _velocityChange, _velocityTime, Time::Delta());
}

void EngineFlame::Tint() {
    static const ShaderValue TintColor = "_TintColor";
    if (_renderer) _renderer->OwnMaterial().SetColor(TintColor, {_color.r, _color.g, _color.b, _alpha});
}

void EngineFlame::OnDisabled() {
    // With None as the last status, the next Update after the flame is enabled again sets its
    // targets afresh for whatever status the plane then has.
    _speedStatus = SpeedStatus::None;
    _alpha = _targetAlpha = normalAlpha;
    _targetVelocity = normalEmitterLocalVelocity;
    if (!_emitter) return;
    _emitter->localVelocity = normalEmitterLocalVelocity;
    Spread(false);
}
