#include "engine/render/GroundMirror.h"

#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {
const ShaderValue Mirrored = "MIRRORED";
}

void GroundMirror::Start() {
    _mirror = SceneObject::Create("Mirror camera", Object())->Add<Camera>();
    _mirror->SetEnabled(false);
    _mirror->invertsWinding = true;
    _mirror->layerMask = layerMask;
    _mirror->allowedError = 3;  // waves and gloss make the picture blurred anyway
    _mirror->target = Make<RenderTarget>(width, height, PixelFormat::Rgb565);
    _ground = Object()->Need<MeshRenderer>();
    for (size_t part = 0; part < _ground->Materials().size(); ++part) {
        Material& ground = _ground->OwnMaterial(part);
        ground.SetPicture("_ReflectionTex", _mirror->target);
        ground.SetKeyword("REFLECTION_ON", true);
    }
}

void GroundMirror::LateUpdate() {
    const Camera* seen = Camera::Main();
    if (!seen || !_ground || !View(*seen).Sees(_ground->Box(), Object()->Layer())) return;
    const Matrix4 upsideDown = Matrix4::Translate({0, 2 * level, 0}) * Matrix4::Scale({1, -1, 1});
    _mirror->SetViewMatrix(seen->ViewMatrix() * upsideDown);
    // The mirror's near plane is the ground, so that nothing below it appears.
    const Matrix4 view = _mirror->ViewMatrix();
    const Vector3 point = view.Point({0, level + 0.07f, 0});
    const Vector3 normal = view.Direction(Vector3::Up).Normalized();
    _mirror->SetProjectionMatrix(seen->ProjectionMatrix().Oblique({normal, -Vector3::Dot(point, normal)}));
    // Shaders leave out details that the waves would blur anyway.
    Material::Globals().SetKeyword(Mirrored, true);
    _mirror->Draw();
    Material::Globals().SetKeyword(Mirrored, false);
}

}  // namespace engine
