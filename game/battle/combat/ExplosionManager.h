#pragma once

#include <string_view>

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// Shows explosions and plays their sounds. It stands in the battle's scene; without it no explosion is seen.
class ExplosionManager : public MonoSingleton<ExplosionManager> {
public:
    using Vector3 = engine::Vector3;
    using Quaternion = engine::Quaternion;

    // Planes leave debris, which flies in the direction that is given.
    static void BigExplosion(const Vector3& position, const Vector3& originDirection);
    /// The explosion of the player's own plane, which the camera sees from behind.
    static void BigExplosionPlayer(const Vector3& position, const Vector3& originDirection);

    static void MissileExplosionShort(const Vector3& position);
    static void MissileExplosionLong(const Vector3& position);
    // These explosions move along with what was hit for a moment.
    static void MissileExplosionShort(engine::SceneObject* bindTrans);
    static void MissileExplosionLong(engine::SceneObject* bindTrans);
    static void MissileToTerrainExplosion(const Vector3& position);
    static void MissileToWaterExplosion(const Vector3& position);

    static void CannonExplosion(const Vector3& position, const Quaternion& rotation);
    static void CannonToTerrainExplosion(const Vector3& position);
    static void CannonToWaterExplosion(const Vector3& position);

    static void GroundUnitExplosion(const Vector3& position);

protected:
    void Construct() override {}

private:
    static void ParticleExplosion(std::string_view poolName, const Vector3& position,
                                  const Quaternion& rotation = {}, engine::SceneObject* bindTrans = nullptr);
    static void MissileExplosion(std::string_view poolName, const Vector3& position,
                                 engine::SceneObject* bindTrans = nullptr);
    static void Scatter(const Vector3& position, const Vector3& originDirection, bool isOnPlayer);
    engine::Routine MakePlaneDebris(Vector3 position, Vector3 originDirection, bool isOnPlayer);
};
