#pragma once

#include <memory>
#include <unordered_map>

#include "engine/assets/Asset.h"
#include "engine/ui/FontFace.h"

namespace engine {

/// A character in a font.
struct FontGlyph {
    const FontFace* face;
    uint32_t index;
    float advance;  // the width that it takes, as a fraction of the font size
};

/// A font in two weights. Missing characters are taken from the installed fonts, so that every language can
/// be shown.
class Font : public Asset {
public:
    /// The font for texts that have none of their own.
    static Font& Default();
    /// Reads a font file; none when it is damaged.
    static Ref<Font> Read(std::string bytes);

    const FontGlyph& Find(char32_t character, bool isBold) const;
    // How far a line reaches above and below its base line, as fractions of the font size.
    float Ascent() const { return _ascent; }
    float Descent() const { return _descent; }

private:
    FontGlyph Search(char32_t character, bool isBold) const;

    std::unique_ptr<FontFace> _own;
    float _ascent = 0;
    float _descent = 0;
    mutable std::unordered_map<char32_t, FontGlyph> _glyphs[2];
};

}  // namespace engine
