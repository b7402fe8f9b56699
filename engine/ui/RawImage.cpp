/*
 * Draws a texture, or a part of it, as a single quad, and marks vertices or material for renewal
 * only when a value really changes.
 */
#include "engine/ui/RawImage.h"

namespace engine {

void RawImage::SetTexture(engine::Texture* texture) {
    if (_texture == texture) return;
    _texture = texture;
    // The vertices depend on the texture too, since Populate adds no quad without one.
    MarkVerticesDirty();
    MarkMaterialDirty();
}

void RawImage::SetCoordinates(const Rect& coordinates) {
    if (_coordinates == coordinates) return;
    _coordinates = coordinates;
    MarkVerticesDirty();
}

void RawImage::SetNativeSize() {
    if (!_texture) return;
    // With both anchors at one point the size delta is the size itself. A texture 200 wide, shown
    // with a coordinate width of 0.5, gives 100.
    Frame()->SetAnchorMax(Frame()->AnchorMin());
    Frame()->SetSizeDelta({Round(static_cast<float>(_texture->Width()) * _coordinates.width),
                           Round(static_cast<float>(_texture->Height()) * _coordinates.height)});
}

/// Without a texture the element is invisible.
void RawImage::Populate(MeshBuilder& mesh) {
    if (_texture) mesh.AddQuad(Frame()->LocalRect(), VertexColor(), _coordinates);
}

}  // namespace engine
