#include "engine/render/MeshDetail.h"

#include <algorithm>
#include <set>
#include <unordered_map>

namespace engine {

namespace {

/// So small on the screen, vertices of one cell cannot be told apart.
constexpr float PixelsPerCell = 2;
constexpr int MostCells = 96, FewestCells = 12;

/// Melts the vertices of each cell that face the same way into their average.
class Simplifier {
public:
    Simplifier(const Mesh& mesh, int cells) : _mesh(mesh) {
        const Vector3 size = mesh.Box().Size();
        _cellSize = std::max({size.x, size.y, size.z, 0.001f}) / static_cast<float>(cells);
    }

    Ref<Mesh> Run() {
        for (const MeshVertex& vertex : _mesh.Vertices()) _places.push_back(Melt(vertex));
        std::vector<MeshVertex> vertices;
        for (const Sum& sum : _sums) vertices.push_back(Average(sum));
        std::vector<uint32_t> indices;
        std::vector<MeshPart> parts;
        for (const MeshPart& part : _mesh.Parts()) {
            const auto first = static_cast<uint32_t>(indices.size());
            AddTriangles(part, indices);
            parts.push_back({first, static_cast<uint32_t>(indices.size()) - first});
        }
        return Make<Mesh>(std::move(vertices), std::move(indices), std::move(parts));
    }

private:
    struct Sum {
        Vector3 position;
        Vector3 normal;
        Vector2 uv;
        Color color = Color::Clear;
        float count = 0;
    };

    uint32_t Melt(const MeshVertex& vertex) {
        const auto next = static_cast<uint32_t>(_sums.size());
        const auto [cell, isNew] = _cells.try_emplace(KeyOf(vertex), next);
        if (isNew) _sums.emplace_back();
        Sum& sum = _sums[cell->second];
        sum.position += vertex.position;
        sum.normal += vertex.normal;
        sum.uv += vertex.uv;
        sum.color = sum.color + Color(vertex.color);
        ++sum.count;
        return cell->second;
    }

    uint64_t KeyOf(const MeshVertex& vertex) const {
        const Vector3 place = (vertex.position - _mesh.Box().Min()) / _cellSize;
        const Vector3 &n = vertex.normal, size{std::abs(n.x), std::abs(n.y), std::abs(n.z)};
        const int side = size.y >= size.x && size.y >= size.z ? (n.y > 0 ? 0 : 1)
                         : size.x >= size.z                   ? (n.x > 0 ? 2 : 3)
                                                              : (n.z > 0 ? 4 : 5);
        uint64_t key = static_cast<uint64_t>(side);
        for (float part : {place.x, place.y, place.z}) key = key << 8 | static_cast<uint64_t>(part);
        return key;
    }

    static MeshVertex Average(const Sum& sum) {
        return {sum.position / sum.count, sum.normal.Normalized(), sum.uv / sum.count,
                (sum.color * (1 / sum.count)).To32()};
    }

    /// Those that still have three corners, each once.
    void AddTriangles(const MeshPart& part, std::vector<uint32_t>& indices) const {
        std::set<std::array<uint32_t, 3>> known;
        for (uint32_t i = part.first; i + 2 < part.first + part.count; i += 3) {
            std::array<uint32_t, 3> corners;
            for (uint32_t k = 0; k < 3; ++k) corners[k] = _places[_mesh.Indices()[i + k]];
            if (corners[0] == corners[1] || corners[1] == corners[2] || corners[2] == corners[0]) continue;
            std::rotate(corners.begin(), std::min_element(corners.begin(), corners.end()), corners.end());
            if (known.insert(corners).second) indices.insert(indices.end(), corners.begin(), corners.end());
        }
    }

    const Mesh& _mesh;
    float _cellSize;
    std::unordered_map<uint64_t, uint32_t> _cells;
    std::vector<Sum> _sums;
    std::vector<uint32_t> _places;  // of each old vertex among the new ones
};

}  // namespace

void AddCoarserMeshes(Mesh& mesh) {
    mesh.coarser.clear();
    size_t last = mesh.Indices().size();
    for (int cells = MostCells; cells >= FewestCells; cells /= 2) {
        const Ref<Mesh> coarser = Simplifier(mesh, cells).Run();
        if (coarser->Indices().size() > last * 3 / 4) continue;
        last = coarser->Indices().size();
        mesh.coarser.push_back({static_cast<float>(cells) * PixelsPerCell, coarser});
    }
}

}  // namespace engine
