#include "engine/render/ShoreMap.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

void ShoreMap::Start() {
    Material* sea = Object()->Get<MeshRenderer>() ? Object()->Get<MeshRenderer>()->SharedMaterial() : nullptr;
    if (!sea || land.empty()) return;
    Bounds box = land.front()->Box();
    for (const auto& each : land) box.Include(each->Box().Min()), box.Include(each->Box().Max());
    const Vector3 low = box.Min() - Vector3::One * reach, high = box.Max() + Vector3::One * reach;
    _area = Rect::Between({low.x, low.z}, {high.x, high.z});
    _distances.assign(Size * Size, _area.width + _area.height);
    for (const auto& each : land) MarkLand(*each);
    SpreadDistances();

    std::vector<Color32> pixels;
    for (float distance : _distances) pixels.push_back(Color(Clamp01(1 - distance / reach), 0, 0).To32());
    sea->SetPicture("_ShoreTex", Make<Texture>(Size, Size, std::move(pixels)));
    sea->SetVector("_ShoreArea", {_area.x, _area.y, 1 / _area.width, 1 / _area.height});
    sea->SetKeyword("SHORELINE_ON", true);
    _distances = {};
}

void ShoreMap::MarkLand(const MeshRenderer& renderer) {
    const Matrix4& toWorld = renderer.Object()->ToWorld();
    const Mesh& mesh = *renderer.mesh;
    const Vector3 scale(Size / _area.width, 1, Size / _area.height);
    const Vector3 origin(_area.x, Object()->Position().y, _area.y);
    for (size_t i = 0; i + 2 < mesh.Indices().size(); i += 3) {
        Vector3 corners[3];
        for (size_t k = 0; k < 3; ++k)
            corners[k] = (toWorld.Point(mesh.Vertices()[mesh.Indices()[i + k]].position) - origin) * scale;
        MarkTriangle(corners);
    }
}

/// Its corners are in steps of the grid, with their heights above the water.
void ShoreMap::MarkTriangle(const Vector3 (&corners)[3]) {
    const auto& [a, b, c] = corners;
    const float area = (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z);
    if (area == 0 || std::max({a.y, b.y, c.y}) <= 0) return;
    const auto from = [](float p, float q, float r) {
        return std::max(0, static_cast<int>(std::min({p, q, r})));
    };
    const auto to = [](float p, float q, float r) {
        return std::min(Size - 1, static_cast<int>(std::max({p, q, r})) + 1);
    };
    for (int z = from(a.z, b.z, c.z); z <= to(a.z, b.z, c.z); ++z) {
        for (int x = from(a.x, b.x, c.x); x <= to(a.x, b.x, c.x); ++x) {
            const float px = static_cast<float>(x) - a.x, pz = static_cast<float>(z) - a.z;
            const float ofB = (px * (c.z - a.z) - (c.x - a.x) * pz) / area;
            const float ofC = ((b.x - a.x) * pz - px * (b.z - a.z)) / area;
            if (ofB < 0 || ofC < 0 || ofB + ofC > 1) continue;
            if (a.y + (b.y - a.y) * ofB + (c.y - a.y) * ofC > 0) DistanceAt(x, z) = 0;
        }
    }
}

void ShoreMap::SpreadDistances() {
    const float step = _area.width / Size;
    // Down and up the grid, each place learns from the neighbours before it.
    for (int turn : {1, -1}) {
        for (int row = 0; row < Size; ++row) {
            for (int column = 0; column < Size; ++column) {
                const int x = turn > 0 ? column : Size - 1 - column, y = turn > 0 ? row : Size - 1 - row;
                Shorten(x, y, -turn, 0, step);
                Shorten(x, y, 0, -turn, step);
                Shorten(x, y, -turn, -turn, step * 1.414f);
                Shorten(x, y, turn, -turn, step * 1.414f);
            }
        }
    }
}

void ShoreMap::Shorten(int x, int y, int sideX, int sideY, float way) {
    const int nextX = x + sideX, nextY = y + sideY;
    if (nextX < 0 || nextY < 0 || nextX >= Size || nextY >= Size) return;
    DistanceAt(x, y) = std::min(DistanceAt(x, y), DistanceAt(nextX, nextY) + way);
}

}  // namespace engine
