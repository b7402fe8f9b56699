/*
 * Plays one pooled explosion and gives it back when its time is over. `OnCreated` collects the
 * renderers and sprites once, and `Play` restarts them for each use, so it must set everything
 * that the last use left behind. `Update` then follows the bound object briefly and calls `End`
 * after `lastTime` seconds.
 */
#include "game/battle/combat/ExplosionParticlesControl.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/PoolManager.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void ExplosionParticlesControl::OnCreated() {
    for (auto* particles : Object()->GetAllInChildren<ParticleRenderer>(true))
        _particles.push_back(particles);
    for (auto* sprite : Object()->GetAllInChildren<SpriteAnimationControl>(true))
        _spriteAnims.push_back(sprite);
}

void ExplosionParticlesControl::Play(std::string_view poolName, SceneObject* bindTrans) {
    _poolName = poolName;
    _bindTrans = bindTrans;
    _startPlayTime = Time::Now();
    if (fadesTowardsGround) FadeTowardsGround();
    for (const auto& particles : _particles)
        if (!particles->IsVisible()) particles->Object()->Need<ParticleSystem>()->Stop();
    for (const auto& sprite : _spriteAnims) sprite->Play();
}

void ExplosionParticlesControl::FadeTowardsGround() {
    static const ShaderValue Waterline = "_Waterline";
    constexpr float Near = 40, FarBelow = 10'000;
    const Vector3 place = Object()->Position(), way = Near * Vector3::Up;
    // The search runs from 40 above to 40 below. At height 100, land at 70 sets the line to 70;
    // without land it lies at -9900, too deep to fade anything.
    const auto ground = Physics::Line(place + way, place - way, LayerMgr::Ground());
    const float height = ground ? ground->point.y : place.y - FarBelow;
    for (const auto& particles : _particles) particles->OwnMaterial().SetFloat(Waterline, height);
}

void ExplosionParticlesControl::Update() {
    // The effect may be reused once it is back, so nothing moves it after `End`.
    if (Time::Now() - _startPlayTime >= lastTime) return End();
    Follow();
}

void ExplosionParticlesControl::Follow() {
    constexpr float FollowTime = 0.1f;
    // After 0.1 seconds the explosion stays where it is, even if its object flies on.
    if (_bindTrans && Time::Now() - _startPlayTime < FollowTime)
        Object()->SetPosition(_bindTrans->Position());
}

void ExplosionParticlesControl::End() { PoolManager::Inst()->Unspawn(_poolName, Object()); }
