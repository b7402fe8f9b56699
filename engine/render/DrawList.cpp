#include "engine/render/DrawList.h"

#include <algorithm>
#include <bit>

#include "engine/render/Material.h"

namespace engine {

namespace {
/// Positive floats compare as their bits do.
uint64_t KeyOf(const Material& material, float distance) {
    const Shader& shader = material.UsedShader();
    const uint64_t order = static_cast<uint64_t>(std::clamp(shader.Order() + 1024, 0, 2047)) << 48;
    if (shader.Blending() == Blend::None)
        return order | (reinterpret_cast<uint64_t>(&material) >> 4 & 0xffff'ffff'ffff);
    return 1ull << 63 | order | (0xffff'ffffull - std::bit_cast<uint32_t>(std::max(distance, 0.0f)));
}
}  // namespace

void DrawList::Clear() {
    _items.clear();
    _order.clear();
    _vertices.clear();
    _indices.clear();
}

void DrawList::Add(const DrawItem& item, float distance) {
    _order.push_back({KeyOf(*item.material, distance), static_cast<uint32_t>(_items.size())});
    _items.push_back(item);
}

std::span<UiVertex> DrawList::AddQuads(const Material& material, const Texture* picture, size_t count,
                                       int layer, float distance) {
    DrawItem item;
    item.first = static_cast<uint32_t>(_indices.size());
    item.count = static_cast<uint32_t>(count * 6);
    item.material = &material;
    item.picture = picture;
    item.layer = layer;
    Add(item, distance);

    const size_t first = _vertices.size();
    _vertices.resize(first + count * 4);
    for (size_t quad = 0; quad < count; ++quad)
        for (uint32_t corner : {0, 1, 2, 2, 3, 0})
            _indices.push_back(static_cast<uint32_t>(first + quad * 4) + corner);
    return std::span(_vertices).subspan(first);
}

void DrawList::Sort() {
    std::sort(_order.begin(), _order.end(), [](const Place& a, const Place& b) {
        return a.key != b.key ? a.key < b.key : a.item < b.item;
    });
}

}  // namespace engine
