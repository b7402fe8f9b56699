/*
 * Collects what a camera draws, orders it by a 64-bit key and merges neighbouring quads that look
 * alike. The items stay where they were added; sorting moves only the small places that refer to
 * them. The order of calls is Clear, then Add and AddQuads, then Sort once, and only then reading.
 */
#include "engine/render/DrawList.h"

#include <algorithm>
#include <bit>
#include <utility>

#include "engine/render/Material.h"

namespace engine {

namespace {
/// Solid things hide those that are drawn later, so near ones come first. Things in the same power of two of
/// the distance are ordered by their material, since changing that takes time, too.
uint64_t KeyOf(const Material& material, float distance) {
    const Shader& shader = material.UsedShader();
    const uint64_t order = static_cast<uint64_t>(std::clamp(shader.Order() + 1024, 0, 2047)) << 48;
    // Positive floats have the same order as their bits.
    const uint32_t depth = std::bit_cast<uint32_t>(std::max(distance, 0.0f));
    // The highest bit puts what blends behind all solid things, whatever their order. Subtracting
    // the depth lets far things come first.
    if (shader.Blending() != Blend::None) return 1ull << 63 | order | (0xffff'ffffull - depth);
    // From high to low: order, 8 bits of exponent, 24 of material, 16 of mantissa. Distances 4 and
    // 7 share an exponent, so between them the material decides first.
    const uint64_t power = depth >> 23, rest = depth >> 7 & 0xffff;
    return order | power << 40 | (material.Number() & 0xff'ffffull) << 16 | rest;
}

bool LookAlike(const DrawItem& a, const DrawItem& b) {
    return a.material == b.material && a.picture == b.picture && a.layer == b.layer;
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
    item.first = static_cast<uint32_t>(_vertices.size());
    item.count = static_cast<uint32_t>(count * 6);
    item.material = &material;
    item.picture = picture;
    item.layer = layer;
    Add(item, distance);

    const size_t first = _vertices.size();
    _vertices.resize(first + count * 4);
    return std::span(_vertices).subspan(first);
}

void DrawList::Sort() {
    std::sort(_order.begin(), _order.end(), [](const Place& a, const Place& b) {
        // Equal keys keep the order of adding, which std::sort alone does not promise.
        return a.key != b.key ? a.key < b.key : a.item < b.item;
    });
    JoinQuads();
}

void DrawList::JoinQuads() {
    _indices.clear();
    DrawItem* last = nullptr;
    size_t kept = 0;
    for (const Place& place : _order) {
        DrawItem& item = _items[place.item];
        if (!item.mesh) {
            // Until here "first" is the first vertex of the quads, from here on their first index.
            // A second Sort without Clear would mistake one for the other.
            const uint32_t vertex = std::exchange(item.first, static_cast<uint32_t>(_indices.size()));
            AddIndices(vertex, item.count / 6);
            if (last && !last->mesh && LookAlike(*last, item)) {
                // The indices of both items lie next to each other, so a longer count covers them:
                // 6 and 12 become 18.
                last->count += item.count;
                continue;
            }
        }
        last = &item;
        _order[kept++] = place;
    }
    _order.resize(kept);
}

void DrawList::AddIndices(uint32_t vertex, size_t quads) {
    for (; quads > 0; --quads, vertex += 4)
        for (uint32_t corner : {0, 1, 2, 2, 3, 0}) _indices.push_back(vertex + corner);
}

}  // namespace engine
