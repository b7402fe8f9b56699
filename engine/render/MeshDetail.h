#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// The simpler copies that are drawn while a mesh looks small, from fine to coarse. Not for skinned meshes.
std::vector<CoarserMesh> CoarserMeshes(const MeshShape& shape);

}  // namespace engine
