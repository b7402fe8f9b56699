/*
 * Gives a tree its scene before spreading activity, since a root without a scene counts as
 * inactive.
 */
#include "engine/scene/Scene.h"

namespace engine {

void Scene::Adopt(Ref<SceneObject> root) {
    root->SetScene(this);
    root->SpreadActive();
    _roots.push_back(std::move(root));
}

}  // namespace engine
