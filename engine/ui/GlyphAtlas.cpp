/*
 * Collects drawn glyphs in one square texture, packed in rows. Find returns a known glyph, or
 * draws it, reserves a place and copies it there. When no room is left, Begin puts in a new
 * texture, forgets all glyphs and raises the version, so coordinates from Find hold only as long
 * as the version stays the same.
 */
#include "engine/ui/GlyphAtlas.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
constexpr int LargestSide = 4096;
/// The pixels between two glyphs, so that smooth scaling never mixes them.
constexpr int Gap = 1;
constexpr int ExactSizes = 48;
constexpr int LargestPixels = 256;
}  // namespace

GlyphAtlas& GlyphAtlas::Shared() {
    static GlyphAtlas atlas;
    return atlas;
}

int GlyphAtlas::PixelsFor(float size) {
    const int pixels = std::clamp(static_cast<int>(std::lround(size)), 1, LargestPixels);
    // Larger sizes are rounded up to a multiple of 8, so 49 to 56 all become 56. LargestPixels is
    // such a multiple itself and is never exceeded.
    return IsExact(pixels) ? pixels : (pixels + 7) / 8 * 8;
}

bool GlyphAtlas::IsExact(int pixels) { return pixels <= ExactSizes; }

void GlyphAtlas::Begin(int size) {
    _picture = Make<CoverageTexture>(size, size);
    _glyphs.clear();
    _x = _y = Gap;
    _rowHeight = 0;
    ++_version;
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(const FontFace& face, uint32_t glyph, int pixels) {
    const Key key{face.Id(), glyph, pixels};
    if (const auto known = _glyphs.find(key); known != _glyphs.end()) return known->second;
    const GlyphPicture picture = face.Draw(glyph, pixels);
    const float width = static_cast<float>(picture.width), height = static_cast<float>(picture.height);
    Glyph added;
    // A glyph without pixels, such as a space, takes no room, but is still stored, so that it
    // isn't drawn again.
    if (picture.width > 0) {
        const Vector2 place = Reserve(picture.width, picture.height);
        Copy(picture, static_cast<int>(place.x), static_cast<int>(place.y));
        // The side is read after Reserve, which may have put in a larger texture.
        const float side = static_cast<float>(_picture->Width());
        added.coordinates = {place.x / side, place.y / side, width / side, height / side};
    }
    // The area begins at its lower edge: with a top of 10 and a height of 12 it starts at -2,
    // below the base line.
    added.area = {static_cast<float>(picture.left), static_cast<float>(picture.top) - height, width, height};
    // Storing comes after Reserve, because Begin would clear the entry. The reference survives
    // later insertions, but not a new Begin.
    return _glyphs[key] = added;
}

Vector2 GlyphAtlas::Reserve(int width, int height) {
    const int side = _picture->Width();
    // With a side of 1024, a glyph 30 wide at 1000 would need 1031, so it opens a new row above
    // the tallest glyph of this one.
    if (_x + width + Gap > side) {
        _x = Gap;
        _y += _rowHeight + Gap;
        _rowHeight = 0;
    }
    const int needed = width + 2 * Gap;  // some letters are wider than the texture
    // The side doubles until it reaches LargestSide; from then on the atlas starts again empty at
    // that size. Begin also resets _x and _y, so the place is read only afterwards.
    if (_y + height + Gap > side || needed > side) Begin(std::min(std::max(side * 2, needed), LargestSide));
    const Vector2 place(static_cast<float>(_x), static_cast<float>(_y));
    _x += width + Gap;
    _rowHeight = std::max(_rowHeight, height);
    return place;
}

/// Copies a glyph into the texture, which begins with the bottom row.
void GlyphAtlas::Copy(const GlyphPicture& picture, int x, int y) {
    auto& pixels = _picture->ChangeCoverage(y, picture.height);
    for (int row = 0; row < picture.height; ++row) {
        const ptrdiff_t to = static_cast<ptrdiff_t>(y + picture.height - 1 - row) * _picture->Width() + x;
        const ptrdiff_t from = static_cast<ptrdiff_t>(row) * picture.width;
        std::copy_n(picture.coverage.begin() + from, picture.width, pixels.begin() + to);
    }
}

}  // namespace engine
