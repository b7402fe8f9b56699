#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// Reads a model from a binary glTF file (.glb): an inert object of this name, which is the file's outermost
/// node if there is only one, and below it the other nodes, with their meshes, materials and bones. Turned
/// into our axes, a model that faces +z there faces +z here. Throws Error when the file is damaged.
Ref<SceneObject> ReadGltfModel(std::string_view name, std::string_view bytes);

}  // namespace engine
