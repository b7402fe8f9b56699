#pragma once

#include "engine/maths/Color.h"
#include "engine/render/Material.h"
#include "engine/ui/LayoutSource.h"
#include "engine/ui/MeshBuilder.h"
#include "engine/ui/Rectangle.h"

namespace engine {

class Canvas;
class MeshEffect;

/// Base of all UI elements that draw something: the canvas rebuilds their mesh when they changed.
class Graphic : public Component, public LayoutSource {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    /// The rectangle it fills.
    Rectangle* Frame() const;
    /// The nearest canvas at or above it.
    engine::Canvas* Canvas() const;

    const engine::Color& Color() const { return _color; }
    void SetColor(const engine::Color& color);
    /// Without one it is drawn with the UI's own material.
    engine::Material* Material() const { return _material; }
    void SetMaterial(engine::Material* material);

    /// Whether touches stop here. Its opacity does not matter.
    virtual bool CatchesInput() const { return _catchesInput; }
    virtual void SetCatchesInput(bool catches) { _catchesInput = catches; }
    /// Whether a point that lies within the rectangle hits the element too. The camera is that of the canvas,
    /// if it has one.
    virtual bool IsHit(const Vector2& screenPoint, const Camera* camera) const { return true; }

    /// A culled element draws nothing, but keeps its place in the layout.
    bool IsCulled() const { return _isCulled; }
    void SetCulled(bool culled) { _isCulled = culled; }

    void MarkVerticesDirty() { _verticesDirty = true; }
    /// To be called when effects beside it were switched on or off.
    void MarkEffectsDirty() { _effectsDirty = _verticesDirty = true; }
    void MarkMaterialDirty() { _materialDirty = true; }
    /// To be called when its preferred size has changed.
    void MarkLayoutDirty();
    void MarkDirty();

    /// A colour to multiply with its own, by which controls show their state.
    const engine::Color& Tint() const { return _tint; }
    void SetTint(const engine::Color& tint);

    /// What is drawn, up to date after the frame's UI phase.
    const UiMesh& Mesh() const { return _mesh; }
    /// Rebuilds what is dirty, for a canvas with so many pixels a unit.
    void Refresh(float pixelsPerUnit);
    /// Whether it is moved onto whole pixels while it rests.
    virtual bool SnapsToPixels() const { return false; }

protected:
    /// The texture of the mesh; none draws plain colours.
    virtual Texture* Picture() const { return nullptr; }
    /// Fills the mesh, which is empty. Here it becomes a plain rectangle.
    virtual void Populate(MeshBuilder& mesh);
    /// Whether the mesh must be rebuilt for reasons that nobody marked.
    virtual bool IsOutdated() const { return false; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }
    Color32 VertexColor() const { return (_color * _tint).To32(); }

private:
    friend class engine::Canvas;

    void Rebuild();
    void FindEffects();

    engine::Color _color;
    Ref<engine::Material> _material;
    bool _catchesInput = true;

    engine::Color _tint;
    bool _isCulled = false;
    bool _verticesDirty = true;
    bool _materialDirty = true;
    bool _effectsDirty = true;
    std::vector<MeshEffect*> _effects;  // the running ones, in their order
    Rect _builtFor;
    float _pixelsPerUnit = 1;
    Vector3 _lastPlace;  // on the canvas
    UiMesh _mesh;
};

}  // namespace engine
