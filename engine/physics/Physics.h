#pragma once

#include <optional>

#include "engine/maths/Quaternion.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Layers.h"

namespace engine {

struct RayHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

/// The first thing that a body meets on its way.
struct SweepHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float part = 0;  // the share of the way, from 0 to 1
};

/// Finds once a frame, after everything has moved, which colliders touch each other. It also offers rays and
/// sweeps through the scene.
class Physics {
public:
    /// The nearest collider that the ray meets, triggers too, but none in which it begins.
    static std::optional<RayHit> Ray(const Vector3& origin, const Vector3& direction, float length,
                                     uint32_t layerMask = Layers::All);
    /// The nearest collider between two points, found as a ray finds it.
    static std::optional<RayHit> Line(const Vector3& from, const Vector3& to,
                                      uint32_t layerMask = Layers::All);

    /// The first collider that a ball or a box meets between two places of its middle, triggers too, but none
    /// that it touches from the beginning.
    static std::optional<SweepHit> SweepSphere(float radius, const Vector3& from, const Vector3& to,
                                               uint32_t layerMask = Layers::All);
    static std::optional<SweepHit> SweepBox(const Vector3& size, const Quaternion& rotation,
                                            const Vector3& from, const Vector3& to,
                                            uint32_t layerMask = Layers::All);

    static void Step();

private:
    friend class Collider;

    static void Add(Collider& collider);
    /// Removes a collider. The end of its touches is not reported. When it is added again, they begin anew.
    static void Remove(Collider& collider);
    /// Moves all colliders to their objects. This costs nothing when nothing has moved.
    static void BringUpToDate();
    /// Makes the next BringUpToDate move the colliders, even when no object has moved.
    static void MarkOutdated();
    static void Moved(Collider& collider);
    /// Forgets what was stored about the collider's old shape.
    static void Reshaped(Collider& collider);
    /// A collider gets a new number each time it is switched on; 0 while it is off.
    static int NumberOf(const Collider* collider);
    /// How far the collider has moved since the last frame.
    static Vector3 WayOf(const Collider& collider);
    static void StopSweepingOnes();
    /// No other collider has moved farther than `mostMoved`.
    static void StopAtFirstTouch(Collider& collider, float mostMoved);
    static void RememberPlaces();
};

}  // namespace engine
