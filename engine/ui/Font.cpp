#include "engine/ui/Font.h"

#include "engine/ui/SystemFonts.h"

namespace engine {

Font& Font::Default() {
    static const Ref<Font> font = [] {
        auto made = Make<Font>();
        made->_ascent = SystemFonts::Main().Ascent();
        made->_descent = SystemFonts::Main().Descent();
        return made;
    }();
    return *font;
}

Ref<Font> Font::Read(std::string bytes) {
    auto face = FontFace::Read(std::move(bytes));
    if (!face) return nullptr;
    auto font = Make<Font>();
    font->_ascent = face->Ascent();
    font->_descent = face->Descent();
    font->_own = std::move(face);
    return font;
}

const FontGlyph& Font::Find(char32_t character, bool isBold) const {
    // Each language has glyphs of its own. Numbers of characters end below 2^21.
    const char32_t key = character | static_cast<char32_t>(SystemFonts::Forms()) << 21;
    const auto [entry, isNew] = _glyphs[isBold].try_emplace(key);
    if (isNew) entry->second = Search(character, isBold);
    return entry->second;
}

/// Finds the glyph of a character. Glyph 0 is the box for characters that no font has.
FontGlyph Font::Search(char32_t character, bool isBold) const {
    const FontFace* face =
        _own && _own->GlyphOf(character) ? _own.get() : SystemFonts::Find(character, isBold);
    if (!face) face = &SystemFonts::Main();
    const uint32_t glyph = face->GlyphOf(character);
    return {face, glyph, face->Advance(glyph)};
}

}  // namespace engine
