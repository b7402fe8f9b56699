#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Bounds.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;
class DrawList;
struct View;

/// Base of the components that show their object. One that is switched off draws nothing.
class ObjectRenderer : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// The material shared with others: changing it changes them all.
    Material* SharedMaterial(size_t part = 0) const;
    void SetSharedMaterial(Material* material, size_t part = 0);
    const std::vector<Ref<Material>>& Materials() const { return _materials; }
    void SetMaterials(std::vector<Ref<Material>> materials) { _materials = std::move(materials); }
    /// This renderer's own copy, made at first use. An error when it has no material.
    Material& OwnMaterial(size_t part = 0);

    /// Whether an active camera can see it now, by its box and layer.
    bool IsVisible() const;
    virtual Bounds Box() const = 0;

    /// Whether mirrors show it, too. Many small things cost much there, and waves hide them anyway.
    bool isMirrored = true;

    /// Called just before it is drawn for a camera. The object may still be turned there.
    Event<Camera&> BeforeDrawn;

    virtual void Draw(DrawList& list, const View& view) = 0;

protected:
    /// The first material, or a plain one of this shader.
    const Material& MaterialOr(std::string_view shader) const;

private:
    friend class Drawing;

    std::vector<Ref<Material>> _materials;
    int _place = -1;  // its index among the active renderers
    bool _wasVisible = false;
};

}  // namespace engine
