/*
 * Draws up a square grid of distances to land once, at the start, and hands it to the sea as a
 * texture. Start first sets the area, the box of all land widened by the reach, since the grid's
 * scale depends on it. MarkLand then puts 0 where land stands above the water, and SpreadDistances
 * fills in the rest. Last, CutOut divides the sea's mesh, so that only the part within the area
 * uses the new material.
 */
#include "engine/render/ShoreMap.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

void ShoreMap::Start() {
    auto* sea = Object()->Get<PlateRenderer>();
    if (!sea || !sea->SharedMaterial() || land.empty()) return;
    Bounds box = land.front()->Box();
    for (const auto& each : land) box.Include(each->Box().Min()), box.Include(each->Box().Max());
    const Vector3 low = box.Min() - Vector3::One * reach, high = box.Max() + Vector3::One * reach;
    _area = Rect::Between({low.x, low.z}, {high.x, high.z});
    // Each side is at least twice the reach, so places that no land shortens count as deep.
    _distances.assign(Size * Size, _area.width + _area.height);
    for (const auto& each : land) MarkLand(*each);
    SpreadDistances();

    std::vector<Color32> pixels;
    // Red is 1 on land and 0 from the reach on: with a reach of 130, a distance of 65 gives 0.5.
    for (float distance : _distances) pixels.push_back(Color(Clamp01(1 - distance / reach), 0, 0).To32());
    // A copy, so that the sea's first material stays without a shore for the rest of the water.
    const auto shore = Make<Material>(*sea->SharedMaterial());
    shore->SetPicture("_ShoreTex", Make<Texture>(Size, Size, std::move(pixels)));
    shore->SetVector("_ShoreArea", {_area.x, _area.y, 1 / _area.width, 1 / _area.height});
    shore->SetKeyword("SHORELINE_ON", true);
    sea->SetSharedMaterial(shore, 1);
    CutOut(*sea);
    _distances = std::vector<float>();
}

/// Makes the water around the land a part of its own, so that the rest is drawn without looking for a shore.
void ShoreMap::CutOut(PlateRenderer& sea) const {
    const Vector3 low = Object()->PointToLocal({_area.x, 0, _area.y});
    const Vector3 high = Object()->PointToLocal({_area.x + _area.width, 0, _area.y + _area.height});
    const Vector2 edge = sea.Size() / 2;
    // Clamping keeps the lines in order and on the plate. A plate 1000 wide with the area from
    // -200 to 700 gets -500, -200, 500, 500, and its last column has no width.
    const float columns[] = {-edge.x, Clamp(low.x, -edge.x, edge.x), Clamp(high.x, -edge.x, edge.x), edge.x};
    const float rows[] = {-edge.y, Clamp(low.z, -edge.y, edge.y), Clamp(high.z, -edge.y, edge.y), edge.y};
    std::vector<MeshVertex> corners;
    for (const float z : rows)
        for (const float x : columns) corners.push_back({{x, 0, z}, Vector3::Up, {}, {}});
    std::vector<uint32_t> indices;
    const auto addCell = [&](uint32_t corner) {
        // Corners are numbered four to a row, so corner + 4 lies in the next row. The triangles
        // turn the same way as those of PlateRenderer.
        indices.insert(indices.end(), {corner, corner + 4, corner + 5, corner + 5, corner + 1, corner});
    };
    constexpr uint32_t Middle = 5;
    // Corners 3 and 7 end their rows and start no cell. The middle cell comes last, so that its 6
    // indices form the second part, drawn with material 1.
    for (const uint32_t corner : {0, 1, 2, 4, 6, 8, 9, 10}) addCell(corner);
    const auto around = static_cast<uint32_t>(indices.size());
    addCell(Middle);
    sea.mesh =
        Make<Mesh>(std::move(corners), std::move(indices), std::vector<MeshPart>{{0, around}, {around, 6}});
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

/// Marks the land in a triangle. Its corners are in steps of the grid, with their heights above the water.
void ShoreMap::MarkTriangle(const Vector3 (&corners)[3]) {
    const auto& [a, b, c] = corners;
    // Twice the area, with a sign for the turning direction. The shares below are divided by it,
    // so both directions work; at 0, as for an upright wall, they could not be computed.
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
            // The shares of b and c in the place. With a (0, 0), b (4, 0) and c (0, 4), the place
            // (1, 1) has 0.25 of each; heights of -1, 3 and 3 then give 1, which is land.
            const float ofB = (px * (c.z - a.z) - (c.x - a.x) * pz) / area;
            const float ofC = ((b.x - a.x) * pz - px * (b.z - a.z)) / area;
            if (ofB < 0 || ofC < 0 || ofB + ofC > 1) continue;
            if (a.y + (b.y - a.y) * ofB + (c.y - a.y) * ofC > 0) DistanceAt(x, z) = 0;
        }
    }
}

void ShoreMap::SpreadDistances() {
    const float step = _area.width / Size;
    // It goes through the grid forward and back, and each place takes the way from the neighbours before it.
    for (int turn : {1, -1}) {
        for (int row = 0; row < Size; ++row) {
            for (int column = 0; column < Size; ++column) {
                const int x = turn > 0 ? column : Size - 1 - column, y = turn > 0 ? row : Size - 1 - row;
                // These are the neighbours already visited in this turn. Going forward, land at
                // (5, 5) reaches (7, 6) with 2.414 steps, but (3, 4) only on the way back.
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
