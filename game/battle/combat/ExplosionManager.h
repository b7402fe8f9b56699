#pragma once

#include "engine/maths/Vector3.h"

/// Explosions, by what explodes. They all look alike yet.
class ExplosionManager {
public:
    /// The direction is the one in which the plane flew.
    static void BigExplosion(const engine::Vector3& position, const engine::Vector3& originDirection) {
        Show(position);
    }
    static void BigExplosionPlayer(const engine::Vector3& position, const engine::Vector3& originDirection) {
        Show(position);
    }
    static void GroundUnitExplosion(const engine::Vector3& position) { Show(position); }

private:
    static void Show(const engine::Vector3& position);
};
