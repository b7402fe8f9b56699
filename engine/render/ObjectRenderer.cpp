/*
 * Keeps a renderer's materials and has it listed in Drawing while it is enabled. Lookups go
 * through SharedMaterial, where the last material stands in for higher parts. OwnMaterial marks
 * each copy with its owner, and OnCreated uses that mark to find copies that belong to another
 * renderer.
 */
#include "engine/render/ObjectRenderer.h"

#include <algorithm>
#include <map>

#include "engine/core/Error.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawing.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void ObjectRenderer::OnCreated() {
    // After an object was copied, this renderer may have materials that the original has made for itself. It
    // needs copies of its own.
    for (size_t part = 0; part < _materials.size(); ++part)
        if (_materials[part] && _materials[part]->owner && _materials[part]->owner != this) OwnMaterial(part);
}

void ObjectRenderer::OnEnabled() { Drawing::Add(*this); }
void ObjectRenderer::OnDisabled() { Drawing::Remove(*this); }

Material* ObjectRenderer::SharedMaterial(size_t part) const {
    return _materials.empty() ? nullptr : _materials[std::min(part, _materials.size() - 1)].Get();
}

void ObjectRenderer::SetSharedMaterial(Material* material, size_t part) {
    // New places take what these parts showed so far, so parts in between look the same: with one
    // material and part 3, places 1 and 2 get material 0. Without materials they stay null.
    if (part >= _materials.size()) _materials.resize(part + 1, SharedMaterial(part));
    _materials[part] = material;
}

Material& ObjectRenderer::OwnMaterial(size_t part) {
    Material* material = SharedMaterial(part);
    if (!material) throw Error(Object()->Name() + " has no material");
    if (material->owner == this) return *material;
    auto own = Make<Material>(*material);
    own->owner = this;
    SetSharedMaterial(own, part);
    return *own;
}

const Material& ObjectRenderer::MaterialOr(std::string_view shader) const {
    if (const Material* material = SharedMaterial()) return *material;
    // One plain material for each shader, shared by all renderers that have none and kept until
    // the program ends.
    static std::map<std::string, Ref<Material>, std::less<>> plain;
    auto found = plain.find(shader);
    if (found == plain.end()) found = plain.emplace(shader, Make<Material>(shader)).first;
    return *found->second;
}

bool ObjectRenderer::IsVisible() const {
    if (!IsRunning()) return false;
    const Bounds box = Box();
    return std::any_of(Camera::All().begin(), Camera::All().end(),
                       [&](const Camera* camera) { return View(*camera).Sees(box, Object()->Layer()); });
}

}  // namespace engine
