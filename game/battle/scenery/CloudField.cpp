/*
 * Scatters clouds in a wide ring, once, at Start. Directions, distances, heights and widths come
 * from a generator with a fixed seed, so the same settings give the same sky again. The clouds
 * share one mesh and take the materials in turn, of which there must be at least one.
 */
#include "game/battle/scenery/CloudField.h"

#include "engine/core/PerRun.h"
#include "engine/maths/Random.h"
#include "engine/render/MeshRenderer.h"

using namespace engine;

namespace {

/// A mesh that is twice as wide as high, like the pictures of clouds.
Ref<Mesh> MakeSheet() {
    std::vector<MeshVertex> corners;
    // The corners reach from -0.5 to 0.5 across and from -0.25 to 0.25 in height, so a cloud
    // scaled to 900 is 900 wide and 450 high.
    for (const Vector2 uv : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)})
        corners.push_back({{uv.x - 0.5f, (uv.y - 0.5f) / 2, 0}, -Vector3::Forward, uv, {}});
    return Make<Mesh>(corners, std::vector<uint32_t>{0, 1, 2, 2, 3, 0});
}

}  // namespace

void CloudField::Start() {
    Random random(static_cast<uint32_t>(seed));
    for (int i = 0; i < count; ++i) {
        // The order of the draws is part of the layout: one more or one less shifts the values of
        // all later clouds.
        const float way = random.Range(0.0f, 2 * Pi);
        const float distance = random.Range(nearest, farthest);
        const Vector3 place(std::cos(way) * distance, random.Range(lowest, highest),
                            std::sin(way) * distance);
        AddCloud(clouds[i % clouds.size()], place, random.Range(minWidth, maxWidth));
    }
}

void CloudField::AddCloud(Material* material, const Vector3& place, float width) {
    static PerRun<Ref<Mesh>> sheet;  // shared by all clouds
    if (!*sheet) *sheet = MakeSheet();
    SceneObject* cloud = SceneObject::Create("Cloud", Object());
    cloud->SetLocalPosition(place);
    // The target is twice as far out at the same height, so the cloud looks level and straight
    // outwards, and its front, whose normal is -Forward, faces the middle.
    cloud->LookAt({place.x * 2, place.y, place.z * 2});
    cloud->SetLocalScale(Vector3::One * width);
    auto* renderer = cloud->Add<MeshRenderer>();
    renderer->mesh = *sheet;
    renderer->SetSharedMaterial(material);
}
