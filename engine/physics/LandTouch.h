#pragma once

class btCollisionObject;

namespace engine {

/// Whether a box or capsule touches the surface of a mesh, however large its triangles are: those of the sea
/// are many kilometres long.
bool TouchesLand(const btCollisionObject& land, const btCollisionObject& solid);

}  // namespace engine
