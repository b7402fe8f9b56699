#include "engine/render/MeshDetail.h"

#include <algorithm>
#include <array>
#include <unordered_map>

namespace engine {

namespace {

constexpr int MostCells = 128, FewestCells = 8;

/// Merges the vertices of each cell that face the same way into one. It lies where the planes of the cell's
/// triangles come nearest to each other, so that edges stay sharp.
class Simplifier {
public:
    Simplifier(const MeshShape& shape, int cells) : _shape(shape) {
        const Vector3 size = shape.box.Size();
        _cellSize = std::max({size.x, size.y, size.z, 0.001f}) / static_cast<float>(cells);
    }

    CoarserMesh Run() {
        for (const MeshVertex& vertex : _shape.vertices) _places.push_back(Melt(vertex));
        for (size_t i = 0; i + 2 < _shape.indices.size(); i += 3) AddPlane(&_shape.indices[i]);
        for (Cell& cell : _cells) Settle(cell);
        for (size_t i = 0; i < _places.size(); ++i) CompareColor(_shape.vertices[i], _sides[_places[i]]);

        std::vector<MeshVertex> vertices;
        for (const Side& side : _sides) vertices.push_back(Average(side));
        std::vector<uint32_t> indices;
        std::vector<MeshPart> parts;
        for (const MeshPart& part : _shape.parts) {
            const auto first = static_cast<uint32_t>(indices.size());
            AddTriangles(part, indices);
            parts.push_back({first, static_cast<uint32_t>(indices.size()) - first});
        }
        return {Error(), Make<Mesh>(std::move(vertices), std::move(indices), std::move(parts))};
    }

private:
    struct Cell {
        Vector3 middle;  // the middle of its vertices, then the place of the merged one
        float count = 0;
        // The sum of the squared distances from the planes of its triangles, by their areas.
        Vector3 rows[3];
        Vector3 pull;
        float squares = 0;
        float area = 0;
        float colorError = 0;
        bool isAtEdge = false;
    };

    /// The vertices of a cell that face the same way.
    struct Side {
        uint32_t cell;
        Vector3 normal;
        Vector2 uv;
        Color color = Color::Clear;
        float count = 0;
    };

    uint32_t Melt(const MeshVertex& vertex) {
        const Vector3 place = (vertex.position - _shape.box.Min()) / _cellSize;
        uint64_t key = 0;
        for (float part : {place.x, place.y, place.z}) key = key << 8 | static_cast<uint64_t>(part);
        const bool isAtEdge = IsAtEdge(vertex.position);
        key = key << 1 | static_cast<uint64_t>(isAtEdge);
        const auto [cell, isNewCell] = _cellsByKey.try_emplace(key, static_cast<uint32_t>(_cells.size()));
        if (isNewCell) _cells.emplace_back().isAtEdge = isAtEdge;
        const auto [side, isNewSide] =
            _sidesByKey.try_emplace(key << 3 | SideOf(vertex.normal), static_cast<uint32_t>(_sides.size()));
        if (isNewSide) _sides.push_back({.cell = cell->second});

        _cells[cell->second].middle += vertex.position;
        ++_cells[cell->second].count;
        Side& sum = _sides[side->second];
        sum.normal += vertex.normal;
        sum.uv += vertex.uv;
        sum.color = sum.color + Color(vertex.color);
        ++sum.count;
        return side->second;
    }

    /// What ends the shape is not merged with the rest, or it would end earlier, and gaps would open between
    /// the tiles of the land.
    bool IsAtEdge(const Vector3& place) const {
        const Vector3 way = place - _shape.box.center, reach = _shape.box.extents * 0.9999f;
        return std::abs(way.x) >= reach.x || std::abs(way.z) >= reach.z;
    }

    static uint64_t SideOf(const Vector3& n) {
        const Vector3 size{std::abs(n.x), std::abs(n.y), std::abs(n.z)};
        if (size.y >= size.x && size.y >= size.z) return n.y > 0 ? 0 : 1;
        return size.x >= size.z ? (n.x > 0 ? 2 : 3) : (n.z > 0 ? 4 : 5);
    }

    void AddPlane(const uint32_t* corners) {
        const auto at = [&](int i) { return _shape.vertices[corners[i]].position; };
        const Vector3 across = Vector3::Cross(at(1) - at(0), at(2) - at(0));
        const float area = across.Length();
        if (area <= 0) return;
        const Vector3 normal = across / area;
        for (int i = 0; i < 3; ++i) {
            Cell& cell = _cells[_sides[_places[corners[i]]].cell];
            const float distance = Vector3::Dot(normal, at(0) - cell.middle / cell.count);
            cell.rows[0] += normal * normal.x * area;
            cell.rows[1] += normal * normal.y * area;
            cell.rows[2] += normal * normal.z * area;
            cell.pull += normal * distance * area;
            cell.squares += distance * distance * area;
            cell.area += area;
        }
    }

