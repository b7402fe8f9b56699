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

/// What a body meets on its way.
struct SweepHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float part = 0;  // of the way, from 0 to 1
};

/// Who touches whom, found once a frame after everything moved, and rays and sweeps through the scene.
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
    /// Nobody hears that its touches end. When it is back, they begin anew.
    static void Remove(Collider& collider);
    /// All follow their objects. It costs nothing while nothing moves.
    static void BringUpToDate();
    /// The next time they follow even though nothing has moved.
    static void MarkOutdated();
    static void Moved(Collider& collider);
    /// Drops what is stored about its old shape.
    static void Reshaped(Collider& collider);
    /// A collider gets a new number each time it is switched on; 0 while it is off.
    static int NumberOf(const Collider* collider);
    /// Since the last frame.
    static Vector3 WayOf(const Collider& collider);
    static void StopSweepingOnes();
    /// The others have moved by so much at most.
    static void StopAtFirstTouch(Collider& collider, float mostMoved);
    static void RememberPlaces();
};

}  // namespace engine
