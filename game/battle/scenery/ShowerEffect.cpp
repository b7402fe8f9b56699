#include "game/battle/scenery/ShowerEffect.h"

#include "engine/maths/Random.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

/// As the shader wants them: only what is under a drop has to be shaded.
Ref<Mesh> MakeDrops(int count) {
    constexpr int Kinds = 4;                                            // side by side in the texture
    constexpr float Radius = 12, Width = 32, Length = 192, Below = 16;  // of a drop there
    Random random(7);
    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    for (int i = 0; i < count; ++i) {
        const Vector3 drop(random.Range(0.0f, 2 * Pi), random.Range(0.0f, 1.0f), random.Range(0.003f, 0.01f));
        const auto first = static_cast<uint32_t>(vertices.size());
        for (const Vector2 corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
            const Vector3 way((corner.x - 0.5f) * Width, corner.y * Length - Below, 0);
            const Vector2 uv((static_cast<float>(i % Kinds) + corner.x) / Kinds, corner.y);
            vertices.push_back({drop, way / Radius, uv, {}});
        }
        for (const uint32_t corner : {0, 1, 2, 2, 3, 0}) indices.push_back(first + corner);
    }
    return Make<Mesh>(std::move(vertices), std::move(indices));
}

}  // namespace

void ShowerEffect::Start() {
    auto* renderer = Object()->Need<MeshRenderer>();
    renderer->mesh = MakeDrops(drops);
    mat = &renderer->OwnMaterial();
    mat->SetFloat("_Alpha", alpha);
    mat->SetFloat("_Intensity", intensity);
}

/// The drops keep their size on every screen.
void ShowerEffect::Update() {
    static const ShaderValue OffsetScale = "_OffsetScale";
    scrollPos += Time::Delta() * scrollSpeed;
    mat->SetVector(OffsetScale, {0, scrollPos, 1 / Screen::Aspect(), 1});
}
