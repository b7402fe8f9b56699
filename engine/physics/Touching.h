#pragma once

#include "engine/maths/Vector3.h"
#include "engine/physics/Convex.h"

class btCollisionObject;
class btVector3;

namespace engine {

btVector3 ToBullet(const Vector3& v);
btVector3 ToBullet(const ExactPoint& v);

/// The body of a box or capsule collider, in the world.
Convex ConvexOf(const btCollisionObject& solid);

/// Whether a box or capsule touches the surface of a mesh, however large its triangles are: those of the sea
/// are many kilometres long.
bool TouchesLand(const btCollisionObject& land, const btCollisionObject& solid);

/// Where a body that moves straight on first touches a collider of any kind.
std::optional<FirstTouch> FindFirstTouch(const Convex& moving, const ExactPoint& way,
                                         const btCollisionObject& still);

}  // namespace engine
