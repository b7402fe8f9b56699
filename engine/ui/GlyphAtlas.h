#pragma once

#include <unordered_map>

#include "engine/maths/Rect.h"
#include "engine/render/CoverageTexture.h"
#include "engine/ui/FontFace.h"

namespace engine {

/// A texture with the glyphs of all texts. Each is drawn when it is first needed.
class GlyphAtlas {
public:
    struct Glyph {
        Rect area;         // relative to the pen on the base line, in pixels of the drawn size
        Rect coordinates;  // in the texture
    };

    static GlyphAtlas& Shared();

    /// The size in which to draw the glyphs for a text of this size. Up to medium sizes it is the same;
    /// larger texts share a few sizes and are scaled.
    static int PixelsFor(float size);
    /// Whether glyphs of this size are drawn without scaling.
    static bool IsExact(int pixels);
    const Glyph& Find(const FontFace& face, uint32_t glyph, int pixels);

    /// Forgets all glyphs. Labels then draw theirs anew.
    void Restart() { Begin(_picture->Width()); }

    Texture* Picture() const { return _picture; }
    /// Changes when the atlas was full and began again. Then all texts have to be written again.
    int Version() const { return _version; }

private:
    struct Key {
        int face;
        uint32_t glyph;
        int pixels;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const {
            return static_cast<size_t>(key.face) * 1000003 + key.glyph * 1031 +
                   static_cast<size_t>(key.pixels);
        }
    };

    GlyphAtlas() { Begin(1024); }
    void Begin(int size);
    /// Finds room in the current row, in a new one, or in a new texture.
    Vector2 Reserve(int width, int height);
    void Copy(const GlyphPicture& picture, int x, int y);

    Ref<CoverageTexture> _picture;
    std::unordered_map<Key, Glyph, KeyHash> _glyphs;
    int _x = 0;
    int _y = 0;
    int _rowHeight = 0;
    int _version = 0;
};

}  // namespace engine