    /// Finds the place with the smallest squared distances. On a plane it is the one nearest to the middle.
    void Settle(Cell& cell) const {
        cell.middle = cell.middle / cell.count;
        if (cell.area <= 0 || cell.isAtEdge) return;
        constexpr float HoldsMiddle = 0.002f;
        Vector3 rows[3] = {cell.rows[0], cell.rows[1], cell.rows[2]};
        rows[0].x += HoldsMiddle * cell.area;
        rows[1].y += HoldsMiddle * cell.area;
        rows[2].z += HoldsMiddle * cell.area;
        const Vector3 across[3] = {Vector3::Cross(rows[1], rows[2]), Vector3::Cross(rows[2], rows[0]),
                                   Vector3::Cross(rows[0], rows[1])};
        Vector3 way = (across[0] * cell.pull.x + across[1] * cell.pull.y + across[2] * cell.pull.z) /
                      Vector3::Dot(rows[0], across[0]);
        // Planes that are nearly parallel meet far away, so the vertex moves no farther than this.
        way *= std::min(1.0f, _cellSize / std::max(way.Length(), _cellSize / 2));
        const Vector3 pulled{Vector3::Dot(cell.rows[0], way), Vector3::Dot(cell.rows[1], way),
                             Vector3::Dot(cell.rows[2], way)};
        cell.squares += Vector3::Dot(way, pulled) - 2 * Vector3::Dot(way, cell.pull);
        cell.middle += way;
    }

    void CompareColor(const MeshVertex& vertex, const Side& side) {
        const Color color(vertex.color), average = side.color * (1 / side.count);
        const Vector3 difference(color.r - average.r, color.g - average.g, color.b - average.b);
        _cells[side.cell].colorError += difference.SquaredLength() / _cells[side.cell].count;
    }

    MeshVertex Average(const Side& side) const {
        return {_cells[side.cell].middle, side.normal.Normalized(), side.uv / side.count,
                (side.color * (1 / side.count)).To32()};
    }

    /// Adds the triangles that still have three different corners, each of them once.
    void AddTriangles(const MeshPart& part, std::vector<uint32_t>& indices) const {
        std::vector<std::array<uint32_t, 3>> triangles;
        for (uint32_t i = part.first; i + 2 < part.first + part.count; i += 3) {
            std::array<uint32_t, 3> corners;
            for (uint32_t k = 0; k < 3; ++k) corners[k] = _places[_shape.indices[i + k]];
            const auto cell = [&](int k) { return _sides[corners[k]].cell; };
            if (cell(0) == cell(1) || cell(1) == cell(2) || cell(2) == cell(0)) continue;
            std::rotate(corners.begin(), std::min_element(corners.begin(), corners.end()), corners.end());
            triangles.push_back(corners);
        }
        std::sort(triangles.begin(), triangles.end());
        triangles.erase(std::unique(triangles.begin(), triangles.end()), triangles.end());
        for (const auto& corners : triangles) indices.insert(indices.end(), corners.begin(), corners.end());
    }

    /// The distance that nearly all of the surface keeps within.
    float Error() const {
        constexpr float NearlyAll = 0.95f;
        // Light and fog are computed at the vertices, so even a flat surface needs some.
        constexpr float OfCell = 1.0f / 16;
        std::vector<std::pair<float, float>> errors;
        float area = 0;
        for (const Cell& cell : _cells) {
            const float strays = cell.area > 0 ? std::max(cell.squares, 0.0f) / cell.area : 0;
            errors.emplace_back(std::sqrt(strays + cell.colorError * _cellSize * _cellSize), cell.area);
            area += cell.area;
        }
        std::sort(errors.begin(), errors.end());
        size_t last = 0;
        for (float sum = 0; last + 1 < errors.size() && (sum += errors[last].second) < area * NearlyAll;)
            ++last;
        return std::max(errors[last].first, _cellSize * OfCell);
    }

    const MeshShape& _shape;
    float _cellSize;
    std::unordered_map<uint64_t, uint32_t> _cellsByKey;
    std::unordered_map<uint64_t, uint32_t> _sidesByKey;
    std::vector<Cell> _cells;
    std::vector<Side> _sides;       // the new vertices
    std::vector<uint32_t> _places;  // the index of each old vertex among the new ones
};

}  // namespace

std::vector<CoarserMesh> CoarserMeshes(const MeshShape& shape) {
    std::vector<CoarserMesh> all;
    size_t last = shape.indices.size();
    for (int cells = MostCells; cells >= FewestCells && last > 0; cells /= 2) {
        CoarserMesh coarser = Simplifier(shape, cells).Run();
        if (coarser.mesh->Indices().size() > last * 3 / 4) continue;
        last = coarser.mesh->Indices().size();
        all.push_back(std::move(coarser));
    }
    return all;
}

}  // namespace engine
