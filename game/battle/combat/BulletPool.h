#pragma once

#include "game/battle/combat/BulletMove.h"
#include "game/common/MonoSingleton.h"
#include "game/common/ObjectPool.h"

class BulletPool : public MonoSingletonAC<BulletPool> {
public:
    /// None when there is none to be had.
    static BulletMove* CreatePooled(const engine::Vector3& position, const engine::Quaternion& rotation);
    static void DestroyPooled(BulletMove* bullet);
    static int ActiveCount() { return Exist() ? Inst()->_pool->ActiveCount() : 0; }

    void Start() override { Object()->SetPosition({0, 0, 5000}); }  // out of sight

protected:
    void Construct() override;
    void Release() override { _pool->Release(); }

private:
    std::unique_ptr<Pool::ObjectPool<BulletMove>> _pool;
};
