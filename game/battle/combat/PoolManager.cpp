/*
 * Builds a pool for each effect in a fixed table, then lends out the effects and takes them back
 * by pool name. Start loads the table only on the manager that stays. Spawning, returning and
 * counting search the same map, and a name without a pool has no effect there or gives null or 0.
 */
#include "game/battle/combat/PoolManager.h"

#include "game/common/assets/Loader.h"

using namespace engine;

namespace {

struct Kind {
    std::string_view poolName;
    std::string_view effect;
    int initialCapacity;
    int preInitCount;
    bool isTakenBack = true;  // at the end of a battle
};
// The map of pools uses these names as keys without copying them, so they have to be constants
// that outlive it.
constexpr Kind kinds[] = {
    {Constant::POOL_BigExplosionPool, "BigExplosion", 2, 2},
    {Constant::POOL_BigExplosionPlayerPool, "BigExplosionPlayer", 2, 2},
    {Constant::POOL_MissileExplosionShortPool, "MissileExplosionShort", 5, 2},
    {Constant::POOL_MissileExplosionLongPool, "MissileExplosionLong", 5, 2},
    {Constant::POOL_MissileToTerrainExplosionPool, "MissileToTerrainExplosion", 10, 2},
    {Constant::POOL_CannonExplosionPool, "CannonExplosion", 10, 3},
    {Constant::POOL_CannonToTerrainExplosionPool, "CannonToTerrainExplosion", 10, 5},
    {Constant::POOL_CannonToWaterExplosionPool, "CannonToWaterExplosion", 15, 5},
    {Constant::POOL_MissileToWaterPool, "MissileToWaterExplosion", 10, 5},
    {Constant::POOL_GroundUnitExplosionPool, "GroundUnitExplosion", 10, 5, false},
    {Constant::POOL_PlaneDebris, "PlaneDebris", 6, 6},
    {Constant::POOL_PlayerPlaneDebris, "PlayerPlaneDebris", 3, 3},
};

/// The pool of that name; none when there is none.
template <class Pools>
ObjectPool* PoolOf(const Pools& pools, std::string_view poolName) {
    const auto found = pools.find(poolName);
    return found == pools.end() ? nullptr : found->second.get();
}

}  // namespace

void PoolManager::Start() {
    // Without this, each further login would load all effects again.
    if (Inst() != this) return;
    Object()->KeepAcrossScenes();
    Load();
}

void PoolManager::Load() {
    // An effect that can't be loaded is logged and gets no pool, while the others still load.
    // Spawn then returns null for its name.
    for (const Kind& kind : kinds)
        if (const auto effect = Loader::GameEctTemplateLoader(kind.effect))
            _pools[kind.poolName] =
                std::make_unique<ObjectPool>(effect->root, kind.initialCapacity, kind.preInitCount, true);
        else
            Log::Error("there is no effect \"" + std::string(kind.effect) + "\"");
}

SceneObject* PoolManager::Spawn(std::string_view poolName, const Vector3& position,
                                const Quaternion& rotation) {
    ObjectPool* pool = PoolOf(_pools, poolName);
    return pool ? pool->Spawn(position, rotation) : nullptr;
}

void PoolManager::Unspawn(std::string_view poolName, SceneObject* effect, float delay) {
    if (delay > 0) {
        // The name is copied, since the caller's text may be gone when the delay is over. The
        // reference lets an effect that was destroyed meanwhile be skipped. The inner call has no
        // delay and so returns the effect at once.
        const auto unspawn = [this, name = Text(poolName), effect = Ref(effect)] {
            if (effect) Unspawn(name, effect);
        };
        CallLater(unspawn, delay);
    } else if (ObjectPool* pool = PoolOf(_pools, poolName)) {
        pool->Unspawn(effect);
    }
}

int PoolManager::GetActiveCount(std::string_view poolName) const {
    const ObjectPool* pool = PoolOf(_pools, poolName);
    return pool ? pool->GetActiveCount() : 0;
}

void PoolManager::UnspawnObjectPoolWhenLeaveBattlefield() {
    // Goes through the table and not the map, because only the table knows which kinds are taken
    // back. Kinds that failed to load have no pool and are passed over.
    for (const Kind& kind : kinds)
        if (ObjectPool* pool = kind.isTakenBack ? PoolOf(_pools, kind.poolName) : nullptr) pool->UnspawnAll();
}
