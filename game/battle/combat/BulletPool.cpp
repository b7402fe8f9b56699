/*
 * Lends out bullets and takes them back, so that shots reuse objects. `Construct` fills the pool
 * from a loaded pattern, with 15 bullets made ahead.
 */
#include "game/battle/combat/BulletPool.h"

#include "game/boot/assets/Loader.h"

using namespace engine;

void BulletPool::Construct() {
    constexpr int Ready = 15;
    Object()->SetName("BulletPool");
    const auto pattern = Loader::ComponentLoader<BulletMove>("gameetc", "InstantBullet");
    _pool = std::make_unique<Pool::ObjectPool<BulletMove>>(pattern, Object());
    _pool->PreInstantiate(Ready);
}

BulletMove* BulletPool::CreatePooled(const Vector3& position, const Quaternion& rotation) {
    // Callers get null when there is no pool.
    BulletPool* pool = Inst();
    return pool ? pool->_pool->Instantiate(position, rotation, Vector3::One) : nullptr;
}

void BulletPool::DestroyPooled(BulletMove* bullet) {
    // With no pool to take it back, the bullet's object is destroyed.
    if (Exist())
        Inst()->_pool->Recycle(bullet);
    else
        bullet->Object()->Destroy();
}
