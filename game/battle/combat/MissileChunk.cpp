/*
 * Keeps a missile's smoke in the air after the flight: it rides behind the missile as its child,
 * is cut loose, and returns to its pool once its particles have faded.
 */
#include "game/battle/combat/MissileChunk.h"

#include "game/battle/combat/MissilePool.h"

using namespace engine;

void MissileChunk::Init(SceneObject* parent) {
    constexpr Vector3 Tail{0, 0, -6};
    Object()->SetParent(parent);
    Object()->SetLocalPosition(Tail);
}

void MissileChunk::DelayDestroy() {
    Object()->SetParent(nullptr);
    ParticleSystem->Stop();
    CallLater({this, &MissileChunk::Destroy}, ParticleSystem->startLifetime + ParticleSystem->lifetimeRange);
}

void MissileChunk::Destroy() { MissileChunkPool::DestroyPooled(this); }
