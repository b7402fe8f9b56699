#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// Simplified copies of a shape, from fine to coarse. All have the same parts as the shape.
std::vector<CoarserMesh> CoarserMeshes(const MeshShape& shape);

}  // namespace engine
