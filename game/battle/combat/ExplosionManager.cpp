/*
 * Turns each kind of explosion into a pooled effect and, for some kinds, a sound. The visible part
 * runs through `ParticleExplosion`, which takes an effect from `PoolManager` and starts it; the
 * effect then returns by itself. Exploding planes also start the routine `MakePlaneDebris`. That
 * routine needs an instance of this class to run on, while effects and sounds do without one.
 */
#include "game/battle/combat/ExplosionManager.h"

#include "engine/maths/Random.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/ExplosionParticlesControl.h"
#include "game/battle/combat/PlaneDebris.h"
#include "game/battle/combat/PoolManager.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

using namespace engine;

void ExplosionManager::BigExplosion(const Vector3& position, const Vector3& originDirection) {
    constexpr float SquaredNear = 500 * 500;
    ParticleExplosion(Constant::POOL_BigExplosionPool, position);
    // Without a units manager the distance is measured from the origin of the world.
    const Vector3 listener =
        BattlefieldUnitsMgr::Exist() ? BattlefieldUnitsMgr::Inst()->PlayerPosition() : Vector3::Zero;
    // Squares are compared, which saves a root. At an offset of (300, 0, 400) the sum is 250,000,
    // exactly the limit, so the far sound plays.
    const bool isNear = (listener - position).SquaredLength() < SquaredNear;
    UnitsAudioHelper::PlayClip(isNear ? "Plane_exp_near" : "Plane_exp_far", position);
    Scatter(position, originDirection, false);
}

void ExplosionManager::BigExplosionPlayer(const Vector3& position, const Vector3& originDirection) {
    ParticleExplosion(Constant::POOL_BigExplosionPlayerPool, position);
    UnitsAudioHelper::PlayClip("PlayerPlane_exp", position);
    Scatter(position, originDirection, true);
}

void ExplosionManager::MissileExplosionShort(const Vector3& position) {
    MissileExplosion(Constant::POOL_MissileExplosionShortPool, position);
}
void ExplosionManager::MissileExplosionLong(const Vector3& position) {
    MissileExplosion(Constant::POOL_MissileExplosionLongPool, position);
}
// The place is read from `bindTrans` at once, so it must not be null here, unlike in the private
// methods, where null means that the effect stays put.
void ExplosionManager::MissileExplosionShort(SceneObject* bindTrans) {
    MissileExplosion(Constant::POOL_MissileExplosionShortPool, bindTrans->Position(), bindTrans);
}
void ExplosionManager::MissileExplosionLong(SceneObject* bindTrans) {
    MissileExplosion(Constant::POOL_MissileExplosionLongPool, bindTrans->Position(), bindTrans);
}
void ExplosionManager::MissileToTerrainExplosion(const Vector3& position) {
    MissileExplosion(Constant::POOL_MissileToTerrainExplosionPool, position);
}

void ExplosionManager::MissileToWaterExplosion(const Vector3& position) {
    // Water has a sound of its own, so this does not go through `MissileExplosion`, which would
    // play the common one.
    ParticleExplosion(Constant::POOL_MissileToWaterPool, position);
    UnitsAudioHelper::PlayClip("MissileWater_exp", position);
}

// Plays no sound: `BulletMove` adds one itself, and only for the player's own hits.
void ExplosionManager::CannonExplosion(const Vector3& position, const Quaternion& rotation) {
    ParticleExplosion(Constant::POOL_CannonExplosionPool, position, rotation);
}
void ExplosionManager::CannonToTerrainExplosion(const Vector3& position) {
    ParticleExplosion(Constant::POOL_CannonToTerrainExplosionPool, position);
}
void ExplosionManager::CannonToWaterExplosion(const Vector3& position) {
    ParticleExplosion(Constant::POOL_CannonToWaterExplosionPool, position);
}

void ExplosionManager::GroundUnitExplosion(const Vector3& position) {
    ParticleExplosion(Constant::POOL_GroundUnitExplosionPool, position);
}

// The effect keeps `poolName` as a view to find its way back, so the text must outlive the effect.
// Pass a constant, not a temporary string.
void ExplosionManager::ParticleExplosion(std::string_view poolName, const Vector3& position,
                                         const Quaternion& rotation, SceneObject* bindTrans) {
    // Without pools nothing is seen, but the callers still play their sounds.
    if (!PoolManager::Exist()) return;
    if (SceneObject* effect = PoolManager::Inst()->Spawn(poolName, position, rotation))
        effect->Need<ExplosionParticlesControl>()->Play(poolName, bindTrans);
}

void ExplosionManager::MissileExplosion(std::string_view poolName, const Vector3& position,
                                        SceneObject* bindTrans) {
    ParticleExplosion(poolName, position, {}, bindTrans);
    UnitsAudioHelper::PlayClip("Missile_exp", position);
}

void ExplosionManager::Scatter(const Vector3& position, const Vector3& originDirection, bool isOnPlayer) {
    if (Exist() && PoolManager::Exist())
        Inst()->StartRoutine(Inst()->MakePlaneDebris(position, originDirection, isOnPlayer));
}

// The parameters are copies because the routine goes on after its caller has returned; references
// to the caller's vectors would dangle after the first wait.
Routine ExplosionManager::MakePlaneDebris(Vector3 position, Vector3 originDirection, bool isOnPlayer) {
    constexpr int Pieces = 3;
    const char* poolName = isOnPlayer ? Constant::POOL_PlayerPlaneDebris : Constant::POOL_PlaneDebris;
    Random& chance = Random::Shared();
    for (int piece = 0; piece < Pieces; ++piece) {
        // Other planes' pieces come one after another, each up to 0.1 seconds after the last, so
        // the third follows within about 0.3 seconds.
        co_await Seconds(isOnPlayer ? 0 : chance.Range(0.0f, 0.1f));
        Vector3 start = position;
        if (const Camera* camera = CameraManager::Exist() ? CameraManager::Inst()->CurrentCamera() : nullptr;
            camera && isOnPlayer) {
            // The player's pieces start spread out across the view, along the camera's right and
            // up, and not all from one point.
            const Vector2 offset = 10 * chance.InCircle();
            start += offset.x * camera->Object()->Right() + offset.y * camera->Object()->Up();
        }
        const Vector3 onward = originDirection.Normalized() * (isOnPlayer ? 3.0f : 7.0f);
        // The longer `onward` is against the random vector of length 1, the narrower the cone: 7
        // allows about 8 degrees to each side, 3 about 19.
        const Vector3 direction = (onward + chance.OnSphere()).Normalized();
        const int speed = isOnPlayer ? chance.Range(50, 75) : chance.Range(240, 270);
        if (SceneObject* debris = PoolManager::Inst()->Spawn(poolName, start, {}))
            debris->Need<PlaneDebris>()->StartMove(poolName, static_cast<float>(speed) * direction,
                                                   isOnPlayer);
    }
}
