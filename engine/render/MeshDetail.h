#pragma once

#include "engine/render/Mesh.h"

namespace engine {

/// Adds simplified copies, which are drawn while the mesh looks small. Not for skinned meshes.
void AddCoarserMeshes(Mesh& mesh);

}  // namespace engine
