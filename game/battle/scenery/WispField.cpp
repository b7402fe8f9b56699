/*
 * Builds one mesh of flat rectangles, two triangles each, scattered over a wide box. The fixed
 * seed gives the same field every time.
 */
#include "game/battle/scenery/WispField.h"

#include "engine/maths/Random.h"

using namespace engine;

void WispField::Start() {
    Random random(7);
    std::vector<MeshVertex> corners;
    std::vector<uint32_t> indices;
    for (int i = 0; i < count; ++i) {
        const Vector3 place(random.Range(-9000.0f, 9000.0f), random.Range(-500.0f, 5000.0f),
                            random.Range(-9000.0f, 9000.0f));
        const Vector2 size = Vector2(random.Range(9.0f, 26.0f), random.Range(2.0f, 6.0f));
        // One of the four puffs in the picture.
        const Vector2 puff = Vector2(static_cast<float>(i % 2), static_cast<float>(i / 2 % 2)) / 2;
        const Color32 color(255, 255, 255, static_cast<uint8_t>(random.Range(120, 256)));
        // Added before the corners, while their number is still the index of this wisp's first
        // one.
        for (const uint32_t corner : {0, 1, 2, 2, 3, 0})
            indices.push_back(static_cast<uint32_t>(corners.size()) + corner);
        for (const Vector2& uv : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
            // Half the size, from the centre outwards: the corner (1, 0) of a wisp with size (20,
            // 4) gets (20, -4). All four corners share one place, and the shader spreads them by
            // this.
            const Vector2 reach = (uv * 2 - Vector2::One) * size;
            corners.push_back({place, {reach.x, reach.y, 0}, puff + uv / 2, color});
        }
    }
    mesh = Make<Mesh>(std::move(corners), std::move(indices));
}
