#include "game/battle/combat/ExplosionParticlesControl.h"

#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/PoolManager.h"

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
    for (const auto& particles : _particles)
        if (!particles->IsVisible()) particles->Object()->Need<ParticleSystem>()->Stop();
    for (const auto& sprite : _spriteAnims) sprite->Play();
}

void ExplosionParticlesControl::Update() {
    if (Time::Now() - _startPlayTime >= lastTime) return End();
    Follow();
}

void ExplosionParticlesControl::Follow() {
    constexpr float FollowTime = 0.1f;
    if (_bindTrans && Time::Now() - _startPlayTime < FollowTime)
        Object()->SetPosition(_bindTrans->Position());
}

void ExplosionParticlesControl::End() { PoolManager::Inst()->Unspawn(_poolName, Object()); }
