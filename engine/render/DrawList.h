#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/maths/Matrix4.h"
#include "engine/render/Mesh.h"
#include "engine/render/UiMesh.h"

namespace engine {

class Material;

/// One piece of geometry with its material.
struct DrawItem {
    const Mesh* mesh = nullptr;  // none for the quads of the list
    uint32_t first = 0;
    uint32_t count = 0;
    const Material* material = nullptr;
    const Texture* picture = nullptr;  // replaces the material's "_MainTex"
    Matrix4 toWorld;
    std::span<const Matrix4> bones;
    int layer = 0;
};

/// What one camera draws. It is filled anew for every drawing and keeps its memory.
class DrawList {
public:
    void Clear();

    /// The distance from the camera decides the order of what blends.
    void Add(const DrawItem& item, float distance);

    /// Adds quads in the world, and returns their vertices, four for each: bottom left, top left, top right,
    /// bottom right. These are valid until the next call.
    std::span<UiVertex> AddQuads(const Material& material, const Texture* picture, size_t count, int layer,
                                 float distance);

    /// Solid things from near to far, then what blends from far to near. Quads that follow each other and
    /// look alike become one item.
    void Sort();

    size_t Count() const { return _order.size(); }
    const DrawItem& operator[](size_t place) const { return _items[_order[place].item]; }
    const std::vector<UiVertex>& Vertices() const { return _vertices; }
    const std::vector<uint32_t>& Indices() const { return _indices; }

private:
    struct Place {
        uint64_t key;
        uint32_t item;
    };

    void JoinQuads();
    void AddIndices(uint32_t vertex, size_t quads);

    std::vector<DrawItem> _items;
    std::vector<Place> _order;
    std::vector<UiVertex> _vertices;
    std::vector<uint32_t> _indices;  // the quads' indices, in their final order
};

}  // namespace engine
