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
    /// The nearest collider on the way, triggers too, but none in which the ray begins.
    static std::optional<RayHit> Ray(const Vector3& origin, const Vector3& direction, float length,
                                     uint32_t layerMask = Layers::All);
    /// Whether anything lies between two points.
    static std::optional<RayHit> Line(const Vector3& from, const Vector3& to,
                                      uint32_t layerMask = Layers::All);

    static void Step();

private:
    friend class Collider;

    static void Add(Collider& collider);
    /// It leaves without a word; touching again is a new touch.
    static void Remove(Collider& collider);
    static void Moved(Collider& collider);
    /// What was known of its old shape is forgotten.
    static void Reshaped(Collider& collider);
    /// A new one each time that the collider is switched on; 0 while it is off.
    static int NumberOf(const Collider* collider);
};

}  // namespace engine
