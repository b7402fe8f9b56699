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
    /// Takes an effect from its pool, places it and plays it from its beginning. None when there is no such
    /// pool.
    engine::SceneObject* Spawn(std::string_view poolName, const engine::Vector3& position,
                               const engine::Quaternion& rotation);
    /// Returns an effect to its pool, now or after so many seconds, unless it is back already.
    void Unspawn(std::string_view poolName, engine::SceneObject* effect, float delay = 0);
    /// How many effects of a pool are in use; 0 when there is no such pool.
    int GetActiveCount(std::string_view poolName) const;
    /// Takes back the effects that a battle leaves behind. Those of ground units play to their end.
    void UnspawnObjectPoolWhenLeaveBattlefield();

    /// Each login creates another PoolManager: only the first one stays.
    void Start() override;

protected:
    void Construct() override {}
    void Release() override { _pools.clear(); }

private:
    void Load();

    std::unordered_map<std::string_view, std::unique_ptr<ObjectPool>> _pools;
};
