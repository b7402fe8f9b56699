#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>

#include "game/common/Constant.h"
#include "game/common/MonoSingleton.h"
#include "game/common/ObjectPool.h"

/// The pools of the effects that battles use up: explosions and debris, by the names in Constant. It comes
/// with the first login and serves all battles from then on.
class PoolManager : public MonoSingleton<PoolManager> {
public:
    /// Placed, and playing from its beginning. None when there is no such pool.
    engine::SceneObject* Spawn(std::string_view poolName, const engine::Vector3& position,
                               const engine::Quaternion& rotation);
    /// One that is back already stays there.
    void Unspawn(std::string_view poolName, engine::SceneObject* effect);
    /// How many are out; 0 when there is no such pool.
    int GetActiveCount(std::string_view poolName) const;
    /// Takes back what a battle leaves behind. What ground units leave goes on until its own end.
    void UnspawnObjectPoolWhenLeaveBattlefield();

    /// Each login brings another one: only the first stays.
    void Start() override;

protected:
    void Construct() override {}
    void Release() override { _pools.clear(); }

private:
    void Load();

    std::unordered_map<std::string_view, std::unique_ptr<ObjectPool>> _pools;
};
