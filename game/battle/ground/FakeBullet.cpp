/*
 * Flies pooled tracers straight ahead for a time reckoned at the start, with no check for hits.
 */
#include "game/battle/ground/FakeBullet.h"

#include "engine/scene/Time.h"
#include "game/config/GameEtcCfgMgr.h"

using namespace engine;

namespace {
float Speed() { return static_cast<float>(GameEtcCfgMgr::Inst()->FakeBulletSpeed); }
}  // namespace

void FakeBullet::Spawn(const Vector3& initPos, const Vector3& targetPos) {
    if (FakeBulletPool::ActiveCount() >= GameEtcCfgMgr::Inst()->FakeBulletCnt) return;
    const Vector3 way = targetPos - initPos;
    // The pool may give none. A way of 300 at speed 150 lasts 2 seconds, after which Update
    // returns the tracer.
    if (FakeBullet* bullet = FakeBulletPool::CreatePooled(initPos, Quaternion::LookRotation(way)))
        bullet->_flyTime = way.Length() / Speed();
}

void FakeBullet::Update() {
    if (_flyTime <= 0) return FakeBulletPool::DestroyPooled(this);
    Object()->Move(Vector3::Forward * Speed() * Time::Delta());
    _flyTime -= Time::Delta();
}
