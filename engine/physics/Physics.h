#pragma once

#include <optional>

#include "engine/maths/Vector3.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Layers.h"

namespace engine {

struct RayHit {
    Ref<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

/// Who touches whom, found once a frame after everything moved, and rays through the scene.
class Physics {
public:
    /// The nearest collider that the ray meets, triggers too, but none in which it begins.
    static std::optional<RayHit> Ray(const Vector3& origin, const Vector3& direction, float length,
                                     uint32_t layerMask = Layers::All);
    /// The nearest collider between two points, found as a ray finds it.
    static std::optional<RayHit> Line(const Vector3& from, const Vector3& to,
                                      uint32_t layerMask = Layers::All);

    static void Step();

private:
    friend class Collider;

    static void Add(Collider& collider);
    /// Nobody hears that its touches end. When it is back, they begin anew.
    static void Remove(Collider& collider);
    static void Moved(Collider& collider);
    /// Drops what is stored about its old shape.
    static void Reshaped(Collider& collider);
    /// A collider gets a new number each time it is switched on; 0 while it is off.
    static int NumberOf(const Collider* collider);
};

}  // namespace engine
