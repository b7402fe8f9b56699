/*
 * Keeps the mesh of a graphic in step with its state. Setters only mark what has changed, and
 * Refresh later does the work for the marked parts. A rebuild lets Populate fill the empty mesh,
 * then passes it through the running mesh effects in order, and finally empties it if nothing in
 * it is visible.
 */
#include "engine/ui/Graphic.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/MeshEffect.h"

namespace engine {

void Graphic::OnEnabled() {
    Rectangle::Of(*this).Announce(&Rectangle::Neighbours::graphic, this);
    MarkEffectsDirty();
    MarkDirty();
}

void Graphic::OnDisabled() {
    Frame()->Withdraw(&Rectangle::Neighbours::graphic, this);
    MarkLayoutDirty();
}

Rectangle* Graphic::Frame() const { return &Rectangle::Of(*this); }
Canvas* Graphic::Canvas() const { return Object()->GetInParents<engine::Canvas>(); }

void Graphic::SetColor(const engine::Color& color) {
    // An equal colour leaves the mesh alone, so setting the same one in each frame causes no
    // rebuild.
    if (_color == color) return;
    _color = color;
    MarkVerticesDirty();
}

void Graphic::SetTint(const engine::Color& tint) {
    if (_tint == tint) return;
    _tint = tint;
    MarkVerticesDirty();
}

void Graphic::SetMaterial(engine::Material* material) {
    _material = material;
    MarkMaterialDirty();
}

void Graphic::MarkLayoutDirty() { Layout::Mark(*Frame()); }

void Graphic::MarkDirty() {
    MarkVerticesDirty();
    MarkMaterialDirty();
    MarkLayoutDirty();
}

void Graphic::Refresh(float pixelsPerUnit) {
    // Nothing marks the vertices when the rectangle or the scale changes, so both are compared
    // with the values of the last build. An earlier mark is kept.
    _verticesDirty |= _pixelsPerUnit != pixelsPerUnit || _builtFor != Frame()->LocalRect() || IsOutdated();
    _pixelsPerUnit = pixelsPerUnit;
    if (_verticesDirty) Contain([&] { Rebuild(); }, this);
    if (!_materialDirty) return;
    _materialDirty = false;
    _mesh.texture = Picture();
    _mesh.material = _material;
}

void Graphic::Rebuild() {
    // The mark is cleared first, so that one set while the mesh is being built survives until the
    // next Refresh.
    _verticesDirty = false;
    _builtFor = Frame()->LocalRect();
    ++_mesh.version;
    MeshBuilder mesh(_mesh);
    mesh.Clear();
    Populate(mesh);
    // The list is searched anew only after MarkEffectsDirty. It holds plain pointers, so effects
    // have to call that when they come or go.
    if (std::exchange(_effectsDirty, false)) FindEffects();
    for (MeshEffect* effect : _effects) effect->ModifyMesh(mesh);
    // A mesh that is completely transparent is removed, since drawing it would take as long as for a visible
    // one.
    if (std::ranges::all_of(_mesh.vertices, [](const UiVertex& vertex) { return vertex.color.a == 0; }))
        mesh.Clear();
}

void Graphic::FindEffects() {
    _effects = Object()->GetAll<MeshEffect>();
    std::erase_if(_effects, [](const MeshEffect* effect) { return !effect->IsRunning(); });
}

void Graphic::Populate(MeshBuilder& mesh) { mesh.AddQuad(Frame()->LocalRect(), VertexColor(), {0, 0, 1, 1}); }

}  // namespace engine
