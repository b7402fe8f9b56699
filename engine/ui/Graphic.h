#pragma once

#include "engine/maths/Color.h"
#include "engine/render/Material.h"
#include "engine/ui/LayoutSource.h"
#include "engine/ui/MeshBuilder.h"
#include "engine/ui/Rectangle.h"

namespace engine {

class Canvas;
class MeshEffect;

/// Base of all UI elements that draw something. The canvas builds their mesh again when they have changed.
class Graphic : public Component, public LayoutSource {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    /// The rectangle that the graphic fills.
    Rectangle* Frame() const;
    /// The nearest canvas at or above the graphic.
    engine::Canvas* Canvas() const;

    const engine::Color& Color() const { return _color; }
    void SetColor(const engine::Color& color);
    /// Without one the UI's own material is used.
    engine::Material* Material() const { return _material; }
    void SetMaterial(engine::Material* material);

    /// Whether the graphic catches touches, whatever its opacity is.
    virtual bool CatchesInput() const { return _catchesInput; }
    virtual void SetCatchesInput(bool catches) { _catchesInput = catches; }
    /// Whether a point in the rectangle also hits the element itself. The camera is that of the canvas, if it
    /// has one.
    virtual bool IsHit(const Vector2& screenPoint, const Camera* camera) const { return true; }

    /// A culled element draws nothing, but keeps its place in the layout.
    bool IsCulled() const { return _isCulled; }
    void SetCulled(bool culled) { _isCulled = culled; }

    void MarkVerticesDirty() { _verticesDirty = true; }
    /// Must be called when effects on the same object were switched on or off.
    void MarkEffectsDirty() { _effectsDirty = _verticesDirty = true; }
    void MarkMaterialDirty() { _materialDirty = true; }
    /// Must be called when the graphic's preferred size has changed.
    void MarkLayoutDirty();
    void MarkDirty();

    /// A colour that is multiplied with the graphic's own. Controls use it to show their state.
    const engine::Color& Tint() const { return _tint; }
    void SetTint(const engine::Color& tint);

    /// The mesh, which is up to date after the UI's step of the frame.
    const UiMesh& Mesh() const { return _mesh; }
    /// Rebuilds the parts that have changed. One unit of the canvas has so many pixels.
    void Refresh(float pixelsPerUnit);
    /// Whether the graphic is moved onto whole pixels while it rests.
    virtual bool SnapsToPixels() const { return false; }

protected:
    /// The texture of the mesh; without one it has plain colours.
    virtual Texture* Picture() const { return nullptr; }
    /// Fills the mesh, which is empty. By default it becomes a plain rectangle.
    virtual void Populate(MeshBuilder& mesh);
    /// Whether the mesh must be built again, although nothing was marked as changed.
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
    std::vector<MeshEffect*> _effects;  // the active ones, in their order
    Rect _builtFor;
    float _pixelsPerUnit = 1;
    Vector3 _lastPlace;  // its last place on the canvas
    UiMesh _mesh;
};

}  // namespace engine
